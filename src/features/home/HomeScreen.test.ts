/*
 * Renders the whole app against the mock server and checks the home screen from the member's point
 * of view. Most tests prepare a failure, a delay or a changed member, look at what the screen
 * shows, then reset the server and expect the screen to recover. Others move the clock or the
 * connection while the app is running. The store is shared with the app, so some tests write to it
 * directly.
 */
import { act, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { UNREACHABLE_SELECTOR } from '#design/focus/returnFocus.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import { formatDate } from '#l10n/format.ts';
import { dayOf, startOfDay } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { DAYS_AND_TIME_LEADERBOARD } from '#models/social/leaderboard.ts';
import { appStore, selectFromStore, storeActions } from '#store/appStore.ts';
import { planned } from '../../../mock-server/data/members/past.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen, waitUntil } from '../../../tests/renderScreen.tsx';
import { selectHasAgreed } from '../coachChat/coachTerms.ts';

test.each<[string, (server: MockServer) => void]>([
  ['fails', (server) => server.fail(endpoints.todayTile, 500, Infinity)],
  [
    'can’t be parsed',
    (server) => server.reply(endpoints.todayTile, { body: '<html>Hotel</html>' }, Infinity),
  ],
  ['never arrives', (server) => server.hang(endpoints.todayTile, Infinity)],
])('HomeScreen can reload the day after a response that %s', async (_what, prepare) => {
  // The fake clock also moves along with real time, so rendering doesn't stall while the test
  // isn't advancing it.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const app = await renderScreen('app', {}, { as: 'new-member', prepare });
  // A request that hangs gets no response at all, so in that case only the passing of time can
  // bring up the button.
  await vi.advanceTimersByTimeAsync(30_000);
  await app.see('Try Again');
  vi.useRealTimers();
  app.server.reset();
  await app.tap('Try Again');
  await app.see('Welcome, Nora');
});

test('HomeScreen shows when a live class starts', async () => {
  const prepare = ({ db }: MockServer) => {
    const { signUp } = planned('active-member', 'total-body-tempo', 0);
    const studioLiveSessionId = 'live-total-body-tempo';
    // Replaces all plans of the member with one sign-up that carries the id of a live session.
    db.members.get('active-member')!.plans = [{ signUp: { ...signUp, studioLiveSessionId } }];
  };
  const app = await renderScreen('app', {}, { as: 'active-member', prepare });
  await app.see('You have 2 workouts today');
  // Accepts any first number from 10 to 19, because the remaining time depends on how long
  // rendering takes.
  await app.see(/^Live in 1\d:/);
});

test('HomeScreen counts only the achievements that the member hasn’t viewed', async () => {
  const recentAchievements = ['morning', 'evening'].map((achievementId) =>
    UserAchievement.make({ achievementId, name: achievementId }),
  );
  const app = await renderScreen(
    'app',
    {},
    {
      as: 'active-member',
      // The mock server may return other achievements.
      prepare: (server) => server.hang(endpoints.recentAchievements),
    },
  );
  act(() => appStore.replaceState({ ...appStore.getState(), recentAchievements }));
  await app.see('2 NEW ACHIEVEMENTS');
  // Marks only the first of the two achievements as viewed, so the count has to fall from 2 to 1.
  act(() => storeActions().achievementsViewed(recentAchievements.slice(0, 1)));
  await app.see('1 NEW ACHIEVEMENT');
});

test('HomeScreen shows the next suggestion when the member dismisses an invitation', async () => {
  const app = await renderScreen('app', {}, { as: 'veteran-member' });
  app.server.fail(endpoints.programEnrollmentSettings);
  await app.tap('Later');
  await app.tap('Later');
  await app.see('Jump into your Razar Ozav');
});

test('HomeScreen lets the member leave a program again after a failure', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  // Only one delete request fails. If the app repeated it silently, the error message below would
  // never appear.
  app.server.fail(endpoints.programSubscriptionCurrent, 500, 1, 'delete');
  const leave = async () => {
    await app.tap('More Info');
    // The first tap on this label opens the question, and the second one, below, confirms it.
    await app.tap('Leave Program');
    await app.see('Are you sure?');
    await app.tap('Leave Program');
  };
  await leave();
  await app.see('Could not leave program. Please try again.');
  await app.tap('OK');
  await leave();
  await app.see('Join Another Program');
});

test('HomeScreen shows a retry button in a tile that failed to load', async () => {
  const prepare = (server: MockServer) => server.fail(endpoints.statistics, 400, Infinity);
  const app = await renderScreen('app', {}, { as: 'veteran-member', prepare });
  await app.see('Failed to load data');
  // The failure has to stay within its tile, so the achievements are still shown next to it.
  await app.see('TOTAL ACHIEVEMENTS');
  app.server.reset();
  await app.tap('Try Again');
  await app.see(/COMPLETED\s+MOVEMENTS/);
});

test('HomeScreen shows no wrong data after all requests have failed, and reloads everything with one tap', async () => {
  const failing = [
    endpoints.todayTile,
    endpoints.achievementStats,
    endpoints.dailyMetrics,
    endpoints.statistics,
    endpoints.userSettings,
    endpoints.leaderboardMember,
    endpoints.leaderboardMembers,
  ];
  const prepare = (server: MockServer) => {
    for (const endpoint of failing) server.fail(endpoint, 400, Infinity);
  };
  const app = await renderScreen('app', {}, { as: 'active-member', prepare });
  await app.see('Failed to load data');
  await app.dontSee('TOTAL ACHIEVEMENTS');
  // This member is on the leaderboard. An invitation to join would mean that a failed request was
  // taken for the answer that they aren't.
  await app.dontSee('Join the Leaderboard');
  app.server.reset();
  await app.tap('Try Again');
  await app.see('TOTAL ACHIEVEMENTS');
  await app.see('AlexS160');
  await app.control('Three Strong Weeks');
  // The single tap above has to reload every failed part, so no tile may still show its error.
  await app.dontSee('Failed to load data');
});

test('HomeScreen can reload the neighbors on the leaderboard', async () => {
  const total = new Map([[DAYS_AND_TIME_LEADERBOARD, 499]]);
  const prepare = (server: MockServer) => {
    // The total is put into the store beforehand, so that the neighbors are the part that fails to
    // load.
    appStore.replaceState({ ...appStore.getState(), totalLeaderboardMembers: total });
    server.fail(endpoints.leaderboardMembers, 400, Infinity);
  };
  const app = await renderScreen('app', {}, { as: 'active-member', prepare });
  await app.see('Failed to load data');
  app.server.reset();
  await app.tap('Try Again');
  await app.see('AlexS160');
});

test('the leaderboard tile shows a new username', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  await app.see('AlexS160');
  // The profile is saved outside the screen, so the tile has to follow the store without being
  // rendered anew by the test.
  await act(() => saveProfile('active-member', { username: 'Alexandra' }));
  await app.see('Alexandra');
});

test('HomeScreen can reload the coaches', async () => {
  const prepare = (server: MockServer) => server.fail(endpoints.coaches, 400, Infinity);
  const app = await renderScreen('app', {}, { as: 'new-member', prepare });
  await app.see('Failed to load data');
  app.server.reset();
  await app.tap('Try Again');
  await app.see(/^Cassia/);
});

test('HomeScreen opens the chat with Ruvi without an introduction if the member has already agreed', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  storeActions().setFeatureFlagOverrides(new Map([['mobile_chatbot_v2', true]]));
  await app.control('Ruvi');
  // The agreement may reach the store after the button is shown. Tapping earlier could open the
  // introduction instead of the chat.
  await expect.poll(() => selectFromStore(selectHasAgreed)).toBe(true);
  await app.tap('Ruvi');
  await app.seePage('chatbot');
});

test('HomeScreen saves that a promotion was closed', async () => {
  const app = await renderScreen('app', {}, { as: 'veteran-member' });
  await app.see('Zephyn Workouts');
  await app.tap('Close: Zephyn Workouts');
  await app.dontSee('Zephyn Workouts');
  // The settings object is taken once, so the poll notices a later change only if the mock server
  // modifies this same object.
  const { settings } = app.server.db.members.get('veteran-member')!;
  await expect.poll(() => settings.hasHiddenZephynPromoBanner).toBe(true);
});

test('HomeScreen opens the list of all articles', async () => {
  const prepare = () =>
    storeActions().updateFeatureFlag({ flag: 'mobile_disable_for_you_tab', isOn: true });
  const app = await renderScreen('app', {}, { as: 'veteran-member', prepare });
  await app.tap('See All Articles');
  await app.see('Latest articles');
});

test('HomeScreen shows the new day when the member returns after midnight', async () => {
  // Only the date is faked. Timers keep running in real time, so waiting for the screen works as
  // usual.
  vi.useFakeTimers({ toFake: ['Date'] });
  const app = await renderScreen('app', {}, { as: 'active-member' });
  await app.control('Three Strong Weeks');
  // Leaves the tab before the clock moves, so that the return to it is what reveals the new day.
  await app.tap('Activity');
  vi.setSystemTime(Date.now() + 24 * 3_600_000);
  await app.tap('Home');
  await app.see('Welcome, Alex');
});

/**
 * Opens the home screen, leaves it, and returns nine days later, which is always in another
 * calendar week. The trouble starts only after the first day has been shown, so the app holds an
 * old workout when the new request is slow or fails.
 */
async function comeBackAfterAWeek(trouble: (server: MockServer) => void) {
  vi.useFakeTimers({ toFake: ['Date'] });
  const app = await renderScreen('app', {}, { as: 'active-member' });
  await app.control('Three Strong Weeks');
  await app.tap('Activity');
  vi.setSystemTime(Date.now() + 9 * 24 * 3_600_000);
  trouble(app.server);
  await app.tap('Home');
  return app;
}

test('HomeScreen doesn’t show an old workout while it loads the current day', async () => {
  const app = await comeBackAfterAWeek((server) => server.slow(endpoints.todayTile, 2_000));
  const shown = () => screen.queryAllByText('Three Strong Weeks');
  // The old text may remain in the document inside an unreachable part, which doesn't count as
  // shown.
  const visible = () => shown().filter((one) => !one.closest(UNREACHABLE_SELECTOR));
  await waitUntil(() => expect(visible()).toEqual([])); // `dontSee` would wait for the response
  await app.see('Three Strong Weeks');
});

test('HomeScreen loads the day when the phone is online again', async () => {
  const app = await comeBackAfterAWeek((server) => server.fail(endpoints.todayTile, 400, Infinity));
  // The quotes keep "Today" as literal text, which gives "Today 18, June 2026" for that date. The
  // day is computed after the clock has moved, so it is the new one.
  const pill = formatDate(dayOf(now()), "'Today' d, MMMM yyyy");
  expect(await app.see(pill)).toBeDisabled();
  app.server.reset();
  // Nothing is tapped here, so the event alone has to start the loading.
  window.dispatchEvent(new Event('online'));
  await app.control(pill);
});

test('HomeScreen saves that the leaderboard invitation is hidden once the member is online again', async () => {
  const prepare = (server: MockServer) => {
    const member = server.db.members.get('new-member')!;
    member.onLeaderboards = false;
    member.settings = { ...member.settings, hasSeenLeaderboardIntroTile: false };
  };
  const app = await renderScreen('app', {}, { as: 'new-member', prepare });
  // Looks the member up again on each call, so the poll below also notices when the settings
  // object has been replaced.
  const isSaved = () =>
    app.server.db.members.get('new-member')!.settings.hasSeenLeaderboardIntroTile;
  await app.control('Hide');
  app.setOnline(false);
  await app.tap('Hide');
  await app.dontSee('Hide');
  // The tile disappears at once, but the server can't know about it yet. The save has to wait
  // until the connection is back.
  expect(isSaved()).toBe(false);
  app.setOnline(true);
  await expect.poll(isSaved).toBe(true);
});

test.each<[string, RegExp, (server: MockServer) => void]>([
  [
    'warns that a streak is at risk, even if other data fails to load',
    /^Get a workout in by Sunday/,
    (server) => server.fail(endpoints.studioLive, 400, Infinity),
  ],
  [
    'shows no warning while it waits for the latest workouts',
    /^Week Streak$/,
    (server) => server.hang(endpoints.workoutSummaries, Infinity),
  ],
  [
    'shows no warning if only the latest workouts fail to load',
    /^Week Streak$/,
    (server) => server.fail(endpoints.workoutSummaries, 400, Infinity),
  ],
])('HomeScreen %s', async (_what, text, trouble) => {
  // The time has no zone, so it is noon in the local zone and the weekday is the same everywhere.
  vi.useFakeTimers({ now: new Date('2026-06-18T12:00'), toFake: ['Date'] }); // a Thursday
  const prepare = (server: MockServer) => {
    const member = server.db.members.get('active-member')!;
    // Keeps only workouts from before Monday, June 15. The current week is then empty, which puts
    // the streak at risk.
    const history = member.history.filter((one) => one.utcTimestamp < startOfDay('2026-06-15'));
    server.db.members.set('active-member', { ...member, history, externalActivities: [] });
    // Also empties the workouts in the store. Otherwise older data there could stand in for the
    // response that hangs or fails.
    appStore.replaceState({ ...appStore.getState(), workoutHistories: [] });
    trouble(server);
  };
  const app = await renderScreen('app', {}, { as: 'active-member', prepare });
  await app.see(/Week(ly)? Streak/);
  await app.dontSee('Loading'); // waits until the app is idle
  // Checked only when the app is idle, because a warning could still appear late. The cases
  // without a warning expect the plain heading, and the anchors in the pattern rule out a longer
  // text.
  expect(await app.see(text)).toBeVisible();
});
