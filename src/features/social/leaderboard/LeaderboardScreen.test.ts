/*
 * Opens the leaderboard against a local cloud and checks what members see when ranks are present,
 * absent, saved, late or failing. `given` prepares the store or the cloud before the screen opens,
 * and later calls to `app.cloud` change the answers midway. Where a failure has to last,
 * `Infinity` keeps it in force, so that no repeated request can succeed and hide the case.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { DAYS_AND_TIME_LEADERBOARD, LeaderboardMember } from '#models/social/leaderboard.ts';
import { goTo } from '#navigation/navigator.ts';
import { storeActions } from '#store/appStore.ts';
import type { LocalCloud } from '../../../../standin/localCloud.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';
import { leaderboardSelection } from '../leaderboardSelection.ts';

test('ranks that are saved can be seen without a connection', async () => {
  const app = await openScreen(
    'leaderboard',
    {},
    {
      as: 'active-member',
      given: (cloud) => {
        const leaderboardId = DAYS_AND_TIME_LEADERBOARD;
        const first = { leaderboardId, userId: 'ada', username: 'AdaF626', rank: 1, score: 13 };
        const members = [LeaderboardMember.make(first)];
        // Saved before the screen opens. As the requests fail, the row seen below can only come
        // from the store.
        storeActions().leaderboardRanksShown({ leaderboardId, members });
        cloud.fail('everything', 500, Infinity);
      },
    },
  );
  await app.see('AdaF626');
});

test('whoever takes no part sees the first ranks, and has none to share', async () => {
  const app = await openScreen('leaderboard', {}, { as: 'new-member' });
  // Takes the latest request, as the screen may have sent several.
  const asked = () => app.cloud.requests(endpoints.leaderboardMembers).at(-1);
  await expect.poll(() => asked()?.query.get('start')).toBe('1');
  await app.control('Scroll to the top of the leaderboard');
  await app.dontSee('Share');
});

test('where nobody has a rank yet, the page says how to earn one', async () => {
  // An empty list with a total of 0 is a successful answer, unlike a leaderboard that failed to
  // load.
  const given = (cloud: LocalCloud) =>
    cloud.reply(endpoints.leaderboardMembers, { body: [], headers: { 'pg-total': '0' } }, Infinity);
  const app = await openScreen('leaderboard', {}, { as: 'new-member', given });
  await app.see(/^Work out to earn your place/);
  await app.dontSee('Days');
});

test('who hears a row knows what its figures are', async () => {
  const app = await openScreen('leaderboard', {}, { as: 'active-member' });
  // The figures carry their units in one text. The pattern fits, for example, `AlexS160, Female
  // 30s, 12 days, 9h`.
  await app.see(/AlexS160, Female \d0s, \d+ days, \d+h/);
});

test('ranks that were seen before can be seen without an answer', async () => {
  const app = await openScreen('leaderboard', {}, { as: 'active-member' });
  await app.see('AlexS160');
  // Leaves while the ranks are loaded, so that the second visit has only what the first one kept.
  app.back();
  app.cloud.fail('everything', 500, Infinity);
  goTo('leaderboard', {});
  await app.see('AlexS160');
});

test('a member who does not wait for the first ranks stays where they are', async () => {
  const app = await openScreen('leaderboard', {}, { as: 'active-member' });
  await app.see('AlexS160');
  // The request gets no answer, so the screen stays without the old rows until the member goes
  // back.
  app.cloud.hang(endpoints.leaderboardMembers);
  await app.tap('Scroll to the top of the leaderboard');
  await app.dontSee('AlexS160');
  app.back();
  await app.see('AlexS160');
});

test('a rank that nobody knows is not called none', async () => {
  // Fails the request for a single member, not the one for the list of ranks.
  const given = (cloud: LocalCloud) => cloud.fail(endpoints.leaderboardMember, 400);
  const app = await openScreen('leaderboard', {}, { as: 'active-member', given });
  await app.see('Try Again');
  await app.dontSee('No Rank');
});

test('a leaderboard that does not come leaves the one that is there', async () => {
  const app = await openScreen('leaderboard', {}, { as: 'active-member' });
  await app.see('Share');
  await app.tap('Filter');
  await app.tap('Time');
  // Read before Apply, to compare the selection after the failed change with the one before.
  const before = leaderboardSelection.read().id;
  app.cloud.fail(endpoints.leaderboardMember, 500, Infinity);
  await app.tap('Apply');
  await app.see('Leaderboard could not be updated. Please try again.');
  expect(leaderboardSelection.read().id).toBe(before);
  // Ends the failure. The second Apply works without another tap on Time, so the choice in the
  // filter must outlive the failed attempt.
  app.cloud.reset();
  await app.tap('Apply');
  await app.see('Ranked by workout time in the last 30 days.');
  await app.see('AlexS160');
});
