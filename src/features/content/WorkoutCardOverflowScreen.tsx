import { endpoints } from '#api/endpoints.ts';
import { isNotFound, succeeded } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { noPages } from '#api/request/paging.ts';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { usePages } from '#design/screen/usePages.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { NothingHere } from './NothingHere.tsx';
import { TileCard } from './TileCard.tsx';
import css from './WorkoutCardOverflowScreen.module.css';

/**
 * Returns a function that loads all tiles of a group. The server returns 404 for rows that the app
 * has created itself.
 */
const wholeGroup =
  (userId: string, groupId: string): LoadPage =>
  async () => {
    const answer = await apiRequest(endpoints.tileGroupDetails, { params: { userId, groupId } });
    if (!isNotFound(answer)) succeeded(answer);
    return undefined;
  };

/** Shows all cards of a row that contains only the first ones. */
export function WorkoutCardOverflowScreen({
  title = '',
  overflowGroupId: groupId = '',
  totalItems = 0,
  extra,
}: PageProps<'workoutCardOverflow'>) {
  const userId = useMemberId();
  const { tiles: given = [], loadPage, breadcrumbs } = extra ?? {};
  const isComplete =
    !loadPage && (groupId === '' || (given.length > 0 && given.length >= totalItems));
  const pages = usePages(() => (isComplete ? noPages : (loadPage ?? wholeGroup(userId, groupId))));
  const loaded = useFromStore((state) => state.overflowTiles?.get(groupId));
  const tiles = isComplete ? given : loaded;
  const place = { fromWhere: title, breadcrumbs, tiles, total: tiles?.length ?? 0 };
  return (
    <PageScaffold title={title}>
      <PullToRefresh loads={[pages]} />
      <PagedList
        pages={pages}
        items={tiles?.map((tile, at) => ({ tile, at }))}
        empty={<NothingHere />}
        className={css.cards}
      >
        {({ tile, at }) => (
          <TileCard key={at} size="card" tile={tile} place={{ ...place, position: at + 1 }} />
        )}
      </PagedList>
    </PageScaffold>
  );
}
