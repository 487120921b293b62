import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

/** Adds a service worker that keeps the built app on the device. */
export const offlineStart = (): Plugin => ({
  name: 'offline-start',
  apply: 'build',
  enforce: 'post', // the page is there by then
  generateBundle(_options, bundle) {
    const page = bundle['index.html'];
    const html = page?.type === 'asset' ? String(page.source) : '';
    const assets = Object.keys(bundle).filter((file) => /\.(js|css|woff2)$/.test(file));
    const files = ['/', ...assets.map((file) => `/${file}`).toSorted()];
    const version = createHash('sha256')
      .update(files.join() + html)
      .digest('hex')
      .slice(0, 12);
    const head = `const VERSION = 'app-${version}';\nconst FILES = ${JSON.stringify(files)};\n`;
    this.emitFile({
      type: 'asset',
      fileName: 'service-worker.js',
      source: head + readFileSync(new URL('serviceWorker.js', import.meta.url), 'utf8'),
    });
  },
});
