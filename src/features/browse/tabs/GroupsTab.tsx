/*
 * Renders any of the explore tabs that consist of tile groups. The load fills the app store, and a
 * selector chosen by the tab reads the groups back. The same render function serves tabs with and
 * without groups, and the tab name decides which special content surrounds the rows.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent, LoadStatus } from '#design/screen/AsyncContent.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { isFilled, TileGroupRows } from '#features/content/TileGroupRows.tsx';
import { UpcomingLiveWorkouts } from '#features/content/UpcomingLiveWorkouts.tsx';
import { exploreScreenName } from '#features/filters/exploreTabs.ts';
import { browseTexts } from '#l10n/browse.ts';
import type { TileGroup } from '#models/catalogue/tile.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { ArticleRow } from '../articles/ArticleRow.tsx';
import { loadExploreTab } from '../exploreRequests.ts';
import { GoalsPlace } from './GoalsPlace.tsx';
import { GolfProTips } from './GolfProTips.tsx';
import { PromotedPrograms } from './PromotedPrograms.tsx';
import type { GroupTab } from './tabGroups.ts';
import { selectTabGroups } from './tabGroups.ts';
import { Welcome } from './Welcome.tsx';

/** A tab with rows of workouts and programs, and special content above and below them. */
export function GroupsTab({ tab }: { readonly tab: GroupTab }) {
  // The tab and the member are arguments of the load, so a change of either loads again.
  const load = useLoad(loadExploreTab, tab, useMemberId());
  const groups = useFromStore(selectTabGroups[tab]);
  // In "For You", articles may load before the recommendations. Show the spinner or the error of
  // the recommendations anyway.
  const isMissing = useFromStore(
    (state) => tab === 'forYou' && state.explorePersonalizedTileGroups === undefined,
  );
  const screenName = exploreScreenName(tab);
  const isOnTheGo = tab === 'onTheGo';
  // Called with the filled groups, or with an empty list if there are none, so the special content
  // appears in both cases.
  const render = (known: readonly TileGroup[]) => (
    <>
      {tab === 'forYou' && <Welcome screenName={screenName} />}
      {tab === 'program' && <PromotedPrograms />}
      {(tab === 'forYou' || tab === 'workout') && (
        <UpcomingLiveWorkouts fromWherePage={screenName} />
      )}
      {tab === 'forYou' && <GoalsPlace />}
      <TileGroupRows
        groups={known}
        fromWherePage={screenName}
        rowNote={isOnTheGo ? ` (${browseTexts.onTheGo})` : undefined}
        renderOther={(group) => <ArticleRow group={group} fromWhere={group.title} />}
      />
      {isOnTheGo && <GolfProTips />}
      {isMissing && <LoadStatus load={load} />}
    </>
  );
  // While the recommendations are missing and still loading, the value is held back, even if
  // articles are already there. Once the load has ended without them, the available groups are
  // shown with the load status below. In the other tabs `isMissing` is false, so their groups are
  // shown as soon as they are known. An empty "For You" tab gets no message, because it still has
  // its special content.
  return (
    <AsyncContent
      load={load}
      value={isMissing && load.busy ? undefined : groups?.filter(isFilled)}
      empty={
        <>
          {render([])}
          {tab !== 'forYou' && <NotFoundMessage />}
        </>
      }
    >
      {render}
    </AsyncContent>
  );
}
