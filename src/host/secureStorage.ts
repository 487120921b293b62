const CIPHER = 'AES-GCM';

/** An encrypted text. Only this browser can decrypt it, because the key can't be exported. */
export interface SealedText {
  readonly key: CryptoKey;
  readonly iv: Uint8Array<ArrayBuffer>;
  readonly data: ArrayBuffer;
}

/** Encrypts a text with a key of its own. The result can be saved in a `KeyValueStore`. */
export async function sealText(text: string): Promise<SealedText> {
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

export async function readSealedText({ key, iv, data }: SealedText): Promise<string> {
  return new TextDecoder().decode(await crypto.subtle.decrypt({ name: CIPHER, iv }, key, data));
}
