/*
 * Runs emptyRegularly on a memory queue with fake timers and a mocked upload, and reads the order,
 * time and content of the uploads from the mock's calls. Batches are put into the queue directly
 * by queueWith, or arise when the service packs single events. No time passes while a queue is
 * filled, so the first tick comes 5 seconds after that.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { formatJson } from '#models/kernel/json.ts';
import { EventPayload } from '#models/telemetry/events.ts';
import type { UploadBatch } from './batches.ts';
import { emptyRegularly } from './batches.ts';
import { memoryQueue } from './eventQueue.ts';
import { eventPayload } from './payload.ts';

const upload = vi.fn<UploadBatch>();
/**
 * The async variant lets promises settle between timers, which each tick needs to get through its
 * queue calls.
 */
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1_000);

const eventText = (name: string, properties: Readonly<Record<string, string>> = {}): string => {
  const tracked = { event: 'screenViewed', properties, at: 0 as never } as const;
  const payload = eventPayload(tracked, { userId: 'm', sessionId: 's' });
  return formatJson(EventPayload.write({ ...payload, name }));
};

/** Returns the event names of each upload so far. */
const uploads = () =>
  upload.mock.calls.map(([{ body }]) =>
    body.split('\n').map((line) => (JSON.parse(line) as { name: string }).name),
  );

/** Creates a queue with a batch for each name, the oldest first. */
async function queueWith(...names: readonly string[]) {
  const queue = memoryQueue();
  const service = emptyRegularly(queue, upload);
  for (const name of names) {
    await service.add(new Map([[name, eventText(name)]]));
    await queue.pack((texts) => {
      const [text] = texts;
      // The position of the name becomes the start of the id, and batches are sorted by id: 'old',
      // 'middle' and 'new' get 00000000, 00000001 and 00000002. Names must therefore be distinct,
      // or a batch replaces an earlier one.
      const time = String(names.indexOf(name)).padStart(8, '0');
      const id = `${time}-0000-1000-8000-000000000000`;
      return { id, text: `{"id":"${id}","createdAt":"2030-01-01T00:00:00Z","events":[${text}]}` };
    });
  }
  return { queue, service };
}

beforeEach(() => {
  vi.useFakeTimers();
  upload.mockReset().mockResolvedValue(200);
});
// A tick sets the next timer before it uploads, so a failure at 5 seconds doesn't delay the tick
// at 10, only the one after it. The gaps then grow from 9.449 to 21.706 and 56.369 seconds, and
// stay at 120.
test.each([
  { status: 200, isKept: false, nextUploads: [5, 10, 15] },
  { status: 400, isKept: false, nextUploads: [5, 10, 15] },
  { status: 401, isKept: true, nextUploads: [5, 10, 19.449, 41.155, 97.524, 217.524, 337.524] },
  { status: 0, isKept: true, nextUploads: [5, 10, 19.449, 41.155, 97.524, 217.524, 337.524] },
])(
  'a batch stays in the queue after status $status: $isKept',
  async ({ status, isKept, nextUploads }) => {
    upload.mockResolvedValue(status);
    // One batch for each expected upload: refused batches wait until all others were tried, so no
    // batch is sent twice here.
    const { queue } = await queueWith(...nextUploads.map(String));
    const times: number[] = [];
    const startedAt = Date.now();
    upload.mockImplementation(async () => {
      times.push((Date.now() - startedAt) / 1_000);
      return status;
    });
    await seconds(nextUploads.at(-1)!);
    expect(times).toEqual(nextUploads);
    expect(await queue.batchIds()).toHaveLength(isKept ? nextUploads.length : 0);
  },
);

test('emptyRegularly sends the newest batch first, and retries a rejected one last', async () => {
  await queueWith('old', 'middle', 'new');
  // 413 isn't final, so 'new' stays and is skipped. Once the other two are gone, all remaining ids
  // are refused, the set is cleared, and 'new' gets its second turn.
  upload.mockResolvedValueOnce(413);
  await seconds(60);
  expect(uploads()).toEqual([['new'], ['middle'], ['old'], ['new']]);
});

test('emptyRegularly sends nothing else during a slow upload', async () => {
  await queueWith('one', 'two');
  // The 60 seconds start here, not with the upload at 5 seconds. Ticks before the end find
  // isSending set and do nothing.
  upload.mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 60_000, 200)));
  await seconds(59);
  expect(uploads()).toEqual([['two']]);
  await seconds(6);
  expect(uploads()).toEqual([['two'], ['one']]);
});

test('emptyRegularly packs events after two minutes or a thousand events, and drops unreadable ones', async () => {
  const { service } = await queueWith();
  await service.add(new Map([['1', 'no event']]));
  await service.add(new Map([['2', eventText('good')]]));
  await seconds(119);
  // Packing happens at 120 seconds and the upload 5 seconds later, thus at 125.
  expect(uploads()).toEqual([]);
  await seconds(6);
  expect(uploads()).toEqual([['good']]);

  const event = eventText('many');
  // 999 is the largest number that waits for the interval. One more event is packed at once.
  await service.add(new Map(Array.from({ length: 999 }, (_, id) => [String(id), event])));
  await seconds(6);
  expect(uploads()).toHaveLength(1);
  await service.add(new Map([['last', event]]));
  await seconds(5);
  expect(uploads()[1]).toHaveLength(1_000);
});

test('endSession sends all events, and removes personal data from those that remain', async () => {
  const { queue, service } = await queueWith();
  const properties = { email: 'alex@wexal.test', buttonText: 'Alex', destination: 'Sets' };
  await service.add(new Map([['1', eventText('refused', properties)]]));
  // 503 isn't final, so the batch remains. The upload still has the email address, because
  // changeBatches returns the texts from before the change.
  upload.mockResolvedValueOnce(503);
  await service.endSession();
  expect(upload.mock.calls[0]![0].body).toContain('alex@wexal.test');
  const [id] = await queue.batchIds();
  const left = await queue.readBatch(id!);
  expect(left).not.toMatch(/alex/i);
  expect(left).toContain('"destination":"Sets"');
});

test('endSession does not send a batch again that is being sent', async () => {
  const { service } = await queueWith('event');
  upload.mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 60_000, 200)));
  await seconds(5);
  await service.endSession();
  await seconds(120);
  expect(uploads()).toEqual([['event']]);
});

test('emptyRegularly checks an empty queue only when events are packed', async () => {
  const { queue } = await queueWith();
  // Looking every 5 seconds would make 120 calls. Instead, ticks stop at an empty queue until the
  // next packing.
  const look = vi.spyOn(queue, 'batchIds');
  await seconds(600);
  expect(look.mock.calls.length).toBeLessThan(7);
});

test('emptyRegularly sends nothing while a video plays', async () => {
  await queueWith('event');
  const video = document.createElement('video');
  // This own property hides the built-in getter, and is writable so that the video can be paused
  // below.
  Object.defineProperty(video, 'paused', { value: false, writable: true });
  document.body.append(video);
  await seconds(60);
  expect(uploads()).toEqual([]);
  Object.assign(video, { paused: true });
  await seconds(5);
  expect(uploads()).toEqual([['event']]);
});
