/*
 * Runs the leaderboard screen and its filter page against a mock server, mostly to pin down what
 * stays visible when requests fail, hang or return nothing. The kind of member matters:
 * 'active-member' has a rank, whereas 'new-member' stands for people without one. Server behavior
 * that must affect the first load is set up in `prepare`, and later changes are made through
 * `app.server`.
 */
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { DAYS_AND_TIME_LEADERBOARD, LeaderboardMember } from '#models/social/leaderboard.ts';
import { goTo } from '#navigation/navigator.ts';
import { storeActions } from '#store/appStore.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { leaderboardSelection } from './leaderboardSelection.ts';

test('LeaderboardScreen shows saved ranks without a connection', async () => {
  const app = await renderScreen(
    'leaderboard',
    {},
    {
      as: 'active-member',
      prepare: (server) => {
        const leaderboardId = DAYS_AND_TIME_LEADERBOARD;
        const first = { leaderboardId, userId: 'ada', username: 'AdaF626', rank: 1, score: 13 };
        const members = [LeaderboardMember.make(first)];
        // The ranks are put into the store directly, as if an earlier visit had left them there.
        // With every request failing, the name can't come from the server.
        storeActions().leaderboardRanksShown({ leaderboardId, members });
        server.fail('everything', 500, Infinity);
      },
    },
  );
  await app.see('AdaF626');
});

test('LeaderboardScreen shows the first ranks and no share button to members who do not take part', async () => {
  const app = await renderScreen('leaderboard', {}, { as: 'new-member' });
  // Takes the latest request, or undefined if none was sent yet. The poll below therefore simply
  // tries again until the screen has asked.
  const asked = () => app.server.requests(endpoints.leaderboardMembers).at(-1);
  // Without a rank there is nobody to center the list on, so it has to begin at rank 1.
  await expect.poll(() => asked()?.query.get('start')).toBe('1');
  await app.control('Scroll to the top of the leaderboard');
  await app.dontSee('Share');
});

test('LeaderboardScreen explains how to earn a rank if the leaderboard is empty', async () => {
  // The total has to be 0 along with the empty body, because the screen recognizes an empty
  // leaderboard by its total and not by its rows.
  const prepare = (server: MockServer) =>
    server.reply(
      endpoints.leaderboardMembers,
      { body: [], headers: { 'pg-total': '0' } },
      Infinity,
    );
  const app = await renderScreen('leaderboard', {}, { as: 'new-member', prepare });
  await app.see(/^Work out to earn your place/);
  // The column captions are hidden as well when there are no rows to describe.
  await app.dontSee('Days');
});

test('LeaderboardScreen describes the values of each row for screen readers', async () => {
  const app = await renderScreen('leaderboard', {}, { as: 'active-member' });
  // The pattern leaves the numbers open but fixes their order and units. `\d0s` stands for an age
  // group such as '30s'.
  await app.see(/AlexS160, Female \d0s, \d+ days, \d+h/);
});

test('LeaderboardScreen shows the ranks of the last visit if the server fails', async () => {
  const app = await renderScreen('leaderboard', {}, { as: 'active-member' });
  await app.see('AlexS160');
  app.back();
  // The first visit has to succeed before this, since it fills the store that the second visit
  // falls back on.
  app.server.fail('everything', 500, Infinity);
  goTo('leaderboard', {});
  await app.see('AlexS160');
});

test('LeaderboardScreen offers the way to the member’s rank once the ranks have loaded', async () => {
  // A placeholder until `prepare` runs. It is then replaced by the function that releases the held
  // response.
  let respond = () => {};
  const prepare = (server: MockServer) => {
    respond = server.hold(endpoints.leaderboardMembers);
  };
  const app = await renderScreen('leaderboard', {}, { as: 'active-member', prepare });
  const button = () => screen.queryByRole('button', { name: 'Scroll to me on the leaderboard' });
  await app.control('Share'); // their rank is known
  // Share is already visible, so the rank is known, and only the missing list can explain why the
  // button is absent.
  expect(button()).toBeNull();
  respond();
  await expect.poll(button).not.toBeNull();
});

test('LeaderboardScreen keeps the current ranks if the member cancels the way to the top', async () => {
  const app = await renderScreen('leaderboard', {}, { as: 'active-member' });
  await app.see('AlexS160');
  // An unanswered request keeps the loading state open, which leaves time to go back. It is set
  // after the first ranks have appeared, so that only the way to the top is affected.
  app.server.hang(endpoints.leaderboardMembers);
  await app.tap('Scroll to the top of the leaderboard');
  await app.dontSee('AlexS160');
  app.back();
  await app.see('AlexS160');
});

test('LeaderboardScreen offers a retry if the member’s rank fails to load', async () => {
  // Only the request for the member's own rank fails. The screen must not mistake that for a
  // member who has no rank.
  const prepare = (server: MockServer) => server.fail(endpoints.leaderboardMember, 400);
  const app = await renderScreen('leaderboard', {}, { as: 'active-member', prepare });
  await app.see('Try Again');
  await app.dontSee('No Rank');
});

test('LeaderboardFilters keeps the current leaderboard if another one fails to load', async () => {
  const app = await renderScreen('leaderboard', {}, { as: 'active-member' });
  await app.see('Share');
  await app.tap('Filter');
  await app.tap('Time');
  // Tapping 'Time' has only changed the choice on the filter page, so this is still the
  // leaderboard on the screen.
  const before = leaderboardSelection.read().id;
  app.server.fail(endpoints.leaderboardMember, 500, Infinity);
  await app.tap('Apply');
  await app.see('Leaderboard could not be updated. Please try again.');
  // The selection may change only after its ranks have loaded.
  expect(leaderboardSelection.read().id).toBe(before);
  // The failure was set without an end, so it has to be lifted before the second attempt. The
  // filter page is still open with 'Time' chosen, which is why tapping Apply again is enough.
  app.server.reset();
  await app.tap('Apply');
  await app.see('Ranked by workout time in the last 30 days.');
  await app.see('AlexS160');
});
