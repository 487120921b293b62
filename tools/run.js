// Runs a TypeScript tool of this folder: `node tools/run.js shot /app --dark`.
import { runnerImport } from 'vite';

const [tool] = process.argv.splice(2, 1);
await runnerImport(`./tools/${tool}.ts`, { configFile: false, logLevel: 'warn' });
