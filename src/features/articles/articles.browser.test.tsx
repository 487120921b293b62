/*
 * Checks the parts of an article that depend on a real browser: rendered text, layout, scrolling
 * and pointer gestures. Article bodies are rendered from HTML and compared by what is visible or
 * embedded. The scrolling and zoom tests fix the viewport at 300 by 600 pixels, and the expected
 * positions and widths follow from that size.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { ArticleBody } from '#features/articles/body/ArticleBody.tsx';
import { ZoomablePicture } from '#features/articles/viewer/ZoomablePicture.tsx';
import { Article } from '#models/catalogue/article.ts';
import { composeArticles } from '../../../mock-server/data/catalogue/articles.ts';
import { nextDrawing } from '../../../tests/byHand.ts';
import { keepReadingPlace, ReadingPlace } from './ReadingPlace.tsx';
import { ReadingProgress } from './ReadingProgress.tsx';

test('ArticleBody removes scripts, styles and forms from a guest post, and keeps its text readable', async () => {
  const post = composeArticles('').find(({ title }) => title.startsWith('Guest Post'))!;
  const { container } = render(<ArticleBody article={post} />);
  // Clicks the text so that an inline handler would get its chance to run before the test looks
  // for its trace on `window`.
  await page.getByText(/^Coaches hate this/).click();
  await expect.element(page.getByText('The trick is real, by the way.')).toBeVisible();
  expect(window).not.toHaveProperty('hijacked');
  expect(container.querySelector('form, input, style, script, iframe, [onclick]')).toBeNull();
});

// The quotation marks go around the words but not around the source in `cite`. Marks already
// inside are dropped, `br` and list items start new lines, and a line break in the HTML counts as
// a space.
test.each([
  ['<p>Be strong.<br>Be kind.</p><cite>Ann<br>Wexal</cite>', '“Be strong.\nBe kind.”\nAnn\nWexal'],
  [
    'Plain “words”\n with <em>stress</em> in them.<cite>Ann</cite>',
    '“Plain words with stress in them.”\nAnn',
  ],
  ['<ul><li>Eat</li><li>Sleep</li></ul>', '“Eat\nSleep”'],
])('ArticleBody shows the whole quote %s', (quote, shown) => {
  const article = Article.make({
    id: 'a',
    title: 'A',
    content: `<blockquote>${quote}</blockquote>`,
  });
  const { container } = render(<ArticleBody article={article} />);
  // `innerText` follows the layout, where the gap between blocks may give several line breaks.
  // Runs of them are reduced to one, so spacing doesn't affect the result.
  expect(container.innerText.replaceAll(/\n+/g, '\n')).toBe(shown);
});

test('ArticleBody embeds videos without tracking, and shows the text of a post until the post loads', () => {
  const content = `<iframe src="https://youtu.be/abcDEF_-123"></iframe>
    <blockquote class="instagram-media" data-instgrm-permalink="https://www.instagram.com/p/1/">Sofa</blockquote>`;
  const article = Article.make({ id: 'a', title: 'A', content });
  const { container } = render(<ArticleBody article={article} />);
  // Compares the addresses without their query, so player options can change freely.
  expect(Array.from(container.querySelectorAll('iframe'), ({ src }) => src.split('?')[0])).toEqual([
    'https://www.youtube-nocookie.com/embed/abcDEF_-123',
    'https://www.instagram.com/p/1/embed/',
  ]);
  // The quoted text must remain beside the frame, as nothing has reported yet that the post is
  // loaded.
  expect(container.textContent).toContain('Sofa');
});

test('an article reports the reading progress, and reopens where the member stopped reading', async () => {
  await page.viewport(300, 600);
  const read = vi.fn<(progress: number, isReadingOn: boolean) => void>();
  const viewOf = (height: number) => (
    <main style={{ height: 600, overflow: 'auto' }}>
      <ReadingProgress isBarAway={false} onRead={read} />
      <div style={{ height }} />
      <ReadingPlace articleId="a" />
    </main>
  );
  // Must come before rendering, because ReadingPlace reads the position in its layout effect.
  keepReadingPlace('a', 0.5);
  const { container, rerender } = render(viewOf(2600));
  const main = container.querySelector('main')!;
  // The content is about 2600 pixels high in a box of 600, so it scrolls by about 2000. Half of
  // that is 1000, and rounding to hundreds absorbs small differences in height.
  expect(Math.round(main.scrollTop / 100)).toBe(10);
  // Restoring the place moves by about 1000 pixels, more than the box is high, so it counts as a
  // jump and not as reading on.
  await expect.poll(() => read.mock.lastCall?.[1]).toBe(false);
  // 100 pixels down is less than one box height and doesn't reach the end, so this is reading. The
  // 50 pixels back up end it.
  main.scrollTop += 100;
  await expect.poll(() => read.mock.lastCall?.[1]).toBe(true);
  main.scrollTop -= 50;
  await expect.poll(() => read.mock.lastCall?.[1]).toBe(false);
  // Content of 100 pixels fits into the box, so there is no range to scroll and the progress falls
  // to 0.
  rerender(viewOf(100)); // everything is visible
  await expect.poll(() => read.mock.lastCall).toEqual([0, false]);
});

/**
 * A square needs no network, and fits a viewport of 300 by 600 as 300 by 300.
 */
const square = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600"/>')}`;

test('a double tap zooms an image in and out, and a long swipe closes it', async () => {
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
  // One whole vertical swipe with a single pointer. A drawing passes between the move and the
  // lift, so the picture can follow the finger before it is released.
  const pull = async (distance: number) => {
    finger('pointerdown', 300);
    finger('pointermove', 300 + distance);
    await nextDrawing();
    finger('pointerup', 300 + distance);
  };
  await pull(50);
  expect(pulled).not.toHaveBeenCalled();
  // After a short pull the picture returns to the middle: (600 - 300) / 2 = 150 from the top.
  await expect.poll(() => Math.round(picture.getBoundingClientRect().top)).toBe(150);
  // 150 pixels are enough to close, while the 50 above were not. The callback must come once per
  // swipe.
  await pull(150);
  expect(pulled).toHaveBeenCalledOnce();
});
