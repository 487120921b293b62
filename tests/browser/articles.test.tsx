/*
 * Renders an article from outside and a zoomable picture in a real browser, because clicks, sizes
 * and positions have to be real here. The picture's test sends its own pointer events and reads
 * the result off the picture's place on the page.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { ArticleBody } from '#features/articles/body/ArticleBody.tsx';
import { ZoomablePicture } from '#features/articles/viewer/ZoomablePicture.tsx';
import { composeArticles } from '../../standin/worlds/catalogue/articles.ts';
import { nextDrawing } from './designByHand.ts';

test('nothing in an article from outside gets at the app, and it can be read', async () => {
  const post = composeArticles('').find(({ title }) => title.startsWith('Guest Post'))!;
  const { container } = render(<ArticleBody article={post} />);
  // The click gives a handler on this text its chance to run before the window is checked for its
  // trace.
  await page.getByText(/^Coaches hate this/).click();
  await expect.element(page.getByText('The trick is real, by the way.')).toBeVisible();
  expect(window).not.toHaveProperty('hijacked');
  expect(container.querySelector('form, input, style, script, iframe, [onclick]')).toBeNull();
});

/**
 * Larger than the viewport below, and inline, so that nothing has to be fetched.
 */
const square = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600"/>')}`;

test('a double tap brings a picture closer, a pull takes it away', async () => {
  // The expected numbers follow from this size: the picture fits at 300 wide, and twice that is
  // 600.
  await page.viewport(300, 600);
  const pulled = vi.fn<() => void>();
  const { container } = render(
    <ZoomablePicture url={square} isPng={false} onTap={() => {}} onPulledAway={pulled} />,
  );
  const picture = container.querySelector('img')!;
  const width = () => Math.round(picture.getBoundingClientRect().width);
  await expect.poll(width).toBe(300);
  await userEvent.dblClick(picture);
  await expect.poll(width).toBe(600);
  await userEvent.dblClick(picture);
  await expect.poll(width).toBe(300);

  const finger = (type: string, clientY: number) =>
    picture.dispatchEvent(
      new PointerEvent(type, { pointerId: 1, clientX: 150, clientY, bubbles: true }),
    );
  const pull = async (distance: number) => {
    finger('pointerdown', 300);
    finger('pointermove', 300 + distance);
    await nextDrawing();
    finger('pointerup', 300 + distance);
  };
  // Too short a pull: the picture returns to the middle, where its top is (600 - 300) / 2 = 150.
  await pull(50);
  expect(pulled).not.toHaveBeenCalled();
  await expect.poll(() => Math.round(picture.getBoundingClientRect().top)).toBe(150);
  await pull(150);
  expect(pulled).toHaveBeenCalledOnce();
});
