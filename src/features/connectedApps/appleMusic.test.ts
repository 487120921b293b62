import { expect, test } from 'vitest';
import { decryptAppleMusicDeveloperToken } from './appleMusic.ts';

const base64 = (bytes: Uint8Array) => btoa(String.fromCharCode(...bytes));

test('decryptAppleMusicDeveloperToken only succeeds with the correct key', async () => {
  const key = new Uint8Array(16).fill(7);
  const nonce = new Uint8Array(12).fill(1);
  const aes = await crypto.subtle.importKey('raw', key, 'AES-GCM', false, ['encrypt']);
  const plain = new TextEncoder().encode('developer token');
  const locked = await crypto.subtle.encrypt({ name: 'AES-GCM', iv: nonce }, aes, plain);
  const token = base64(new Uint8Array([...nonce, ...new Uint8Array(locked)])).replace(/=+$/, '');
  expect(await decryptAppleMusicDeveloperToken(token, base64(key))).toBe('developer token');
  await expect(decryptAppleMusicDeveloperToken(token, base64(nonce.fill(9)))).rejects.toBeDefined();
});
