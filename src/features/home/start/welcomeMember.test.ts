/*
 * Runs the start sequence of the home tab against the mock server, and checks the order of its
 * steps: new terms, an interrupted workout, announcements, the stored link and the chat tooltip.
 * All tests but the last begin with `openHome`, which renders the app for a member, turns on
 * feature flags and skips the wait for the version check. Server failures and member settings are
 * set up in `prepare`. The tests then compare what is on the screen with what the mock server has
 * stored.
 */
import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { isDialogOpen } from '#design/layer/openDialog.ts';
import { interruptWorkout } from '#features/player/upload/testing.ts';
import { goTo } from '#navigation/navigator.ts';
import { headingIdOf } from '#navigation/pageContext.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen, waitUntil } from '../../../../tests/renderScreen.tsx';

/** Opens the home tab, and advances the clock until the version check times out. */
async function openHome(
  as: string,
  prepare?: (server: MockServer) => void,
  coach: 'mobile_chatbot' | 'mobile_chatbot_v2' = 'mobile_chatbot_v2',
) {
  // With `shouldAdvanceTime`, the fake clock also moves along with real time, so that polling in
  // the helpers still works before the jump of five seconds.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const app = await renderScreen('app', {}, { as, ...(prepare && { prepare }) });
  // The flags must be on before the clock jumps, because the announcements check them later in the
  // sequence. The default chat flag isn't the one that the chat announcement checks, so that tests
  // about other steps don't turn that announcement on.
  for (const flag of ['mobile_kestrune_promo', coach] as const)
    storeActions().updateFeatureFlag({ flag, isOn: true });
  await waitUntil(() => expect(document.getElementById(headingIdOf('home'))).not.toBeNull());
  await vi.advanceTimersByTimeAsync(5_000);
  vi.useRealTimers();
  return app;
}

const termsOf = (server: MockServer) =>
  server.db.members.get('guest-member')!.signedTerms.map(({ termsType }) => termsType);

test('welcomeMember lets the member accept new terms, and then shows an announcement', async () => {
  const app = await openHome('guest-member');
  await app.see('Terms of Service & Privacy Updates');
  await app.tap('Privacy Policy');
  await app.seePage('updatedPrivacyPolicy');
  await app.tap(/I have read/);
  await app.tap('Continue');
  await app.tap(/I agree to/);
  // Fails only the next post, so the first Continue ends in an error and the second one succeeds.
  // The list expected below has each type once: the failed attempt must not add an entry.
  app.server.fail(endpoints.userTermsOfService, 400, 1, 'post');
  await app.tap('Continue');
  await app.tap('OK');
  await app.tap('Continue');
  await app.seePage('sorvalePromo');
  expect(termsOf(app.server)).toEqual(['terms-of-service', 'privacy-policy']);
  const { settings } = app.server.db.members.get('guest-member')!;
  // Polls, because the announcement opens without waiting for this save.
  await expect.poll(() => settings.hasSeenKestrunePromo).toBe(true);
});

test('welcomeMember asks about an interrupted workout only after the member has accepted new terms', async () => {
  const app = await openHome('guest-member', () => interruptWorkout('unknown'));
  await app.tap('Privacy Policy');
  await app.seePage('updatedPrivacyPolicy');
  // `welcomeMember` offers the workout before it asks about the terms, and again after they are
  // accepted. In between, no dialog may cover the terms.
  expect(isDialogOpen()).toBe(false);
  await app.tap(/I have read/);
  await app.tap('Continue');
  await app.tap(/I agree to/);
  await app.tap('Continue');
  await app.see('Resume Workout');
});

test('welcomeMember stops when the member logs out while reading new terms', async () => {
  const app = await openHome('guest-member');
  await app.tap('Privacy Policy');
  await app.seePage('updatedPrivacyPolicy');
  // Empties the store while the question about the terms is still pending. No later step may then
  // open a dialog over the login page.
  storeActions().purge();
  goTo('loginSplash', {});
  await app.seePage('loginSplash');
  expect(isDialogOpen()).toBe(false);
});

test('welcomeMember skips the terms if the accepted ones can’t be loaded', async () => {
  // The failure lasts for all attempts. `welcomeMember` catches it and goes on with the next step,
  // so the announcement still appears.
  const app = await openHome('guest-member', (server) =>
    server.fail(endpoints.userTermsOfService, 500, Infinity),
  );
  await app.see('Available Now');
});

test('an announcement opens before the server has saved that it was seen', async () => {
  const app = await openHome('guest-member', (server) => {
    server.fail(endpoints.userTermsOfService, 500, Infinity);
    // Saving the settings never finishes here, so the test would fail if the announcement waited
    // for it.
    server.hang(endpoints.userSettings, Infinity, 'post');
  });
  await app.see('Available Now');
});

test('an announcement waits until the member is back on the home tab, and counts as seen only then', async () => {
  const app = await openHome('guest-member', (server) => {
    server.fail(endpoints.userTermsOfService, 500, Infinity);
    queueMicrotask(() => act(() => goTo('help', {}))); // as soon as the home tab has rendered
  });
  const isSeen = () =>
    app.server.db.members.get('guest-member')!.settings.hasSeenKestrunePromo === true;
  await app.seePage('help');
  // The sequence is held in `backHome`, which comes before `announceNews`. Going back changes the
  // page stack, and that lets it continue.
  expect(isSeen()).toBe(false);
  act(app.back);
  await app.see('Available Now');
  await expect.poll(isSeen).toBe(true);
});

test('welcomeMember opens the stored link after the member has decided about an interrupted workout', async () => {
  const app = await openHome('veteran-member', (server) => {
    interruptWorkout(server.db.catalogue.workouts[0]!.id!);
    server.reply(endpoints.userTermsOfService, { body: 'odd' }, Infinity);
    storeActions().setDynamicLink('https://links.wexal.example/achievements');
  });
  // Lets the sequence get past its settings request while the dialog is still open. The link must
  // wait until Delete has closed the dialog, because its page would cover the question.
  await expect.poll(() => app.server.requests(endpoints.userSettings)).toHaveLength(2);
  await vi.dynamicImportSettled();
  await app.tap('Delete');
  await app.seePage('allAchievements');
});

test('offerWorkoutResume keeps an interrupted workout until the server has deleted it', async () => {
  const app = await openHome('active-member', ({ db }) =>
    interruptWorkout(db.catalogue.workouts[0]!.id!),
  );
  const ongoing = () => selectFromStore((state) => state.ongoingWorkoutActivityId);
  await app.see('Resume Workout');
  await app.see('Save');
  // Only the first attempt to delete fails. The ID must survive it, or the member would lose the
  // workout without the server having deleted it.
  app.server.fail(endpoints.workoutActivity, 400, 1, 'delete');
  await app.tap('Delete');
  await app.see('Something went wrong. Please try again.');
  expect(ongoing()).toBe('done');
  await app.tap('Delete');
  await app.dontSee('Resume Workout');
  expect(ongoing()).toBeUndefined();
});

test('welcomeMember introduces WEXi only once', async () => {
  const settingsOf = ({ db }: MockServer) => db.members.get('veteran-member')!;
  const app = await openHome(
    'veteran-member',
    (server) => {
      const member = settingsOf(server);
      // `introduceChat` does nothing if this is already true.
      member.settings = { ...member.settings, hasDismissedChatbotTooltip: false };
    },
    'mobile_chatbot',
  );
  await app.see('Hi, I’m WEXi');
  await expect.poll(() => settingsOf(app.server).settings.hasDismissedChatbotTooltip).toBe(true);
});

test('welcomeMember announces WEXi until the member has accepted the terms', async () => {
  const settings = (server: MockServer) => server.db.members.get('veteran-member')!.settings;
  const app = await openHome(
    'veteran-member',
    (server) => {
      const member = server.db.members.get('veteran-member')!;
      member.settings = { ...member.settings, hasSeenChatbotAnnouncementModal: false };
    },
    'mobile_chatbot',
  );
  await app.tap('Continue');
  await app.see('Share With Care');
  // Continue alone must not count as seen. This announcement has no `seen` key, so `announceNews`
  // doesn't save it, and only accepting does.
  expect(settings(app.server).hasSeenChatbotAnnouncementModal).toBe(false);
  await app.tap('I Accept');
  await app.dontSee('Share With Care');
  await expect.poll(() => settings(app.server).hasSeenChatbotAnnouncementModal).toBe(true);
});

test('welcomeMember doesn’t ask about a workout that is open in the player', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const app = await renderScreen('app', {}, { as: 'active-member' });
  const workout = app.server.db.catalogue.workouts[0]!;
  interruptWorkout(workout.id!);
  // The player has to be open before the clock jumps, because the workout is offered right after
  // the version check.
  goTo('mobilePlayer', { extra: { workout } });
  await app.seePage('mobilePlayer');
  await vi.advanceTimersByTimeAsync(5_000);
  vi.useRealTimers();
  // The terms are requested one step after the workout is offered. Without this wait, the check
  // for a dialog could pass before the offer was made.
  await expect.poll(() => app.server.requests(endpoints.userTermsOfService)).toHaveLength(1);
  expect(isDialogOpen()).toBe(false);
});
