/** The first byte of each file type. */
const beginnings = { 'image/jpeg': 0xff, 'image/png': 0x89 };

/** Converts a photo of the phone's cameras to a file of this type. Throws if it isn't an image. */
export async function encodePhoto(
  photo: Uint8Array<ArrayBuffer>,
  type: keyof typeof beginnings,
): Promise<Blob> {
  if (photo[0] === beginnings[type]) return new Blob([photo], { type });
  const picture = await createImageBitmap(new Blob([photo]));
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  canvas.getContext('2d')!.drawImage(picture, 0, 0);
  picture.close();
  return canvas.convertToBlob({ type, quality: 0.95 });
}
