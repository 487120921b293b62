/*
 * Runs the storage, encryption, locks, native channel and background workers against the browser's
 * real APIs. To cause a failure, a test replaces a single piece, such as the put method of
 * IndexedDB, the global wexalHost or the function that starts a worker. The storage tests share
 * one store by name, so it is emptied after each test to keep entries from leaking into the next.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { backgroundWorker } from './backgroundWorker.ts';
import type { NativeHost } from './channel.ts';
import { hostChannel, unavailable } from './channel.ts';
import { openKeyValueStore } from './database.ts';
import { withLock } from './locks.ts';
import type { SealedText } from './secureStorage.ts';
import { readSealedText, sealText } from './secureStorage.ts';
import type { tasks } from './testing.worker.ts';

afterEach(() => openKeyValueStore('host test').clear());

test('a key-value store writes all changes of a call or none', async () => {
  const box = openKeyValueStore('host test');
  await box.write(
    new Map([
      ['kept', 1],
      ['removed', 2],
    ]),
  );
  // The new value for kept is valid by itself, but a function can't be cloned. If the changes were
  // saved one by one, kept would become 3.
  const impossible = new Map<string, unknown>([
    ['kept', 3],
    ['function', () => {}],
  ]);
  await expect(box.write(impossible)).rejects.toThrow('could not be cloned');
  // Writing undefined removes the entry, so the final read finds only kept, still with 1.
  await box.write(new Map([['removed', undefined]]));
  expect(await openKeyValueStore('host test').read()).toEqual(new Map([['kept', 1]]));
});

test('a conditional write does nothing when the entry has changed', async () => {
  const box = openKeyValueStore('host test');
  // A key and the value it must still have for the write to happen. Undefined means that the entry
  // must not exist yet, so the first write succeeds and the second finds 'one'.
  const expected = ['last', undefined] as const;
  expect(await box.write(new Map([['last', 'one']]), expected)).toBe(true);
  expect(await box.write(new Map([['last', 'other']]), expected)).toBe(false);
  expect(await box.read()).toEqual(new Map([['last', 'one']]));
});

test('a write fails when the browser aborts it, even if the single changes get no result', async () => {
  // Chromium does this when the disk is full.
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore) {
    // The returned request ignores listeners, so code that waits for its success or error would
    // hang. Only the transaction itself can report the abort.
    const request = this.get('one');
    this.transaction.abort();
    return Object.assign(request, { addEventListener: () => {} });
  });
  const writing = openKeyValueStore('host test').write(new Map([['one', 1]]));
  await expect(writing).rejects.toThrow('transaction');
});

test('an encrypted text can be saved and read, and its key cannot be exported', async () => {
  const box = openKeyValueStore('host test');
  await box.write(new Map([['session', await sealText('secret')]]));
  const sealed = (await box.read(['session'])).get('session') as SealedText;
  expect(new TextDecoder().decode(sealed.data)).not.toContain('secret');
  expect(await readSealedText(sealed)).toBe('secret');
  // The key is saved next to the encrypted data, so the browser's refusal to export it is what
  // keeps its raw bytes hidden.
  await expect(crypto.subtle.exportKey('raw', sealed.key!)).rejects.toThrow('not extractable');
});

test('withLock takes no lock while the page is in the back/forward cache, and runs when it returns', async () => {
  dispatchEvent(new PageTransitionEvent('pagehide', { persisted: true }));
  const task = vi.fn<() => Promise<void>>().mockResolvedValue();
  const done = withLock('host test', task);
  // Locks of the same name are granted in order. If withLock had already requested this one, its
  // task would have run before this request was granted.
  await navigator.locks.request('host test', () => {});
  expect(task).not.toHaveBeenCalled();
  dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  await done;
  expect(task).toHaveBeenCalledOnce();
});

test('hostChannel calls the native shell, and returns unavailable when the shell lacks the channel', async () => {
  expect(await hostChannel('com.wexal.ar/main').call('isSupported')).toBe(unavailable);
  const call = vi.fn<NativeHost['call']>().mockResolvedValue(true);
  vi.stubGlobal('wexalHost', { call });
  expect(await hostChannel('com.wexal.ar/main').call('isSupported')).toBe(true);
  expect(call).toHaveBeenCalledWith('com.wexal.ar/main', 'isSupported', undefined);
  // Only this error code means that the shell lacks the channel. Other errors, such as busy below,
  // must reach the caller unchanged.
  call.mockRejectedValue({ code: 'channel-error' });
  expect(await hostChannel('com.wexal.ar/main').call('isSupported')).toBe(unavailable);
  call.mockRejectedValue({ code: 'busy' });
  await expect(hostChannel('com.wexal.ar/main').call('isSupported')).rejects.toEqual({
    code: 'busy',
  });
});

/**
 * Stands in for the worker's tasks on the page. The answer 'done here' reveals that a task ran
 * here and not in the worker.
 */
const workHere = async (): Promise<typeof tasks> => ({
  echoAfter: async () => 'done here',
  fail: () => 'done here',
  die: async () => 'done here',
});

test('backgroundWorker returns each result to its caller, and continues after a crash', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {}); // the browser logs the crash
  const start = vi.fn<() => Worker>(
    () => new Worker(new URL('./testing.worker.ts', import.meta.url), { type: 'module' }),
  );
  const worker = backgroundWorker<typeof tasks>(start, workHere);
  // The slow call starts first but finishes last, so results must be matched to their calls and
  // not to the order of arrival.
  const slow = worker.call('echoAfter', { text: 'slow', milliseconds: 50 });
  const fast = worker.call('echoAfter', { text: 'fast', milliseconds: 0 });
  expect(await Promise.race([slow, fast])).toBe('fast');
  expect(await slow).toBe('slow');
  await expect(worker.call('fail', 'out of range')).rejects.toThrow('out of range');
  // Three calls, one of which failed, have used the same worker. An error thrown by a task doesn't
  // replace it.
  expect(start).toHaveBeenCalledOnce();

  expect(await worker.call('die', undefined)).toBe('done here');
  // The answer 'again' must come from a new worker, because the page would have answered 'done
  // here'.
  expect(await worker.call('echoAfter', { text: 'again', milliseconds: 0 })).toBe('again');
});

// Covers both ways to fail: the first worker is created but its script can't load, while the
// second start function throws at once.
test.each([
  () => new Worker('/cloud/nowhere.js', { type: 'module' }), // for other paths, the server returns the app's page
  () => {
    throw new Error('forbidden');
  },
])('backgroundWorker runs a task on the page when the worker cannot start: %o', async (start) => {
  const worker = backgroundWorker<typeof tasks>(start, workHere);
  expect(await worker.call('die', undefined)).toBe('done here');
});

test('backgroundWorker runs a task on the page when the worker never responds', async () => {
  // Only setTimeout is faked, so the worker and promises run normally.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const start = () => new Worker(URL.createObjectURL(new Blob(['']))); // a worker without code
  const answer = backgroundWorker<typeof tasks>(start, workHere).call('die', undefined);
  // The clock moves just once, so the time limit must be set during the call and be at most six
  // seconds.
  vi.advanceTimersByTime(6_000);
  expect(await answer).toBe('done here');
});
