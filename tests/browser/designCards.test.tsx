import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { CaptionLabel } from '#design/cards/CaptionLabel.tsx';
import { ContentCard } from '#design/cards/ContentCard.tsx';
import type { ContentCardView } from '#design/cards/ContentCardView.ts';
import { now } from '#models/kernel/dateTime.ts';

test.each<{ view: ContentCardView; said: RegExp }>([
  { view: { title: 'Live Burn', liveClass: { startsAt: now() } }, said: /Live today at/ },
  { view: { title: 'Three Strong Weeks', subtitle: 'Upper Body' }, said: /Upper Body/ },
])('a screen reader tells more of a workout than its title: $said', async ({ view, said }) => {
  render(<ContentCard size="content" view={view} onTap={() => {}} />);
  const card = page.getByRole('button', { name: view.title });
  await expect.element(card).toHaveAccessibleDescription(expect.stringMatching(said));
});

test('captions side by side are as small as the longest of them needs to be', () => {
  const captions = ['Volume', 'Time under tension of all the sets in this workout'];
  render(
    <div style={{ width: 70 }}>
      {captions.map((text) => (
        <CaptionLabel key={text} text={text} sizeGroup="tiles" />
      ))}
    </div>,
  );
  const sizes = captions.map((text) => {
    const { fontSize, lineHeight } = getComputedStyle(page.getByText(text).element());
    return { fontSize, lineHeight };
  });
  expect(sizes[0]).toEqual(sizes[1]);
  expect(parseFloat(sizes[0]!.fontSize)).toBeLessThan(8);
});
