import { isVideoPlaying } from '#host/video.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import { now } from '#models/kernel/dateTime.ts';
import { formatJson, parseJson } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { BatchPayload, EventPayload } from '#models/telemetry/events.ts';
import { namedLogger } from '../logger.ts';
import { isHarmless } from '../personalData.ts';
import type { EventQueue, StoredBatch } from './eventQueue.ts';
import { byAge, timeBasedUuid } from './timeUuid.ts';
import { isFinal, uploadBackoff } from './uploadBackoff.ts';

const log = namedLogger('EventService');
const PACKING_INTERVAL_MS = 120_000;
const MAX_SINGLE_EVENTS = 999;

/** A batch of events for the server, with one JSON object per line. */
export interface EventBatch {
  readonly id: string;
  readonly body: string;
}

/** Returns the status code of the response, or 0 without a response. */
export type UploadBatch = (batch: EventBatch) => Promise<number>;

/** Parses a record. Returns undefined if it is invalid. */
function readOrDrop<T>(kind: Codec<T>, text: string): T | undefined {
  try {
    return kind.read(parseJson(text));
  } catch {
    log.warn(`Dropped an unreadable ${kind.name}`); // don't log the error, because it quotes the text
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

/** Removes personal data from a batch that stays on the phone after log-out. */
function withoutPersonalData(text: string): string {
  const batch = readOrDrop(BatchPayload, text);
  if (!batch) return '';
  const events = batch.events.map((event) =>
    change(event, {
      properties: new Map([...(event.properties ?? [])].filter(([name]) => isHarmless(name))),
    }),
  );
  return formatJson(BatchPayload.write(change(batch, { events })));
}

/**
 * Packs the events in the queue into batches at regular intervals, and sends these one by one, the
 * newest first.
 */
export function emptyRegularly(queue: EventQueue, upload: UploadBatch) {
  const backoff = uploadBackoff();
  /** Ids of batches that the server has rejected. They are retried after all others. */
  const refused = new Set<string>();

  async function send(id: string, text: string): Promise<void> {
    const batch = readOrDrop(BatchPayload, text);
    const status = batch ? await upload({ id, body: bodyOf(batch) }) : undefined;
    if (status !== undefined) backoff.learn(status);
    if (status === undefined || isFinal(status)) await queue.removeBatch(id);
    else refused.add(id);
  }

  let isQueueEmpty = false;

  async function sendNext(): Promise<void> {
    const ids = (await queue.batchIds()).toSorted(byAge);
    isQueueEmpty = ids.length === 0;
    if (ids.every((id) => refused.has(id))) refused.clear();
    const id = ids.findLast((one) => !refused.has(one));
    const text = id && (await queue.readBatch(id));
    if (text !== undefined) await send(id!, text);
  }

  let isSending = false;

  /** Does nothing while other events are being sent. */
  async function unlessSending(task: () => Promise<void>): Promise<void> {
    if (isSending) return;
    isSending = true;
    await task().finally(() => (isSending = false));
  }

  let timer: ReturnType<typeof setTimeout> | undefined;

  async function tick(): Promise<void> {
    timer = isQueueEmpty ? undefined : setTimeout(tick, backoff.delay());
    if (isQueueEmpty || isVideoPlaying()) return;
    await unlessSending(sendNext).catch((error: unknown) => {
      log.warn('Failed to send events', error);
      backoff.learn(0);
    });
  }

  function sendSoon(): void {
    isQueueEmpty = false;
    timer ??= setTimeout(tick, backoff.delay());
  }
  sendSoon();

  const pack = (): Promise<void> =>
    queue
      .pack(makeBatch)
      .then(sendSoon, (error: unknown) => log.warn('Failed to pack events', error));
  setInterval(pack, PACKING_INTERVAL_MS);

  return {
    async add(events: ReadonlyMap<string, string>): Promise<void> {
      if ((await queue.add(events)) > MAX_SINGLE_EVENTS) await pack();
    },
    /** Sends all events immediately. Rejected ones stay in the queue without personal data. */
    async endSession(): Promise<void> {
      await pack();
      const batches = await queue.changeBatches(withoutPersonalData);
      await unlessSending(async () => {
        for (const [id, text] of batches) await send(id, text);
      });
    },
  };
}
