/*
 * Runs a story of two very short pages in a real browser, since it checks focus, running
 * animations and computed styles. `TwoPages` holds the current page as the owner of a `Story`
 * would.
 */
import '#design/theme/theme.css';
import { render } from '@testing-library/react';
import { useState } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { Enter } from './Enter.tsx';
import { Story } from './Story.tsx';

const pages = ['Volume', 'Coach'].map((name) => ({ name, seconds: 0.1 }));

/**
 * `onOver` does nothing, so only the buttons can change the page.
 */
function TwoPages() {
  const [current, show] = useState(0);
  return (
    <Story
      testKey="story"
      pages={pages}
      current={current}
      onShow={show}
      onOver={() => {}}
      actions={null}
    >
      {({ name }) => <Enter to={[0, 100]}>{name}</Enter>}
    </Story>
  );
}

test('a paused story keeps its texts visible, and its Next button keeps the focus on the last page', async () => {
  render(<TwoPages />);
  const button = (name: string) => page.getByRole('button', { name }).element() as HTMLElement;
  button('Pause').click();
  // On the last page Next loses its `onTap`, but the button must stay focusable, or keyboard users
  // would lose their position.
  button('Next').focus();
  button('Next').click();
  await expect.element(page.getByRole('region', { name: 'Coach' })).toBeVisible();
  expect(document.activeElement).toBe(button('Next'));
  // `Story` also copies the page's text into its `output` for screen readers. The page comes first
  // in the document, so `first` picks the visible text.
  const words = page.getByText('Coach').first().element();
  const moves = () => words.getAnimations().some(({ playState }) => playState === 'running');
  await expect.poll(moves).toBe(false);
  expect(getComputedStyle(words).filter).toBe('none');
});
