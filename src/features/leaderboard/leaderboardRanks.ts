import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runInLoad, startLoad } from '#api/request/load.ts';
import { assertSuccess, isNotFound, isSuccess, readBody } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { sleep } from '#host/timeouts.ts';
import { socialTexts } from '#l10n/social.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { list } from '#models/kernel/collections.ts';
import { LeaderboardMember } from '#models/social/leaderboard.ts';
import { storeActions } from '#store/appStore.ts';
import { setEntry } from '#store/changes/maps.ts';
import { createSharedStore } from '#store/sharedState.ts';
import type { Ranks } from './leaderboardWindow.ts';
import { windowAround, windowBeside } from './leaderboardWindow.ts';

interface Shown extends Ranks {
  readonly total: number;
}
interface ShownById {
  readonly byId: ReadonlyMap<string, Shown>;
}

/**
 * The loaded range of ranks for each leaderboard. Some ranks in it may be missing, because people
 * with equal scores share a rank.
 */
export const shownRanks = createSharedStore({ byId: new Map() } as ShownById, {
  shown: ({ byId }, { id, ...ranks }: Shown & { readonly id: string }) => ({
    byId: setEntry(byId, id, ranks),
  }),
});

const totalIn = ({ headers }: ApiResponse): number => Number(headers['pg-total'] ?? 0);

/** Pending loads that extend the current range. */
const growing = new Set<ReturnType<typeof startLoad>>();

/** Loads a range of ranks and shows it in place of the current one, unless the member has left. */
async function show(id: string, { start, end }: Ranks, left?: AbortSignal): Promise<true> {
  const query = { start, end };
  const response = await apiRequest(endpoints.leaderboardMembers, { params: { id }, query });
  const members = readBody(assertSuccess(response), list(LeaderboardMember));
  if (left?.aborted) return true;
  for (const load of growing) load.cancel(); // cancel loads that would extend the previous range
  storeActions().leaderboardRanksShown({ leaderboardId: id, members });
  shownRanks.actions.shown({ id, start, end, total: totalIn(response) });
  return true;
}

export const showFirstRanks = (id: string, left?: AbortSignal): Promise<true> =>
  show(id, windowAround(1, Number.MAX_SAFE_INTEGER), left);

/** Shows the ranks around the member, or the first ones if the member doesn't take part. */
export async function showRanksAround(
  userId: string,
  id: string,
  left?: AbortSignal,
): Promise<true> {
  const [own, all] = await Promise.all([
    apiRequest(endpoints.leaderboardMember, { params: { id, userId }, cache: 'renew' }),
    apiRequest(endpoints.leaderboardMembers, { params: { id }, cache: 'renew' }),
  ]);
  const rank = isNotFound(own) ? 0 : readBody(assertSuccess(own), LeaderboardMember).rank;
  return show(id, windowAround(rank, totalIn(assertSuccess(all))), left);
}

const PAUSE_MS = 4_250;

/** Extends the current range on one side. After a failure, waits before the next attempt. */
export async function showMoreRanks(
  context: TaskContext,
  id: string,
  side: 'above' | 'below',
): Promise<void> {
  const shown = shownRanks.read().byId.get(id);
  const next = shown && windowBeside(shown, side, shown.total);
  if (!next) return;
  const query = { ...next, [side === 'above' ? 'appendToTop' : 'appendToBottom']: true };
  const load = startLoad();
  growing.add(load);
  const loadMembers = () => apiRequest(endpoints.leaderboardMembers, { params: { id }, query });
  const response = await runInLoad(load, loadMembers).finally(() => growing.delete(load));
  if (!load.isCurrent()) return;
  if (!isSuccess(response)) {
    context.showSnackBar(socialTexts.leaderboardErrorMessage);
    return sleep(PAUSE_MS, context.signal);
  }
  const { start, end } = shownRanks.read().byId.get(id)!; // the other side may have been extended
  const ranks = { start: Math.min(start, next.start), end: Math.max(end, next.end) };
  shownRanks.actions.shown({ id, ...ranks, total: totalIn(response) });
}
