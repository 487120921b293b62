/*
 * Loads the first page of a filtered list and prepares the loading of the pages after it. A list
 * has one or two sources, and each is a `Find` that runs a query and returns its count together
 * with its next page. `findContent` runs the sources in parallel, adds up and reports the counts,
 * and joins the next pages in the order of the sources. With too few results, it continues with
 * suggestions instead, for which `findSimilar` loosens the filters step by step.
 */
import {
  articlePages,
  buildArticleListQuery,
  buildArticlesByIdQuery,
  loadArticleFavorites,
  storefrontGraphQLRequest,
} from '#api/clients/storefront.ts';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { LoadScope } from '#api/request/load.ts';
import { currentLoad, runInLoad } from '#api/request/load.ts';
import { concatPaginations, offsetPages } from '#api/request/pagination.ts';
import { assertSuccess } from '#api/request/response.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import { articleIdOf } from '#models/catalogue/articleValues.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import type { FilteredList, Filters } from './filters.ts';
import { relaxedFilters, toQuery } from './filters.ts';

/** The number of results on the first page, and the function that loads the next page. */
interface FirstPage {
  /**
   * For articles, this counts what is left after filtering in the app, which can be less than what
   * the server sent.
   */
  readonly count: number;
  /**
   * Undefined if nothing follows, as for saved and suggested articles, which come in one go.
   */
  readonly next: LoadPage | undefined;
}
type Find = (filters: Filters, isSuggestion: boolean) => Promise<FirstPage>;

type TileEndpoint =
  | typeof endpoints.workoutFilter
  | typeof endpoints.programWorkoutFilter
  | typeof endpoints.programFilter;

/**
 * The query is built once per search, so later pages keep the same filters and differ only in
 * `limit` and `offset`.
 */
const tilesFrom =
  (list: FilteredList, endpoint: TileEndpoint): Find =>
  async (filters, isSuggestion) => {
    const query = toQuery(list, filters, isSuggestion);
    let count = 0;
    // The call at the end loads the first page right away. The callback sets `count` during that
    // call, so it has to be awaited before `count` is returned.
    const next = await offsetPages(async (_headers, { offset, limit }) => {
      const response = await apiRequest(endpoint, { query: { ...query, limit, offset } });
      // The same callback also serves later pages, which must not count as the first one. If the
      // body isn't a list, the count stays 0.
      if (offset === 0 && Array.isArray(response.body)) count = response.body.length;
      return response;
    })();
    return { count, next };
  };

/** Finds the member's saved articles, and filters them in the app, because the shop can't. */
async function findSavedArticles(tags: readonly string[]): Promise<readonly string[]> {
  const savedIds = selectFromStore((state) => state.articleFavorites ?? []).flatMap(
    ({ contentId }) => contentId ?? [],
  );
  // Without saved articles there is nothing to ask for, so no request is made.
  if (savedIds.length === 0) return [];
  assertSuccess(await storefrontGraphQLRequest(buildArticlesByIdQuery(savedIds), 'savedArticles'));
  // Read only after the request, because the articles are taken from the store and not from the
  // response.
  const articles = selectFromStore((state) => state.articles);
  return savedIds
    .map((id) => articleIdOf(id))
    .filter((id) => {
      const article = articles?.get(id);
      // One shared tag is enough, and without tags every article passes. Ids whose article isn't
      // in the store are dropped.
      return article && (tags.length === 0 || article.tags?.some((tag) => tags.includes(tag)));
    });
}

type OnArticles = (ids: readonly string[], isFirst: boolean) => void;

const articlesFrom =
  (onArticles: OnArticles): Find =>
  async ({ chosen, saved }, isSuggestion) => {
    const tags = chosen.map(({ id }) => id);
    // Suggestions skip this branch, so they come from the shop even if the member filters by saved
    // articles.
    if (saved && !isSuggestion) {
      const ids = await findSavedArticles(tags);
      onArticles(ids, true);
      return { count: ids.length, next: undefined };
    }
    // Collected once per search, so all its pages are compared with the same favorites.
    const savedIds = new Set(
      selectFromStore((state) => state.articleFavorites)?.map(({ contentId }) =>
        articleIdOf(contentId ?? ''),
      ),
    );
    let count = 0;
    const next = await articlePages({
      // For suggestions, the selected tags are excluded instead of included.
      build: (after) =>
        buildArticleListQuery({ [isSuggestion ? 'excluded' : 'included']: tags, after }),
      type: isSuggestion ? 'suggestion' : 'filter',
      nextType: 'filterPagination',
      onPage: ({ ids }, isFirst) => {
        // If 10 articles arrive and 5 of them are saved, `saved === false` leaves a count of 5,
        // which is already too few to go without suggestions.
        const matching = saved === false ? ids.filter((id) => !savedIds.has(id)) : ids;
        if (isFirst) count = matching.length;
        if (!isSuggestion) onArticles(matching, isFirst);
      },
    })();
    // Suggested articles have only one page.
    return { count, next: isSuggestion ? undefined : next };
  };

/** Returns the functions that load the parts of a list, in the order of the list. */
function sourcesOf(list: FilteredList, onArticles: OnArticles): readonly Find[] {
  switch (list) {
    case 'articles':
      return [articlesFrom(onArticles)];
    case 'program':
      return [tilesFrom(list, endpoints.programFilter)];
    case 'customWorkouts':
      return [tilesFrom(list, endpoints.workoutFilter)];
    case 'workout':
    case 'onTheGo': {
      const workouts = tilesFrom(list, endpoints.workoutFilter);
      const ofPrograms = tilesFrom(list, endpoints.programWorkoutFilter);
      // The order matters beyond this function: `findContent` joins the next pages in the same
      // order.
      const isElevated = isFeatureFlagOn('program_workout_elevation_experiment');
      return isElevated ? [ofPrograms, workouts] : [workouts, ofPrograms];
    }
  }
}

/** Number of results below which the member also gets suggestions. */
export const ENOUGH_RESULTS = 6;

/** Removes filters one by one until there are enough results. */
async function findSimilar(load: LoadScope, find: Find, filters: Filters) {
  let found: FirstPage | undefined;
  // Runs one request at a time and stops at the first version with enough results. Two choices and
  // one exclusion mean at most 4 requests. If no version has enough, the last and loosest one is
  // used.
  for (const relaxed of relaxedFilters(filters)) {
    found = await runInLoad(load, () => find(relaxed, true));
    if (found.count >= ENOUGH_RESULTS) break;
  }
  return found?.next;
}

/**
 * `onCount` is called once per search, with the sum of all sources. `onArticles` is also called
 * for later pages, with `isFirst` set to false.
 */
interface Report {
  readonly onCount: (count: number) => void;
  readonly onArticles: OnArticles;
}

/** Loads the first page of the results. The items go into the store. */
export const findContent =
  (list: FilteredList, filters: Filters, { onCount, onArticles }: Report): LoadPage =>
  async () => {
    // Read before the first `await` and passed on to `runInLoad`, so that later requests still
    // belong to this load. The function must therefore be called within a load.
    const load = currentLoad()!;
    const userId = selectFromStore(selectSignedInMemberId) ?? '';
    // If this fails, use the favorites in the store.
    if (list === 'articles' && filters.saved !== undefined) await loadArticleFavorites(userId);
    const sources = sourcesOf(list, onArticles);
    const found = await runInLoad(load, () =>
      Promise.all(sources.map((find) => find(filters, false))),
    );
    // For example, 4 workouts and 1 workout from a program make 5, which is below `ENOUGH_RESULTS`
    // and leads to suggestions.
    const count = found.reduce((sum, one) => sum + one.count, 0);
    onCount(count);
    const hasEnough = count >= ENOUGH_RESULTS || list === 'customWorkouts';
    // Has to happen before `findSimilar`, so that suggestions from an earlier search are gone when
    // the new ones arrive.
    if (!hasEnough) storeActions().removeSuggestionResults();
    const following = hasEnough
      ? found.map(({ next }) => next)
      : await Promise.all(sources.map((find) => findSimilar(load, find, filters)));
    // Sources without a next page are left out. If none has one, the result is undefined, which
    // ends the list.
    const [first, ...others] = following.filter((next) => next !== undefined);
    return first && concatPaginations(first, ...others);
  };
