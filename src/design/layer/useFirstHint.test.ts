import { renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { openDialog } from './openDialog.ts';
import { useFirstHint } from './useFirstHint.ts';

test('useFirstHint waits for the next visit if the member has opened a menu', () => {
  vi.useFakeTimers();
  const onShown = vi.fn<() => void>();
  const visit = () => {
    const page = renderHook(() =>
      useFirstHint({ current: document.body }, { text: 'New', onShown }),
    );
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
