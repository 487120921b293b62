import { expect, test } from 'vitest';
import { goTo, switchHomeTab } from '#navigation/navigator.ts';
import { openScreen } from '../../../tests/openScreen.tsx';
import type { ExploreTab } from './exploreTabs.ts';
// Here, so that no step has to wait for their code.
import './ExploreScreen.tsx';
import './FiltersScreen.tsx';
import { noFilters } from './filters/filters.ts';
import { readFilters } from './filters/filterState.ts';
import { openExplore } from './openExplore.ts';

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
