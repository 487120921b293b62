/*
 * Turns a live element into a PNG by way of an SVG. The element is cloned with its computed styles
 * written inline, pseudo-element rules and fonts go into one style sheet inside the clone, and the
 * serialized result is loaded as an image and drawn on a canvas.
 */
import { embeddedFonts, embeddedImage } from './embed.ts';

const styleText = (style: CSSStyleDeclaration): string =>
  Array.from(style, (name) => `${name}:${style.getPropertyValue(name)}`).join(';');

/** The same element with all its looks in itself, as no style sheet reaches it where it goes. */
function frozen(element: Element, rules: string[]): Element {
  const copy = element.cloneNode(false) as HTMLElement | SVGElement;
  // The last declaration of a property wins, so these two override the copied values; otherwise
  // animations would start anew in the copy.
  copy.setAttribute(
    'style',
    `${styleText(getComputedStyle(element))};transition:none;animation:none`,
  );
  for (const part of ['::before', '::after']) {
    const style = getComputedStyle(element, part);
    if (style.content === 'none' || style.content === 'normal') continue;
    // Pseudo-elements can't have inline styles. The shared array grows with each rule, so its
    // length gives a name that is unique in the whole tree: `part0`, `part1`.
    const name = `part${rules.length}`;
    copy.classList.add(name);
    rules.push(`.${name}${part}{${styleText(style)}}`);
  }
  if (element instanceof HTMLImageElement && element.naturalWidth > 0)
    copy.setAttribute('src', embeddedImage(element));
  for (const child of element.childNodes)
    copy.append(child instanceof Element ? frozen(child, rules) : child.cloneNode());
  return copy;
}

/** Makes a picture of an element as the screen shows it, as sharp as the screen. */
export async function captureElement(element: HTMLElement): Promise<Blob> {
  const { width, height } = element.getBoundingClientRect();
  if (width === 0 || height === 0) throw new Error('Nothing to make a picture of');
  const fonts = await embeddedFonts();
  const rules: string[] = [];
  const copy = frozen(element, rules) as HTMLElement;
  // The copied position or margin could move the element out of the SVG's area.
  Object.assign(copy.style, { position: 'relative', inset: 'auto', margin: '0' });
  const style = document.createElement('style');
  style.textContent = fonts + rules.join('\n');
  copy.prepend(style);

  // An SVG is parsed as XML, where unclosed HTML tags such as `<br>` would fail.
  const content = new XMLSerializer().serializeToString(copy);
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><foreignObject width="100%" height="100%">${content}</foreignObject></svg>`;
  const image = new Image();
  // From a `blob:` address the canvas would give nothing back.
  image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
  await image.decode();

  const canvas = document.createElement('canvas');
  // At a ratio of 1.5, a width of 300 becomes 450 pixels.
  canvas.width = Math.round(width * devicePixelRatio);
  canvas.height = Math.round(height * devicePixelRatio);
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height);
  return new Promise((resolve, reject) => {
    canvas.toBlob((file) => (file ? resolve(file) : reject(new Error('No room for a picture'))));
  });
}
