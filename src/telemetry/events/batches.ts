import { isVideoPlaying } from '#host/video.ts';
import { now } from '#models/kernel/dateTime.ts';
import { formatJson, parseJson } from '#models/kernel/json.ts';
import type { Kind } from '#models/kernel/kinds.ts';
import { BatchPayload, EventPayload } from '#models/telemetry/events.ts';
import { namedLogger } from '../logger.ts';
import type { EventQueue, StoredBatch } from './eventQueue.ts';
import { byAge, timeBasedUuid } from './timeUuid.ts';
import { isFinal, uploadBackoff } from './uploadBackoff.ts';

const log = namedLogger('EventService');
const PACKING_INTERVAL = 120_000;
const MOST_SINGLE_EVENTS = 999;

/** Events on their way to the server, one JSON text a line. */
export interface EventBatch {
  readonly id: string;
  readonly body: string;
}

/** Answers with the server's status, or with 0 if no server answered. */
export type UploadBatch = (batch: EventBatch) => Promise<number>;

/** Whatever can't be read is lost, and nothing else. */
function readOrDrop<T>(kind: Kind<T>, text: string): T | undefined {
  try {
    return kind.read(parseJson(text));
  } catch {
    log.warn(`Dropped an unreadable ${kind.name}`); // the error would quote it
    return undefined;
  }
}

function makeBatch(texts: readonly string[]): StoredBatch | undefined {
  const events = texts
    .map((text) => readOrDrop(EventPayload, text))
    .filter((event) => event !== undefined);
  if (events.length === 0) return undefined;
  const id = timeBasedUuid();
  return { id, text: formatJson(BatchPayload.write({ id, createdAt: now(), events })) };
}

const bodyOf = ({ events }: BatchPayload): string =>
  events.map((event) => formatJson(EventPayload.write(event))).join('\n');

/** Packs what waits in the queue, and sends the batches one by one, the newest first. */
export function emptyRegularly(queue: EventQueue, upload: UploadBatch) {
  const backoff = uploadBackoff();
  /** What the server did not take when it was last asked: everything else comes first. */
  const refused = new Set<string>();

  async function sendNext(): Promise<void> {
    const ids = (await queue.batchIds()).toSorted(byAge);
    if (ids.every((id) => refused.has(id))) refused.clear();
    const id = ids.findLast((one) => !refused.has(one));
    const text = id && (await queue.readBatch(id));
    if (!text) return;
    const batch = readOrDrop(BatchPayload, text);
    const status = batch ? await upload({ id, body: bodyOf(batch) }) : undefined;
    if (status !== undefined) backoff.learn(status);
    if (status === undefined || isFinal(status)) await queue.removeBatch(id);
    else refused.add(id);
  }

  let isSending = false;

  async function tick(): Promise<void> {
    setTimeout(tick, backoff.delay());
    if (isSending || isVideoPlaying()) return;
    isSending = true;
    try {
      await queue.unlessBusy(sendNext);
    } catch (error) {
      log.warn('Failed to send events', error);
      backoff.learn(0);
    } finally {
      isSending = false;
    }
  }
  setTimeout(tick, backoff.delay());

  const pack = (): Promise<void> =>
    queue.pack(makeBatch).catch((error: unknown) => log.warn('Failed to pack events', error));
  setInterval(pack, PACKING_INTERVAL);

  return {
    async add(events: ReadonlyMap<string, string>): Promise<void> {
      if ((await queue.add(events)) > MOST_SINGLE_EVENTS) await pack();
    },
  };
}
