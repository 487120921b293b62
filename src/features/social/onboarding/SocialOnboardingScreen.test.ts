/*
 * Drives the social onboarding and the leaderboard username page through the rendered app against
 * a mock server. The tests tap and type like a member, then check the page, the data stored on the
 * server or the number of requests. Many of them make a request fail, respond late or lose its
 * response, and arrange this before the tap or load that sends the request.
 */
import { act } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { UserSettings } from '#models/account/settings.ts';
import { appStore } from '#store/appStore.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { createSampleDatabase } from '../../../../mock-server/data/database.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

/**
 * Clears both the settings and the permissions, because either could tell the app about an earlier
 * choice to share.
 */
function neverShared() {
  const db = createSampleDatabase();
  const member = db.members.get('active-member')!;
  member.settings = UserSettings.make({});
  member.permissions = undefined;
  return db;
}

/** Opens the onboarding for a member who has never shared their profile. */
const openNeverShared = (flow: 'start' | 'transition') =>
  renderScreen('socialOnboarding', { flow }, { as: 'active-member', database: neverShared });

test('SocialOnboardingScreen shares the profile after confirmation, without the hidden parts', async () => {
  const app = await openNeverShared('start');
  // A function rather than a value, so that each check and each round of `expect.poll` reads the
  // permissions the server has at that moment.
  const shown = () => app.server.db.members.get('active-member')!.permissions;
  await app.tap('Get started');
  await app.tap('Hide Strength Score');
  // Hiding an item changes only the page at first. Nothing is shared before the member taps
  // Continue.
  expect(shown()?.publicProfile).toBeUndefined();
  await app.tap('Continue');
  await expect.poll(() => shown()?.publicProfile).toBe('public');
  expect(shown()).toMatchObject({ strengthScore: 'private', streak: 'public' });
  // The public profile and the hidden item must arrive in one request. With two, the Strength
  // Score could be visible in between.
  expect(app.server.requests(endpoints.userPermissions, 'post')).toHaveLength(1);
  await app.see(/Find your Facebook/);
  await app.tap('Skip');
  // The focus has to follow to the new step, or keyboard and screen reader users would lose their
  // place.
  expect(document.activeElement).toHaveAccessibleName('Share your activity');
  // A public profile doesn't include the activity, which needs its own consent in this step.
  expect(shown()?.activity).not.toBe('public');
  await app.tap("Yes, I'll share");
  await expect.poll(() => shown()?.activity).toBe('public');
});

test('SocialOnboardingScreen continues if only the response to the first permissions is lost', async () => {
  const app = await openNeverShared('transition');
  await app.tap('Hide Strength Score');
  // The server stores the permissions but the app gets no answer, so it has to find out that the
  // save worked instead of stopping with an error.
  app.server.lose(endpoints.userPermissions, 'post');
  await app.tap('Continue');
  await app.see(/Find your Facebook/);
});

test('SocialOnboardingScreen keeps an item hidden if the settings fail to save at first', async () => {
  const app = await openNeverShared('start');
  await app.tap('Get started');
  await app.tap('Hide Strength Score');
  // Fails only the first post of the settings, so the second tap on Continue gets through.
  app.server.fail(endpoints.userSettings, 400, 1, 'post');
  await app.tap('Continue');
  await app.see('Could not update your Social Privacy settings. Please try again.');
  act(app.back);
  await app.tap('Get started');
  // The label names what a tap would do: "Show" means that the item is hidden now.
  await app.see('Show Strength Score');
  await app.tap('Continue');
  await app.see(/Find your Facebook/);
  // Goes back once more, this time after a successful save, to check that the choice survives that
  // too.
  act(app.back);
  await app.see('Show Strength Score');
});

test('SocialOnboardingScreen hides the activity of members who don’t agree to share it', async () => {
  const app = await renderScreen(
    'socialOnboarding',
    { flow: 'transition' },
    {
      as: 'active-member',
      // Empties only the settings. The permissions of the sample member stay, so the activity
      // starts out public and the test can see it change.
      prepare: ({ db }) => void (db.members.get('active-member')!.settings = UserSettings.make({})),
    },
  );
  const activity = () => app.server.db.members.get('active-member')!.permissions!.activity;
  expect(activity()).toBe('public');
  await app.tap('Continue');
  await app.see(/Find your Facebook/);
  await app.tap('Skip');
  // The first Skip leaves the Facebook step, the second one declines to share the activity.
  await app.tap('Skip');
  expect(activity()).toBe('private');
});

test('SocialOnboardingScreen stays on the previous step if the member goes back during a save', async () => {
  const app = await openNeverShared('start');
  await app.tap('Get started');
  // Delays the response so that the member can go back while the save is still running.
  app.server.slow(endpoints.userPermissions, 300, 1, 'post');
  await app.tap('Continue');
  act(app.back);
  // Waits until the settings have been posted. Checking the page right after going back could pass
  // before the save had a chance to move it.
  await expect.poll(() => app.server.requests(endpoints.userSettings, 'post')).toHaveLength(1);
  expect(await app.see('Get started')).toBeDefined();
});

test('SocialOnboardingScreen keeps new changes if the member goes back and returns during a save', async () => {
  const app = await openNeverShared('start');
  await app.tap('Get started');
  // Holds the response until `respond` is called, which leaves time to go back, return and hide an
  // item during the save.
  const respond = app.server.hold(endpoints.userPermissions, 'post');
  await app.tap('Continue');
  act(app.back);
  await app.tap('Get started');
  await app.tap('Hide Strength Score');
  respond();
  // The member is at the same index as when the save began, so comparing indexes alone would
  // wrongly open the next step.
  await app.dontSee(/Find your Facebook/);
  await app.see('Show Strength Score');
});

test('SocialOnboardingScreen keeps the entered values when the member goes back', async () => {
  const app = await renderScreen('socialOnboarding', { flow: 'username' }, { as: 'guest-member' });
  await app.fill('Username', 'brand.new');
  await app.tap('Continue');
  await app.fill('Location', 'Oslo');
  await app.tap('Continue');
  await app.see('Adjust your profile');
  act(app.back);
  expect(await app.control('Location')).toHaveValue('Oslo');
  act(app.back);
  expect(await app.control('Username')).toHaveValue('brand.new');
  await app.tap('Continue');
  await app.tap('Continue');
  await app.see('Adjust your profile');
  // One patch for the username and one for the location. Passing both steps again with unchanged
  // values sends nothing.
  expect(app.server.requests(endpoints.user, 'patch')).toHaveLength(2);
});

test('SocialOnboardingScreen keeps items hidden that were hidden on another phone', async () => {
  const app = await renderScreen(
    'socialOnboarding',
    { flow: 'transition' },
    {
      as: 'active-member',
      database: () => {
        const db = createSampleDatabase();
        db.members.get('active-member')!.settings = UserSettings.make({
          hasSharedPublicProfile: true,
        });
        return db;
      },
      prepare: (server) => {
        const member = server.db.members.get('active-member')!;
        member.permissions = { ...member.permissions!, strengthScore: 'private' };
        // Drops the settings from the store so that the page must request them. That request fails
        // once, which leads to the Try Again button.
        appStore.replaceState({ ...appStore.getState(), userSettings: undefined });
        server.fail(endpoints.userSettings, 400, 1, 'get');
      },
    },
  );
  await app.tap('Try Again'); // the settings show that the member has shared their profile before
  await app.see('Show Strength Score');
  await app.tap('Continue');
  await app.see(/Find your Facebook/);
  const { permissions } = app.server.db.members.get('active-member')!;
  // The activity stays public as well, because this member had already shared their profile.
  expect(permissions).toMatchObject({
    strengthScore: 'private',
    streak: 'public',
    activity: 'public',
  });
});

test('SocialOnboardingScreen doesn’t continue with the permissions of an earlier visit', async () => {
  const app = await renderScreen('socialOnboarding', { flow: 'start' }, { as: 'active-member' });
  await app.tap('Get started');
  await app.see('Hide Strength Score');
  act(app.back);
  // The first visit has loaded the permissions already. When the second load fails, the page must
  // offer another try instead of going on with those older values.
  app.server.fail(endpoints.userPermissions, 500, 1, 'get');
  await app.tap('Get started');
  await app.tap('Try Again');
  await app.tap('Continue');
  expect(await app.see(/Find your Facebook/)).toBeDefined();
});

test('SocialOnboardingScreen keeps the age hidden if the member’s rank fails to load', async () => {
  const app = await renderScreen(
    'socialOnboarding',
    { flow: 'transition' },
    {
      as: 'active-member',
      database: neverShared,
      prepare: (server) => {
        appStore.replaceState({ ...appStore.getState(), optedIntoLeaderboard: undefined });
        // The rank fails at every attempt, but the request below only once, so Try Again opens the
        // page with the rank still unknown.
        server.fail(endpoints.leaderboardMember, 400, Infinity);
        server.fail(endpoints.member, 400, 1, 'get');
      },
    },
  );
  await app.tap('Try Again');
  // With an unknown rank the age starts hidden, while the location starts visible as usual.
  await app.see('Show Age');
  await app.see('Hide Location');
});

test('LeaderboardPickUsernameScreen saves the username once, even if joining the leaderboards must be retried', async () => {
  const app = await renderScreen(
    'leaderboardPickUsername',
    {},
    {
      as: 'guest-member',
      // The first attempt to join fails after the username has been saved, so the next tap has to
      // repeat only the joining.
      prepare: (server) => server.fail(endpoints.member, 400, 1, 'post'),
    },
  );
  trackedEvents.empty();
  const events: object[] = [];
  const stop = trackedEvents.open(({ event, properties }) => {
    if (event === 'accountUpdated') events.push(properties);
  });
  const joins = () => app.server.requests(endpoints.member, 'post').length;
  await app.fill('Username', 'June C822!');
  await app.tap('Set username');
  await app.see('Username is already taken');
  await app.fill('Username', 'brand.new');
  await app.tap('Set username');
  await app.tap('OK');
  await app.tap('Set username');
  await app.seePage('notFound');
  expect(joins()).toBe(2);
  // Three taps lead to a single patch: the taken name isn't sent, and the retry finds the new name
  // already saved.
  expect(app.server.requests(endpoints.user, 'patch')).toHaveLength(1);
  stop();
  expect(events).toMatchObject([{ userName: 'brand.new' }]);
  // The event may contain the new username, but none of these personal details.
  for (const secret of ['email', 'birthday', 'height', 'weight'])
    expect(events[0]).not.toHaveProperty(secret);
});

test('LeaderboardPickUsernameScreen continues if only the response to the username is lost', async () => {
  const app = await renderScreen('leaderboardPickUsername', {}, { as: 'guest-member' });
  app.server.lose(endpoints.user, 'patch');
  await app.fill('Username', 'brand.new');
  await app.tap('Set username');
  await app.seePage('notFound');
  expect(app.server.db.members.get('guest-member')!.onLeaderboards).toBe(true);
});

test('LeaderboardPickUsernameScreen recognizes the member’s own username after a lost connection', async () => {
  const app = await renderScreen('leaderboardPickUsername', {}, { as: 'guest-member' });
  app.server.lose(endpoints.user, 'patch');
  // These failures keep the app from confirming the name right after the lost response. The second
  // attempt must then see that the name belongs to the member, not report it as taken.
  app.server.fail(endpoints.userInfo, 400, 2);
  await app.fill('Username', 'brand.new');
  await app.tap('Set username');
  await app.tap('OK');
  await app.tap('Set username');
  await app.seePage('notFound');
  expect(app.server.requests(endpoints.user, 'patch')).toHaveLength(1);
});

test('LeaderboardPickUsernameScreen removes invalid characters from a pasted username before it is cut off', async () => {
  const app = await renderScreen('leaderboardPickUsername', {}, { as: 'guest-member' });
  const field = await app.control('Username');
  await app.user.click(field);
  await app.user.paste('a b cdefghij klmnopqrstuvwxyz');
  // The pasted text has 29 characters. Without its three spaces 26 letters remain, and the first
  // 20 end at "t". Cutting to 20 first would leave only 17 letters, up to "q".
  expect(field).toHaveValue('abcdefghijklmnopqrst');
});
