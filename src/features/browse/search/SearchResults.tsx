import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { Load } from '#design/hooks/useLoad.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { SEARCH } from '#features/articles/ArticleCard.tsx';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { TileGroupRows } from '#features/content/TileGroupRows.tsx';
import { browseTexts } from '#l10n/browse.ts';
import { useFromStore } from '#store/appStore.ts';
import { ArticleRow } from '../articles/ArticleRow.tsx';
import { findMovements } from '../movements/movementGroups.ts';
import { FoundMovements } from './FoundMovements.tsx';
import css from './SearchResults.module.css';
import { useArticleSearch } from './useArticleSearch.ts';

const searchCatalogue = (searchText: string, _turn: number) =>
  apiRequest(endpoints.exploreSearch, { query: { searchText } });

/**
 * True while results are missing without an error. An ignored response also leaves this state, and
 * another search follows.
 */
const isAwaited = (found: unknown, { busy, error }: Pick<Load, 'busy' | 'error'>): boolean =>
  found === undefined && (busy || error === undefined);

interface SearchResultsProps {
  readonly text: string;
  /** A new number repeats the search. */
  readonly searchNumber: number;
}

/** The search results by type. If the search for one type fails, the others are still shown. */
export function SearchResults({ text, searchNumber }: SearchResultsProps) {
  const catalogue = useLoad(searchCatalogue, text, searchNumber);
  const { pages, articles, total } = useArticleSearch(text);
  const groups = useFromStore((state) => state.exploreSearchTileGroups);
  const { load: movementsLoad, value: all } = useCatalogue('movements');
  const movements = findMovements(all, text);

  const count =
    movements.length + total + (groups ?? []).reduce((sum, group) => sum + (group.total ?? 0), 0);
  // Results only wait for those above them, which would push them down.
  const areMovementsAwaited = isAwaited(all, movementsLoad);
  const isWaiting = areMovementsAwaited || isAwaited(articles, pages);
  // Another page may have loaded the movements since.
  const loads = all ? [catalogue, pages] : [catalogue, pages, movementsLoad];
  const failed = loads.filter(({ error }) => error !== undefined);
  if (isAwaited(groups, catalogue) || (count === 0 && isWaiting)) return <PageSpinner />;
  if (count === 0 && failed.length === 0) {
    const [title, subtitle] = browseTexts.noResultsSearchScreen.split('\n');
    return <EmptyState title={title!} subtitle={subtitle} />;
  }
  const group = { id: 'searched_articles', title: browseTexts.articles, articles, total };
  return (
    <>
      {count > 0 && <p className={css.count}>{browseTexts.howManyResults(count)}</p>}
      <TileGroupRows groups={groups ?? []} fromWherePage={SEARCH} searchText={text} />
      <FoundMovements movements={movements} fromWherePage={SEARCH} />
      {!areMovementsAwaited && <ArticleRow group={group} fromWhere={SEARCH} />}
      {isWaiting && <PageSpinner />}
      {failed.length > 0 && (
        <LoadErrorPanel onRetry={() => failed.forEach((load) => load.reload())} />
      )}
    </>
  );
}
