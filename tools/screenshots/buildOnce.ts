import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { build } from 'vite';
import { withoutSettings } from '../requiredSettings.ts';

const folder = resolve('node_modules/.cache/shot');
const KEPT_MS = 3_600_000;

/** Files and folders that affect the built pages. */
const sources = ['src', 'tests/gallery', 'index.html', 'vite.config.ts', 'package-lock.json'];

const filesOf = (path: string): readonly string[] =>
  statSync(path).isFile()
    ? [path]
    : readdirSync(path, { recursive: true, encoding: 'utf8' }).map((file) => join(path, file));

/** Returns a hash that changes when a source file is saved, added or removed. */
function sourceVersion(): string {
  const hash = createHash('sha256');
  for (const file of sources.flatMap(filesOf).toSorted()) {
    const { mtimeMs, size } = statSync(file);
    hash.update(`${file} ${mtimeMs} ${size}\n`);
  }
  return hash.digest('hex').slice(0, 12);
}

function dropOldBuilds(): void {
  for (const name of readdirSync(folder)) {
    const path = join(folder, name);
    if (Date.now() - statSync(path).mtimeMs > KEPT_MS) rmSync(path, { recursive: true });
  }
}

/** Returns the folder with the built app and gallery. Only builds them if a source has changed. */
export async function buildOnce(): Promise<string> {
  const built = join(folder, sourceVersion());
  if (existsSync(built)) return built;
  mkdirSync(folder, { recursive: true });
  dropOldBuilds();
  const outDir = `${built}-${process.pid}`;
  process.env['NODE_ENV'] = 'development'; // includes React's warnings
  await build({
    ...withoutSettings,
    mode: 'test',
    logLevel: 'error',
    build: {
      outDir,
      minify: false,
      rolldownOptions: {
        input: ['index.html', 'tests/gallery/index.html'],
        output: { codeSplitting: true }, // one shared chunk would start both the app and the gallery
      },
    },
  });
  // If another process has built the same version in the meantime, use its result.
  if (existsSync(built)) rmSync(outDir, { recursive: true });
  else renameSync(outDir, built);
  return built;
}
