import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { withLock } from '#host/locks.ts';
import { temporaryFiles } from '#host/temporaryFiles.ts';
import { namedLogger, readLog } from '../logger.ts';
import { formatLogRecord } from './logRecord.ts';
import { measureLogVolume } from './logVolume.ts';

const log = namedLogger('RollingLogFiles');
const NAME = 'wexal-mobile-logs';
const MAX_SIZE = 1_048_576;
const MAX_FILES = 11;
const FLUSH_DELAY_MS = 5_000;

const files = temporaryFiles(NAME);
const fileName = (index: number): string => `${NAME}.${index}.log`;

/** Returns the indices of the log files, lowest first. */
async function fileIndices(): Promise<readonly number[]> {
  const indices = (await files.names()).map((name) => /\.(\d+)\.log$/.exec(name)?.[1]);
  return indices
    .filter((index) => index !== undefined)
    .map(Number)
    .toSorted((one, other) => one - other);
}

/** Returns the indices of the files to delete: all below a gap, and all but the newest eleven. */
export const staleFiles = (indices: readonly number[]): readonly number[] =>
  indices.filter((index, position) => {
    const newer = indices.length - 1 - position;
    return newer >= MAX_FILES || index !== indices.at(-1)! - newer;
  });

async function deleteStale(indices: readonly number[]): Promise<void> {
  await Promise.all(staleFiles(indices).map((index) => files.delete(fileName(index))));
}

/** Appends to the newest file in the folder, which another tab may have created. */
async function append(text: string): Promise<void> {
  const indices = await fileIndices();
  const current = indices.at(-1) ?? 0;
  const size = await files.append(fileName(current), text);
  if (size < MAX_SIZE) return;
  await files.append(fileName(current + 1), '');
  log.debug(`rolling file, new index ${current + 1}`);
  await deleteStale([...indices, current + 1]);
}

let pending = '';
let timer: ReturnType<typeof setTimeout> | undefined;
let isDiskFull = false;

async function flush(): Promise<void> {
  clearTimeout(timer);
  timer = undefined;
  const text = pending;
  pending = '';
  if (text === '' || isDiskFull) return;
  try {
    await withLock(NAME, () => append(text));
  } catch (error) {
    isDiskFull = error instanceof DOMException && error.name === 'QuotaExceededError';
    // Other errors may be temporary: keep the latest lines for the next attempt.
    const lines = text + pending;
    const surplus = lines.length - MAX_SIZE;
    pending = surplus > 0 ? lines.slice(lines.indexOf('\n', surplus) + 1) : lines;
  }
}

function appendLogRecord(record: string): void {
  pending += `${record}\n`;
  timer ??= setTimeout(flush, FLUSH_DELAY_MS);
}

/** Writes all log lines from now on to a few files. New files replace the oldest ones. */
export function startFileLogging(): void {
  const count = measureLogVolume();
  withLock(NAME, async () => deleteStale(await fileIndices())).catch(() => {}); // deletion is retried with the next new file
  readLog((line) => {
    const record = formatLogRecord(line, new Date());
    count(line.level, record);
    appendLogRecord(record);
  });
  subscribeToAppLifecycle((state) => {
    if (state === 'paused') void flush();
  });
}

/** Returns all saved log lines as one file to share. */
export async function joinLogFiles(): Promise<File> {
  await flush();
  const indices = await fileIndices();
  const texts = await Promise.all(indices.map((index) => files.read(fileName(index))));
  return new File(texts, `${NAME}.log`, { type: 'text/plain' });
}
