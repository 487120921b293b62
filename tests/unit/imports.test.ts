import { readFileSync, readdirSync } from 'node:fs';
import { posix } from 'node:path';
import { expect, test } from 'vitest';

/**
 * The folders of `src/` from top to bottom. Each imports only itself and the folders below it. Tests
 * can also import others.
 */
const FOLDERS = [
  'app',
  'features',
  'design',
  'navigation',
  'api',
  'store',
  'telemetry',
  'host',
  'l10n',
  'models',
];

const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) =>
  /\.tsx?$/.test(file),
);

/** Yields the paths of the imported files relative to `src/`, without packages. */
function* imports(file: string, source: string): Generator<string> {
  for (const [, path = ''] of source.matchAll(/\b(?:from|import)\b ?\(?'([#.][^']+)'/g))
    yield path.startsWith('#') ? path.slice(1) : posix.join(posix.dirname(file), path);
}

function isForbidden(file: string, path: string): boolean {
  const [folder = '', inside = ''] = file.split('/');
  const [target = '', feature = '', part = ''] = path.split('/');
  if (file.includes('.test.')) return false;
  if (target === '..') return ['mock-server', 'tests'].includes(feature);
  if (target === 'features' && part === 'parts' && feature !== inside) return true;
  return FOLDERS.indexOf(target) < FOLDERS.indexOf(folder);
}

const forbiddenImports = (file: string, source: string): readonly string[] =>
  Array.from(imports(file, source)).filter((path) => isForbidden(file, path));

/** An import of another feature. */
interface FeatureImport {
  readonly from: string;
  readonly to: string;
  /** The files, for the message. */
  readonly text: string;
}

/** Returns the imports of other features. Tests may import any of them. */
function featureImports(file: string, source: string): readonly FeatureImport[] {
  const [folder, from = ''] = file.split('/');
  if (folder !== 'features' || file.includes('.test.')) return [];
  return Array.from(imports(file, source)).flatMap((path) => {
    const [target, to = ''] = path.split('/');
    return target === 'features' && to !== from
      ? [{ from, to, text: `${file} imports ${path}` }]
      : [];
  });
}

/** Returns the imports that lead from a feature back to itself. Empty if there is no such circle. */
function findCircle(all: readonly FeatureImport[]): readonly string[] {
  const next = ({ to }: FeatureImport) => all.find(({ from }) => from === to);
  const leadingOn = all.filter(next);
  if (leadingOn.length < all.length) return findCircle(leadingOn);
  const way: FeatureImport[] = [];
  for (let step = all[0]; step; step = next(step)) {
    if (way.includes(step)) return way.slice(way.indexOf(step)).map(({ text }) => text);
    way.push(step);
  }
  return [];
}

test.each([
  ['host/links.ts', `import { goTo } from '#navigation/navigator.ts';`],
  ['navigation/route.ts', `export * from '../features/home/homeData.ts';`],
  ['features/home/Home.tsx', `const load = () => import('#features/player/parts/Film.tsx');`],
  [
    'features/home/Home.tsx',
    `import { createSampleDatabase } from '../../../mock-server/data/database.ts';`,
  ],
])('%s may not contain: %s', (file, source) => {
  expect(forbiddenImports(file, source)).toHaveLength(1);
});

test('files import only from folders below, and never from the parts folder of another feature', () => {
  const wrong = sources
    .filter((file) => file !== 'main.tsx')
    .flatMap((file) =>
      forbiddenImports(file, readFileSync(`src/${file}`, 'utf8')).map(
        (path) => `${file} imports ${path}`,
      ),
    );
  expect(wrong).toEqual([]);
});

test('findCircle returns the imports of a circle, without those that lead to it or away from it', () => {
  const all = [
    ['features/home/Home.tsx', '#features/chat/openChat.ts'],
    ['features/chat/openChat.ts', '#features/profile/name.ts'],
    ['features/chat/openChat.ts', '../content/Card.tsx'],
    ['features/content/Card.tsx', '#features/chat/draft.ts'],
  ].flatMap(([file = '', path]) => featureImports(file, `import { any } from '${path}';`));
  expect(findCircle(all)).toEqual([
    'features/chat/openChat.ts imports features/content/Card.tsx',
    'features/content/Card.tsx imports features/chat/draft.ts',
  ]);
});

test('features never import each other in a circle', () => {
  const all = sources.flatMap((file) => featureImports(file, readFileSync(`src/${file}`, 'utf8')));
  expect(findCircle(all), 'Move a shared file: see docs/architecture.md').toEqual([]);
});
