/**
 * Scales the visible content of an image, canvas or video onto a new canvas and reads it back as
 * text.
 */
type Drawn = HTMLImageElement | HTMLCanvasElement | HTMLVideoElement;

export const isDrawn = (element: Element): element is Drawn =>
  ['IMG', 'CANVAS', 'VIDEO'].includes(element.tagName);

function ownSize(source: Drawn): readonly [width: number, height: number] {
  if (source instanceof HTMLImageElement) return [source.naturalWidth, source.naturalHeight];
  if (source instanceof HTMLVideoElement) return [source.videoWidth, source.videoHeight];
  return [source.width, source.height];
}

/**
 * Returns the visible image of an element as a `data:` URL. Undefined for images of other hosts
 * that don't allow reading them.
 */
export function embeddedPicture(source: Drawn): string | undefined {
  const [width, height] = ownSize(source);
  if (width === 0 || height === 0) return undefined;
  // The larger ratio counts, so that neither side gets too few pixels, and nothing is enlarged. An
  // image of 1000 × 500 in an element of 200 × 100 needs 0.2; with two device pixels per CSS
  // pixel, the scale is 0.4 and the canvas 400 × 200.
  const needed = Math.max(source.offsetWidth / width, source.offsetHeight / height);
  const scale = Math.min(1, needed * devicePixelRatio);
  const canvas = document.createElement('canvas');
  canvas.width = Math.ceil(width * scale);
  canvas.height = Math.ceil(height * scale);
  try {
    canvas.getContext('2d')!.drawImage(source, 0, 0, canvas.width, canvas.height);
    return canvas.toDataURL();
  } catch {
    return undefined;
  }
}
