/*
 * Plays a workout timeline in a browser and drives the player through pausing, seeking and failing
 * requests. Faults are injected by replacing methods of `XMLHttpRequest`, while the results are
 * read from the player's state and from the titles it reports. The steps build on each other, so
 * their order matters.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess, readBody } from '#api/request/response.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import { Section } from '#models/player/section.ts';
import { timeFraction } from '#models/player/timeFraction.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import type { TimelinePlayer } from './TimelinePlayer.ts';
import { createTimelinePlayer } from './TimelinePlayer.ts';

const section = (title: string, from: number, to: number) =>
  Section.make({
    id: title,
    name: 'sectionTitle',
    title,
    start: timeFraction(BigInt(from), 1n),
    end: timeFraction(BigInt(to), 1n),
  });

/**
 * Replaces the sections of the loaded timeline, so the expected titles don't depend on the
 * workout.
 */
async function loadTimeline(): Promise<TimelineFull> {
  const params = { workoutId: 'push-day' };
  const { body } = assertSuccess(await apiRequest(endpoints.workoutDetails, { params }));
  const timeline = readBody(await apiPost(endpoints.timeline, { body }), TimelineFull);
  return { ...timeline, sections: [section('first', 0, 1), section('second', 1, 30)] };
}

/**
 * Connections to this address must fail, so that requests end without an HTTP status.
 */
const NOWHERE = 'http://127.0.0.1:9/';
/**
 * Taken before a mock is installed, so the mocks below can still open real requests.
 */
const reallyOpen = Reflect.get(XMLHttpRequest.prototype, 'open') as (...given: unknown[]) => void;

/** Simulates that the phone loses its connection, or is online again. */
function setOnline(isOnline: boolean): void {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  vi.spyOn(XMLHttpRequest.prototype, 'open').mockImplementation(function (
    this: XMLHttpRequest,
    method: string,
    url: string | URL,
  ) {
    reallyOpen.call(this, method, isOnline ? url : NOWHERE, true);
  });
  // Sent after the mocks are in place, so a listener that retries at once already sees the new
  // state.
  dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
}

let player: TimelinePlayer;
const state = () => player.state.getState();

beforeEach(async () => {
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  player = createTimelinePlayer();
  document.body.append(player.video);
});
afterEach(() => player.dispose());

test('a workout video plays, pauses and seeks, and survives a lost connection and an expired token', async () => {
  const send = vi.spyOn(XMLHttpRequest.prototype, 'setRequestHeader');
  // Spoils the value of the next header that is set, whatever its name. The spy removes itself
  // first, so later requests keep their own values.
  send.mockImplementationOnce(function (this: XMLHttpRequest, name) {
    send.mockRestore();
    this.setRequestHeader(name, 'Bearer expired');
  });
  const titles: (string | undefined)[] = [];
  player.followSection('sectionTitle', (one) => titles.push(one?.title));
  player.play();
  await player.load(await loadTimeline());
  // `undefined` marks the end of `first` at 1 s, before `second` starts.
  await expect.poll(() => titles).toEqual(['first', undefined, 'second']);
  expect(state()).toMatchObject({ pace: 'playing', playbackState: 'ready' });

  player.pause();
  const paused = player.position();
  // Goes back further than the video has played, so the position must stop at the start, inside
  // `first`.
  player.skip(seconds(-10));
  await expect.poll(() => titles.slice(3)).toEqual([undefined, 'first']);
  expect(player.position()).toBeLessThan(paused);

  setOnline(false);
  player.play();
  // The new position has to need further requests, or the lost connection would go unnoticed.
  player.seekTo(seconds(100));
  await expect.poll(() => state().errorCode).toBe('noConnection');
  setOnline(true);
  // Waits for a position past the target of 100 s, which shows that playback goes on and not just
  // that the seek arrived.
  await expect.poll(() => player.position()).toBeGreaterThan(seconds(101));
  expect(state()).toMatchObject({ pace: 'playing', errorCode: undefined });

  // The browser still counts as online here, so failing requests must lead to `broken` and not to
  // `noConnection`.
  vi.spyOn(XMLHttpRequest.prototype, 'open').mockImplementation(function (
    this: XMLHttpRequest,
    method: string,
  ) {
    reallyOpen.call(this, method, '/cloud/wexal/v6/no-such-piece', true);
  });
  player.seekTo(seconds(250));
  await expect.poll(() => state().errorCode).toBe('broken');
});
