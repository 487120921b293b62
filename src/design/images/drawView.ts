import { copyLook } from './drawing/copyLook.ts';
import { fontFaces } from './drawing/fontFaces.ts';

const SVG = 'http://www.w3.org/2000/svg';
/** What still moves then moves for ever. */
const STILL_AFTER_MS = 600;

/** A picture that has only just got its address is still empty. Lazy ones may never come. */
const showPictures = (view: Element): Promise<unknown> =>
  Promise.allSettled(
    Array.from(view.querySelectorAll<HTMLImageElement>('img:not([loading=lazy])'), (image) =>
      image.decode(),
    ),
  );

function comeToRest(view: Element): Promise<unknown> {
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
  const [fonts] = await Promise.all([fontFaces(), showPictures(view), comeToRest(view)]);
  const { offsetWidth: width, offsetHeight: height } = view;
  const copy = copyLook(view);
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
  // From any other address, the canvas would give nothing back.
  image.src = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(svg))}`;
  await loaded; // in Firefox, it can be decoded before the pictures behind its elements have come
  await image.decode();
  canvas.getContext('2d')!.drawImage(image, 0, 0);
  return canvas.convertToBlob({ type: 'image/png' });
}

/**
 * Makes a picture of a part of the page, as it looks there but in its own size, in all the pixels of the
 * screen. A browser can't photograph its page; but it draws an SVG that holds the same elements.
 */
export function drawView(view: HTMLElement): Promise<Blob> {
  const picture = draw(view);
  picture.catch(() => {}); // many are drawn before anybody wants them: whoever then does hears of a failure
  return picture;
}
