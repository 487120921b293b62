/*
 * Plays workouts in a real player with a session beside it, and checks what is saved on the phone
 * and what reaches the mock server. No film runs: the helpers move the video's position, the clock
 * and the interval timers by hand. An interrupted workout is made by leaving a session without
 * `end`, then opening a second player on the same store. Activities are read from the server after
 * `retryPendingWorkoutUploads`, which sends what is still waiting.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { readBody } from '#api/request/response.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import { WorkoutActivityComplete } from '#models/activity/workoutActivity.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import { timeInMicroseconds } from '#models/player/timeFraction.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import { selectFromStore } from '#store/appStore.ts';
import { mockFetch } from '../../../../mock-server/mockFetch.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { createMockServer } from '../../../../mock-server/mockServer.ts';
import { retryPendingWorkoutUploads } from '../upload/workoutUpload.ts';
import { createTimelinePlayer } from '../video/TimelinePlayer.ts';
import type { WorkoutOutcome } from './WorkoutSession.ts';
import { startWorkoutSession } from './WorkoutSession.ts';

let server: MockServer;
let workout: Workout;
let timeline: TimelineFull;

beforeEach(async () => {
  server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  const params = { workoutId: 'push-day' };
  workout = readBody(await apiRequest(endpoints.workoutDetails, { params }), Workout);
  const body = Workout.write(workout);
  // The timeline is made from the workout, so `efforts` below gives the real times of its sets.
  timeline = readBody(await apiPost(endpoints.timeline, { body }), TimelineFull);
  // `setTimeout` isn't in the list and keeps running in real time, so code that waits for it
  // doesn't hang.
  vi.useFakeTimers({ toFake: ['Date', 'performance', 'setInterval', 'clearInterval'] });
});

/**
 * What the tests opened and still have to close. `splice(0)` empties the list while handing it
 * over, so nothing is closed again after the next test.
 */
const open: (() => void)[] = [];
afterEach(() => {
  for (const close of open.splice(0)) close();
});

/**
 * The length of the video in seconds, longer than any test plays.
 */
const LENGTH = 3_000;

/** Creates a player with its session. The test controls the video. */
async function openPlayer(played = workout) {
  const player = createTimelinePlayer();
  const onEnded = vi.fn<(outcome: WorkoutOutcome) => void>();
  const session = startWorkoutSession({ workout: played, player, onEnded });
  // The session goes first, while its player still has a position to read.
  open.push(
    () => session.dispose(),
    () => player.dispose(),
  );
  const { video } = player;
  const happens = (name: string) => video.dispatchEvent(new Event(name));
  await player.load(timeline);
  return {
    session,
    player,
    onEnded,
    // Brings the video to playing the way a browser does: first its size and length, then
    // `canplay`. The 10 s of loading in between must not show up in the recorded durations.
    start() {
      Object.defineProperties(video, {
        duration: { value: LENGTH },
        videoWidth: { value: 1080 },
        videoHeight: { value: 1920 },
      });
      player.play();
      happens('loadedmetadata');
      vi.setSystemTime(Date.now() + 10_000); // the time that the video needs to load
      happens('canplay');
    },
    // Each step moves the video, the clock and the timers by one second together, then tells the
    // player. A target at or before the current position does nothing.
    playTo(second: number) {
      while (video.currentTime < second) {
        video.currentTime += 1;
        vi.advanceTimersByTime(1_000);
        happens('timeupdate');
      }
    },
    // Only the clock moves on: the position stays, and no interval fires during the pause.
    pauseFor(duration: number) {
      player.pause();
      vi.setSystemTime(Date.now() + duration * 1_000);
      player.play();
    },
    happens,
  };
}

/**
 * The sets with a goal in time, in whole units of seconds. Sections hold their times in another
 * form, so each is turned into microseconds and divided by those of one second.
 */
const efforts = () =>
  timeline
    .sections!.filter(({ name }) => name === 'durationGoal')
    .map(({ start, end }) => ({
      start: timeInMicroseconds(start) / seconds(1),
      end: timeInMicroseconds(end) / seconds(1),
    }));
const sentSets = () =>
  server.requests(endpoints.workoutSetActivity).map(({ body }) => WorkoutSetActivity.read(body));
const sentEnds = () =>
  server
    .requests(endpoints.workoutActivityComplete)
    .map(({ body }) => WorkoutActivityComplete.read(body));

test('startWorkoutSession resumes a workout after a crash, and uploads each set once', async () => {
  const [first, second, third] = efforts();
  const before = await openPlayer();
  before.start();
  before.playTo(first!.end + 1);
  before.pauseFor(30);
  // The third effort is cut off 10 s after its start, so it has to be completed by the second
  // session.
  before.playTo(third!.start + 10);
  const diedAt = before.player.position();
  // The phone has died, so `dispose` isn't called.
  vi.setSystemTime(Date.now() + 3_600_000);

  // The same workout opened again on the same store: the session finds the unfinished activity and
  // goes on with it.
  const after = await openPlayer();
  after.start();
  // The place is saved only now and then, so up to 5 s may be played again.
  expect(diedAt - after.player.position()).toBeLessThan(seconds(5));
  after.playTo(third!.end + 1);
  after.session.end('exited', true);
  expect(after.onEnded.mock.calls).toMatchObject([[{ isKept: true }]]);

  await retryPendingWorkoutUploads();
  // Two sessions, but one activity: the second must not announce a new one.
  expect(server.requests(endpoints.workoutActivitySkeleton)).toHaveLength(1);
  // The third set also has its full length, although it was played in two parts with a crash
  // between them.
  expect(sentSets().map(({ duration }) => duration)).toEqual(
    [first, second, third].map((effort) => effort!.end - effort!.start),
  );
  // The rest is the 30 s of `pauseFor`. The total is the position reached in the film, so neither
  // the pause, the loading nor the hour after the crash is in it.
  expect(sentEnds()).toMatchObject([
    { restDuration: 30, totalDuration: third!.end + 1, totalSets: 3, discarded: false },
  ]);
});

test.each([
  { what: 'forward', hours: 3 },
  { what: 'back', hours: -3 },
])(
  'startWorkoutSession records correct durations if the clock of the phone jumps $what',
  async ({ hours }) => {
    const [first, second] = efforts();
    const page = await openPlayer();
    page.start();
    page.playTo(first!.start + 10);
    // The jump comes in the middle of the first set, where a duration taken from two clock times
    // would be wrong by three hours, or negative.
    vi.setSystemTime(Date.now() + hours * 3_600_000);
    page.playTo(second!.end + 1);
    page.session.end('exited', true);
    await retryPendingWorkoutUploads();
    const [set] = sentSets();
    const [end] = sentEnds();
    // The seconds since the last tick may be missing.
    expect(set!.duration).toBeGreaterThan(first!.end - first!.start - 5);
    expect(end!.totalDuration).toBeGreaterThan(second!.end - 5);
    expect(end!.totalDuration).toBeLessThanOrEqual(second!.end + 1);
    // The jump must not pass for a pause either.
    expect(end!.restDuration).toBe(0);
  },
);

// 20 s is too short to keep whatever the member wants, and 200 s is enough unless they decline
// with `shouldSave: false`.
test.each([
  { what: 'too short', until: 20, discardReason: 'tooShort', isKept: false },
  { what: 'not wanted', until: 200, shouldSave: false, discardReason: 'userChoice', isKept: false },
  { what: 'long enough', until: 200, discardReason: undefined, isKept: true },
])(
  'session.end handles a workout that is $what',
  async ({ until, shouldSave, discardReason, isKept }) => {
    const page = await openPlayer();
    page.start();
    page.playTo(until);
    page.session.end('exited', shouldSave);
    // A second `end` has no effect: `onEnded` stays at one call, and the first decision stands
    // even where this one asks to save.
    page.session.end('exited', true);
    expect(page.onEnded.mock.calls).toMatchObject([[{ isKept }]]);
    await retryPendingWorkoutUploads();
    // A discarded workout is uploaded too, marked as such and with its reason.
    expect(sentEnds()).toMatchObject([{ discarded: !isKept, discardReason }]);
    page.session.dispose();
    expect(selectFromStore((state) => state.ongoingWorkoutActivityId)).toBeUndefined();
  },
);

const readPlace = () => selectFromStore((state) => state.ongoingWorkoutState);

test('session.dispose keeps the saved position when it runs again after the player was disposed', async () => {
  const page = await openPlayer();
  page.start();
  page.playTo(100);
  // Here the player goes before the session, the reverse of the usual order. The position must
  // come from what was saved at 100 s, not from the video, which now says 0.
  page.player.dispose();
  Object.defineProperty(page.player.video, 'currentTime', { value: 0 }); // as browsers do when the video is closed
  page.session.dispose();
  page.session.dispose();
  expect(readPlace()).toMatchObject({ position: seconds(100) });
});

test.each([
  { until: 70, isKept: true },
  { until: 20, isKept: false },
])(
  'startWorkoutSession completes a workout that was interrupted after $until s when another one starts',
  async ({ until, isKept }) => {
    const before = await openPlayer();
    before.start();
    before.playTo(until);
    // Disposing without `end` leaves the activity unfinished in the store, as when the member just
    // goes away.
    before.session.dispose();
    // Only the id differs, which is enough to make it another workout. The old activity is then
    // completed instead of resumed.
    const after = await openPlayer({ ...workout, id: 'another' });
    after.start();
    expect(after.player.position()).toBe(0);
    await retryPendingWorkoutUploads();
    // An effort counts once it has started, so the one that was going on at the interruption is
    // included.
    const totalSets = efforts().filter(({ start }) => start < until).length;
    expect(sentSets()).toHaveLength(totalSets);
    // The total is the position at the interruption, and too short a workout is discarded here as
    // well, with no member to ask.
    expect(sentEnds()).toMatchObject([{ totalDuration: until, totalSets, discarded: !isKept }]);
  },
);

test('startWorkoutSession keeps an interrupted workout if its video does not load', async () => {
  const before = await openPlayer();
  before.start();
  before.playTo(100);
  before.session.dispose();
  const place = readPlace();

  const after = await openPlayer();
  // `start` wasn't called, so this session never played. Ending it closes the screen but must
  // leave the earlier workout as it was.
  after.session.end('exited');
  after.session.dispose();
  expect(after.onEnded).toHaveBeenCalledOnce();
  expect(readPlace()).toEqual(place);
  expect(selectFromStore((state) => state.ongoingWorkoutActivityId)).toBeDefined();
});

test('startWorkoutSession can start another workout after a session with a finished video', async () => {
  const page = await openPlayer();
  page.start();
  page.happens('ended');
  page.session.dispose();
  const onEnded = vi.fn<() => void>();
  // The player still holds its finished video, so the new session ends by itself, without a new
  // `ended` event.
  const anew = startWorkoutSession({ workout, player: page.player, onEnded });
  await vi.waitFor(() => expect(onEnded).toHaveBeenCalledOnce());
  anew.dispose();
  // A fresh player must then be able to start: the session that ended at once may not block the
  // next one.
  const next = await openPlayer();
  next.start();
  expect(selectFromStore((state) => state.ongoingWorkoutActivityId)).toBeDefined();
});
