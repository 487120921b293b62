import type { FunctionComponent } from 'react';

const files = import.meta.glob<Readonly<Record<string, FunctionComponent<never>>>>(
  '../../features/**/*Screen.tsx',
);

const nameOf = (path: string): string => path.replace(/^.*\/|\.tsx$/g, '');

/** Functions that load the screens of all features, by the name of the component. */
export const screenFiles = Object.fromEntries(
  Object.entries(files).map(([path, load]) => [nameOf(path), load]),
);
