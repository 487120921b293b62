/*
 * Checks that titles set on the same page pile up, and that removing one shows the one before it.
 */
import { renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { usePageTitle } from './pageContext.ts';

test('usePageTitle returns to the default title of the page when its heading disappears', () => {
  const useTitles = (heading: string | undefined) => {
    usePageTitle('Workout Details');
    usePageTitle(heading);
  };
  const { rerender, unmount } = renderHook(useTitles, { initialProps: 'Push Day' });
  expect(document.title).toBe('Push Day – Wexal');
  // Cleaning up the effect removes 'Push Day', and `undefined` adds nothing.
  rerender(undefined);
  expect(document.title).toBe('Workout Details – Wexal');
  unmount();
  expect(document.title).toBe('Wexal');
});
