/*
 * Checks the two conditions that `StoryPage` needs to play: its pictures have arrived and the
 * story runs. The state is read from the CSS variable `--playing`, on which the page's animations
 * depend.
 */
import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { useReportPending } from '#design/images/pendingContent.ts';
import { StoryPage } from './StoryPage.tsx';

/**
 * Stands for any content that loads an image, and reports it as pending while `isComing` is true.
 */
const Picture = ({ isComing }: { readonly isComing: boolean }) => {
  useReportPending(isComing);
  return null;
};

test('StoryPage starts when its image has loaded or failed, unless the story is held', () => {
  vi.useFakeTimers();
  const page = (isComing: boolean, isRunning: boolean) => (
    <StoryPage
      page={{ name: 'Coach', seconds: 6, waitsForPictures: true }}
      isCurrent
      isRunning={isRunning}
      pageIndex={0}
      count={1}
      onOver={() => {}}
    >
      <Picture isComing={isComing} />
    </StoryPage>
  );
  const playing = () => screen.getByLabelText('Coach').style.getPropertyValue('--playing');
  const { rerender } = render(page(true, true));
  act(() => void vi.advanceTimersByTime(1_000));
  expect(playing()).toBe('paused');
  // The image is there now, but the story is held, so arrival alone must not start the page.
  rerender(page(false, false));
  expect(playing()).toBe('paused');
  rerender(page(false, true));
  expect(playing()).toBe('running');
  vi.useRealTimers();
});
