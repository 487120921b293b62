import { cloneWithStyles } from './drawing/cloneWithStyles.ts';
import { fontFaces } from './drawing/fontFaces.ts';

const SVG = 'http://www.w3.org/2000/svg';
/** Animations that are still running after this time, in milliseconds, are endless. */
const STILL_AFTER_MS = 600;

/** Waits until the images are decoded, except for lazy ones, which may never load. */
const showPictures = (view: Element): Promise<unknown> =>
  Promise.allSettled(
    Array.from(view.querySelectorAll<HTMLImageElement>('img:not([loading=lazy])'), (image) =>
      image.decode(),
    ),
  );

function waitForAnimations(view: Element): Promise<unknown> {
  const moving = view.getAnimations({ subtree: true }).map(({ finished }) => finished);
  const late = new Promise((resolve) => setTimeout(resolve, STILL_AFTER_MS));
  return Promise.race([Promise.allSettled(moving), late]);
}

function svgElement(name: string, attributes: Readonly<Record<string, string | number>> = {}) {
  const element = document.createElementNS(SVG, name);
  for (const [key, value] of Object.entries(attributes)) element.setAttribute(key, String(value));
  return element;
}

async function draw(view: HTMLElement): Promise<Blob> {
  const [fonts] = await Promise.all([fontFaces(), showPictures(view), waitForAnimations(view)]);
  const { offsetWidth: width, offsetHeight: height } = view;
  const copy = cloneWithStyles(view);
  Object.assign(copy.style, { position: 'static', margin: 0, translate: 'none', scale: 'none' });
  const style = svgElement('style');
  style.textContent = `${fonts} foreignObject * { all: initial }`;
  const content = svgElement('foreignObject', { width, height });
  content.append(copy);
  const canvas = new OffscreenCanvas(width * devicePixelRatio, height * devicePixelRatio);
  const size = { width: canvas.width, height: canvas.height };
  const svg = svgElement('svg', { ...size, viewBox: `0 0 ${width} ${height}` });
  svg.append(style, content);

  const image = new Image();
  const loaded = new Promise((resolve) => {
    image.onload = image.onerror = resolve;
  });
  // With any other URL, the browser doesn't allow reading the canvas.
  image.src = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(svg))}`;
  await loaded; // in Firefox, `decode` resolves before the images inside the SVG have loaded
  await image.decode();
  canvas.getContext('2d')!.drawImage(image, 0, 0);
  return canvas.convertToBlob({ type: 'image/png' });
}

/**
 * Returns a PNG of an element as it is visible on the page, in the resolution of the screen.
 * Browsers can't take screenshots of their own page, but they can draw an SVG that contains copies
 * of the elements.
 */
export function renderToImage(view: HTMLElement): Promise<Blob> {
  const picture = draw(view);
  picture.catch(() => {}); // the image may be drawn before a caller awaits it: avoid an unhandled rejection until then
  return picture;
}
