import { renderToImage } from '#design/images/renderToImage.ts';
import type { Size } from '#models/size.ts';

/** Creates an image of this size from a photo with a card on top. The photo fills the image. */
export async function composeSelfie(
  photo: Blob,
  card: HTMLElement | null,
  size: Size,
): Promise<Blob> {
  const width = size.width * devicePixelRatio;
  const height = size.height * devicePixelRatio;
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext('2d')!;
  const image = await createImageBitmap(photo);
  const scale = Math.max(width / image.width, height / image.height);
  const [shownWidth, shownHeight] = [image.width * scale, image.height * scale];
  const left = (width - shownWidth) / 2;
  context.drawImage(image, left, (height - shownHeight) / 2, shownWidth, shownHeight);
  if (card)
    context.drawImage(await createImageBitmap(await renderToImage(card)), 0, 0, width, height);
  return canvas.convertToBlob({ type: 'image/png' });
}
