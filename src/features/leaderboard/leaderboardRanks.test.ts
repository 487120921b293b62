/*
 * Tests, against a mock server, that a new range of ranks wins over an extension of the previous
 * range that is still loading.
 */
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { signInWithPassword } from '#features/account/signIn.ts';
import { DAYS_AND_TIME_LEADERBOARD as id } from '#models/social/leaderboard.ts';
import { selectFromStore } from '#store/appStore.ts';
import { mockFetch } from '../../../mock-server/mockFetch.ts';
import { createMockServer } from '../../../mock-server/mockServer.ts';
import { showFirstRanks, showMoreRanks, shownRanks, showRanksAround } from './leaderboardRanks.ts';

test('showFirstRanks cancels pending ranks of another part, which would leave a gap', async () => {
  const server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  await showRanksAround('active-member', id);
  // Slows the answer to the extension, so that it is still pending when the first ranks are shown.
  server.slow(endpoints.leaderboardMembers, 200, 1);
  // An empty context is enough, because showMoreRanks uses it only after a failed response.
  const more = showMoreRanks({} as never, id, 'below');
  await showFirstRanks(id);
  await more;
  const { end } = shownRanks.read().byId.get(id)!;
  const ranks = selectFromStore((state) => state.bottomLeaderboardMembers)!.get(id)!;
  // If the late ranks were appended, the list would end with ranks beyond the range.
  expect(ranks.at(-1)!.rank).toBeLessThanOrEqual(end);
});
