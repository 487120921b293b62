import type { Database, SAHPoolUtil } from '@sqlite.org/sqlite-wasm';
import startSqlite from '@sqlite.org/sqlite-wasm';
import { handleTasks } from '#host/backgroundWorker.ts';
import { withLock } from '#host/locks.ts';
import { openImageCache } from './imageBox.ts';

const MAX_BYTES = 100_000_000;

/** The last use of an image: its URL, and the time in milliseconds since 1970. */
export interface ImageUse {
  readonly url: string;
  readonly bytes: number;
  readonly usedAt: number;
}

let files: Promise<SAHPoolUtil> | undefined;

async function openFiles(): Promise<SAHPoolUtil> {
  const sqlite = await startSqlite();
  return sqlite.installOpfsSAHPoolVfs({ name: 'picture-index', initialCapacity: 3 });
}

/** Opens the database for one task. Only one tab can have it open at a time. */
const withIndex = (work: (index: Database) => Promise<void>): Promise<void> =>
  withLock('picture index', async () => {
    const pool = await (files ??= openFiles());
    if (pool.isPaused()) await pool.unpauseVfs();
    const index = new pool.OpfsSAHPoolDb('/index.db');
    try {
      index.exec(`PRAGMA secure_delete = ON;
        CREATE TABLE IF NOT EXISTS images (url TEXT PRIMARY KEY, bytes INTEGER, usedAt INTEGER) STRICT`);
      await work(index);
    } finally {
      index.close();
      pool.pauseVfs();
    }
  });

const addUses = (index: Database, uses: readonly ImageUse[]): void =>
  index.transaction(() => {
    for (const { url, bytes, usedAt } of uses)
      index.exec('INSERT OR REPLACE INTO images VALUES (?, ?, ?)', { bind: [url, bytes, usedAt] });
  });

const known = (index: Database) =>
  new Set(index.selectValues('SELECT url FROM images') as string[]);

/**
 * Compares the database with the cache. Tabs may have closed before they recorded their images, and
 * browsers delete images when the storage is full.
 */
async function catchUp(index: Database, box: Cache): Promise<void> {
  const missing = known(index);
  const unknown: ImageUse[] = [];
  for (const { url } of await box.keys())
    if (!missing.delete(url)) {
      const { size = 0 } = (await (await box.match(url))?.blob()) ?? {};
      unknown.push({ url, bytes: size, usedAt: Date.now() });
    }
  addUses(index, unknown);
  for (const url of missing) index.exec('DELETE FROM images WHERE url = ?', { bind: [url] });
}

/**
 * Deletes the images that weren't used for the longest time, until the others fit into the limit.
 */
async function makeRoom(index: Database, box: Cache): Promise<void> {
  const dropped = index.selectValues(
    `DELETE FROM images WHERE url IN (
      SELECT url FROM (SELECT url, sum(bytes) OVER (ORDER BY usedAt DESC, url) AS total FROM images)
      WHERE total > ?
    ) RETURNING url`,
    [MAX_BYTES],
  );
  for (const url of dropped) await box.delete(url as string);
}

let isUpToDate = false;

export const tasks = {
  noteUses: (uses: readonly ImageUse[]): Promise<void> =>
    withIndex(async (index) => {
      const box = (await openImageCache())!;
      addUses(index, uses);
      if (!isUpToDate) await catchUp(index, box);
      isUpToDate = true;
      await makeRoom(index, box);
    }),
  forgetUses: (): Promise<void> =>
    withIndex(async (index) => {
      index.exec('DELETE FROM images');
    }),
};
handleTasks(tasks);
