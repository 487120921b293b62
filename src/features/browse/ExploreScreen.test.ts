import { act, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { promotedAccessories } from '#features/shop/promotedAccessories.ts';
import { Favorite } from '#models/catalogue/favorite.ts';
import { FilterItem } from '#models/catalogue/filters.ts';
import { change } from '#models/kernel/record.ts';
import type { InfoVidPlayerExtra } from '#models/navigation/extras.ts';
import { goTo, switchHomeTab } from '#navigation/navigator.ts';
import { appStore } from '#store/appStore.ts';
import { putEntry } from '#store/changes/maps.ts';
import type { LocalCloud } from '../../../standin/localCloud.ts';
import { emptyWorld } from '../../../standin/worlds/world.ts';
import { openScreen } from '../../../tests/openScreen.tsx';
import type { ExploreTab } from './exploreTabs.ts';
import { openExploreTab } from './exploreTabs.ts';
// Here, so that no step has to wait for their code.
import './ExploreScreen.tsx';
import './FiltersScreen.tsx';
import { CUSTOM_WORKOUTS, KESTRUNE } from './filters/filterIds.ts';
import { loadFilterOptions } from './filters/filterOptions.ts';
import { noFilters } from './filters/filters.ts';
import { changeFilters, readFilters } from './filters/filterState.ts';
import { openExplore, openForYouGoals } from './openExplore.ts';
import { showWish } from './showWish.ts';

async function explore(tab: ExploreTab, filterIds: readonly string[] = []) {
  const app = await openScreen('app', {}, { as: 'active-member' });
  openExplore(tab, filterIds);
  return app;
}

test('a member finds a workout by its level and length', async () => {
  const app = await explore('workout');
  await app.tap('Filter');
  await app.tap('Level');
  await app.tap('Advanced');
  await app.tap('Duration');
  await app.tap('46 min or more');
  await app.tap('Show Results');
  await app.see('Leg Day, No Excuses');
});

test.each<ExploreTab>(['workout', 'program', 'coaches', 'movements'])(
  'where nothing is published, the tab "%s" says so',
  async (tab) => {
    const app = await openScreen('app', {}, { as: 'new-member', world: emptyWorld });
    openExplore(tab);
    await app.see('uh-oh!');
  },
);

test('articles alone don’t hide that what is made for the member has failed', async () => {
  const app = await openScreen('app', {}, { as: 'active-member' });
  app.cloud.fail(endpoints.personalizedTileGroups, 400, Infinity);
  openExplore('forYou');
  await app.see('Article Spotlight');
  await app.see('Try Again');
  app.cloud.reset();
  await app.tap('Try Again');
  await app.see(/^Programs for You/);
});

test('where no article passes the filters, the latest ones follow at once', async () => {
  const app = await openScreen('app', {}, { as: 'new-member' });
  openExplore('articles');
  changeFilters('articles', { ...noFilters, saved: true });
  await app.see(/^Your search didn't return any results/);
  await app.see('Latest articles');
  await app.dontSee('uh-oh!');
});

test('a class is announced until it is over', async () => {
  vi.useFakeTimers({ now: new Date('2027-06-16T12:00'), toFake: ['Date'] });
  const app = await explore('workout');
  await app.see('Live Now');
  await app.see('Sweat Equity');
  vi.setSystemTime(Date.now() + 3 * 3_600_000);
  await app.dontSee('Live Now');
  await app.see(/^Jun 17 at /);
});

test('a class stays closed until its workout is published', async () => {
  const app = await explore('workout');
  await app.see('Sweat Equity');
  const state = appStore.getState();
  const workout = change(state.workouts!.get('sweat-equity')!, { publishState: 'upcoming' });
  act(() =>
    appStore.replaceState({ ...state, workouts: putEntry(state.workouts, workout.id!, workout) }),
  );
  await app.tap('Sweat Equity');
  await app.see('This workout is not yet published.');
});

test('filtered movements show from the first one on', async () => {
  const app = await explore('movements');
  await app.see('Bench Press');
  const scroll = vi.spyOn(Element.prototype, 'scrollTo');
  await app.tap('Filter');
  await app.tap('Body Region');
  await app.tap('Lower Body');
  await app.tap('Show Results');
  await app.dontSee('Bench Press');
  expect(scroll).toHaveBeenCalledWith({ top: 0 });
});

test('whoever leaves the filters without their button finds the list as it was', async () => {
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

const ofPrograms = FilterItem.make({ id: 'week-3', name: '3', optionName: 'Workouts Per Week' });

test.each([
  ['', []],
  [', even if another tab has filters', [ofPrograms]],
])('the last filter of a tab stays cleared%s', async (_when, others) => {
  const app = await explore('workout', ['level-beginner']);
  await app.see(/^\d+ workouts?$/);
  const filters = readFilters('workout');
  act(() => changeFilters('workout', { ...filters, chosen: [...others, ...filters.chosen] }));
  await app.tap('Filter');
  await app.tap('Level');
  await app.user.click(screen.getByRole('checkbox', { name: 'Beginner' }));
  await app.tap('Close');
  expect(readFilters('workout')).toEqual(noFilters);
});

test('what stands in two options is chosen in one of them', async () => {
  await openScreen('app', {}, { as: 'active-member' });
  await showWish({ section: 'workout', filterIds: [CUSTOM_WORKOUTS] });
  expect(readFilters('workout').chosen).toHaveLength(1);
});

test('filters that are known only after the member has gone on to another tab narrow nothing', async () => {
  await openScreen('app', {}, { as: 'active-member' });
  const shown = showWish({ section: 'workout', filterIds: ['level-beginner'] });
  openExploreTab('coaches');
  await shown;
  expect(readFilters('workout')).toEqual(noFilters);
});

test.each([undefined, false])(
  'a choice counts for programs as soon as their options are known (saved: %s)',
  async (saved) => {
    const app = await explore('workout', ['level-beginner']);
    await app.see(/^\d+ workouts?$/);
    app.cloud.fail(endpoints.programFilterOptions, 400);
    act(() => changeFilters('workout', { ...readFilters('workout'), saved }));
    await app.tap('Programs');
    if (saved !== undefined) await app.see(/^\d+ programs?$/);
    void loadFilterOptions('program');
    const asked = () =>
      app.cloud.requests(endpoints.programFilter).map(({ query }) => String(query));
    await expect.poll(() => asked().at(-1)).toContain('beginner');
    await app.see(/^\d+ programs?$/);
  },
);

test('the muscle groups of the filters say how rested they are', async () => {
  const app = await explore('workout');
  await app.tap('Filter');
  await app.tap('Muscle Groups');
  await app.see(/^Muscle readiness is based on/);
  expect(screen.getAllByRole('img', { name: /^(Fatigued|Recovering|Ready)$/ })).not.toEqual([]);
  await app.tap('Select Back');
  await app.tap('Select Chest');
  await app.see('2 Muscle Groups');
});

test('the member’s own workouts have filters of their own', async () => {
  const app = await openScreen('app', {}, { as: 'active-member' });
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

test('after the film about an accessory that they lack members find what to do with it', async () => {
  const app = await explore('workout', KESTRUNE);
  await app.tap('See It In Action');
  const { values } = await app.seePage('infoVidPlayer');
  (values['extra'] as InfoVidPlayerExtra).onExit!();
  app.back();
  const next = await app.seePage('infoVidContentGroups');
  expect(next.values).toMatchObject({ infoVidId: promotedAccessories.kestrune.filmId });
});

test('a tile of an unknown kind or without a target is left out of its row', async () => {
  const app = await openScreen('app', {}, { as: 'active-member' });
  const tiles = [
    { type: 'HOLOGRAM', title: 'From the Future' },
    { type: 'WORKOUT', title: 'Leads Nowhere' },
    { type: 'WORKOUT', title: 'Push Day', workoutId: 'push-day' },
  ];
  const group = { id: 'mixed', title: 'Mixed', type: 'WORKOUTS', tiles };
  app.cloud.reply(endpoints.personalizedTileGroups, { body: [group] }, Infinity);
  const scroll = vi.spyOn(Element.prototype, 'scrollIntoView');
  openForYouGoals();
  await app.see('Mixed (1)');
  await app.dontSee(/From the Future|Leads Nowhere/);
  await expect.poll(() => scroll).toHaveBeenCalled();
});

test('a workout that the member saves no more leaves only the list of saved ones', async () => {
  const given = ({ world }: LocalCloud) => {
    const member = world.members.get('active-member')!;
    member.favorites = ['sweat-equity', 'southpaw-basics'].map((contentId) =>
      Favorite.make({ contentId, type: 'workout' }),
    );
  };
  const app = await openScreen('app', {}, { as: 'active-member', given });
  openExplore('workout');
  changeFilters('workout', { ...noFilters, saved: true });
  await app.see('2 workouts');
  await app.tap('Sweat Equity');
  await app.tap('Unsave');
  await app.see('Workout unsaved');
  app.back();
  await app.see('1 workout');
  await app.dontSee('Sweat Equity');
  changeFilters('workout', {
    ...noFilters,
    chosen: [FilterItem.make({ id: 'level-intermediate' })],
  });
  expect(await app.see('Sweat Equity')).toBeDefined();
});
