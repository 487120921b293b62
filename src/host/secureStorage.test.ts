/*
 * Seals and reads texts against a mock phone whose `getKey` each test replaces between calls,
 * since a text sealed on a phone needs the phone's key again to be read.
 */
import { expect, test, vi } from 'vitest';
import { createMockHost } from '../../mock-server/phone/mockHost.ts';
import { mockSecureStorage } from '../../mock-server/phone/secureStorage.ts';
import { readSealedText, sealText } from './secureStorage.ts';

const usePhone = (getKey: () => unknown) =>
  vi.stubGlobal('wexalHost', createMockHost([{ ...mockSecureStorage(), methods: { getKey } }]));

test('on a phone, only its secure storage has the key of an encrypted text', async () => {
  usePhone(() => new Uint8Array(32));
  const sealed = await sealText('secret');
  expect(sealed.key).toBeUndefined();
  expect(await readSealedText(sealed)).toBe('secret');
  vi.stubGlobal('reportError', () => {});
  // AES-GCM authenticates the data, so the wrong key makes decryption throw instead of returning
  // garbled text.
  usePhone(() => new Uint8Array(32).fill(1)); // the phone has lost the key, and created another
  expect(await readSealedText(sealed)).toBeUndefined();
});

test('sealText and readSealedText fail when the phone never responds', async () => {
  usePhone(() => new Uint8Array(32));
  const sealed = await sealText('secret');
  usePhone(() => new Promise(() => {}));
  vi.useFakeTimers();
  // Both calls start their timeouts on the fake clock, and `allSettled` handles their rejections
  // before the clock moves.
  const results = Promise.allSettled([sealText('secret'), readSealedText(sealed)]);
  // Reaches the 5,000 ms limit in `phoneKey`; a longer limit there would leave `results` pending.
  await vi.advanceTimersByTimeAsync(5_000);
  vi.useRealTimers();
  expect((await results).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
});
