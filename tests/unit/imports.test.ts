import { readFileSync, readdirSync } from 'node:fs';
import { expect, test } from 'vitest';

/** From top to bottom: a folder of `src/` imports only itself and those below it. */
const FOLDERS = [
  'app',
  'features',
  'design',
  'navigation',
  'api',
  'store',
  'telemetry',
  'host',
  'models',
  'l10n',
];

const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) =>
  /\.tsx?$/.test(file),
);

function* imports(file: string): Generator<string> {
  const source = readFileSync(`src/${file}`, 'utf8');
  for (const [, path] of source.matchAll(/(?:from|import\() ?'#?([^']+)'/g)) yield path!;
}

test('imports point downwards, and never into another feature’s parts', () => {
  const wrong: string[] = [];
  for (const file of sources) {
    const [folder = '', inside = ''] = file.split('/');
    if (!FOLDERS.includes(folder)) continue; // main.tsx
    for (const path of imports(file)) {
      const [target = '', feature = '', part = ''] = path.split('/');
      if (!FOLDERS.includes(target)) continue;
      const isUpwards = FOLDERS.indexOf(target) < FOLDERS.indexOf(folder);
      const isForeignPart = target === 'features' && part === 'parts' && feature !== inside;
      if (isUpwards || isForeignPart) wrong.push(`${file} imports ${path}`);
    }
  }
  expect(wrong).toEqual([]);
});
