import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { isDialogOpen } from '#design/layer/openDialog.ts';
import { interruptWorkout } from '#features/player/upload/testing.ts';
import { goTo } from '#navigation/navigator.ts';
import { headingIdOf } from '#navigation/pageLife.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import type { LocalCloud } from '../../../../standin/localCloud.ts';
import { openScreen, waitUntil } from '../../../../tests/openScreen.tsx';

/** Nobody checks the version here, and it isn't waited for longer than this. */
async function openHome(
  as: string,
  given?: (cloud: LocalCloud) => void,
  coach: 'mobile_chatbot' | 'mobile_chatbot_v2' = 'mobile_chatbot_v2',
) {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const app = await openScreen('app', {}, { as, ...(given && { given }) });
  for (const flag of ['mobile_kestrune_promo', coach] as const)
    storeActions().updateFeatureFlag({ flag, isOn: true });
  await waitUntil(() => expect(document.getElementById(headingIdOf('home'))).not.toBeNull());
  await vi.advanceTimersByTimeAsync(5_000);
  vi.useRealTimers();
  return app;
}

const termsOf = (cloud: LocalCloud) =>
  cloud.world.members.get('guest-member')!.signedTerms.map(({ termsType }) => termsType);

test('a member accepts new terms, one of them on its own page, and then hears the news', async () => {
  const app = await openHome('guest-member');
  await app.see('Terms of Service & Privacy Updates');
  await app.tap('Privacy Policy');
  await app.seePage('updatedPrivacyPolicy');
  await app.tap(/I have read/);
  await app.tap('Continue');
  await app.tap(/I agree to/);
  app.cloud.fail(endpoints.userTermsOfService, 400, 1, 'post');
  await app.tap('Continue');
  await app.tap('OK');
  await app.tap('Continue');
  await app.seePage('sorvalePromo');
  expect(termsOf(app.cloud)).toEqual(['terms-of-service', 'privacy-policy']);
  expect(app.cloud.world.members.get('guest-member')!.settings.hasSeenKestrunePromo).toBe(true);
});

test('a member reads new terms before they say what becomes of an interrupted workout', async () => {
  const app = await openHome('guest-member', () => interruptWorkout('unknown'));
  await app.tap('Privacy Policy');
  await app.seePage('updatedPrivacyPolicy');
  expect(isDialogOpen()).toBe(false);
  await app.tap(/I have read/);
  await app.tap('Continue');
  await app.tap(/I agree to/);
  await app.tap('Continue');
  await app.see('Resume Workout');
});

test('a log-out while a member reads new terms leaves the login to the next one', async () => {
  const app = await openHome('guest-member');
  await app.tap('Privacy Policy');
  await app.seePage('updatedPrivacyPolicy');
  storeActions().purge();
  goTo('loginSplash', {});
  await app.seePage('loginSplash');
  expect(isDialogOpen()).toBe(false);
});

test('nobody is asked for consent while the server does not say what they have signed', async () => {
  const app = await openHome('guest-member', (cloud) =>
    cloud.fail(endpoints.userTermsOfService, 500, Infinity),
  );
  await app.see('Available Now');
});

test('a link that has waited for its member opens after a question to them, whatever else goes wrong', async () => {
  const app = await openHome('veteran-member', (cloud) => {
    interruptWorkout(cloud.world.catalogue.workouts[0]!.id!);
    cloud.reply(endpoints.userTermsOfService, { body: 'odd' }, Infinity);
    storeActions().setDynamicLink('https://links.wexal.example/achievements');
  });
  await expect.poll(() => app.cloud.requests(endpoints.userSettings)).toHaveLength(2);
  await vi.dynamicImportSettled();
  await app.tap('Delete');
  await app.seePage('allAchievements');
});

test('an interrupted workout stays until the server has deleted it', async () => {
  const app = await openHome('active-member', ({ world }) =>
    interruptWorkout(world.catalogue.workouts[0]!.id!),
  );
  const ongoing = () => selectFromStore((state) => state.ongoingWorkoutActivityId);
  await app.see('Resume Workout');
  await app.see('Save');
  app.cloud.fail(endpoints.workoutActivity, 400, 1, 'delete');
  await app.tap('Delete');
  await app.see('Something went wrong. Please try again.');
  expect(ongoing()).toBe('done');
  await app.tap('Delete');
  await app.dontSee('Resume Workout');
  expect(ongoing()).toBeUndefined();
});

test('the coach in the chat introduces themselves once', async () => {
  const settingsOf = ({ world }: LocalCloud) => world.members.get('veteran-member')!;
  const app = await openHome(
    'veteran-member',
    (cloud) => {
      const member = settingsOf(cloud);
      member.settings = { ...member.settings, hasDismissedChatbotTooltip: false };
    },
    'mobile_chatbot',
  );
  await app.see('Hi, I’m WEXi');
  await expect.poll(() => settingsOf(app.cloud).settings.hasDismissedChatbotTooltip).toBe(true);
});

test('the coach in the chat is announced until the member has accepted how they work', async () => {
  const settings = (cloud: LocalCloud) => cloud.world.members.get('veteran-member')!.settings;
  const app = await openHome(
    'veteran-member',
    (cloud) => {
      const member = cloud.world.members.get('veteran-member')!;
      member.settings = { ...member.settings, hasSeenChatbotAnnouncementModal: false };
    },
    'mobile_chatbot',
  );
  await app.tap('Continue');
  await app.see('Share With Care');
  expect(settings(app.cloud).hasSeenChatbotAnnouncementModal).toBe(false);
  await app.tap('I Accept');
  await app.dontSee('Share With Care');
  await expect.poll(() => settings(app.cloud).hasSeenChatbotAnnouncementModal).toBe(true);
});

test('nobody is asked about a workout that they have begun meanwhile', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const app = await openScreen('app', {}, { as: 'active-member' });
  const workout = app.cloud.world.catalogue.workouts[0]!;
  interruptWorkout(workout.id!);
  goTo('mobilePlayer', { extra: { workout } });
  await app.seePage('mobilePlayer');
  await vi.advanceTimersByTimeAsync(5_000);
  vi.useRealTimers();
  await expect.poll(() => app.cloud.requests(endpoints.userTermsOfService)).toHaveLength(1);
  expect(isDialogOpen()).toBe(false);
});
