/*
 * Lists all tiles of a row, taken either from the route or from the store. If the route's tiles
 * are complete, they are shown without a request. Otherwise a page loader runs, and the tiles are
 * read from the store under the group id.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { emptyPagination } from '#api/request/pagination.ts';
import { assertSuccessOrNotFound } from '#api/request/response.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { NotFoundMessage } from './NotFoundMessage.tsx';
import { TileCard } from './TileCard.tsx';
import css from './WorkoutCardOverflowScreen.module.css';

/**
 * Returns a function that loads all tiles of a group. The server returns 404 for rows that the app
 * has created itself.
 */
const wholeGroup =
  (userId: string, groupId: string): LoadPage =>
  async () => {
    const params = { userId, groupId };
    // The response isn't used here, because the screen reads the tiles from `overflowTiles`. A 404
    // passes as a valid answer, so it leads to the empty message instead of an error.
    assertSuccessOrNotFound(await apiRequest(endpoints.tileGroupDetails, { params }));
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
  // With a group id and no `loadPage`, 5 tiles of 5 are complete, but 12 of 30 are not. Without an
  // id there is nothing to request, so even an empty list is complete.
  const isComplete =
    !loadPage && (groupId === '' || (given.length > 0 && given.length >= totalItems));
  const pages = usePagination(() =>
    isComplete ? emptyPagination : (loadPage ?? wholeGroup(userId, groupId)),
  );
  // `groupId` must be the key under which the tiles are stored. For rows with a `loadPage`,
  // `groupPages` builds it with `overflowKey`, which includes the search text.
  const loaded = useFromStore((state) => state.overflowTiles?.get(groupId));
  const tiles = isComplete ? given : loaded;
  const place = { fromWhere: title, breadcrumbs, tiles, total: tiles?.length ?? 0 };
  return (
    <PageScaffold title={title}>
      <PullToRefresh loads={[pages]} />
      <PagedList
        pages={pages}
        items={tiles?.map((tile, index) => ({ tile, index }))}
        empty={<NotFoundMessage />}
        className={css.cards}
      >
        {({ tile, index }) => (
          <TileCard key={index} size="card" tile={tile} place={{ ...place, position: index + 1 }} />
        )}
      </PagedList>
    </PageScaffold>
  );
}
