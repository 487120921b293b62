import { resolve } from 'node:path';
import { build } from 'vite';
import { withoutSettings } from '../requiredSettings.ts';
import { serveBuiltApp } from '../serveBuiltApp.ts';

const pages = resolve('tools/bench/pages');

/** Builds a folder as `npm start` does, and serves the result. */
async function serve(name: string, root: string, inputs?: readonly string[]): Promise<string> {
  const outDir = resolve('node_modules/.cache/bench', name);
  const input = inputs?.map((page) => `${root}/${page}.html`);
  await build({
    ...withoutSettings,
    root,
    logLevel: 'warn',
    build: { outDir, emptyOutDir: true, ...(input && { rolldownOptions: { input } }) },
  });
  return (await serveBuiltApp(outDir)).origin;
}

/**
 * Serves the built app, the pages with single measurements, and a blank page with one field.
 * Returns their URLs.
 */
export const servePlaces = async () => ({
  app: await serve('app', resolve('.')),
  pages: await serve('pages', pages, [
    'charts',
    'draft',
    'events',
    'pictures',
    'read',
    'save',
    'store',
    'wheels',
  ]),
  blank: await serve('blank', pages, ['blank']), // built separately, because shared code would split it into several files
});
export type Places = Awaited<ReturnType<typeof servePlaces>>;
