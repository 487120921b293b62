import type { FunctionComponent } from 'react';

const files = import.meta.glob<Readonly<Record<string, FunctionComponent>>>('./*Samples.tsx', {
  eager: true,
});

/** What each "ButtonSamples.tsx" of this folder shows, by "button": controls in all their states. */
export const samples: Readonly<Record<string, FunctionComponent>> = Object.fromEntries(
  Object.entries(files).map(([path, file]) => {
    const name = path.replace(/^.*\/|\.tsx$/g, '');
    return [name.replace('Samples', '').toLowerCase(), file[name]!];
  }),
);
