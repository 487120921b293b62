/*
 * Shows what the chosen filters of one explore list have found: articles in their own layout, and
 * workouts or programs as sectioned tiles. The search state comes from the filter hooks, while the
 * tiles and articles themselves are read from the store. The top component starts the search and
 * handles loading and errors before it renders either kind of result. Both kinds then hide content
 * that the member has saved or unsaved since the search, without asking the server again.
 */
import { useEffectWhen, useOnChange } from '#design/hooks/useEffectWhen.ts';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import type { ExploreList } from '#features/filters/filters.ts';
import {
  readFiltersFor,
  reloadResults,
  useFilterResults,
  useFilters,
} from '#features/filters/filterState.ts';
import { ENOUGH_RESULTS } from '#features/filters/findContent.ts';
import { filterProperties } from '#features/filters/logFiltered.ts';
import { browseTexts } from '#l10n/browse.ts';
import { articleBlogId } from '#models/catalogue/articleValues.ts';
import { CURRENT_PROGRAM } from '#models/catalogue/filterItemIds.ts';
import type { Tile } from '#models/catalogue/tile.ts';
import { useFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { ArticleList } from '../articles/ArticleList.tsx';
import { selectNewestArticles, selectSuggestedArticles } from '../articles/selectArticles.ts';
import { AccessoryPromo } from './AccessoryPromo.tsx';
import css from './FilterResults.module.css';
import type { TileList } from './resultRows.ts';
import { contentIdOf, resultRows, selectSources } from './resultRows.ts';
import { SectionedTiles } from './SectionedTiles.tsx';

/**
 * Returns a function that is false for content that no longer matches the filter "saved", because
 * the member saved or unsaved it in the meantime.
 */
function useIsStillMatching(list: ExploreList): (contentId: string) => boolean {
  const { saved } = useFilters(list).applied;
  const favorites = useFromStore((state) =>
    list === 'articles' ? state.articleFavorites : state.favorites,
  );
  // Without the "saved" filter, or before the favorites are loaded, nothing is hidden.
  if (saved === undefined || !favorites) return () => true;
  const ids = new Set(favorites.map(({ contentId }) => contentId));
  // The filter works in both directions. With `saved` true, a workout disappears once it is
  // removed from the favorites; with `saved` false, it disappears once it is added.
  return (id) => ids.has(id) === saved;
}

const NothingFound = ({ list }: { readonly list: ExploreList }) => (
  <p className={css.note}>{browseTexts.noResultsExploreScreen(list)}</p>
);

function TileResults({ list }: { readonly list: TileList }) {
  const { applied } = useFilters(list);
  const finding = useFilterResults(list);
  const sources = useFromStore(selectSources[list]);
  const isStillMatching = useIsStillMatching(list);
  const isShown = (tile: Tile) => isStillMatching(contentIdOf(tile));
  const isElevated = useFeatureFlag('program_workout_elevation_experiment');
  // An undefined count is treated as 0, so suggestions are allowed until the count is known.
  const rows = resultRows(sources, {
    list,
    sortItem: applied.sortItem,
    isElevated,
    hasSuggestions: (finding.count ?? 0) < ENOUGH_RESULTS,
    filterProperties: filterProperties(list, applied),
    isStillMatching,
  });
  // The message depends on the results alone, after hiding tiles that no longer match. It can
  // therefore stand above a list that contains only suggestions.
  return (
    <>
      {!sources.some(({ results }) => results?.some(isShown)) && <NothingFound list={list} />}
      <SectionedTiles pages={finding} rows={rows} />
    </>
  );
}

function ArticleResults() {
  const finding = useFilterResults('articles');
  const ids = new Set(finding.articleIds);
  const articles = useFromStore(selectNewestArticles);
  const suggested = useFromStore(selectSuggestedArticles);
  const isStillMatching = useIsStillMatching('articles');
  // The order is that of the newest articles in the store, not that of the found ids. An id
  // without a loaded article is skipped. Favorites are compared by the blog id as a string, which
  // differs from the `article.id` used for the search.
  const found = articles.filter(
    (article) => ids.has(article.id) && isStillMatching(String(articleBlogId(article))),
  );
  return (
    <>
      {found.length === 0 && <NothingFound list="articles" />}
      <ArticleList title={browseTexts.articles} pages={finding} articles={found} empty={null} />
      {(finding.count ?? 0) < ENOUGH_RESULTS && (
        <ArticleList title={browseTexts.latestArticles} articles={suggested} empty={null} />
      )}
    </>
  );
}

/** Reloads the workouts of the current program when the member joins another program. */
function useCurrentProgram(list: ExploreList): void {
  const programId = useFromStore((state) => selectCurrentEnrollment(state)?.programId);
  useOnChange(programId, () => {
    // The filters are read when the program changes. Only a list that is filtered by the current
    // program depends on the enrollment, so the others keep their results.
    if (readFiltersFor(list).chosen.some(({ id }) => id === CURRENT_PROGRAM)) reloadResults(list);
  });
}

/** The filtered content of a tab. */
export function FilterResults({ list }: { readonly list: ExploreList }) {
  const { isStarted, busy, next, error, count, reload } = useFilterResults(list);
  const { applied } = useFilters(list);
  useCurrentProgram(list);
  useEffectWhen(!isStarted, reload);
  // A spinner replaces the page only if there is no `next`. Otherwise the loaded tiles stay in
  // place while more are loading.
  if (busy && !next) return <PageSpinner />;
  // Once a count is known, an error no longer replaces the page, so results that are already
  // visible remain. The lists receive the same paging state through `pages`.
  if (error !== undefined && count === undefined) return <LoadErrorPanel onRetry={reload} />;
  return (
    <>
      <AccessoryPromo chosen={applied.chosen} />
      {list === 'articles' ? <ArticleResults /> : <TileResults list={list} />}
    </>
  );
}
