import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { expect, test } from 'vitest';
import { basePaths } from '#api/endpoints.ts';
import { routes } from '#navigation/routes.ts';
import { screenFiles } from '../../src/app/routes/screenFiles.ts';
import { componentOf } from '../../src/app/routes/screens.ts';

// What neither compiler nor build minds: names of files, classes and variables that aren't there, and the like.

const sources = new Map(
  ['src', 'tests/gallery']
    .flatMap((folder) =>
      readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file)),
    )
    .filter((file) => /\.(tsx?|css)$/.test(file) && !file.includes('.test.'))
    .map((file) => [file, readFileSync(file, 'utf8').replace(/\/\*[^]*?\*\//g, '')]),
);
const styles = [...sources].filter(([file]) => file.endsWith('.css'));
const scripts = [...sources].filter(([file]) => !file.endsWith('.css'));

const matchesIn = (source: string, pattern: RegExp): readonly string[] =>
  Array.from(source.matchAll(pattern), ([, name = '']) => name);

const classesOf = (file: string) =>
  new Set(matchesIn(sources.get(file) ?? '', /\.([a-z][\w-]*)/gi));
const globalClasses = new Set(
  styles
    .filter(([file]) => !file.endsWith('.module.css'))
    .flatMap(([file]) => [...classesOf(file)]),
);

const TABS = ['home', 'activity', 'clinicActivity', 'explore', 'customWorkouts', 'settings'];

test('every screen is opened by a route, a tab or another file, under its own name', () => {
  const opened = new Set([...Object.keys(routes), ...TABS].map(componentOf));
  const imported = new Set(
    scripts
      .flatMap(([, source]) => matchesIn(source, /'[./]*([^']+)'/g))
      .map((path) => basename(path)),
  );
  const lost = Object.keys(screenFiles).filter(
    (name) => !opened.has(name) && !imported.has(`${name}.tsx`),
  );
  expect.soft(lost).toEqual([]);

  const misnamed = scripts
    .map(([file, source]) => ({ name: basename(file, '.tsx'), source }))
    .filter(
      ({ name, source }) =>
        name in screenFiles && !new RegExp(`export (const|function) ${name}\\b`).test(source),
    );
  expect(misnamed.map(({ name }) => name)).toEqual([]);
});

test('a style file whose classes nobody takes is no module: a build would leave it out', () => {
  const lost = scripts.flatMap(([, source]) => matchesIn(source, /import '(.+\.module\.css)'/g));
  expect(lost).toEqual([]);
});

test('every class that a component takes is in its style file', () => {
  const missing = scripts.flatMap(([file, source]) =>
    Array.from(source.matchAll(/import (\w+) from '(.+\.module\.css)'/g)).flatMap(
      ([, css, path = '']) => {
        const classes = classesOf(
          path.startsWith('#') ? join('src', path.slice(1)) : join(dirname(file), path),
        );
        return matchesIn(source, new RegExp(`\\b${css}\\.(\\w+)`, 'g'))
          .filter((name) => !classes.has(name))
          .map((name) => `${file}: ${css}.${name}`);
      },
    ),
  );
  expect(missing).toEqual([]);
});

/** The declarations of a style file, each with the selectors around it. */
function* declarations(source: string): Generator<{ selectors: readonly string[]; text: string }> {
  const around: string[] = [];
  for (const [, part = '', sign] of source.matchAll(/([^{};]*)([{};])/g)) {
    const text = part.trim();
    if (sign === '{') around.push(text);
    else if (text !== '') yield { selectors: around.filter((one) => !one.startsWith('@')), text };
    if (sign === '}') around.pop();
  }
}

/** Where the classes are that a rule composes: "from global", from another file or from its own. */
function classesFrom(file: string, origin: string | undefined): ReadonlySet<string> {
  if (origin === 'global') return globalClasses;
  return classesOf(origin === undefined ? file : join(dirname(file), origin.slice(1, -1)));
}

test('only rules for a single class compose others, and only classes that are there', () => {
  const wrong = styles.flatMap(([file, source]) =>
    [...declarations(source)].flatMap(({ selectors, text }) => {
      const [, names, origin] = /^composes:\s*(.+?)(?:\s+from\s+(\S+))?$/.exec(text) ?? [];
      if (names === undefined) return [];
      const classes = classesFrom(file, origin);
      const isSingle = selectors.length === 1 && /^\.[\w-]+$/.test(selectors[0]!);
      const isThere = names.split(/\s+/).every((name) => classes.has(name));
      return isSingle && isThere ? [] : [`${file}: ${selectors.join(' ')} { ${text} }`];
    }),
  );
  expect(wrong).toEqual([]);
});

test('every CSS variable that is read is set somewhere', () => {
  const all = [...sources];
  const set = new Set(
    all.flatMap(([, source]) => matchesIn(source, /(?<!var\(\s*)(--[a-z][\w-]*)/gi)),
  );
  // Of `var(--seriesColor${index})` only the beginning is known.
  const isSet = (name: string) =>
    name.endsWith('$') ? [...set].some((one) => one.startsWith(name.slice(0, -1))) : set.has(name);
  const missing = all.flatMap(([file, source]) =>
    matchesIn(source, /var\(\s*(--[\w-]+\$?)/g)
      .filter((name) => !isSet(name))
      .map((name) => `${file}: ${name}`),
  );
  expect(missing).toEqual([]);
});

test('a variable with a type of its own means the same on all pages: no other file sets its name', () => {
  const typed = styles.flatMap(([file, source]) =>
    matchesIn(source, /@property (--\w+)/g).map((name) => ({ file, name })),
  );
  expect(typed).not.toEqual([]);
  const taken = typed.flatMap(({ file, name }) =>
    styles
      .filter(([other, source]) => other !== file && source.includes(`${name}:`))
      .map(([other]) => `${other}: ${name}`),
  );
  expect(taken).toEqual([]);
});

test('every style says by name above whom its element stands', () => {
  const bare = styles.filter(([, source]) => /z-index:(?! var\()/.test(source));
  expect(bare.map(([file]) => file)).toEqual([]);
});

test('no script moves the page without asking whether the member wants it to', () => {
  const moving = scripts.filter(([, source]) => /'smooth'|prefers-reduced-motion/.test(source));
  expect(moving.map(([file]) => file)).toEqual(['src/design/motion/isStill.ts']);
});

test('only the room of the focus moves it: src/design/focus/README.md', () => {
  const moving = scripts.filter(([, source]) => /\.focus\(|autoFocus/.test(source));
  expect(moving.filter(([file]) => !file.startsWith('src/design/focus/'))).toEqual([]);
});

test('nothing keeps the day on which it was opened: `useToday` knows when that is over', () => {
  const keeping = scripts.filter(([, source]) => /useState\(\(\) =>[^;]*\bnow\(\)/.test(source));
  expect(keeping.map(([file]) => file)).toEqual([]);
});

test('the models that the README names are there', () => {
  const named = matchesIn(readFileSync('README.md', 'utf8'), /(?<=→ |`, )`([^`]+\/[^`]*)`/g);
  expect(named).not.toEqual([]);
  expect(named.filter((path) => !existsSync(`src/${path}`) && !existsSync(path))).toEqual([]);
});

test('the example of a build’s settings holds all that the app reads', () => {
  const read = scripts.flatMap(([, source]) => [
    ...matchesIn(source, /settingOf\('(\w+)'/g),
    ...matchesIn(source, /env\['VITE_(\w+)'\]/g),
  ]);
  const named = matchesIn(readFileSync('.env.example', 'utf8'), /^VITE_(\w+)=/gm);
  const settings = [...read, ...Object.keys(basePaths)].map((name) => name.toUpperCase());
  expect(named.toSorted()).toEqual([...new Set(settings)].toSorted());
});
