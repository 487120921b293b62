/*
 * Checks the conversion of photos with real image decoding.
 */
import { expect, test } from 'vitest';
import { encodePhoto } from './encodePhoto.ts';

const sizeOf = async (photo: Blob) => {
  const { width, height } = await createImageBitmap(photo);
  return { width, height };
};

test('encodePhoto converts a photo to the requested type, and rejects a damaged file', async () => {
  // Without a type, toBlob creates a PNG, whose first byte 0x89 differs from 0xff, so encodePhoto
  // can't return the bytes unchanged.
  const drawn = await new Promise<Blob | null>((resolve) =>
    Object.assign(document.createElement('canvas'), { width: 30, height: 20 }).toBlob(resolve),
  );
  const bytes = new Uint8Array(await drawn!.arrayBuffer());
  const photo = await encodePhoto(bytes, 'image/jpeg');
  expect(photo.type).toBe('image/jpeg');
  expect(new Uint8Array(await photo.arrayBuffer())[0]).toBe(0xff);
  expect(await sizeOf(photo)).toEqual({ width: 30, height: 20 });
  // The first byte 1 isn't 0x89, so the bytes reach the decoder, which rejects them.
  await expect(encodePhoto(new Uint8Array([1, 2, 3]), 'image/png')).rejects.toThrow(
    'could not be decoded',
  );
});
