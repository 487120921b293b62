import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { PageContext } from '#navigation/pageContext.ts';
import { useClockValue } from './useClockValue.ts';

test('useClockValue pauses while the page is covered, and is up to date when it is visible again', () => {
  vi.useFakeTimers({ now: 0 });
  onTestFinished(() => void vi.useRealTimers());
  let isVisible = true;
  const wrapper = ({ children }: { readonly children: ReactNode }) => (
    <PageContext value={{ place: '', isClosing: false, isVisible }}>{children}</PageContext>
  );
  const { result, rerender } = renderHook(() => useClockValue(() => Date.now()), { wrapper });
  const pass = (milliseconds: number) => act(() => void vi.advanceTimersByTime(milliseconds));
  pass(3_000);
  expect(result.current).toBe(3_000);
  isVisible = false;
  rerender();
  pass(5_000);
  expect(result.current).toBe(3_000);
  isVisible = true;
  rerender();
  expect(result.current).toBe(8_000);
});
