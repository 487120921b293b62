import { hostChannel, unavailable } from './channel.ts';

const { call } = hostChannel('com.wexal.mobile/secure_storage');
const CIPHER = 'AES-GCM';

/** An encrypted text. Only this browser can decrypt it, because the key can't be exported. */
interface EncryptedText {
  readonly key: CryptoKey;
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly data: ArrayBuffer;
}

/** The name of an entry in the phone's secure storage. In a browser, an encrypted text. */
export type SealedText = string | EncryptedText;

/**
 * Saves a text in the phone's secure storage, where it replaces the entry with this name. In a
 * browser, encrypts it with a key of its own. The result can be saved in a `KeyValueStore`.
 */
export async function sealText(name: string, text: string): Promise<SealedText> {
  if ((await call('write', { name, text })) !== unavailable) return name;
  const key = await crypto.subtle.generateKey({ name: CIPHER, length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const data = await crypto.subtle.encrypt(
    { name: CIPHER, iv },
    key,
    new TextEncoder().encode(text),
  );
  return { key, iv, data };
}

export async function readSealedText(sealed: SealedText): Promise<string> {
  if (typeof sealed === 'string') {
    const text = await call<string | null>('read', { name: sealed });
    if (typeof text === 'string') return text;
    throw new Error(`The phone's secure storage has no entry "${sealed}"`);
  }
  const { key, iv, data } = sealed;
  return new TextDecoder().decode(await crypto.subtle.decrypt({ name: CIPHER, iv }, key, data));
}
