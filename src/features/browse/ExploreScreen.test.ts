/*
 * Runs the whole app against the mock server and checks Explore together with its filters page, as
 * a member would use them. Tests open a tab through `openExplore` or set filters directly with
 * `changeFilters`, then look at the screen, at the stored filters or at the requests that the
 * server received. Filters are kept per list, which several tests rely on when they compare the
 * list they changed with another one.
 */
import { act, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import type { ExploreTab } from '#features/filters/exploreTabs.ts';
import { openExploreTab } from '#features/filters/exploreTabs.ts';
import { loadFilterOptions } from '#features/filters/filterOptions.ts';
import { noFilters } from '#features/filters/filters.ts';
import { changeFilters, readFilters } from '#features/filters/filterState.ts';
import { promotedAccessories } from '#features/shop/promotedAccessories.ts';
import { Favorite } from '#models/catalogue/favorite.ts';
import { CUSTOM_WORKOUTS, KESTRUNE } from '#models/catalogue/filterItemIds.ts';
import { FilterItem } from '#models/catalogue/filters.ts';
import { change } from '#models/kernel/record.ts';
import type { InfoVidPlayerExtra } from '#models/navigation/extras.ts';
import { goTo, switchHomeTab } from '#navigation/navigator.ts';
import { appStore } from '#store/appStore.ts';
// Import the code here, so that it doesn't load during a test.
import './ExploreScreen.tsx';
import '#features/filters/FiltersScreen.tsx';
import { setEntry } from '#store/changes/maps.ts';
import { createEmptyDatabase } from '../../../mock-server/data/database.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { applyExploreRequest } from './applyExploreRequest.ts';
import { openExplore, openForYouGoals } from './openExplore.ts';

/**
 * Starts the app as an active member and opens the tab, optionally with filters chosen by their
 * ids. It doesn't wait for the tab's content, so each test must first wait for something it
 * expects to see.
 */
async function explore(tab: ExploreTab, filterIds: readonly string[] = []) {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  openExplore(tab, filterIds);
  return app;
}

test('FiltersScreen finds a workout by its level and duration', async () => {
  const app = await explore('workout');
  await app.tap('Filter');
  await app.tap('Level');
  await app.tap('Advanced');
  await app.tap('Duration');
  await app.tap('46 min or more');
  await app.tap('Show Results');
  await app.see('Leg Day, No Excuses');
});

// The database is empty too, so that the message can't depend on which contents the mock server
// has by default.
test.each<ExploreTab>(['workout', 'program', 'coaches', 'movements'])(
  'ExploreScreen explains that the tab "%s" is empty',
  async (tab) => {
    const app = await renderScreen('app', {}, { as: 'new-member', database: createEmptyDatabase });
    openExplore(tab);
    await app.see('uh-oh!');
  },
);

test('ExploreScreen shows articles and a retry button if the recommendations can’t be loaded', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  // The failure is set before the tab opens and lasts until the reset. The articles must appear in
  // spite of it.
  app.server.fail(endpoints.personalizedTileGroups, 400, Infinity);
  openExplore('forYou');
  await app.see('Article Spotlight');
  await app.see('Try Again');
  // Without the reset, the retry would fail as well.
  app.server.reset();
  await app.tap('Try Again');
  await app.see(/^Programs for You/);
});

test('ExploreScreen lists the latest articles if none pass the filters', async () => {
  const app = await renderScreen('app', {}, { as: 'new-member' });
  openExplore('articles');
  // The filter for saved articles leaves nothing for this member, so the latest ones are offered
  // in place of the general empty message.
  changeFilters('articles', { ...noFilters, saved: true });
  await app.see(/^Your search didn't return any results/);
  await app.see('Latest articles');
  await app.dontSee('uh-oh!');
});

test('ExploreScreen announces a live class until it ends', async () => {
  // Only `Date` is faked. Timers stay real, because waiting for the screen depends on them.
  vi.useFakeTimers({ now: new Date('2027-06-16T12:00'), toFake: ['Date'] });
  const app = await explore('workout');
  await app.see('Live Now');
  await app.see('Sweat Equity');
  // Moves the clock by 3 * 3,600,000 ms, from noon to 15:00. The class has ended by then, and its
  // next date is the following day.
  vi.setSystemTime(Date.now() + 3 * 3_600_000);
  await app.dontSee('Live Now');
  await app.see(/^Jun 17 at /);
});

test('ExploreScreen doesn’t open a live class before its workout is published', async () => {
  const app = await explore('workout');
  await app.see('Sweat Equity');
  const state = appStore.getState();
  // Changes the workout only in the store, after the class is on the screen, so the tap must check
  // the current state of the workout.
  const workout = change(state.workouts!.get('sweat-equity')!, { publishState: 'upcoming' });
  act(() =>
    appStore.replaceState({ ...state, workouts: setEntry(state.workouts, workout.id!, workout) }),
  );
  await app.tap('Sweat Equity');
  await app.see('This workout is not yet published.');
});

test('ExploreScreen scrolls to the top when the movements are filtered', async () => {
  const app = await explore('movements');
  await app.see('Bench Press');
  // Spies only after the list has appeared, so that scrolling during the opening doesn't count.
  const scroll = vi.spyOn(Element.prototype, 'scrollTo');
  await app.tap('Filter');
  await app.tap('Body Region');
  await app.tap('Lower Body');
  await app.tap('Show Results');
  await app.dontSee('Bench Press');
  expect(scroll).toHaveBeenCalledWith({ top: 0 });
});

test('ExploreScreen starts at the top when another page opens it, and after a search', async () => {
  const app = await explore('forYou');
  await app.see('Article Spotlight');
  const scroll = vi.spyOn(Element.prototype, 'scrollTo');
  // The tab doesn't change here, so the scrolling must come from the request itself.
  openExplore('forYou'); // already open
  await expect.poll(() => scroll).toHaveBeenCalledWith({ top: 0 });
  await app.tap('Search');
  // Forgets the earlier calls, which would otherwise satisfy the last expectation before the
  // search is closed.
  scroll.mockClear();
  await app.tap('Close Search');
  await expect.poll(() => scroll).toHaveBeenCalledWith({ top: 0 });
});

// The tab starts with Beginner, and Advanced makes it two levels. After closing, the row names the
// single level again, which shows that only the new choice was dropped.
test('FiltersScreen reverts the changes when the member closes it', async () => {
  const app = await explore('workout', ['level-beginner']);
  await app.tap('Filter');
  await app.tap('Level');
  await app.tap('Advanced');
  await app.see('2 Levels');
  await app.tap('Close');
  await app.tap('Filter');
  await app.see('Beginner');
  await app.dontSee('2 Levels');
});

/**
 * A filter from an option of programs, used below as a leftover of another tab.
 */
const ofPrograms = FilterItem.make({ id: 'week-3', name: '3', optionName: 'Workouts Per Week' });

// Closing normally reverts changes, but not when the member has removed the last filter of the
// tab. In the second case the chosen list also holds a program filter, which must neither count as
// a remaining filter nor survive.
test.each([
  ['', []],
  [', even if another tab has filters', [ofPrograms]],
])('FiltersScreen keeps the last filter of a tab cleared%s', async (_when, others) => {
  const app = await explore('workout', ['level-beginner']);
  // Waits for the list, so that the filters read next already contain the level.
  await app.see(/^\d+ workouts?$/);
  const filters = readFilters('workout');
  act(() => changeFilters('workout', { ...filters, chosen: [...others, ...filters.chosen] }));
  await app.tap('Filter');
  await app.tap('Level');
  await app.user.click(screen.getByRole('checkbox', { name: 'Beginner' }));
  await app.tap('Close');
  expect(readFilters('workout')).toEqual(noFilters);
});

test('applyExploreRequest selects an item that belongs to two options only once', async () => {
  await renderScreen('app', {}, { as: 'active-member' });
  // Expects one chosen entry for the one id, even though two options contain the item.
  await applyExploreRequest({ section: 'workout', filterIds: [CUSTOM_WORKOUTS] });
  expect(readFilters('workout').chosen).toHaveLength(1);
});

test('applyExploreRequest changes no filters if the member has switched to another tab in the meantime', async () => {
  await renderScreen('app', {}, { as: 'active-member' });
  // Deliberately not awaited yet: the switch to another tab has to happen while the request is
  // still being applied.
  const shown = applyExploreRequest({ section: 'workout', filterIds: ['level-beginner'] });
  openExploreTab('coaches');
  await shown;
  expect(readFilters('workout')).toEqual(noFilters);
});

// Both cases carry the level over from workouts to programs. They differ in the `saved` field:
// when it is `false`, the programs are expected to be listed even before their options have
// loaded.
test.each([undefined, false])(
  'ExploreScreen applies a filter to programs when their options have loaded (saved: %s)',
  async (saved) => {
    const app = await explore('workout', ['level-beginner']);
    await app.see(/^\d+ workouts?$/);
    // Makes the options of programs unavailable when the tab opens. The explicit
    // `loadFilterOptions` below then loads them, and the level must be applied afterwards.
    app.server.fail(endpoints.programFilterOptions, 400);
    act(() => changeFilters('workout', { ...readFilters('workout'), saved }));
    await app.tap('Programs');
    if (saved !== undefined) await app.see(/^\d+ programs?$/);
    void loadFilterOptions('program');
    // Collects the queries of the program requests so far. Only the last one matters, since
    // earlier ones may have been sent without the level.
    const asked = () =>
      app.server.requests(endpoints.programFilter).map(({ query }) => String(query));
    await expect.poll(() => asked().at(-1)).toContain('beginner');
    await app.see(/^\d+ programs?$/);
  },
);

test('FiltersScreen shows the readiness of the muscle groups', async () => {
  const app = await explore('workout');
  await app.tap('Filter');
  await app.tap('Muscle Groups');
  await app.see(/^Muscle readiness is based on/);
  // Accepts each of the three states, because the test is about readiness being shown and not
  // about its value.
  expect(screen.getAllByRole('img', { name: /^(Fatigued|Recovering|Ready)$/ })).not.toEqual([]);
  await app.tap('Select Back');
  await app.tap('Select Chest');
  await app.see('2 Muscle Groups');
});

// From the workout builder, the same route edits the filters of custom workouts. The last two
// checks show that the duration went to that list and left the one of Explore untouched.
test('FiltersScreen has separate filters for custom workouts', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  switchHomeTab('workoutBuilder');
  goTo('filters', {});
  await app.see('Custom Workouts');
  await app.dontSee('Trending');
  await app.tap('Duration');
  await app.tap('16 - 30 min');
  await app.tap(/^Show \d+ Results?$/);
  expect(readFilters('customWorkouts').chosen).toHaveLength(1);
  expect(readFilters('workout')).toEqual(noFilters);
});

test('AccessoryPromo opens related content after the video about an accessory', async () => {
  const app = await explore('workout', KESTRUNE);
  await app.tap('See It In Action');
  const { values } = await app.seePage('infoVidPlayer');
  // Calls the callback that the player page received, in place of watching the video, and then
  // leaves the page. The related content must open after that.
  (values['extra'] as InfoVidPlayerExtra).onExit!();
  app.back();
  const next = await app.seePage('infoVidContentGroups');
  expect(next.values).toMatchObject({ infoVidId: promotedAccessories.kestrune.infoVidId });
});

test('ExploreScreen skips tiles with an unknown type or without a target', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  // Only the last tile has both a known type and the id of its workout, so the group must count
  // one tile: "Mixed (1)".
  const tiles = [
    { type: 'HOLOGRAM', title: 'From the Future' },
    { type: 'WORKOUT', title: 'Leads Nowhere' },
    { type: 'WORKOUT', title: 'Push Day', workoutId: 'push-day' },
  ];
  const group = { id: 'mixed', title: 'Mixed', type: 'WORKOUTS', tiles };
  app.server.reply(endpoints.personalizedTileGroups, { body: [group] }, Infinity);
  // Set up before the opening, because `openForYouGoals` has to scroll to its section.
  const scroll = vi.spyOn(Element.prototype, 'scrollIntoView');
  openForYouGoals();
  await app.see('Mixed (1)');
  await app.dontSee(/From the Future|Leads Nowhere/);
  await expect.poll(() => scroll).toHaveBeenCalled();
});

test('ExploreScreen removes a workout from the list of saved ones when the member unsaves it', async () => {
  const prepare = ({ db }: MockServer) => {
    const member = db.members.get('active-member')!;
    // With two favorites, the list still has one entry after the unsaving, so the test sees a
    // shorter list and not the empty state.
    member.favorites = ['sweat-equity', 'southpaw-basics'].map((contentId) =>
      Favorite.make({ contentId, type: 'workout' }),
    );
  };
  const app = await renderScreen('app', {}, { as: 'active-member', prepare });
  openExplore('workout');
  changeFilters('workout', { ...noFilters, saved: true });
  await app.see('2 workouts');
  await app.tap('Sweat Equity');
  await app.tap('Unsave');
  await app.see('Workout unsaved');
  app.back();
  await app.see('1 workout');
  await app.dontSee('Sweat Equity');
  // Replaces the filter for saved workouts with a level. The workout must still be found there,
  // since unsaving removes it only from the saved ones.
  changeFilters('workout', {
    ...noFilters,
    chosen: [FilterItem.make({ id: 'level-intermediate' })],
  });
  expect(await app.see('Sweat Equity')).toBeDefined();
});
