import { resolve } from 'node:path';
import { build } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  export interface ProvidedContext {
    /** The folder that holds the built app. */
    builtApp: string;
  }
}

/** Builds the app once, for all journeys; each run in a folder of its own. */
export default async function buildApp(project: TestProject): Promise<void> {
  const outDir = resolve(`node_modules/.cache/journeys/${process.pid}`);
  // Vitest sets NODE_ENV to 'test', with which Vite would bundle React's development build.
  const { NODE_ENV } = process.env;
  process.env['NODE_ENV'] = 'production';
  await build({ mode: 'test', logLevel: 'warn', build: { outDir, emptyOutDir: true } });
  process.env['NODE_ENV'] = NODE_ENV;
  project.provide('builtApp', outDir);
}
