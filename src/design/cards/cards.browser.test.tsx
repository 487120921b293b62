/*
 * Checks in a real browser what depends on layout, fonts and the accessibility tree: the
 * description of a content card, the equal size and keyboard focus of cards in a row, and the way
 * `FittedText` shrinks. The theme's styles are loaded first, because the expected sizes rely on
 * them. Tests of fitted text wait for a drawing or poll before they measure, as the final font
 * size isn't there right after rendering.
 */
import '#design/theme/theme.css';
import monaSans from '@fontsource-variable/mona-sans/files/mona-sans-latin-wdth-normal.woff2?url';
import { render } from '@testing-library/react';
import type { ReactElement } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { FittedText } from '#design/text/FittedText.tsx';
import { now } from '#models/kernel/dateTime.ts';
import { nextDrawing } from '../../../tests/byHand.ts';
import { ContentCard } from './ContentCard.tsx';
import type { ContentCardView } from './ContentCardView.ts';
import { ContentRow } from './ContentRow.tsx';

// The class starts now, so that its line says "today" on whatever day the test runs.
test.each<{ view: ContentCardView; description: RegExp }>([
  { view: { title: 'Live Burn', liveClass: { startsAt: now() } }, description: /Live today at/ },
  { view: { title: 'Three Strong Weeks', subtitle: 'Upper Body' }, description: /Upper Body/ },
])(
  'ContentCard describes a workout to screen readers: $description',
  async ({ view, description }) => {
    // Uses the size `content`, because the cards in a list have no line with the time.
    render(<ContentCard size="content" view={view} onTap={() => {}} />);
    const card = page.getByRole('button', { name: view.title });
    await expect.element(card).toHaveAccessibleDescription(expect.stringMatching(description));
  },
);

test('cards in a row are as high as the highest one', async () => {
  // The second title needs more lines than the first, so the heights would differ if the row
  // didn't stretch its cards.
  const titles = ['Push Day', 'Everything You Wanted to Know About Your Glutes'];
  render(
    <div style={{ display: 'inline-grid', minWidth: 248 }}>
      <ContentRow>
        {titles.map((title) => (
          <ContentCard key={title} size="card" view={{ title, minutes: 30 }} onTap={() => {}} />
        ))}
      </ContentRow>
    </div>,
  );
  const [first, second] = titles.map((title) => {
    const { width, height } = page
      .getByRole('button', { name: title })
      .element()
      .getBoundingClientRect();
    return { width, height };
  });
  expect(first).toEqual(second);
  expect(first!.width).toBe(164); // a part of the next card is visible
});

test('a row of cards without buttons can have the focus, so that keys can scroll it in Safari', () => {
  const titles = ['Volume', 'Workouts'];
  // Two cards are needed, because a row with a single card never becomes focusable. A list without
  // a `tabIndex` reports -1.
  const rowOf = (card: (title: string) => ReactElement) =>
    render(<ContentRow>{titles.map(card)}</ContentRow>).container.querySelector('ul')!.tabIndex;
  expect(rowOf((title) => <p key={title}>{title}</p>)).toBe(0);
  expect(rowOf((title) => <button key={title}>{title}</button>)).toBe(-1);
});

test('texts of one size group shrink to the size that the longest one needs', async () => {
  // Only the second caption is too long for 70 pixels. The first has to shrink along with it
  // because both share a `sizeGroup`.
  const captions = ['Volume', 'Time under tension of all the sets in this workout'];
  render(
    <div className="textStyleExpanded8Medium" style={{ width: 70 }}>
      {captions.map((text) => (
        <FittedText key={text} lines={2} smallest={6} sizeGroup="tiles">
          {text}
        </FittedText>
      ))}
    </div>,
  );
  await nextDrawing();
  const sizes = captions.map((text) => {
    const { fontSize, lineHeight } = getComputedStyle(page.getByText(text).element());
    return { fontSize, lineHeight };
  });
  expect(sizes[0]).toEqual(sizes[1]);
  expect(parseFloat(sizes[0]!.fontSize)).toBeLessThan(8);
});

// The plain text at 16.5px sets the width of the grid, as `contain: inline-size` keeps the fitted
// text from adding to it. At 17.5px the same words are therefore slightly too wide, and the
// expected 16px is the next whole size that fits.
test('FittedText shrinks a text that is slightly too wide because of the member’s text size', async () => {
  render(
    <div style={{ display: 'inline-grid', font: '16.5px/1.2 sans-serif' }}>
      <span>Strength and endurance of the whole body</span>
      <div style={{ contain: 'inline-size', fontSize: 17.5 }}>
        <FittedText lines={1} smallest={15}>
          Strength and endurance of the whole body
        </FittedText>
      </div>
    </div>,
  );
  await nextDrawing();
  // Both elements contain the same words; the last one is the fitted text.
  const text = page.getByText('Strength and endurance of the whole body').last().element();
  expect(getComputedStyle(text).fontSize).toBe('16px');
});

test('FittedText fits a text again when its font has loaded', async () => {
  // `size-adjust` makes the glyphs three times as large, so a size chosen for the fallback font is
  // far too wide once this font arrives.
  const wideFont = `@font-face { font-family: Wide; src: url(${monaSans}); size-adjust: 300% }`;
  render(
    <div style={{ width: 200, font: '20px/1 Wide, sans-serif' }}>
      <style>{wideFont}</style>
      <FittedText lines={1} smallest={5}>
        Strength Score
      </FittedText>
    </div>,
  );
  const text = page.getByText('Strength Score').element();
  // Polls because the font loads at an unknown time after the first fit.
  await expect.poll(() => parseFloat(getComputedStyle(text).fontSize)).toBeLessThan(12);
  expect(text.scrollWidth).toBeLessThanOrEqual(text.clientWidth);
});
