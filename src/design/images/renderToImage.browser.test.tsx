/*
 * Renders elements in a real browser, turns them into a PNG with `renderToImage`, and reads single
 * pixels or whole images back through a canvas. The tests cover styles from inside and outside the
 * element, images that are still loading, a failed style sheet, scrolling and invisible controls.
 * The last one compares a whole card with the browser's own screenshot. The font and theme style
 * sheets are imported because the drawn elements depend on them.
 */
import '@fontsource-variable/mona-sans/wdth.css';
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import { PointSlider } from '#design/charts/parts/PointSlider.tsx';
import { renderToImage } from './renderToImage.ts';

/** Returns a green image as a data URL. */
function greenPicture(): string {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 4;
  const context = canvas.getContext('2d')!;
  context.fillStyle = 'rgb(0 200 0)';
  context.fillRect(0, 0, 4, 4);
  return canvas.toDataURL();
}

// The wrapper scales, moves and darkens the page around the element. Size and position must not
// carry over into the picture, but the inherited color scheme must.
test('renderToImage keeps size, colors, images and fonts, wherever the element is on the page', async () => {
  const { container } = render(
    <div style={{ scale: '0.5', translate: '300px 40px', colorScheme: 'dark' }}>
      <style>{'p { border-top: 8px solid black }'}</style>
      <div style={{ width: 200, height: 100, background: 'light-dark(white, rgb(0 0 200))' }}>
        <img src={greenPicture()} alt="" style={{ width: 50, height: 100, float: 'right' }} />
        <style>{'.underlined { border-bottom: 20px solid black }'}</style>
        <p className="textStyleNumber48Bold underlined" style={{ color: 'white' }}>
          88
        </p>
      </div>
    </div>,
  );
  const picture = await renderToImage(container.querySelector(':scope > div > div')!);
  const bitmap = await createImageBitmap(picture);
  // The wrapper shows the element at half its size, yet the picture has its layout size of 200 by
  // 100, multiplied by the pixel ratio of the screen.
  expect([bitmap.width, bitmap.height]).toEqual([200 * devicePixelRatio, 100 * devicePixelRatio]);
  const canvas = new OffscreenCanvas(200, 100);
  const context = canvas.getContext('2d')!;
  // Scales back to 200 by 100, so that the coordinates below are CSS pixels on any screen.
  context.drawImage(bitmap, 0, 0, 200, 100);
  const colorAt = (x: number, y: number) =>
    Array.from(context.getImageData(x, y, 1, 1).data.slice(0, 3));
  // Below the paragraph the background shows. It is blue because `light-dark` takes its second
  // color in the dark scheme of the wrapper.
  expect(colorAt(120, 90)).toEqual([0, 0, 200]);
  // The top border comes from a style sheet outside the element; the bottom border, checked at y =
  // 60, comes from one inside it.
  expect(colorAt(100, 4)).toEqual([0, 0, 0]);
  // The floating image covers x from 150 to 200.
  expect(colorAt(180, 50)).toEqual([0, 200, 0]);
  expect(colorAt(120, 60)).toEqual([0, 0, 0]);
  const { data } = context.getImageData(0, 0, 100, 60);
  // Counts by the red byte of each pixel. The blue background and the black borders have a red of
  // 0, so bright values can come only from the text.
  const white = data.filter((value, index) => index % 4 === 0 && value > 200).length;
  expect(white).toBeGreaterThan(300); // the white digits
});

test('renderToImage waits for an image whose URL has just been set', async () => {
  // The size makes decoding slow enough to matter, as the test is about an image that isn't ready
  // yet.
  const photo = new OffscreenCanvas(3_000, 3_000);
  photo.getContext('2d')!.fillRect(0, 0, 3_000, 3_000);
  const { container } = render(
    <div style={{ width: 50, height: 50 }}>
      <img alt="" width={50} height={50} />
    </div>,
  );
  const url = URL.createObjectURL(await photo.convertToBlob());
  // Nothing here waits for the image. `renderToImage` has to do so before it copies the element.
  container.querySelector('img')!.src = url;
  const context = new OffscreenCanvas(50, 50).getContext('2d')!;
  context.drawImage(
    await createImageBitmap(await renderToImage(container.querySelector('div')!)),
    0,
    0,
  );
  // Checks alpha, because the photo is black and an empty canvas also reads as 0 for red, green
  // and blue. The element has no background of its own, so opacity proves that the photo was
  // drawn.
  expect(context.getImageData(25, 25, 1, 1).data[3]).toBe(255);
});

test('renderToImage draws a page of which a style sheet failed to load', async () => {
  const sheet = document.createElement('link');
  sheet.rel = 'stylesheet';
  sheet.href = 'http://localhost:1/offline.css';
  // The handler is set before the link enters the page, so the error event can't be missed.
  const failed = new Promise((resolve) => (sheet.onerror = resolve));
  document.head.append(sheet);
  await failed;
  const { container } = render(<div style={{ width: 50, height: 50 }} />);
  expect((await renderToImage(container.querySelector('div')!)).type).toBe('image/png');
  // Takes the broken link out of the document again, so that it doesn't stay in the page for later
  // tests.
  sheet.remove();
});

test('renderToImage shows a list at its scroll position', async () => {
  const { container } = render(
    <div style={{ height: 60, width: 100, overflow: 'auto' }}>
      <div style={{ position: 'sticky', top: 0, height: 20, background: 'rgb(0 0 200)' }} />
      <div style={{ height: 100, background: 'rgb(200 0 0)' }} />
      <div style={{ height: 100, background: 'rgb(0 200 0)' }} />
    </div>,
  );
  const list = container.querySelector<HTMLElement>(':scope > div')!;
  // The view now spans 110 to 170 of the content, where red ends at 120. At y = 40 it shows 150,
  // which is green; without the scroll position it would be red. The sticky header covers the top
  // 20 pixels, so y = 10 is blue.
  list.scrollTop = 110;
  const context = new OffscreenCanvas(100, 60).getContext('2d')!;
  context.drawImage(await createImageBitmap(await renderToImage(list)), 0, 0, 100, 60);
  const colorAt = (y: number) => Array.from(context.getImageData(20, y, 1, 1).data.slice(0, 3));
  expect([colorAt(10), colorAt(40)]).toEqual([
    [0, 0, 200],
    [0, 200, 0],
  ]);
});

test('renderToImage leaves out the invisible slider of a chart', async () => {
  const { container } = render(
    <div style={{ width: 60, height: 30 }}>
      <PointSlider label="Volume" count={7} index={3} text={String} onChange={() => {}} />
    </div>,
  );
  const context = new OffscreenCanvas(60, 30).getContext('2d')!;
  context.drawImage(
    await createImageBitmap(await renderToImage(container.querySelector('div')!)),
    0,
    0,
  );
  // Alpha is included, so not even a transparent trace of the slider may be drawn.
  expect(context.getImageData(0, 0, 60, 30).data.every((value) => value === 0)).toBe(true);
});

/**
 * Scales each image to the same 300 by 169 pixels, so that two of them can be compared byte by
 * byte whatever their resolution.
 */
async function pixelsOf(url: string): Promise<ImageData> {
  const image = new Image();
  image.src = url;
  // Rejects for an image that can't be decoded, which fails the test instead of comparing an empty
  // canvas.
  await image.decode();
  const context = new OffscreenCanvas(300, 169).getContext('2d')!;
  context.drawImage(image, 0, 0, 300, 169);
  return context.getImageData(0, 0, 300, 169);
}

/** Returns the average difference between the color values of two images, from 0 to 255. */
function difference(one: ImageData, other: ImageData): number {
  const differences = Array.from(one.data, (value, index) => Math.abs(value - other.data[index]!));
  return differences.reduce((sum, value) => sum + value, 0) / differences.length;
}

test('the image of a card matches a screenshot', async () => {
  await page.viewport(320, 400); // a larger page would be scaled down
  const { container } = render(
    <div style={{ width: 300 }}>
      <ContentCard
        size="card"
        view={{ title: 'Push & Pull', minutes: 30, level: 'beginner', contentTag: 'Strength' }}
        onTap={() => {}}
        corner={<img alt="" src={greenPicture()} width={48} height={48} />}
      />
    </div>,
  );
  // Otherwise the screenshot could show a fallback font and differ from the drawn picture.
  await document.fonts.ready;
  const element = container.firstElementChild as HTMLElement;
  const shown = await page.screenshot({ element, save: false });
  const drawn = URL.createObjectURL(await renderToImage(element));
  // The screenshot arrives as base64 text and needs a data URL, while the drawn picture already
  // has a `blob:` URL.
  const points = await Promise.all([drawn, `data:image/png;base64,${shown}`].map(pixelsOf));
  expect(difference(points[0]!, points[1]!)).toBeLessThan(1);
  // Only now, as `pixelsOf` has finished loading from this URL.
  URL.revokeObjectURL(drawn);
  await page.viewport(412, 915);
});
