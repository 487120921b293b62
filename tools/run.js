// Runs a TypeScript tool from this folder: `node tools/run.js shot /app --dark`.
import { rmSync } from 'node:fs';
import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'vite';

const [tool] = process.argv.splice(2, 1);
const outDir = resolve(`node_modules/.cache/tools-${process.pid}`);
process.on('exit', () => rmSync(outDir, { recursive: true, force: true }));
// Bundle the tool first: one file loads much faster than the hundreds of modules of the mock
// server.
await build({
  configFile: false,
  logLevel: 'warn',
  build: { ssr: `tools/${tool}.ts`, outDir, minify: false },
});
await import(pathToFileURL(`${outDir}/${tool}.js`).href);
