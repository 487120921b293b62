import { act, render } from '@testing-library/react';
import { StrictMode } from 'react';
import { expect, test } from 'vitest';
import { Coverable } from '../screen/Coverable.tsx';
import { useWhileOnTop } from './useWhileOnTop.ts';

test('useWhileOnTop runs one task at a time, and only while its page is on top', () => {
  const signals: AbortSignal[] = [];
  const Work = ({ isWanted = true, subject = '' }) => {
    useWhileOnTop((signal) => signals.push(signal), isWanted, subject);
    return undefined;
  };
  const viewOf = (isOnTop: boolean, work = <Work />) => (
    <StrictMode>
      <Coverable isOnTop={isOnTop}>{work}</Coverable>
    </StrictMode>
  );
  const { rerender, unmount } = render(viewOf(false));
  const running = () => signals.filter(({ aborted }) => !aborted);
  const runs = (page: ReturnType<typeof viewOf>) => {
    const before = running();
    act(() => rerender(page));
    return running().filter((signal) => !before.includes(signal)).length;
  };
  expect(running()).toHaveLength(0);
  expect(runs(viewOf(true))).toBe(1);
  expect(runs(viewOf(true))).toBe(0); // the first task is still running
  expect(runs(viewOf(true, <Work subject="another" />))).toBe(1);
  expect(running()).toHaveLength(1);
  for (const [page, count] of [
    [viewOf(false), 0],
    [viewOf(true), 1],
    [viewOf(true, <Work isWanted={false} />), 0],
    [viewOf(true), 1],
  ] as const) {
    act(() => rerender(page));
    expect(running()).toHaveLength(count);
  }
  unmount();
  expect(running()).toHaveLength(0);
});
