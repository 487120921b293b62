import { expect, test } from 'vitest';
import type { AppState } from '#models/AppState.ts';
import { Coach, GOLF_COACH } from '#models/catalogue/coach.ts';
import { Tile } from '#models/catalogue/tile.ts';
import { newAppState } from '#store/newAppState.ts';
import { coachRows } from './coachRows.ts';

const tiles = [Tile.make({ type: 'workout', title: 'One' })];
const stateWith = (id: string): AppState =>
  newAppState({
    programsWithCoach: new Map([[id, tiles]]),
    workoutsWithCoach: new Map([[id, tiles]]),
    exploreOnTheGoGolfProTips: tiles,
  });

test.each([
  ['jonas', 'Jonas', 'All Jonas’ Programs', 'All Jonas’ Workouts'],
  ['mara', undefined, 'All Mara’s Programs', 'All Mara’s Workouts'],
  [GOLF_COACH, 'Ken', 'All Ken’s Pro Tips', 'All Ken’s Workouts'],
])('coachRows for coach %s (first name: %s) leaves out empty rows', (id, firstName, ...titles) => {
  const coach = Coach.make({ id, firstName, name: 'Mara Velden (London)' });
  const { programs, workouts } = coachRows(stateWith(id), coach, []);
  expect([...programs, ...workouts].map(({ title }) => title)).toEqual(titles);
});
