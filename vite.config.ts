import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';
import { createLocalCloud } from './standin/localCloud.ts';
import { standIn } from './standin/plugin.ts';

export default defineConfig({
  plugins: [react(), standIn(createLocalCloud())],
  worker: { format: 'es' },
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
  build: { target: 'es2023', assetsInlineLimit: 0 },
});
