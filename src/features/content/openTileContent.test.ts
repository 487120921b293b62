/*
 * Checks which page a tapped tile opens and which values that page receives. Each case calls the
 * opener, then inspects the last page of the current navigation stack. The store and the stack are
 * shared by all cases, so they are set up again before each one.
 */
import { afterAll, beforeEach, expect, test } from 'vitest';
import { SecureStorage } from '#models/account/session.ts';
import { ProgramWorkoutsData } from '#models/catalogue/program.ts';
import { Tile } from '#models/catalogue/tile.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goToAppHome } from '#navigation/navigator.ts';
import { storeActions } from '#store/appStore.ts';
import { openTileContent } from './openTileContent.ts';

beforeEach(() => {
  storeActions().setSecureStorage(SecureStorage.make({ token: 'a.b.c' }));
  goToAppHome();
});
afterAll(() => storeActions().purge());

const workout = Tile.make({ type: 'workout', workoutId: 'push-day' });
const program = Tile.make({ type: 'program', programId: 'basics' });
const inRow = { fromWhere: 'Quick Wins', fromWherePage: 'Explore - For You' };

// With a page name present, the workout page gets the row title a second time as
// `fromWhereSubPage`. The program page gets a single `fromWhere`, for which the page name takes
// precedence over the row title.
test.each([
  [
    'a workout in one of several rows',
    workout,
    inRow,
    { ...inRow, fromWhereSubPage: 'Quick Wins' },
  ],
  ['a workout by itself', workout, { fromWhere: 'Home' }, { fromWhere: 'Home' }],
  ['a program in one of several rows', program, inRow, { fromWhere: 'Explore - For You' }],
])('openTileContent passes the location of %s to its page', (_what, tile, from, properties) => {
  openTileContent(tile, { position: 1, total: 1, ...from });
  expect(currentStack().pages.at(-1)).toMatchObject({ values: properties });
});

/**
 * `workoutNumber` counts from 1 and the list's `index` from 0, so workout 3 is expected at index
 * 2.
 */
const third = Tile.make({
  type: 'workout',
  workoutId: 'day-3',
  programId: 'basics',
  programWorkoutsData: ProgramWorkoutsData.make({ workoutNumber: 3, programWorkoutId: 'slot' }),
});

// The same tile leads to different pages; only `isProgramOpened` differs.
test.each([
  ['on its own page', false, 'workoutDetails', { workoutId: 'day-3', programWorkoutId: 'slot' }],
  ['in the list of the program’s workouts', true, 'detailsWorkouts', { index: 2 }],
])('openTileContent opens a workout of a program %s', (_how, isProgramOpened, name, values) => {
  openTileContent(third, { position: 1, total: 1, isProgramOpened });
  const page = currentStack().pages.at(-1)!;
  expect(page).toMatchObject({ name, values: { programId: 'basics', ...values } });
});
