/*
 * Shows the member's rank on the selected leaderboard and, if they have one, the nearest members.
 * Two loads run in sequence: the first fetches the member's place, and the rank, score and total
 * that it leaves in the store are arguments of the second, which fetches the neighbors. What is
 * drawn comes from the store, keyed by member and then by leaderboard; the loads contribute their
 * busy state.
 */
import { use } from 'react';
import { LeaderboardCaptions, LeaderboardMemberRow } from '#design/cards/LeaderboardMemberRow.tsx';
import type { LoadArgument } from '#design/hooks/useLoad.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { leaderboardSelection } from '#features/leaderboard/leaderboardSelection.ts';
import {
  loadLeaderboardPlace,
  loadMiniLeaderboard,
  nearest,
} from '#features/leaderboard/miniLeaderboard.ts';
import { RankFigure } from '#features/leaderboard/RankFigure.tsx';
import { homeTexts } from '#l10n/home.ts';
import { socialTexts } from '#l10n/social.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { HomeCard } from './HomeCard.tsx';
import { HomeLoad, HomeValue } from './HomeValue.tsx';
import css from './LeaderboardTile.module.css';

/**
 * Loads the neighbors on the leaderboard. The other parameters only trigger a reload when the
 * member's rank changes.
 */
const loadAround = (userId: string, _tries: number, ..._place: readonly LoadArgument[]) =>
  loadMiniLeaderboard(userId);

/** The member's rank on the leaderboard, with the members next to it. */
export function LeaderboardTile() {
  const userId = useMemberId();
  const id = leaderboardSelection.use((state) => state.id);
  const own = useFromStore((state) => state.leaderboardRanks?.get(userId)?.get(id));
  const total = useFromStore((state) => state.totalLeaderboardMembers?.get(id));
  const around = useFromStore((state) => state.miniLeaderboards?.get(userId)?.get(id));
  const place = useLoad(loadLeaderboardPlace, userId, id);
  const home = use(HomeLoad);
  // A new rank, score or total changes the arguments and so repeats the request, though loadAround
  // passes on the user ID alone. The number of tries from HomeLoad is among them, so a retry on
  // the home tab reloads the neighbors too.
  const next = useLoad(loadAround, userId, home.tries, id, own?.rank, own?.score, total);
  useReloadWhenStale(next, 'profile');
  // The second request needs the result of the first.
  const busy = place.busy || next.busy;
  // True as well while there is no list. If the member moves from rank 42 to 41, the stored list
  // still has them at 42, so it is held back while a load is busy.
  const isOutdated = !around?.some((one) => one.userId === userId && one.rank === own?.rank);

  // A rank of 0 counts as unranked and leads to the hint. Without a record, neither the hint nor
  // the list appears.
  const isRanked = own !== undefined && own.rank > 0;
  return (
    <HomeCard
      label={socialTexts.leaderboard}
      testKey="OptedInLeaderboardTile"
      className={css.tile}
      onTap={() => goTo('leaderboard', {})}
    >
      <div data-testid="e2e:opted-in-leaderboard-tile-rank-button" className={css.place}>
        <HomeValue value={total === undefined ? undefined : own}>
          {() => <RankFigure rank={own?.rank} total={total} />}
        </HomeValue>
      </div>
      {isRanked && (
        <div className={css.members}>
          <LeaderboardCaptions leaderboardId={id} />
          <HomeLoad value={{ ...home, busy }}>
            <HomeValue value={busy && isOutdated ? undefined : around}>
              {(members) =>
                nearest(members, userId).map((member) => (
                  <LeaderboardMemberRow key={member.userId} member={member} isDisabled />
                ))
              }
            </HomeValue>
          </HomeLoad>
        </div>
      )}
      {own && !isRanked && <p className={css.hint}>{homeTexts.leaderboardTileEmptyData}</p>}
    </HomeCard>
  );
}
