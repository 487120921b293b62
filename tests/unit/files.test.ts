/*
 * Reads the scripts and style files once as plain text and searches them with regular expressions,
 * to compare names that are used with names that exist. A typical test collects the offenders in a
 * list and expects it to be empty, so that a failure prints them. Block comments are removed
 * beforehand and don't count as uses. The paths are relative, so the tests have to run in the root
 * folder of the project.
 */
import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { expect, test } from 'vitest';
import { basePaths } from '#api/endpoints.ts';
import { routes } from '#navigation/routes.ts';
import { screenFiles } from '../../src/app/routes/screenFiles.ts';
import { componentOf } from '../../src/app/routes/screens.ts';
import { missingSettings } from '../../tools/requiredSettings.ts';

// Finds mistakes that the compiler and the build don't report, such as names of missing files and
// CSS classes.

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

/**
 * Returns what the first group of the pattern captured in each match. The pattern needs the `g`
 * flag, or `matchAll` throws.
 */
const matchesIn = (source: string, pattern: RegExp): readonly string[] =>
  Array.from(source.matchAll(pattern), ([, name = '']) => name);

/**
 * A name must begin with a letter, so `.5s` isn't taken for a class. An unknown file has no
 * classes, which makes each class expected from it count as missing.
 */
const classesOf = (file: string) =>
  new Set(matchesIn(sources.get(file) ?? '', /\.([a-z][\w-]*)/gi));
const globalClasses = new Set(
  styles
    .filter(([file]) => !file.endsWith('.module.css'))
    .flatMap(([file]) => [...classesOf(file)]),
);

/**
 * Kept by hand: the screen of a new tab counts as lost until the tab is listed here, unless a
 * route or an import leads to it.
 */
const TABS = ['home', 'activity', 'clinicActivity', 'explore', 'customWorkouts', 'settings'];

test('each screen exports its own name, and is opened by a route, a tab or another file', () => {
  const opened = new Set([...Object.keys(routes), ...TABS].map(componentOf));
  // Takes every text in single quotes, so static and dynamic imports both count:
  // `'./account/Login.tsx'` becomes `Login.tsx`.
  const imported = new Set(
    scripts
      .flatMap(([, source]) => matchesIn(source, /'[./]*([^']+)'/g))
      .map((path) => basename(path)),
  );
  const lost = Object.keys(screenFiles).filter(
    (name) => !opened.has(name) && !imported.has(`${name}.tsx`),
  );
  // A soft expectation lets the test go on, so that one run also reports the misnamed screens.
  expect.soft(lost).toEqual([]);

  // The word boundary in the pattern keeps an export `LoginForm` from passing for `Login`.
  const misnamed = scripts
    .map(([file, source]) => ({ name: basename(file, '.tsx'), source }))
    .filter(
      ({ name, source }) =>
        name in screenFiles && !new RegExp(`export (const|function) ${name}\\b`).test(source),
    );
  expect(misnamed.map(({ name }) => name)).toEqual([]);
});

test('CSS modules are never imported without using their classes, because a build would leave them out', () => {
  // Matches only imports without a name, through which no class could be used.
  const lost = scripts.flatMap(([, source]) => matchesIn(source, /import '(.+\.module\.css)'/g));
  expect(lost).toEqual([]);
});

test('each class that a component uses exists in its style file', () => {
  const missing = scripts.flatMap(([file, source]) =>
    Array.from(source.matchAll(/import (\w+) from '(.+\.module\.css)'/g)).flatMap(
      ([, css, path = '']) => {
        // `#design/a.module.css` stands for `src/design/a.module.css`; other paths start at the
        // folder of the component.
        const classes = classesOf(
          path.startsWith('#') ? join('src', path.slice(1)) : join(dirname(file), path),
        );
        // Searches for the name that this file gave to the import, such as `css.title` for `css`.
        return matchesIn(source, new RegExp(`\\b${css}\\.(\\w+)`, 'g'))
          .filter((name) => !classes.has(name))
          .map((name) => `${file}: ${css}.${name}`);
      },
    ),
  );
  expect(missing).toEqual([]);
});

/** Yields the declarations of a style file, each with the selectors around it. */
function* declarations(source: string): Generator<{ selectors: readonly string[]; text: string }> {
  const around: string[] = [];
  // Cuts the source at each brace and semicolon. `.a { color: red }` gives `.a` with an opening
  // brace, then `color: red` with a closing one.
  for (const [, part = '', sign] of source.matchAll(/([^{};]*)([{};])/g)) {
    const text = part.trim();
    if (sign === '{') around.push(text);
    else if (text !== '') yield { selectors: around.filter((one) => !one.startsWith('@')), text };
    // Comes after the `yield`, because the last declaration of a block may end at the brace
    // without a semicolon and still belongs to that block.
    if (sign === '}') around.pop();
  }
}

/**
 * Returns the classes that a rule can compose: global ones, or those of its own or another file.
 */
function classesFrom(file: string, origin: string | undefined): ReadonlySet<string> {
  if (origin === 'global') return globalClasses;
  // The slice removes the quotes around the path.
  return classesOf(origin === undefined ? file : join(dirname(file), origin.slice(1, -1)));
}

test('only rules for a single class compose others, and all composed classes exist', () => {
  const wrong = styles.flatMap(([file, source]) =>
    [...declarations(source)].flatMap(({ selectors, text }) => {
      // `composes: button wide from './base.module.css'` gives the names `button wide` and the
      // quoted path. Without `from`, the origin is undefined and the classes must be in the same
      // file.
      const [, names, origin] = /^composes:\s*(.+?)(?:\s+from\s+(\S+))?$/.exec(text) ?? [];
      if (names === undefined) return [];
      const classes = classesFrom(file, origin);
      // CSS modules allow `composes` only here: `.a` passes, while `.a:hover`, `.a .b` and nested
      // rules don't.
      const isSingle = selectors.length === 1 && /^\.[\w-]+$/.test(selectors[0]!);
      const isThere = names.split(/\s+/).every((name) => classes.has(name));
      return isSingle && isThere ? [] : [`${file}: ${selectors.join(' ')} { ${text} }`];
    }),
  );
  expect(wrong).toEqual([]);
});

test('each CSS variable that is used is also set', () => {
  const all = [...sources];
  // A name counts as set wherever it stands outside `var(`. This includes scripts, which set
  // variables through style properties or `setProperty('--px', …)`.
  const set = new Set(
    all.flatMap(([, source]) => matchesIn(source, /(?<!var\(\s*)(--[a-z][\w-]*)/gi)),
  );
  // Only the beginning of a name like `var(--seriesColor${index})` can be checked.
  const isSet = (name: string) =>
    name.endsWith('$') ? [...set].some((one) => one.startsWith(name.slice(0, -1))) : set.has(name);
  const missing = all.flatMap(([file, source]) =>
    matchesIn(source, /var\(\s*(--[\w-]+\$?)/g)
      .filter((name) => !isSet(name))
      .map((name) => `${file}: ${name}`),
  );
  expect(missing).toEqual([]);
});

test('a CSS variable declared with @property is set in one file only, because its type is global', () => {
  const typed = styles.flatMap(([file, source]) =>
    matchesIn(source, /@property (--\w+)/g).map((name) => ({ file, name })),
  );
  // Without this, the check below would also pass if the pattern no longer found anything.
  expect(typed).not.toEqual([]);
  // The colon tells setting from using: `var(--name)` doesn't match.
  const taken = typed.flatMap(({ file, name }) =>
    styles
      .filter(([other, source]) => other !== file && source.includes(`${name}:`))
      .map(([other]) => `${other}: ${name}`),
  );
  expect(taken).toEqual([]);
});

test('each z-index uses a named variable', () => {
  const bare = styles.filter(([, source]) => /z-index:(?! var\()/.test(source));
  expect(bare.map(([file]) => file)).toEqual([]);
});

test('only reducedMotion.ts decides whether scripts scroll smoothly', () => {
  const moving = scripts.filter(([, source]) => /'smooth'|prefers-reduced-motion/.test(source));
  // Expects exactly this file, so the test also fails if the code moves elsewhere.
  expect(moving.map(([file]) => file)).toEqual(['src/design/motion/reducedMotion.ts']);
});

test('only src/design/focus moves the focus: see its README', () => {
  const moving = scripts.filter(([, source]) => /\.focus\(|autoFocus/.test(source));
  expect(moving.filter(([file]) => !file.startsWith('src/design/focus/'))).toEqual([]);
});

test('no component keeps the current day in its state: useToday keeps it up to date', () => {
  // React calls the function only for the first render, so the day would stay the same after
  // midnight. `[^;]*` keeps the search within one statement.
  const keeping = scripts.filter(([, source]) => /useState\(\(\) =>[^;]*\bnow\(\)/.test(source));
  expect(keeping.map(([file]) => file)).toEqual([]);
});

/**
 * Vite replaces this call with an object whose keys are paths from the root folder, beginning with
 * a slash. Hence the dot before each path below.
 */
const guides = Object.keys(import.meta.glob(['/docs/*.md', '/**/README.md']));

test.each(guides)('the files that %s mentions exist', (guide) => {
  const text = readFileSync(`.${guide}`, 'utf8');
  const folder = dirname(`.${guide}`);
  // Leaves out web links and cuts off the `#section` at the end of a path.
  const links = matchesIn(text, /\]\((?!https?:)([^)#]+)/g).map((path) => join(folder, path));
  const paths = matchesIn(text, /`([\w.-]+\/[\w./-]+)`/g);
  // A path in backticks may start at the root, at `src` or at the folder of the guide. It is
  // missing only if none of them has it.
  const isMissing = (path: string) =>
    ['.', 'src', folder].every((base) => !existsSync(join(base, path)));
  expect([...links.filter((path) => !existsSync(path)), ...paths.filter(isMissing)]).toEqual([]);
});

test('.env.example lists exactly the settings that the app reads', () => {
  const read = scripts.flatMap(([, source]) => [
    ...matchesIn(source, /settingOf\('(\w+)'/g),
    ...matchesIn(source, /env\['VITE_(\w+)'\]/g),
  ]);
  const named = matchesIn(readFileSync('.env.example', 'utf8'), /^VITE_(\w+)=/gm);
  const settings = [...read, ...Object.keys(basePaths)].map((name) => name.toUpperCase());
  // The order doesn't matter. Only the settings read by the app lose their duplicates, so a name
  // that stands twice in `.env.example` fails.
  expect(named.toSorted()).toEqual([...new Set(settings)].toSorted());
});

test('missingSettings returns the required settings that an environment lacks', () => {
  // A value for `PROD` alone isn't enough, so `VITE_IMAGES` is still missing.
  const missing = missingSettings({ VITE_WEXAL: 'https://api.example', VITE_IMAGES_PROD: 'x' });
  expect(missing).toEqual(expect.arrayContaining(['VITE_IMAGES', 'VITE_CARE_PHONE']));
  for (const name of ['VITE_WEXAL', 'VITE_EVENTLOGS', 'VITE_SUPPORT', 'VITE_PHONE_STAND'])
    expect(missing).not.toContain(name);
  // Gives each missing setting all three variants, which together replace the plain name.
  // `VITE_WEXAL` is added because it was set above and therefore isn't in the list.
  const complete = missing.flatMap((name) => ['PROD', 'QA', 'DEV'].map((one) => `${name}_${one}`));
  const settings = Object.fromEntries([...complete, 'VITE_WEXAL'].map((name) => [name, 'x']));
  expect(missingSettings(settings)).toEqual([]);
  expect(missingSettings({ MODE: 'production' })).toEqual([]); // for the mock server
});
