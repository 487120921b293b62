import { resolve } from 'node:path';
import { build } from 'vite';
import { serveBuiltApp } from '../serveBuiltApp.ts';

const pages = resolve('tools/bench/pages');

/** Builds as `npm start` does, and serves what was built. */
async function serve(name: string, root: string, inputs?: readonly string[]): Promise<string> {
  const outDir = resolve('node_modules/.cache/bench', name);
  const input = inputs?.map((page) => `${root}/${page}.html`);
  await build({
    root,
    logLevel: 'warn',
    build: { outDir, emptyOutDir: true, ...(input && { rolldownOptions: { input } }) },
  });
  return (await serveBuiltApp(outDir)).origin;
}

/** The addresses of the app, of pages that each measure one thing, and of one with nothing but a field. */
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
  blank: await serve('blank', pages, ['blank']), // by itself, or it would come in several files
});
export type Places = Awaited<ReturnType<typeof servePlaces>>;
