import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { createLocalCloud } from './standin/localCloud.ts';
import { standIn } from './standin/plugin.ts';
import { contentSecurity } from './tools/contentSecurity.ts';
import { offlineStart } from './tools/offlineStart.ts';

export default defineConfig({
  plugins: [react(), standIn(createLocalCloud()), contentSecurity(), offlineStart()],
  worker: { format: 'es' },
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
  build: {
    target: 'es2023',
    // The first that know light-dark(); for older ones it would be rewritten, and always-dark areas break.
    cssTarget: ['chrome123', 'safari17.5', 'firefox120'],
    assetsInlineLimit: 0,
    modulePreload: { polyfill: false },
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            { name: 'start', tags: ['$initial'], priority: 2 },
            // Else each set of pages that share a module gets a file for it, and the home tab comes in 140.
            {
              name: 'home',
              test: /\/(HomeScreen|AppShell)\.tsx$|startup.restore\.ts$/,
              priority: 1,
            },
          ],
        },
      },
    },
  },
});
