/*
 * Runs `playFilm` with a real timeline player and a mocked `load`, and reads the outcome from the
 * dialogs on the page and from the calls of `onLoaded` and `onExit`. The tests go from failures of
 * the first load, through a connection lost while playing, to a page that is covered, hidden or
 * left. `Dialogs` is rendered before each test, since questions to the member appear there and not
 * in the view.
 */
import { screen, waitFor } from '@testing-library/dom';
import { render } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { localAnswer } from '#api/request/answer.ts';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { Coverable } from '#design/screen/Coverable.tsx';
import type { ApiResponse } from '#models/api/messages.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import { SessionOver } from '#telemetry/errorReports.ts';
import { workoutFilmTexts, playFilm } from './playFilm.ts';
import { StreamingVideoView } from './StreamingVideoView.tsx';
import type { TimelinePlayer } from './TimelinePlayer.ts';
import { createTimelinePlayer } from './TimelinePlayer.ts';

const film = TimelineFull.write(TimelineFull.make({ id: 'film', masterPlaylistUrl: '/film' }));
/**
 * `isLocal: false` makes the answer count as one from the server, although `localAnswer` builds
 * it.
 */
const answer = (statusCode: number, body: ApiResponse['body'] = film): ApiResponse => ({
  ...localAnswer(statusCode, body),
  isLocal: false,
});

let player: TimelinePlayer;
const onExit = vi.fn<() => void>();
const onLoaded = vi.fn<() => void>();
const load = vi.fn<() => Promise<ApiResponse>>();

beforeEach(() => {
  vi.clearAllMocks();
  player = createTimelinePlayer();
  render(<Dialogs />);
});
afterEach(() => player.dispose());

/**
 * Starts the film and returns the function that leaves it.
 */
const play = (texts = workoutFilmTexts) => playFilm({ player, load, texts, onLoaded, onExit });
const tap = async (name: string) => userEvent.click(await screen.findByRole('button', { name }));
const see = (text: string) => screen.findByText(text);
const calls = (spy: { mock: { calls: unknown[] } }) => spy.mock.calls.length;

test.each([
  { what: 'a failing server', fails: () => Promise.resolve(answer(503)) },
  { what: 'an answer that makes no sense', fails: () => Promise.resolve(answer(200, { id: 7 })) },
  { what: 'a loader that breaks', fails: () => Promise.reject(new Error('offline')) },
])('after $what the member can try again', async ({ fails }) => {
  // Two failures and then a good answer: the first call and two taps on Retry make the three loads
  // expected below. Failing twice shows that a retry can itself be retried.
  load.mockImplementationOnce(fails).mockImplementationOnce(fails).mockResolvedValue(answer(200));
  play();
  await see('Streaming error');
  await tap('Retry');
  await tap('Retry');
  await waitFor(() => expect(onLoaded).toHaveBeenCalledOnce());
  expect([calls(load), calls(onExit)]).toEqual([3, 0]);
});

// The status decides which dialog comes: 404 gives the streaming error with an Exit button, 403
// the one about the server with OK. Both end in one `onExit`, without a second load.
test.each([
  { status: 404, title: 'Streaming error', button: 'Exit' },
  { status: 403, title: "Can't reach the server", button: 'OK' },
])('after an answer with status $status the member can leave', async ({ status, ...dialog }) => {
  load.mockResolvedValue(answer(status));
  play();
  await see(dialog.title);
  await tap(dialog.button);
  await waitFor(() => expect(onExit).toHaveBeenCalledOnce());
  expect([calls(load), calls(onLoaded)]).toEqual([1, 0]);
});

test('a film that never comes can be asked for again', async () => {
  vi.useFakeTimers();
  // This promise never settles, so only a time limit can bring the dialog.
  load.mockReturnValue(new Promise(() => {}));
  play();
  // The limit lies after 59 s and at 60 s at the latest. The async form also lets promises run
  // between the timers, which the dialog needs to appear.
  await vi.advanceTimersByTimeAsync(59_000);
  expect(screen.queryByText('Streaming error')).toBeNull();
  await vi.advanceTimersByTimeAsync(1_000);
  expect(screen.getByText('Streaming error')).toBeVisible();
});

test('a lost connection is told once, and the question goes when the connection is back', async () => {
  load.mockResolvedValue(answer(200));
  play();
  await waitFor(() => expect(onLoaded).toHaveBeenCalledOnce());
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  // A stalled video may fire `waiting` more than once. The second event must not open a second
  // dialog over the first.
  player.video.dispatchEvent(new Event('waiting'));
  player.video.dispatchEvent(new Event('waiting'));
  await see('No Internet connection');
  expect(screen.getAllByRole('dialog')).toHaveLength(1);
  online.mockReturnValue(true);
  // The event alone isn't enough: `navigator.onLine` has to be true again before it fires, as in a
  // browser.
  dispatchEvent(new Event('online'));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(onExit).not.toHaveBeenCalled();
});

test('a film that fails on a covered page tells the member when they return, and stays paused', async () => {
  load.mockResolvedValue(answer(200));
  const film = (
    <StreamingVideoView {...{ player, load, onLoaded, onExit }} texts={workoutFilmTexts} />
  );
  // Only `isOnTop` changes between the draws, so the view stays mounted and keeps its film.
  const draw = (isOnTop: boolean) => <Coverable isOnTop={isOnTop}>{film}</Coverable>;
  const { rerender } = render(draw(true));
  await waitFor(() => expect(onLoaded).toHaveBeenCalledOnce());
  rerender(draw(false));
  // Pausing a covered player is the work of `useTimelinePlayer`, which this test goes without, so
  // it pauses by hand.
  player.pause();
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  player.video.dispatchEvent(new Event('waiting'));
  // One turn of the real timers lets pending promises finish. Without it the check for no dialog
  // could pass too early.
  await new Promise((resolve) => setTimeout(resolve));
  expect(screen.queryByRole('dialog')).toBeNull();
  rerender(draw(true));
  await see('No Internet connection');
  expect(player.state.getState().pace).toBe('paused');
  // Coming back shows the failure that was kept, and doesn't load the timeline again.
  expect(calls(load)).toBe(1);
  online.mockRestore();
});

test('a film that has loaded while the app is in the background waits for the member', async () => {
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  load.mockResolvedValue(answer(200));
  play();
  await waitFor(() => expect(onLoaded).toHaveBeenCalledOnce());
  expect(player.state.getState().pace).toBe('paused');
  hidden.mockRestore();
});

test.each([
  { what: 'refused', end: () => Promise.resolve(answer(404)) },
  { what: 'cut off by a log-out', end: () => Promise.reject(new SessionOver()) },
])('who leaves before the film is $what hears nothing of it', async ({ end }) => {
  load.mockImplementation(end);
  // The second pair of brackets leaves at once, before the promise from `load` has settled. What
  // arrives later must neither open a dialog nor call `onExit`.
  play()();
  await new Promise((resolve) => setTimeout(resolve));
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(onExit).not.toHaveBeenCalled();
});
