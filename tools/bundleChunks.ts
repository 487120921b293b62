import type { Plugin, Rolldown } from 'vite';

/**
 * The chunks that the app loads at the start, in this order. `index` shows the sign-in form, `home`
 * contains everything up to the first tab, and `background` and the other `tabs` load after that.
 */
export const startChunks = ['index', 'home', 'background', 'tabs'] as const;
type StartFile = (typeof startChunks)[number];

/** True for the screens of the other tabs, which load with the home tab. */
const isTab = (id: string): boolean =>
  /\/(Activity|Explore|CustomWorkouts|Settings)Screen\.tsx$/.test(id);
const isPage = (id: string): boolean => id.endsWith('Screen.tsx');
const featureOf = (page: string): string => /\/features\/(\w+)/.exec(page)![1]!;

/** Assigns each module to a chunk, depending on the pages that need it. */
function filesByNeed(
  modules: readonly Rolldown.ModuleInfo[],
  infoOf: Rolldown.GetModuleInfo,
): ReadonlyMap<string, string> {
  const files = new Map<string, string>();
  const isLeft = (id: string) => !files.has(id) && !id.includes('/developerTools/');

  /**
   * Returns the modules and everything that they import, except for modules that already have a
   * chunk.
   */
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
 * Splits the built app into few chunks, so that modules that are used together load together. Apart
 * from the chunks of the start:
 * - `goals-pages` contains modules that only pages of this feature need, and `shared` those that
 * several features need;
 * - `few-pages` contains small features, because every additional file makes the first page larger.
 * The bundler splits everything else, such as the video player and the developer tools.
 */
export function bundleChunks(): { plugin: Plugin; groups: Rolldown.CodeSplittingGroup[] } {
  let files: ReadonlyMap<string, string>;
  const plugin: Plugin = {
    name: 'bundle-chunks',
    apply: 'build',
    buildEnd() {
      const modules = Array.from(this.getModuleIds(), (id) => this.getModuleInfo(id)!);
      files = filesByNeed(modules, (id) => this.getModuleInfo(id));
    },
  };
  const groups: Rolldown.CodeSplittingGroup[] = [
    // Only the bundler knows which parts of a library, such as icons, the start needs.
    { name: 'index' satisfies StartFile, tags: ['$initial'], priority: 1 },
    { name: (id) => files.get(id), debugName: 'loaded together', minSize: 40_000 },
    { name: (id) => (files.has(id) ? 'few-pages' : null), debugName: 'too small for a file' },
  ];
  return { plugin, groups };
}
