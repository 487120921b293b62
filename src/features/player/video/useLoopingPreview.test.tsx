/*
 * Checks when the hook loads, plays, keeps and drops a preview. The mocked `play` and `pause`
 * record the playing elements in a set, and the URL of each timeline ends with the id of its
 * subject, so `shown` can tell which videos play. Visibility of the page comes from a variable
 * that the wrapper reads on each render, so a change needs a `rerender` to take effect.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { localResponse } from '#api/request/response.ts';
import * as motion from '#design/motion/reducedMotion.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import { PageContext } from '#navigation/pageContext.ts';
import { useLoopingPreview } from './useLoopingPreview.ts';

interface Subject {
  readonly id: string;
}
const answerFor = ({ id }: Subject): ApiResponse =>
  localResponse(200, TimelineFull.write(TimelineFull.make({ id, masterPlaylistUrl: `/${id}` })));
const load = vi.fn<(subject: Subject) => Promise<ApiResponse>>();

/** The video elements that are playing. */
let playing: Set<HTMLVideoElement>;
/**
 * The browser resolves `src` to a full URL, so everything up to the last slash is cut off.
 */
const shown = () => [...playing].map(({ src }) => src.replace(/.*\//, ''));

beforeEach(() => {
  isPageVisible = true;
  playing = new Set();
  load.mockReset().mockImplementation(async (subject) => answerFor(subject));
  // Only records the element. Metadata and errors have to come from events that a test dispatches.
  vi.spyOn(HTMLVideoElement.prototype, 'play').mockImplementation(async function (
    this: HTMLVideoElement,
  ) {
    playing.add(this);
  });
  vi.spyOn(HTMLVideoElement.prototype, 'pause').mockImplementation(function (
    this: HTMLVideoElement,
  ) {
    playing.delete(this);
  });
});

let isPageVisible = true;
const wrapper = ({ children }: { readonly children: ReactNode }) => (
  <PageContext value={{ place: '', isVisible: isPageVisible, isClosing: false }}>
    {children}
  </PageContext>
);
/**
 * `load` stays the same function between renders, because the hook starts over when it changes.
 */
const preview = (subject: Subject) =>
  renderHook(({ subject: one, isVisible }) => useLoopingPreview(one, load, isVisible), {
    initialProps: { subject, isVisible: true },
    wrapper,
  });

test('useLoopingPreview plays only the visible video, and loads each one once', async () => {
  // Timelines are cached by object and not by id, so the test has to pass the same objects again.
  const [push, pull] = [{ id: 'push' }, { id: 'pull' }];
  const { rerender } = preview(push);
  await waitFor(() => expect(shown()).toEqual(['push']));
  rerender({ subject: pull, isVisible: true });
  await waitFor(() => expect(shown()).toEqual(['pull']));
  rerender({ subject: push, isVisible: true });
  await waitFor(() => expect(shown()).toEqual(['push']));
  // Three videos were shown, but the second visit to `push` used the cached timeline.
  expect(load).toHaveBeenCalledTimes(2);

  isPageVisible = false;
  rerender({ subject: push, isVisible: true });
  expect(shown()).toEqual([]);
  isPageVisible = true;
  rerender({ subject: push, isVisible: true });
  await waitFor(() => expect(shown()).toEqual(['push']));
});

test('useLoopingPreview keeps the last image until another page has covered it', async () => {
  const push = { id: 'push' };
  const { result, rerender } = preview(push);
  await waitFor(() => expect(shown()).toEqual(['push']));
  const [video] = playing;
  // The hook returns a player only once its size is known, so the dimensions must exist before
  // `loadedmetadata`.
  Object.defineProperties(video!, { videoWidth: { value: 1080 }, videoHeight: { value: 1920 } });
  act(() => void video!.dispatchEvent(new Event('loadedmetadata')));
  expect(result.current).toBeDefined();
  // Must come before the page is hidden, so that the timer of the hook runs on the fake clock.
  vi.useFakeTimers();
  isPageVisible = false;
  rerender({ subject: push, isVisible: true });
  act(() => void vi.advanceTimersByTime(600));
  expect(result.current).toBeDefined();
  // Now 1,200 ms have passed in total, which is more than the 1,000 ms until the video counts as
  // covered.
  act(() => void vi.advanceTimersByTime(600));
  expect(result.current).toBeUndefined();
});

test('useLoopingPreview reloads a failed video when the member returns to it', async () => {
  const push = { id: 'push' };
  const { rerender } = preview(push);
  await waitFor(() => expect(shown()).toEqual(['push']));
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  // Stalling while offline gives the player an error. Its cleanup then removes the cached timeline
  // of `push`.
  act(() => void [...playing][0]!.dispatchEvent(new Event('waiting')));
  rerender({ subject: { id: 'pull' }, isVisible: true });
  rerender({ subject: push, isVisible: true });
  // Needs no waiting, because the effect calls `load` synchronously if no timeline is cached.
  expect(load.mock.calls.map(([{ id }]) => id)).toEqual(['push', 'pull', 'push']);
});

test('useLoopingPreview keeps a video paused outside of the viewport when the member returns to the app', async () => {
  const push = { id: 'push' };
  const { rerender } = preview(push);
  await waitFor(() => expect(shown()).toEqual(['push']));
  rerender({ subject: push, isVisible: false });
  // Makes the hook decide again between playing and pausing. An app in the foreground isn't enough
  // if the video is out of view.
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  expect(shown()).toEqual([]);
});

test('useLoopingPreview ignores a video that loads after the member has moved on', async () => {
  const [push, pull] = [{ id: 'push' }, { id: 'pull' }];
  let comeLate = () => {};
  // Keeps the first answer pending until `comeLate` is called, while later calls answer at once.
  load.mockReturnValueOnce(new Promise((come) => (comeLate = () => come(answerFor(push)))));
  const { rerender } = preview(push);
  rerender({ subject: pull, isVisible: true });
  await waitFor(() => expect(shown()).toEqual(['pull']));
  // The async `act` lets the late answer run through the hook before the check.
  await act(async () => comeLate());
  expect(shown()).toEqual(['pull']);
});

test('useLoopingPreview loads nothing if the member prefers reduced motion', async () => {
  vi.spyOn(motion, 'prefersReducedMotion').mockReturnValue(true);
  preview({ id: 'push' });
  // Lets pending promises settle, so a delayed call of `load` would be noticed.
  await act(async () => {});
  expect(load).not.toHaveBeenCalled();
});
