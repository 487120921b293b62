import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { createLocalCloud } from './standin/localCloud.ts';
import { standIn } from './standin/plugin.ts';
import { contentSecurity } from './tools/contentSecurity.ts';
import { fewFiles } from './tools/fewFiles.ts';
import { offlineStart } from './tools/offlineStart.ts';

const files = fewFiles();

export default defineConfig({
  plugins: [react(), standIn(createLocalCloud()), files.plugin, contentSecurity(), offlineStart()],
  worker: { format: 'es' },
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
  preview: { cors: false }, // `Vary: Origin` would prevent caching
  build: {
    target: 'es2023',
    // The first versions with light-dark() and :has(). For older ones, Vite would rewrite
    // light-dark(), and areas that are always dark would break.
    cssTarget: ['chrome123', 'safari17.5', 'firefox121'],
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 550, // the home tab is a single file
    chunkImportMap: true, // a change renames only the changed file
    modulePreload: { polyfill: false },
    rolldownOptions: {
      checks: { ineffectiveDynamicImport: false }, // some pages load with the home tab
      output: {
        // Each file only needs modules of its own, and of files that load before it.
        codeSplitting: { groups: files.groups, includeDependenciesRecursively: false },
      },
    },
  },
});
