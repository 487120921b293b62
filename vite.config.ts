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
  preview: { cors: false }, // its `Vary: Origin` would make browsers ask again for what they have
  build: {
    target: 'es2023',
    // The first that know light-dark() and :has(); for older ones it would be rewritten, and always-dark areas break.
    cssTarget: ['chrome123', 'safari17.5', 'firefox121'],
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 550, // all that the home tab asks for comes in one file
    chunkImportMap: true, // else a changed text renames whatever imports its file, and so on
    modulePreload: { polyfill: false },
    rolldownOptions: {
      checks: { ineffectiveDynamicImport: false }, // some pages come with the home tab
      output: {
        // Each file is whole by itself: what it needs lies in it, or in those that come before.
        codeSplitting: { groups: files.groups, includeDependenciesRecursively: false },
      },
    },
  },
});
