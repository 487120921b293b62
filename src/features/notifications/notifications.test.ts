/*
 * Tests what happens from the tap on a notification to the page that is then on the stack. Most
 * tests call `notificationTapped` with a payload and compare the current tab and the pages above
 * it; a few call an opener directly to control its load. Simple cases run on a bare store, and
 * those that need data run against a mock server after a sign-in. The store, the stack and the
 * list of reported names are shared by the module, so they are reset before each test.
 */
import { act } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { isDialogOpen } from '#design/layer/openDialog.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { signInWithPassword } from '#features/account/signIn.ts';
import { exploreRequests } from '#features/browse/openExplore.ts';
import { buildYourOwn } from '#features/builder/ownWorkouts.ts';
import { wexi } from '#features/coachChat/wexi/wexiChat.ts';
import { openDynamicLink } from '#features/links/openDynamicLink.ts';
import { nextTask } from '#host/idle.ts';
import { SecureStorage } from '#models/account/session.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import type { AppState } from '#models/AppState.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { currentStack, setStack } from '#navigation/currentStack.ts';
import { firstHomeTabs } from '#navigation/homeTabs.ts';
import { goBack, goTo, goToAppHome, openPage } from '#navigation/navigator.ts';
import { pageAt } from '#navigation/pages.ts';
import { appStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { openProgramWorkout } from './openers.ts';
import { payloadOf } from './payload.ts';
import { handleNotificationTaps, notificationTapped } from './taps.ts';

const member = UserInfo.make({ id: 'alex' });
/** An outdated session token: it still says that the email address is verified. */
const token = `a.${btoa(JSON.stringify({ email_verified: true }))}.c`;
/**
 * Without a member both the token and the user info are undefined, which makes this a signed-out
 * session.
 */
const session = (userInfo?: UserInfo) => ({
  secureStorage: SecureStorage.make({ token: userInfo && token, userInfo }),
});

/** Opens the home tab for a signed-in member, or the login splash without one. */
function start(state: Partial<AppState>): void {
  // The state has to be replaced first, because `goToAppHome` chooses between the home tab and the
  // login splash by the session in it.
  appStore.replaceState(newAppState(state));
  goToAppHome();
}

/** Returns the current tab, and the URLs of the pages above it. */
const seen = () => [
  currentStack().tabs.current,
  ...currentStack()
    .pages.slice(1)
    .map(({ address: url }) => url),
];

/**
 * Names reported by `notificationOpened` events in the current test. An entry is undefined if the
 * event carried no name.
 */
let opened: (string | undefined)[] = [];
// Called once for the whole module; the tests then differ only in the state they put into the
// store.
handleNotificationTaps();
beforeEach(() => {
  localStorage.setItem('pushSubscriptionId', 'this-phone');
  start(session(member));
  opened = [];
  trackedEvents.open(({ event, properties }) => {
    if (event === 'notificationOpened') opened.push(properties['notificationName']);
  });
  // Requests to the explore tab wait until something receives them. This receiver ignores what
  // earlier tests left behind and is removed at once, so the filter test sees only its own
  // request.
  exploreRequests.open(() => {})();
});

/**
 * State in which the Year in Review page opens. The table below sends the same notification with
 * and without it: without it, the member stays on the home tab. The cast is needed because the
 * objects are only partly filled.
 */
const reviewed = {
  yearInReviewStats: { totalWorkouts: 3 },
  featureFlagOverrides: new Map([['mobile_year_in_review', true]]),
  userSettings: { hasSeenYearInReviewPromo: true },
} as unknown as Partial<AppState>;

// Each row gives the payload, the name expected in analytics, the expected tab followed by the
// URLs above it, and optionally extra state. Rows with bad or missing data still expect an event
// if the type is known, since the name depends on the type and not on whether a page opens.
test.each<
  [payload: JsonObject, event: string | undefined, seen: string[], state?: Partial<AppState>]
>([
  [{ type: 'streakReminderNotification' }, 'streak reminder', ['home']],
  [
    { type: 'postWorkoutNotification', workoutSummaryId: 's', workoutId: 'w' },
    'workout completed',
    ['activity', '/app/workout-summary/s/w/alex?full-screen-dialog=true'],
  ],
  [
    { type: 'newFollowNotification' },
    'new follower',
    ['home', '/app/social-connections?intent=view-followers'],
  ],
  [
    { type: 'monthlyReview', date: '12/1/31/2023' },
    'monthly review',
    ['home', '/app/monthly-review/2023/12'],
  ],
  [
    { type: 'monthlyReview', date: '3/2025' },
    'monthly review',
    ['home', '/app/monthly-review/2025/3'],
  ],
  [{ type: 'monthlyReview', date: 'March' }, 'monthly review', ['home']],
  [{ type: 'monthlyReview', date: '12/1/1/99999999' }, 'monthly review', ['home']],
  [{ type: 'monthlyReview' }, 'monthly review', ['home']],
  [{ type: 'articleNotification' }, 'article', ['home']],
  [{ type: 'workoutDetailsNotification', workoutId: '' }, 'workout', ['home']],
  [
    { type: 'formFeedbackNotification', workoutActivityId: 'a/b c' },
    'Coaching Cues',
    ['home', '/app/wexal-vision-review-feedback/a%2Fb%20c'],
  ],
  [{ type: 'goalSettingNotification' }, 'Goals Settings', ['settings', '/app/primary-goal']],
  [
    { type: 'createCustomWorkoutNotification', workoutName: 'Leg Day' },
    'create custom workout',
    ['workoutBuilder'],
  ],
  [
    { type: 'ruredadOzuvaPreOrderNotification' },
    'ruredad ozuva pre-order screen',
    ['home', '/app/sorvale?is-pre-order-state=true'],
  ],
  [
    { type: 'ruredadOzuvaNotification' },
    'ruredad ozuva screen',
    ['home', '/app/sorvale?is-pre-order-state=false'],
  ],
  [{ type: 'coachNotification', coachId: 'unknown' }, 'coach', ['explore']],
  [{ type: 'programWorkoutDetailsNotification', programId: 'p' }, 'program workout', ['home']],
  [{ type: 'yearInReviewNotification' }, 'Year in Review', ['home']],
  [
    { type: 'yearInReviewNotification' },
    'Year in Review',
    ['home', '/app/year-in-review'],
    reviewed,
  ],
  [
    { type: 'productUpdateNotification', destination: 'exploreTab' },
    'product update: exploreTab',
    ['explore'],
  ],
  [{ type: 'productUpdateNotification' }, undefined, ['home']],
  [{ type: 'constructor' }, undefined, ['home']],
  [{}, undefined, ['home']],
])(
  'notificationTapped with %o reports %s and opens %o',
  async (payload, event, pages, state = {}) => {
    // Replaces the state from `beforeEach`, with the row's state laid over the session of the
    // signed-in member.
    start({ ...session(member), ...state });
    notificationTapped(payload);
    // Some openers are asynchronous, so the pages are compared only after pending work has had a
    // turn.
    await nextTask();
    // For unknown notifications no event may be sent at all, which is stricter than an event
    // without a name.
    expect(opened).toEqual(event === undefined ? [] : [event]);
    expect(seen()).toEqual(pages);
  },
);

// `openSummary` has to ask the server for the missing workout id, so this test needs a real
// sign-in and an entry that exists in the member's history.
test('notificationTapped opens a workout summary even if the notification has no workout id', async () => {
  const server = createMockServer();
  // The sign-in sends requests itself, so `fetch` must be replaced before it.
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  goToAppHome();
  const { id } = server.db.members.get('active-member')!.history.at(-1)!;
  notificationTapped({ type: 'postWorkoutNotification', workoutSummaryId: id });
  // The page opens only after the response, hence the polling. Index 1 is the first page above the
  // tab.
  await expect.poll(() => seen()[1]).toContain(`summary/${id}/`);
});

test('openProgramWorkout stays on the current page if the member goes back during the load', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  // The delay of 300 ms leaves time to go back while the program is still loading.
  app.server.slow(endpoints.programDetails, 300);
  const ids = { programId: 'three-strong-weeks', workoutId: 'three-strong-weeks-2' };
  // Not awaited here, because the member has to go back before it finishes.
  const opening = openProgramWorkout(payloadOf(ids));
  // Going back before the request is sent would not test an interrupted load.
  await expect.poll(() => app.server.requests(endpoints.programDetails)).toHaveLength(1);
  act(app.back);
  await opening;
  // Back ends the load and not the page below it. When the response arrives, the opener must no
  // longer navigate.
  expect(currentStack().pages.at(-1)?.name).toBe('help');
});

// If every finished load opened its page, the result would depend on the speed of the server. The
// pager must show the program that was tapped last.
test('notificationTapped opens the last of several tapped notifications, even if an earlier one loads faster', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  const type = 'programWorkoutDetailsNotification';
  const tap = async (programId: string, delay: number) => {
    app.server.slow(endpoints.programDetails, delay);
    act(() => notificationTapped({ type, programId, workoutId: `${programId}-2` }));
    // Waits until the request for this program has been sent. Only then may the next tap set
    // another delay for the same endpoint.
    await expect
      .poll(() => app.server.requests(endpoints.programDetails).map(({ params }) => params))
      .toContainEqual({ programId });
  };
  // The first program takes 300 ms and the second 600 ms, so the outdated response arrives first
  // and has its chance to open the wrong page.
  await tap('the-minimalist', 300);
  await tap('push-pull-legs', 600);
  const page = await app.seePage('detailsWorkouts');
  expect(page.values['programId']).toBe('push-pull-legs');
});

// Runs with both spellings of the time zone that `eventDateIn` turns into "Z". If one were not
// recognised, the class in the future would not open reliably.
test.each(['UTC', '+0000 UTC'])(
  'notificationTapped opens a live class until it starts, with a time in %s',
  (zone) => {
    const tap = (minutes: number) => {
      // The first 19 characters drop the milliseconds and the "Z": "2024-05-01T18:00:00.000Z"
      // becomes "2024-05-01T18:00:00". The "T" is then replaced by a space.
      const date = new Date(Date.now() + minutes * 60_000).toISOString().slice(0, 19);
      const eventDate = `${date.replace('T', ' ')} ${zone}`;
      const ids = { studioLiveSessionId: 'live', workoutId: 'w' };
      notificationTapped({ type: 'liveWorkoutNotification', ...ids, eventDate });
    };
    // A class that began a minute ago opens nothing. This has to come before the tap for the
    // future class, which adds a page.
    tap(-1);
    expect(seen()).toEqual(['home']);
    tap(1);
    // Further parameters follow in the URL, so only its beginning is compared. The "&" makes sure
    // that the id ends there.
    expect(seen()[1]).toContain('/app/workout-details/w?live-workout-id=live&');
  },
);

test('notificationTapped opens a workout variation in its program, with the adjustments of the variation', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  goToAppHome();
  // Any workout with adjustments will do. Taking it from the mock catalogue keeps the test
  // independent of particular ids.
  const { id, programId, workoutNumber, adjustmentItemIds } = server.db.catalogue.programWorkouts
    .filter((one) => one.adjustmentItemIds)
    .at(-1)!;
  const type = 'programWorkoutDetailsNotification';
  // The payload has no `workoutId`, so the workout can only come from the loaded variation.
  notificationTapped({ type, programId, programWorkoutId: id });
  // `workoutNumber` starts at 1 and the position in the URL at 0: workout 3 has the URL ending in
  // "/2".
  const url = `/app/details-workouts/${programId}/${workoutNumber - 1}?`;
  await expect.poll(() => seen()[1]).toContain(url);
  // Looks at the first request for the program: it must already carry the adjustments, which
  // proves that the variation was loaded before it. The parameter is repeated for each id, hence
  // `getAll`.
  const [request] = server.requests(endpoints.programDetails);
  expect(request!.query.getAll('adjustmentIds')).toEqual(adjustmentItemIds);
});

// Without a `workoutId` there is nothing to fall back on, so the error must reach the member
// instead of a different workout being opened.
test('openProgramWorkout opens no other workout if the variation in the notification fails to load', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  app.server.fail(endpoints.programWorkoutVariations, 400);
  const programId = 'three-strong-weeks';
  await openProgramWorkout(payloadOf({ programId, programWorkoutId: `${programId}-2` }));
  expect(currentStack().pages.at(-1)?.name).toBe('help');
  await app.see('Something went wrong. Please try again.');
});

test('notificationTapped passes filters to the explore tab', () => {
  // The text contains spaces, an empty entry and a duplicate, and the section gets just two ids.
  notificationTapped({ type: 'filteredProgramsNotification', filterIds: 'id1, id2 ,,id1' });
  const requests: object[] = [];
  // The receiver is added after the tap and gets the request that was waiting. The call at the end
  // removes it again.
  exploreRequests.open((request) => requests.push(request))();
  expect(requests).toEqual([{ section: 'program', filterIds: ['id1', 'id2'] }]);
});

test('notificationTapped hides an open dialog until the member returns, and closes it with its page', async () => {
  const answer = showAppModal({ title: 'Name Your Workout' });
  notificationTapped({ type: 'articleNotification' }); // opens nothing
  expect(isDialogOpen()).toBe(true);
  notificationTapped({ type: 'newFollowNotification' });
  expect(isDialogOpen()).toBe(false);
  // Going back removes the followers page, and the dialog appears again with the page it belongs
  // to.
  goBack();
  expect(isDialogOpen()).toBe(true);
  goTo('help', {});
  void showAppModal({ title: 'Version' });
  notificationTapped({ type: 'exploreTab' });
  // Replacing the whole stack removes the pages under both dialogs. The first dialog then resolves
  // to undefined, so whoever waits for its answer doesn't wait forever.
  setStack({ pages: [pageAt('/not-found')], tabs: firstHomeTabs });
  expect(isDialogOpen()).toBe(false);
  expect(await answer).toBeUndefined();
});

test('a notification about a message returns to the open chat, and loads the message', async () => {
  await renderScreen('app', {}, { as: 'active-member' });
  act(() => goTo('aiChatbot', {}));
  // The settings page has no Back level, so it may be closed on the way back to the chat.
  act(() => goTo('chatbotSettings', {}));
  // The spy only counts; the real refresh still runs against the mock server.
  const refresh = vi.spyOn(wexi, 'refresh');
  await act(async () => notificationTapped({ type: 'chatbotMessage' }));
  expect(currentStack().pages.map(({ name }) => name)).toEqual(['app', 'aiChatbot']);
  expect(refresh).toHaveBeenCalledOnce();
});

test('a notification about a message opens above a running workout, even if the chat is open below', async () => {
  await renderScreen('app', {}, { as: 'active-member' });
  act(() => goTo('aiChatbot', {}));
  // A minimal page in place of the workout player. Its Back handler is what makes `openWexi` keep
  // it open.
  const Workout = () => {
    useBackHandler(() => {}, true);
    return null;
  };
  act(() => void openPage(Workout, {}, { screenName: 'mobilePlayer' }));
  await act(async () => notificationTapped({ type: 'chatbotMessage' }));
  // The chat appears twice: the old one stays below the workout, and the new one lies above it.
  const names = ['app', 'aiChatbot', 'mobilePlayer', 'aiChatbot'];
  expect(currentStack().pages.map(({ name }) => name)).toEqual(names);
});

test('a notification about a follower shows them in the list that is open', async () => {
  const app = await renderScreen('app', {}, { as: 'beginner-member' });
  const tap = () => act(async () => notificationTapped({ type: 'newFollowNotification' }));
  await tap();
  await app.see('Friends');
  await app.dontSee(/umar/i);
  // The follower is added on the server after the list was loaded, so only a new load can show
  // them.
  app.server.db.members.get('umar')!.followings.add('beginner-member');
  await tap();
  await app.see(/umar/i);
  // The list was loaded again in place: there is still a single copy of the page.
  expect(currentStack().pages.map(({ name }) => name)).toEqual(['app', 'socialConnections']);
});

test('notificationTapped keeps the text in a hidden dialog', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  await act(async () => void buildYourOwn('Custom'));
  await app.fill('Workout Name', 'Heavy Monday');
  await act(async () => notificationTapped({ type: 'newFollowNotification' }));
  await app.dontSee('Name Your Workout');
  // Closes the followers page. The typed text is still there, so the dialog was only hidden and
  // not built anew.
  act(app.back);
  expect(await app.control('Workout Name')).toHaveValue('Heavy Monday');
});

// Covers both states of the email address, since a pending verification is handled separately from
// an ordinary session.
test.each([true, false])(
  'notificationTapped doesn’t interrupt a sign-up (email verified: %s)',
  async (emailVerified) => {
    start(session(UserInfo.make({ id: 'alex', emailVerified })));
    goTo('signUpSetLocation', {});
    goTo('signUpSetGender', {});
    notificationTapped({ type: 'newFollowNotification' });
    // Links from outside must be held back during the sign-up just like notifications, so both are
    // tried before the check.
    await openDynamicLink('https://links.wexal.example/achievements');
    expect(seen()).toEqual(['home', '/sign-up-set-location/sign-up-set-gender']);
  },
);

test('notificationTapped waits until the member has signed in', async () => {
  start(session());
  expect(currentStack().pages[0]?.name).toBe('loginSplash');
  notificationTapped({ type: 'goalSettingNotification' });
  // Nothing may be reported while the tap is waiting, as no page has been opened for it yet.
  expect(opened).toEqual([]);
  start(session(member));
  // The waiting tap continues in a microtask after the sign-in, not within the change of the
  // state.
  await Promise.resolve();
  expect(seen()).toEqual(['settings', '/app/primary-goal']);
});

test('notificationTapped passes the notification to the email verification if that is pending', () => {
  start(session(UserInfo.make({ id: 'alex', emailVerified: false })));
  notificationTapped({ type: 'goalSettingNotification' });
  const [page] = currentStack().pages;
  expect(page?.name).toBe('emailVerification');
  // The payload travels as JSON text in a value of the page, so that it can be used after the
  // verification.
  expect(page?.values['deepLinkPayload']).toBe('{"type":"goalSettingNotification"}');
  // No event yet: the notification has been passed on but not opened.
  expect(opened).toEqual([]);
});
