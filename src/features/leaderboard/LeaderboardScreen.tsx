/*
 * Shows the selected leaderboard with the member's own rank above it. The first load fetches the
 * ranks around the member, and the content itself comes from the store, so ranks of an earlier
 * visit can stand in when that load fails. Two tasks scroll to the top or to the member, loading
 * the ranks there first if the list doesn't have them. The filter page changes the shared
 * selection, which this screen follows.
 */
import { ArrowUpToLine, SlidersHorizontal } from 'lucide';
import { useRef, useState } from 'react';
import { CircleActionButton } from '#design/buttons/CircleActionButton.tsx';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { reportTap } from '#design/buttons/reportTap.ts';
import { ShareAction } from '#design/buttons/ShareAction.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { LeaderboardCaptions } from '#design/cards/LeaderboardMemberRow.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { DAYS_AND_TIME_LEADERBOARD } from '#models/social/leaderboard.ts';
import { openPage } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectMemberLeaderboardRanks } from '#store/selectors.ts';
import { LeaderboardFilters } from './LeaderboardFilters.tsx';
import { showFirstRanks, showRanksAround } from './leaderboardRanks.ts';
import css from './LeaderboardScreen.module.css';
import { leaderboardSelection } from './leaderboardSelection.ts';
import { RankFigure } from './RankFigure.tsx';
import type { RankList } from './Ranks.tsx';
import { Ranks } from './Ranks.tsx';
import { shareLeaderboard } from './shareLeaderboard.tsx';

function descriptionOf(id: string, rank: number | undefined): string {
  // 0 means that the member is unranked, whereas undefined means that the rank isn't known yet and
  // leads to the regular description. The screen also passes 0 for an empty leaderboard.
  if (rank === 0) return socialTexts.unrankedLeaderboardDesc;
  return id === DAYS_AND_TIME_LEADERBOARD
    ? socialTexts.dayTimeLeaderboardDesc
    : socialTexts.timeLeaderboardDesc;
}

/** Shows the member's rank and the people around them. */
export function LeaderboardScreen() {
  const userId = useMemberId();
  const id = leaderboardSelection.use((state) => state.id);
  // The state keeps its initial value for as long as the screen is mounted, while `id` follows the
  // selection.
  const [firstId] = useState(id); // `LeaderboardFilters` loads later selections
  const load = useLoad(() => showRanksAround(userId, firstId));
  const own = useFromStore(selectMemberLeaderboardRanks)?.get(id);
  // Undefined until the total is known. Only a real 0 makes the leaderboard empty, so the
  // explanation for empty leaderboards doesn't flash up during loading.
  const total = useFromStore((state) => state.totalLeaderboardMembers?.get(id));
  const isEmpty = total === 0; // there were no workouts recently
  const ranks = useRef<RankList>(null);
  const rank = own?.rank;
  const isKnown = useFromStore((state) => state.bottomLeaderboardMembers?.has(id));
  // Stored ranks count only once loading has failed. During the first load this is undefined even
  // if ranks are known, so outdated rows don't appear and then jump. The last `||` turns `false`
  // into undefined, so that `AsyncContent` gets either a value or none.
  const isThere = load.result || (isKnown && load.error !== undefined) || undefined;

  // If loading fails, the current ranks stay visible.
  const [, showTop] = useTask(async (context) => {
    reportTap({
      buttonText: socialTexts.scrollToTopOfLeaderboard,
      destination: 'Leaderboard Filters',
    });
    // The list handles the tap alone if it already has the first ranks. The `!` relies on the
    // button being shown only when `isThere` is set, which is also the condition for rendering
    // `Ranks`.
    if (ranks.current!.showTop()) return;
    // Once the first ranks are in the store, the list is asked again. It may be gone by then,
    // hence the `?.` in the next line.
    await context.load((back) => showFirstRanks(id, back));
    ranks.current?.showTop();
  }, socialTexts.leaderboardErrorMessage);
  // Works like `showTop`, but for the ranks around the member. Its button needs a rank other than
  // 0, as there is no row to scroll to otherwise.
  const [, showMe] = useTask(async (context) => {
    if (ranks.current!.showMe()) return;
    await context.load((back) => showRanksAround(userId, id, back));
    ranks.current?.showMe();
  }, socialTexts.leaderboardErrorMessage);
  // The filter page loads the ranks before it changes the selection, so this screen doesn't start
  // a load of its own when `id` changes.
  const filter = () =>
    void openPage(LeaderboardFilters, {}, { screenName: 'leaderboardFilters', fullScreen: true });

  // A missing rank becomes 0 only after a successful load. Before that, or after a failure, it
  // stays undefined, so the figure doesn't claim that the member is unranked. Sharing requires a
  // rank above 0. The key on `Ranks` creates a new list for another leaderboard, so no state of
  // the old list is carried over.
  return (
    <PageScaffold
      title={socialTexts.leaderboard}
      testKey="e2e:home-page-leaderboard-screen"
      edgeToEdge
      rightActions={
        <>
          {Boolean(rank) && <ShareAction onTap={() => shareLeaderboard(id)} />}
          <HeaderAction label={commonTexts.filter} onTap={filter}>
            <Icon of={SlidersHorizontal} />
          </HeaderAction>
        </>
      }
      floating={
        isThere &&
        !isEmpty && (
          <CircleActionButton
            label={socialTexts.scrollToTopOfLeaderboard}
            className={css.up}
            onTap={() => void showTop()}
          >
            <Icon of={ArrowUpToLine} />
          </CircleActionButton>
        )
      }
    >
      <div className={css.board}>
        <Tappable
          label={isThere && rank ? socialTexts.scrollToMeOnLeaderboard : undefined}
          className={css.place}
          onTap={isThere && rank ? () => void showMe() : undefined}
        >
          <RankFigure rank={load.result ? (rank ?? 0) : rank} total={total} />
        </Tappable>
        <p className={css.description}>{descriptionOf(id, isEmpty ? 0 : rank)}</p>
        {!isEmpty && <LeaderboardCaptions leaderboardId={id} />}
        <AsyncContent load={load} value={isThere}>
          {() => <Ranks key={id} ref={ranks} leaderboardId={id} />}
        </AsyncContent>
      </div>
    </PageScaffold>
  );
}
