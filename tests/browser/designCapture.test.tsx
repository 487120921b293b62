import '@fontsource-variable/mona-sans/wdth.css';
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import { captureElement } from '#design/images/capture/captureElement.ts';
import { captureViews } from '#design/images/capture/captureViews.tsx';

const card = (
  <div style={{ width: 300 }}>
    <ContentCard
      size="card"
      view={{
        title: 'Push Day & Pull Day',
        minutes: 30,
        level: 'beginner',
        contentTag: 'Strength',
      }}
      onTap={() => {}}
      corner={<img alt="" src={picture()} width={48} height={48} />}
    />
  </div>
);

function picture(): string {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 48;
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#ff9108';
  context.fillRect(0, 0, 48, 24);
  return canvas.toDataURL();
}

async function pixelsOf(address: string, width: number): Promise<ImageData> {
  const image = new Image();
  image.src = address;
  await image.decode();
  const height = Math.round((width * image.naturalHeight) / image.naturalWidth);
  const context = new OffscreenCanvas(width, height).getContext('2d')!;
  context.drawImage(image, 0, 0, width, height);
  return context.getImageData(0, 0, width, height);
}

/** By how much the brightness of their points differs on average, of 255. */
function difference(one: ImageData, other: ImageData): number {
  const differences = Array.from(one.data, (value, at) => Math.abs(value - other.data[at]!));
  return differences.reduce((sum, value) => sum + value, 0) / differences.length;
}

afterEach(() => page.viewport(412, 915));

test('the picture of a card is what the screen shows, as sharp as the screen', async () => {
  await page.viewport(320, 400); // a larger one would be scaled down
  const { container } = render(card);
  await document.fonts.ready;
  const element = container.firstElementChild as HTMLElement;
  const made = await createImageBitmap(await captureElement(element));
  expect(made.width).toBe(Math.round(300 * devicePixelRatio));
  const shown = await page.screenshot({ element, save: false });
  const address = URL.createObjectURL(await captureElement(element));
  const [one, other] = [address, `data:image/png;base64,${shown}`];
  expect(difference(await pixelsOf(one, 300), await pixelsOf(other, 300))).toBeLessThan(1);
  URL.revokeObjectURL(address);
});

test('a card that can’t be drawn leaves its place empty, and nothing behind on the page', async () => {
  const before = document.body.childElementCount;
  const Broken = () => {
    throw new Error('No data');
  };
  const files = await captureViews([{ view: card }, { view: <Broken /> }, { view: <p hidden /> }]);
  expect(files.map((file) => file?.type)).toEqual(['image/png', undefined, undefined]);
  expect(document.body.childElementCount).toBe(before);
});
