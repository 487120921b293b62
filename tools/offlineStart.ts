import { readFileSync } from 'node:fs';
import type { Plugin, Rolldown } from 'vite';
import { startChunks } from './bundleChunks.ts';

/** Returns the names of a script and its styles. */
const codeOf = ({ fileName, viteMetadata }: Rolldown.OutputChunk): readonly string[] => [
  fileName,
  ...viteMetadata!.importedCss,
];

/** Adds a service worker that saves the built app on the phone, so that it starts offline. */
export const offlineStart = (): Plugin => ({
  name: 'offline-start',
  // builds with inputs of their own, such as measurements, don't need to start offline
  apply: ({ build }, { command }) => command === 'build' && !build?.rolldownOptions?.input,
  enforce: 'post', // runs last, when the HTML file exists
  generateBundle(_options, bundle) {
    const needed = <T>(file: T | undefined, name: string): T =>
      file ?? this.error(`The app can't start offline: ${name} is missing in the build`);
    const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
    const assets = Object.keys(bundle).filter((file) => file.startsWith('assets/'));
    const page = needed(bundle['index.html'], 'index.html');
    const font = assets.find((file) => /-latin-wdth-.*woff2$/.test(file)); // the font files for other alphabets aren't needed at the start
    const chunkNamed = (name: string) => chunks.find((chunk) => chunk.name === name);
    const start = [
      ...startChunks.flatMap((name) => codeOf(needed(chunkNamed(name), `file "${name}"`))),
      needed(font, 'font'),
    ];
    const importersOf = (file: string) =>
      chunks.filter(({ imports }) => imports.includes(file)).length;
    const mostWantedFirst = chunks.toSorted(
      (one, other) => importersOf(other.fileName) - importersOf(one.fileName),
    );
    const rest = new Set([...mostWantedFirst.flatMap(codeOf), ...assets]);
    const addresses = (files: Iterable<string>) => Array.from(files, (file) => `/${file}`);
    const facts = {
      PAGE: page.type === 'asset' ? String(page.source) : '',
      START: addresses(start),
      REST: addresses([...rest].filter((file) => !start.includes(file))),
    };
    const head = Object.entries(facts).map(
      ([name, value]) => `const ${name} = ${JSON.stringify(value)};\n`,
    );
    this.emitFile({
      type: 'asset',
      fileName: 'service-worker.js',
      source: head.join('') + readFileSync(new URL('serviceWorker.js', import.meta.url), 'utf8'),
    });
  },
});
