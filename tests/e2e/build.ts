import { startOfTomorrow } from 'date-fns';
import { rmSync } from 'node:fs';
import { resolve } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { build } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  export interface ProvidedContext {
    /** Folder of the built app. */
    builtApp: string;
  }
}

/** Waits for the next day if midnight is near, because some tests compare today and tomorrow. */
async function waitForMidnight(): Promise<void> {
  const left = startOfTomorrow().getTime() - Date.now();
  if (left > 120_000) return;
  console.log(`Waiting for a new day: ${Math.ceil(left / 1_000)} s`);
  await setTimeout(left);
}

/** Builds the app once for all tests. Each run uses a temporary folder of its own. */
export default async function buildApp(project: TestProject): Promise<() => void> {
  const outDir = resolve(`node_modules/.cache/journeys/${process.pid}`);
  // Vitest sets NODE_ENV to 'test', with which Vite would bundle React's development build.
  const { NODE_ENV } = process.env;
  process.env['NODE_ENV'] = 'production';
  await build({ mode: 'test', logLevel: 'warn', build: { outDir, emptyOutDir: true } });
  process.env['NODE_ENV'] = NODE_ENV;
  project.provide('builtApp', outDir);
  await waitForMidnight();
  return () => rmSync(outDir, { recursive: true, force: true });
}
