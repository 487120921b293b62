import type { Plugin, Rolldown } from 'vite';

/**
 * What the app starts with, in the order in which it is needed:
 * - `index` shows the sign-in form, `home` is all that it asks for afterwards, up to the first tab;
 * - `background` and the other `tabs` come when these are there.
 */
export const startFiles = ['index', 'home', 'background', 'tabs'] as const;
type StartFile = (typeof startFiles)[number];

/** The home tab brings these with it. */
const isTab = (id: string): boolean =>
  /\/(Activity|Explore|CustomWorkouts|Settings)Screen\.tsx$/.test(id);
const isPage = (id: string): boolean => id.endsWith('Screen.tsx');
const featureOf = (page: string): string => /\/features\/(\w+)/.exec(page)![1]!;

/** Tells the file of each module by who needs it, wherever it lies. */
function filesByNeed(
  modules: readonly Rolldown.ModuleInfo[],
  infoOf: Rolldown.GetModuleInfo,
): ReadonlyMap<string, string> {
  const files = new Map<string, string>();
  const isLeft = (id: string) => !files.has(id) && !id.includes('/developerTools/');

  /** With all that has to be there at once, as far as it has no file yet. */
  const neededBy = (ids: readonly string[]): ReadonlySet<string> => {
    const needed = new Set(ids.filter(isLeft));
    for (const id of needed)
      for (const next of infoOf(id)?.importedIds ?? []) if (!files.has(next)) needed.add(next);
    return needed;
  };
  const put = (file: StartFile, ids: readonly string[]) => {
    for (const id of neededBy(ids)) files.set(id, file);
  };
  const askedForLater = () =>
    [...files.keys()].flatMap((id) => infoOf(id)?.dynamicallyImportedIds ?? []).filter(isLeft);

  put(
    'home',
    modules.filter(({ isEntry }) => isEntry).map(({ id }) => id),
  );
  put('home', askedForLater());
  put(
    'background',
    askedForLater().filter((id) => !isPage(id)),
  );
  put('tabs', askedForLater().filter(isTab));

  const rest = new Map<string, string>();
  for (const page of askedForLater().filter(isPage)) {
    const own = `${featureOf(page)}-pages`;
    for (const id of neededBy([page])) rest.set(id, (rest.get(id) ?? own) === own ? own : 'shared');
  }
  for (const [id, file] of rest) if (!id.includes('/node_modules/')) files.set(id, file);
  return files;
}

/**
 * Cuts the built app into files by what is opened together. Beside those of the start:
 * - `goals-pages` is what only pages of that feature need, `shared` what those of several do;
 * - `few-pages` holds the features with little of their own: the first page names every file.
 * What else there is, such as the player of films and the tools of developers, the bundler cuts by itself.
 */
export function fewFiles(): { plugin: Plugin; groups: Rolldown.CodeSplittingGroup[] } {
  let files: ReadonlyMap<string, string>;
  const plugin: Plugin = {
    name: 'few-files',
    apply: 'build',
    buildEnd() {
      const modules = Array.from(this.getModuleIds(), (id) => this.getModuleInfo(id)!);
      files = filesByNeed(modules, (id) => this.getModuleInfo(id));
    },
  };
  const groups: Rolldown.CodeSplittingGroup[] = [
    // Of a library with many small parts, such as icons, the bundler alone knows which ones the start needs.
    { name: 'index' satisfies StartFile, tags: ['$initial'], priority: 1 },
    { name: (id) => files.get(id), debugName: 'opened together', minSize: 40_000 },
    { name: (id) => (files.has(id) ? 'few-pages' : null), debugName: 'too little for a file' },
  ];
  return { plugin, groups };
}
