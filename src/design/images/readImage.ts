import type { Size } from '#models/size.ts';

/** More pixels than the screen of any phone has. */
const MAX_PIXELS = 8_000_000;

/** An image file, and the `<img>` that shows it by a `blob:` URL. */
interface ReadImage {
  readonly file: Blob;
  readonly image: HTMLImageElement;
}

async function open(file: Blob): Promise<ReadImage> {
  const image = new Image();
  const src = URL.createObjectURL(file);
  try {
    await new Promise((resolve, reject) => {
      image.onload = resolve;
      image.onerror = reject;
      image.src = src;
    });
    return { file, image };
  } catch {
    URL.revokeObjectURL(src);
    throw new Error('The file is not an image');
  }
}

async function shrink({ file, image }: ReadImage, place: Size): Promise<Blob> {
  const { naturalWidth: width, naturalHeight: height } = image;
  const scale = Math.max(place.width / width, place.height / height) * devicePixelRatio;
  const resizeWidth = Math.ceil(width * scale);
  const small = await createImageBitmap(file, { resizeWidth, resizeQuality: 'medium' });
  const canvas = new OffscreenCanvas(small.width, small.height);
  canvas.getContext('2d')!.drawImage(small, 0, 0);
  small.close();
  return canvas.convertToBlob({ type: 'image/webp' });
}

/**
 * Reads an image file. Very large images are scaled down to the size of their element, because they
 * would fill the phone's memory. Rejects if the file is no image.
 */
export async function readImage(file: Blob, place: Size): Promise<ReadImage> {
  const read = await open(file);
  if (read.image.naturalWidth * read.image.naturalHeight <= MAX_PIXELS) return read;
  URL.revokeObjectURL(read.image.src);
  return open(await shrink(read, place));
}
