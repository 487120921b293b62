import { hostChannel, unavailable } from './channel.ts';
import { withTimeout } from './timeouts.ts';

const { call } = hostChannel('com.wexal.mobile/secure_storage');
const CIPHER = 'AES-GCM';
const USAGES = ['encrypt', 'decrypt'] as const;

/** An encrypted text. Only this device can decrypt it. */
export interface SealedText {
  /** Can't be exported. Undefined if the key is in the phone's secure storage. */
  readonly key: CryptoKey | undefined;
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly data: ArrayBuffer;
}

/** Returns the key in the phone's secure storage. Undefined in browsers, which have none. */
async function phoneKey(): Promise<CryptoKey | undefined> {
  const failure = "The phone's secure storage does not answer";
  const bytes = await withTimeout(call<Uint8Array<ArrayBuffer>>('getKey'), 5_000, failure);
  if (bytes === unavailable) return undefined;
  return crypto.subtle.importKey('raw', bytes, CIPHER, false, USAGES);
}

/**
 * Encrypts a text with the key of the phone. In a browser, with a key of its own, which is part of
 * the result. The result can be saved in a `KeyValueStore`.
 */
export async function sealText(text: string): Promise<SealedText> {
  const savedKey = await phoneKey();
  const key =
    savedKey ?? (await crypto.subtle.generateKey({ name: CIPHER, length: 256 }, false, USAGES));
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const data = await crypto.subtle.encrypt(
    { name: CIPHER, iv },
    key,
    new TextEncoder().encode(text),
  );
  return { key: savedKey ? undefined : key, iv, data };
}

/**
 * Decrypts a text. Returns undefined if that is impossible, for example because the phone has lost
 * the key. Throws if the phone can't provide the key now.
 */
export async function readSealedText(sealed: SealedText): Promise<string | undefined> {
  const { iv, data } = sealed;
  const key = sealed.key ?? (await phoneKey());
  if (!key) return undefined;
  try {
    return new TextDecoder().decode(await crypto.subtle.decrypt({ name: CIPHER, iv }, key, data));
  } catch (error) {
    reportError(error);
    return undefined;
  }
}
