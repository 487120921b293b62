const type = 'image/jpeg';

/** What the camera gives, in the one format that the cloud takes. */
export async function asJpeg(photo: Uint8Array<ArrayBuffer>): Promise<Blob> {
  if (photo[0] === 0xff && photo[1] === 0xd8) return new Blob([photo], { type });
  const picture = await createImageBitmap(new Blob([photo]));
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  canvas.getContext('2d')!.drawImage(picture, 0, 0);
  picture.close();
  return canvas.convertToBlob({ type, quality: 0.95 });
}
