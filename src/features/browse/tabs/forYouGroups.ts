import { browseTexts } from '#l10n/browse.ts';
import { homeTexts } from '#l10n/home.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { recommendationGroupIds } from '#models/catalogue/tileGroupIds.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import { selectNewestArticles, selectSavedArticles } from '../articles/selectArticles.ts';

type Groups = readonly TileGroup[];

const articleGroup = (group: Pick<TileGroup, 'id' | 'title' | 'articles' | 'total'>) =>
  TileGroup.make({ type: 'articles', tiles: [], ...group });

/** Ids of the recommendations after which the saved articles are inserted. */
const anchors = new Set<string>(recommendationGroupIds);

/**
 * Returns the position after which the saved articles are inserted: the last of the `anchors`, the
 * last personal recommendation, or the first row with workouts.
 */
export function recommendationAnchorIndex(groups: Groups): number {
  const candidates = [
    groups.findLastIndex(({ id }) => anchors.has(id)),
    groups.findLastIndex(({ type }) => /^explore(Workouts|Programs)RecsWithTeg$/.test(type)),
    groups.findIndex(({ type }) => type === 'workouts'),
  ];
  return candidates.find((index) => index >= 0) ?? 0;
}

/** The rows of the "For You" tab: recommendations with articles between them. */
export const selectForYouGroups = createMemoizedSelector((state): Groups | undefined => {
  const groups = state.explorePersonalizedTileGroups;
  const newest = selectNewestArticles(state);
  const saved = articleGroup({
    id: 'saved_articles',
    title: browseTexts.savedArticles,
    articles: selectSavedArticles(state),
    total: state.totalArticleFavorites ?? 0,
  });
  const spotlight = articleGroup({
    id: 'spotlighted_articles',
    title: homeTexts.articleSpotlight,
    articles: newest.slice(0, 5),
    total: 5,
  });
  if (newest.length === 0) return groups;
  if (!groups || groups.length === 0) return [saved, spotlight];
  const index = recommendationAnchorIndex(groups) + 1;
  return [...groups.toSpliced(index, 0, saved), spotlight];
});
