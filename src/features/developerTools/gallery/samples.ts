import type { FunctionComponent } from 'react';

const files = import.meta.glob<Readonly<Record<string, FunctionComponent>>>('./*Samples.tsx', {
  eager: true,
});

/**
 * The exported components of all `…Samples.tsx` files, by their lowercase name: "button" is
 * `ButtonSamples`.
 */
export const samples: Readonly<Record<string, FunctionComponent>> = Object.fromEntries(
  Object.entries(files).map(([path, file]) => {
    const name = path.replace(/^.*\/|\.tsx$/g, '');
    return [name.replace('Samples', '').toLowerCase(), file[name]!];
  }),
);
