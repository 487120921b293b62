import basicSsl from '@vitejs/plugin-basic-ssl';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { createMockServer } from './mock-server/mockServer.ts';
import { mockServerPlugin } from './mock-server/plugin.ts';
import { bundleChunks } from './tools/bundleChunks.ts';
import { contentSecurity } from './tools/contentSecurity.ts';
import { offlineStart } from './tools/offlineStart.ts';
import { requiredSettings } from './tools/requiredSettings.ts';

const files = bundleChunks();

export default defineConfig({
  plugins: [
    requiredSettings(),
    react(),
    mockServerPlugin(createMockServer()),
    files.plugin,
    contentSecurity(),
    offlineStart(),
    process.env['HTTPS'] ? basicSsl() : undefined, // iPhones need it for cameras and encryption
  ],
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
