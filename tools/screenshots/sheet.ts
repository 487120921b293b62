/*
 * Lays out the screenshots as captioned figures on a blank page and photographs that page into one
 * PNG file. The images are embedded in the HTML, so the sheet loads nothing over the network and
 * also works in an offline context.
 */
import type { BrowserContext } from 'playwright';
import type { Picture } from './photograph.ts';

/**
 * Four looks of 390, 390, 320 and 320 px with three gaps of 8 px take 1444 px, so they fit in one
 * row.
 */
const STYLE = `
  body { display: flex; flex-wrap: wrap; gap: 8px; width: max-content; max-width: 1472px; margin: 0 }
  body { background: #b9a7c9; font: 14px sans-serif }
  h1 { width: 100%; margin: 0; font-size: 16px }
  figure { margin: 0 }
  b { color: #a00 }
  img { display: block }`;

/**
 * The ampersand goes first. Otherwise "<" would end up as "&amp;lt;".
 */
const escaped = (text: string): string => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

function draw({ look, image, pending }: Picture): string {
  const caption =
    pending === undefined
      ? look.name
      : `${look.name} <b>was still waiting for ${escaped(pending)}</b>`;
  const url = `data:image/png;base64,${image.toString('base64')}`;
  // The look's width keeps the layout size when the image has more pixels, such as 780 for 390 at
  // double scale.
  return `<figure><figcaption>${caption}</figcaption><img width="${look.width}" src="${url}"></figure>`;
}

/** Combines the screenshots of a page in one image. */
export async function drawSheet(
  context: BrowserContext,
  title: string,
  pictures: readonly Picture[],
  path: string,
): Promise<void> {
  const page = await context.newPage();
  await page.setContent(
    `<style>${STYLE}</style><h1>${escaped(title)}</h1>${pictures.map(draw).join('')}`,
  );
  await page.locator('body').screenshot({ path });
}
