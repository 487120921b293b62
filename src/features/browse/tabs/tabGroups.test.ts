/*
 * Checks where rows end up on the browse tabs, first through the function that finds the anchor
 * position and then through the selectors of whole tabs. The selector tests build a state by hand
 * and compare only the ids of the rows, so a failure points to a wrong order or a missing row.
 */
import { expect, test } from 'vitest';
import { Article } from '#models/catalogue/article.ts';
import { Favorite } from '#models/catalogue/favorite.ts';
import type { TileGroupType } from '#models/catalogue/tile.ts';
import { TileGroup } from '#models/catalogue/tile.ts';
import { newAppState } from '#store/newAppState.ts';
import { recommendationAnchorIndex } from './forYouGroups.ts';
import { selectTabGroups } from './tabGroups.ts';

const group = (id: string, type: TileGroupType = 'workouts') =>
  TileGroup.make({ id, title: id, type, tiles: [] });
const idsOf = (groups: readonly TileGroup[] | undefined) => groups?.map(({ id }) => id);

const ANCHOR = '07708748-eef5-4906-a1f3-deb493339245';
const SECOND = '49718e71-c96b-43a0-b658-b7713892f6bb';
const LAST = 'ee3b33fa-dbbb-415e-a944-5c10dd0ae658';

test.each<[string, readonly TileGroup[], number]>([
  [
    'the known recommendation',
    [group('a'), group(ANCHOR), group('b', 'exploreWorkoutsRecsWithTeg')],
    1,
  ],
  [
    'the last personal recommendation',
    [
      group('a', 'exploreWorkoutsRecsWithTeg'),
      group('b', 'exploreProgramsRecsWithTeg'),
      group('c'),
    ],
    1,
  ],
  ['the first row with workouts', [group('a', 'banner'), group('b'), group('c')], 1],
  ['the first row', [group('a', 'programs')], 0],
])('recommendationAnchorIndex returns the position of %s', (_what, groups, index) => {
  expect(recommendationAnchorIndex(groups)).toBe(index);
});

test('selectTabGroups returns articles for "For You" even without recommendations', () => {
  const id = 'gid://shopify/Article/1';
  const state = newAppState({
    articles: new Map([[id, Article.make({ id, title: 'Sleep' })]]),
    articleFavorites: [Favorite.make({ contentId: '1', type: 'article' })],
  });
  // One article is enough to get both rows, because the selector gives up on articles only when
  // the newest list is empty. A state without articles falls back to the recommendations, which
  // are undefined in a new state.
  expect(idsOf(selectTabGroups.forYou(state))).toEqual(['saved_articles', 'spotlighted_articles']);
  expect(selectTabGroups.forYou(newAppState())).toBeUndefined();
});

test.each([
  [
    ['a', 'b', 'c'],
    ['a', SECOND, 'b', 'c', LAST],
  ],
  [[], [SECOND, LAST]],
  [
    [SECOND, 'a', 'b'],
    ['a', SECOND, 'b', LAST],
  ],
])('selectTabGroups adds personal workouts to %j if "For You" is disabled', (own, shown) => {
  // The personalized rows are stored as LAST, other, SECOND, so the expected order can only come
  // from their ids. The row "other" must not reach the workout tab.
  const state = newAppState({
    featureFlagOverrides: new Map([['mobile_disable_for_you_tab', true]]),
    explorePersonalizedTileGroups: [group(LAST), group('other'), group(SECOND)],
    exploreWorkoutTileGroups: own.map((id) => group(id)),
  });
  expect(idsOf(selectTabGroups.workout(state))).toEqual(shown);
});
