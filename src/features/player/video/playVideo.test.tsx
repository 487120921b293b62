/*
 * Tests how a video is loaded and how its failures reach the member, with a real player, rendered
 * dialogs and a mocked load function. The tests drive the player by dispatching events on its
 * video element and by faking the browser's online and hidden states. They then check the dialogs,
 * the callbacks and the pace. Most call the function directly; one goes through the view, to cover
 * a page that is hidden by another.
 */
import { screen, waitFor } from '@testing-library/dom';
import { render } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { localResponse } from '#api/request/response.ts';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { Coverable } from '#design/screen/Coverable.tsx';
import type { ApiResponse } from '#models/api/messages.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import { SessionEndedError } from '#telemetry/errorReports.ts';
import { playVideo, workoutVideoTexts } from './playVideo.ts';
import { StreamingVideoView } from './StreamingVideoView.tsx';
import type { TimelinePlayer } from './TimelinePlayer.ts';
import { createTimelinePlayer } from './TimelinePlayer.ts';

/**
 * Written back to its serialized form, because the load function returns a response body and not a
 * parsed timeline.
 */
const timeline = TimelineFull.write(TimelineFull.make({ id: 'film', masterPlaylistUrl: '/film' }));
/**
 * Marks the response as coming from the server, since the helper builds local ones.
 */
const response = (statusCode: number, body: ApiResponse['body'] = timeline): ApiResponse => ({
  ...localResponse(statusCode, body),
  isLocal: false,
});

let player: TimelinePlayer;
const onExit = vi.fn<() => void>();
const onLoaded = vi.fn<() => void>();
const load = vi.fn<() => Promise<ApiResponse>>();

beforeEach(() => {
  // Clears the recorded calls, which the tests count. Each test sets its own behaviour for the
  // load function.
  vi.clearAllMocks();
  player = createTimelinePlayer();
  // The error dialogs appear in this host, so it must be rendered before a test looks for one.
  render(<Dialogs />);
});
afterEach(() => player.dispose());

/**
 * Returns the function that stops the playback, which most tests ignore.
 */
const play = (texts = workoutVideoTexts) => playVideo({ player, load, texts, onLoaded, onExit });
const tap = async (name: string) => userEvent.click(await screen.findByRole('button', { name }));
const see = (text: string) => screen.findByText(text);
const calls = (spy: { mock: { calls: unknown[] } }) => spy.mock.calls.length;

test.each([
  ['a failing server', { fails: () => Promise.resolve(response(503)) }],
  ['an invalid response', { fails: () => Promise.resolve(response(200, { id: 7 })) }],
  ['an error in the load function', { fails: () => Promise.reject(new Error('offline')) }],
])('playVideo offers a retry after %s', async (_, { fails }) => {
  // Fails twice and then succeeds, so that the retry itself is seen to fail and offer another
  // retry. That makes three loads in total, with no exit.
  load.mockImplementationOnce(fails).mockImplementationOnce(fails).mockResolvedValue(response(200));
  play();
  await see('Streaming error');
  await tap('Retry');
  await tap('Retry');
  await waitFor(() => expect(onLoaded).toHaveBeenCalledOnce());
  expect([calls(load), calls(onExit)]).toEqual([3, 0]);
});

test.each([
  { status: 404, title: 'Streaming error', button: 'Exit' },
  { status: 403, title: "Can't reach the server", button: 'OK' },
])(
  'playVideo shows an error and exits after a response with status $status',
  async ({ status, ...dialog }) => {
    load.mockResolvedValue(response(status));
    play();
    await see(dialog.title);
    await tap(dialog.button);
    await waitFor(() => expect(onExit).toHaveBeenCalledOnce());
    // One load shows that these statuses lead straight to the exit, without another attempt.
    expect([calls(load), calls(onLoaded)]).toEqual([1, 0]);
  },
);

test('playVideo offers a retry if the video has not loaded after a minute', async () => {
  vi.useFakeTimers();
  // Never settles, so only the time limit can bring up the dialog.
  load.mockReturnValue(new Promise(() => {}));
  play();
  // Stops one second short of the minute to show that the error doesn't come early; the next step
  // completes the 60 seconds.
  await vi.advanceTimersByTimeAsync(59_000);
  expect(screen.queryByText('Streaming error')).toBeNull();
  await vi.advanceTimersByTimeAsync(1_000);
  expect(screen.getByText('Streaming error')).toBeVisible();
});

test('playVideo reports a lost connection once, and closes the dialog when the connection returns', async () => {
  load.mockResolvedValue(response(200));
  play();
  await waitFor(() => expect(onLoaded).toHaveBeenCalledOnce());
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  // The player reads the connection when the video stalls, so the faked offline state must be in
  // place before this event. The second event repeats the same failure and must not open a second
  // dialog.
  player.video.dispatchEvent(new Event('waiting'));
  player.video.dispatchEvent(new Event('waiting'));
  await see('No Internet connection');
  expect(screen.getAllByRole('dialog')).toHaveLength(1);
  online.mockReturnValue(true);
  // Changing the faked property notifies nobody, so the event has to be sent by hand.
  dispatchEvent(new Event('online'));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(onExit).not.toHaveBeenCalled();
});

test('StreamingVideoView shows an error from a covered page when the member returns, and stays paused', async () => {
  load.mockResolvedValue(response(200));
  const view = (
    <StreamingVideoView {...{ player, load, onLoaded, onExit }} texts={workoutVideoTexts} />
  );
  const viewOf = (isOnTop: boolean) => <Coverable isOnTop={isOnTop}>{view}</Coverable>;
  const { rerender } = render(viewOf(true));
  await waitFor(() => expect(onLoaded).toHaveBeenCalledOnce());
  // Covering the page ends the running playback effect, but the player lives on and still records
  // the error in its state.
  rerender(viewOf(false));
  player.pause();
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  player.video.dispatchEvent(new Event('waiting'));
  // Waits for a new task, so that a dialog opened through pending promises would be there by now.
  await new Promise((resolve) => setTimeout(resolve));
  expect(screen.queryByRole('dialog')).toBeNull();
  rerender(viewOf(true));
  await see('No Internet connection');
  expect(player.state.getState().pace).toBe('paused');
  // Returning to the page runs the effect again, yet the timeline must not be requested a second
  // time.
  expect(calls(load)).toBe(1);
  online.mockRestore();
});

test('playVideo does not start a video that has loaded while the app is in the background', async () => {
  // Must be faked before the load, because the player checks for the background as soon as its
  // source has opened.
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  load.mockResolvedValue(response(200));
  play();
  await waitFor(() => expect(onLoaded).toHaveBeenCalledOnce());
  expect(player.state.getState().pace).toBe('paused');
  hidden.mockRestore();
});

test.each([
  ['rejected', { end: () => Promise.resolve(response(404)) }],
  ['aborted by a log-out', { end: () => Promise.reject(new SessionEndedError()) }],
])(
  'playVideo shows no error if the member has left before the request is %s',
  async (_, { end }) => {
    // Both endings would normally matter to the member: a 404 shows an error, as tested above, and
    // a rejection offers a retry.
    load.mockImplementation(end);
    // The second call stops the playback at once, while the request is still pending.
    play()();
    // Lets the request settle first; otherwise the checks would pass before anything could go
    // wrong.
    await new Promise((resolve) => setTimeout(resolve));
    expect(screen.queryByRole('dialog')).toBeNull();
    expect(onExit).not.toHaveBeenCalled();
  },
);
