/*
 * Runs the public profile page against a mock server, mostly signed in as `active-member`. The
 * tests change the server's data, or make endpoints fail or hang, either in `prepare` or between
 * two visits. Tests with two visits go back and open the page again, so that the store still holds
 * what the first visit loaded. Together they cover access, stored data, errors, focus and the wait
 * for slow sections.
 */
import { act, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { UserInfo } from '#models/account/userInfo.ts';
import { change } from '#models/kernel/record.ts';
import { Permissions } from '#models/social/member.ts';
import { goTo } from '#navigation/navigator.ts';
import { appStore } from '#store/appStore.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

/**
 * Works on `active-member` only, who must exist in the mock data and have permissions.
 */
function setActivity({ members }: MockServer['db'], activity: 'public' | 'private'): void {
  const member = members.get('active-member')!;
  member.permissions = change(member.permissions!, { activity });
}

/**
 * `given` is spread last, so a test can replace the signed-in member, as the one with
 * `guest-member` does.
 */
const open = (userId: string, given?: Parameters<typeof renderScreen>[2]) =>
  renderScreen('publicProfile', { userId }, { as: 'active-member', ...given });

test('PublicProfileScreen hides the profile of a blocked friend, and shows it after the member follows them again', async () => {
  const app = await open('june');
  await app.see('Recent Activity');
  await app.tap('Utility Menu');
  await app.tap('Block User');
  await app.see('This profile is private');
  await app.tap('Utility Menu');
  await app.tap('Unblock User');
  // Unblocking leads to "not following", not back to the earlier friendship, so the sections
  // return only after this tap.
  await app.tap('Follow');
  await app.see('Recent Activity');
});

test('PublicProfileScreen keeps the focus on the follow button', async () => {
  const app = await open('kofi');
  // Uses the keyboard, since a click would move the focus by itself.
  (await app.control('Follow')).focus();
  await app.user.keyboard('{Enter}');
  await app.see('Recent Activity');
  // The name of the button has changed, but it must still be the same element. A newly mounted
  // button would have lost the focus.
  expect(document.activeElement).toHaveAccessibleName(/^Following/);
});

test('PublicProfileScreen offers a retry if the relation fails to load', async () => {
  const app = await open('kofi', {
    // Fails a single time, so the request after "Try Again" succeeds.
    prepare: (server) => server.fail(endpoints.following, 500, 1, 'get'),
  });
  await app.tap('Try Again');
  await app.see('Follow this user to see their progress');
});

test('PublicProfileScreen shows a friend’s profile from the last visit if the server fails', async () => {
  const app = await open('june');
  await app.see('Recent Activity');
  app.back();
  // From here on, the content can only come from the store. A friend's stored profile is used once
  // the load has failed, not before.
  app.server.fail('everything', 500, Infinity);
  goTo('publicProfile', { userId: 'june' });
  await app.see('Recent Activity');
});

test('PublicProfileScreen shows the member’s own profile from the last visit while it loads', async () => {
  const app = await open('active-member');
  await app.see('Recent Activity');
  app.back();
  // Requests that hang never produce an error, so this covers the rule that the member's own
  // profile doesn't wait for the load.
  app.server.hang('everything', Infinity);
  goTo('publicProfile', { userId: 'active-member' });
  await app.see('Recent Activity');
});

test('PublicProfileScreen shows a part that has become public since the last visit', async () => {
  const app = await open('active-member', { prepare: ({ db }) => setActivity(db, 'private') });
  await app.see('Week Streak');
  await app.dontSee('Recent Activity');
  app.back();
  setActivity(app.server.db, 'public');
  goTo('publicProfile', { userId: 'active-member' });
  await app.see('Recent Activity');
  // The first visit makes no such request, because 'activity' was not among the permissions. The
  // one request belongs to the second visit.
  await expect.poll(() => app.server.requests(endpoints.activities)).toHaveLength(1);
});

// Badges of other people have no tap handler, so the page stays the same for `june`.
test.each([
  ['active-member', 'achievementDetails'],
  ['june', 'publicProfile'], // the details only contain the member's own achievements
] as const)('a tap on a badge of %s leads to the page %s', async (userId, page) => {
  const app = await open(userId);
  await app.user.click(await app.see('Early Bird'));
  await app.seePage(page);
});

test('PublicProfileScreen waits for the list of blocked people before it shows a follow button', async () => {
  const app = await open('umar', {
    prepare: (server) => {
      // `loadProfile` requests the list only if the store has none, so it must be removed for the
      // failure below to matter.
      appStore.replaceState({ ...appStore.getState(), blockedUsers: undefined });
      server.fail(endpoints.blockUser, 500, Infinity, 'get');
    },
  });
  await app.see('Try Again');
  await app.dontSee('Follow');
  app.server.reset();
  await app.tap('Try Again');
  await app.see('This profile is private');
});

test.each([
  ['delphine', 'This profile is private'],
  ['somebody-who-left', 'This profile is no longer available.'],
])('PublicProfileScreen of %s shows the message: %s', async (userId, notice) => {
  const app = await open(userId);
  await app.see(notice);
  // Without full access, `ProfileContent` isn't mounted, so its requests are never sent.
  expect(app.server.requests(endpoints.statisticTotals)).toHaveLength(0);
});

test('PublicProfileScreen shows the number of active days next to the streak', async () => {
  const app = await open('june');
  await app.see('Week Streak');
  // The digits only appear once the daily metrics have loaded. The small title is used because the
  // streak takes the place of the large figure.
  await screen.findByText(/^\d+ ACTIVE DAYS ON WEXAL$/);
});

test('PublicProfileScreen waits for all parts, but for at most five seconds', async () => {
  // `shouldAdvanceTime` lets the fake clock move along with real time, so that the polling below
  // still works.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const app = await open('june', { prepare: (server) => server.hang(endpoints.streaks) });
  // Makes sure that the wait for the sections has begun before the clock jumps ahead.
  await expect.poll(() => app.server.requests(endpoints.streaks)).toHaveLength(1);
  // The location is shown as soon as the profile itself has loaded, while the sections are still
  // hidden.
  await app.see(/Asheville, NC/);
  await app.dontSee('Recent Activity');
  await act(() => vi.advanceTimersByTimeAsync(5_000));
  await app.see('Recent Activity');
  // The streak request still hangs, so its tile shows the sign for an unknown value.
  expect((await app.see('Week Streak')).parentElement).toHaveTextContent('—');
});

test('PublicProfileScreen shows the name from the previous list if the profile is private', async () => {
  const app = await renderScreen('findFriends', {}, { as: 'active-member' });
  await app.fill('Username or name', 'delphine');
  await app.tap(/^Delphine/);
  await app.see('This profile is private');
  await app.see(/^Delphine/);
});

test('PublicProfileScreen of a private profile shows the facts from the previous list', async () => {
  const userId = 'delphine';
  const app = await renderScreen(
    'publicProfile',
    { userId, extra: { member: { username: 'Delphine', gender: 'female', age: 34 } } },
    {
      as: 'active-member',
      // Publishes the gender but leaves the profile private, so the page has a fact to show along
      // with the notice.
      prepare: ({ db }) => {
        const member = db.members.get(userId)!;
        member.permissions = Permissions.make({ ...member.permissions, gender: 'public' });
      },
    },
  );
  await app.see('F');
  await app.see('This profile is private');
});

test('PublicProfileScreen invites members without a profile to create one', async () => {
  const app = await open('guest-member', {
    as: 'guest-member',
    // The gender is both set and public, so its absence below shows that the invitation replaces
    // the facts.
    prepare: ({ db }) => {
      const member = db.members.get('guest-member')!;
      member.permissions = Permissions.make({ ...member.permissions, gender: 'public' });
      member.userInfo = UserInfo.make({ ...member.userInfo, gender: 'female' });
    },
  });
  await app.see('Create your profile and share with friends!');
  await app.dontSee('F');
  await app.dontSee('Edit Profile');
});
