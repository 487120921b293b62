/*
 * Uses fake timers to run `useFirstHint` past its delay, once beside an open menu and once with a
 * hint that disappears as soon as it is shown.
 */
import { act, renderHook } from '@testing-library/react';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { openDialog, useDialogs } from './openDialog.ts';
import { useFirstHint } from './useFirstHint.ts';

test('useFirstHint waits for the next visit if the member has opened a menu', () => {
  vi.useFakeTimers();
  const onShown = vi.fn<() => void>();
  const visit = () => {
    const page = renderHook(() =>
      useFirstHint({ current: document.body }, { text: 'New', onShown }),
    );
    // Exactly the hook's delay, so the timer just fires before unmounting would clear it.
    vi.advanceTimersByTime(1_000);
    page.unmount();
  };
  const menu = openDialog(() => null, { label: 'Menu' });
  visit();
  expect(onShown).not.toHaveBeenCalled();
  menu.close();
  visit();
  expect(onShown).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

test('useFirstHint keeps the tooltip open when the hint has been saved as seen', () => {
  vi.useFakeTimers();
  const page = renderHook(() => {
    const [isNew, setNew] = useState(true);
    // `onShown` makes the hint undefined, so the hook is no longer due. Its closing effect depends
    // on the page's visibility alone, and must not run here.
    const hint = { text: 'New', onShown: () => setNew(false) };
    useFirstHint({ current: document.body }, isNew ? hint : undefined);
    return { isNew, dialogs: useDialogs() };
  });
  act(() => void vi.advanceTimersByTime(1_000));
  expect(page.result.current.isNew).toBe(false);
  expect(page.result.current.dialogs.at(-1)).toMatchObject({ isClosed: false });
  vi.useRealTimers();
});
