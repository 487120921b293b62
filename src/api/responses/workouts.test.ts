/*
 * Checks what responses about workouts, tiles and searches do to the stored state. Each test
 * builds a state, passes it through applyResponse once or several times, and compares the fields
 * that matter. Bodies mostly come from the models' own write methods, so they are parsed again on
 * the way in and yield new objects. Tests with several responses hand the state from one call to
 * the next, so their order counts.
 */
import { expect, test } from 'vitest';
import type { AppState } from '#models/AppState.ts';
import { Tile } from '#models/catalogue/tile.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { list } from '#models/kernel/collections.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { applyResponse } from './testing.ts';

const publishedAt = parseDateTime('2024-05-01');
const lift = Workout.make({ id: 'lift', type: 'dailyLift' });
const own = Workout.make({ id: 'own', type: 'custom', publishedAt });
/**
 * Headers of a first page out of 7 items. The 7 returns in the expected totals further down.
 */
const page = { answered: { 'pg-offset': '0', 'pg-total': '7' } };

test('a response with fewer fields keeps the stored data of a workout', () => {
  const known = Workout.make({ id: 'w', coachId: 'joe', tags: ['new'], title: 'Old' });
  const state = applyResponse(
    newAppState({ workouts: new Map([['w', known]]) }),
    endpoints.workoutsDetails,
    [{ id: 'w', tags: [], title: 'Squats' }],
    { query: { tag: 'CALIBRATION_TILE' } },
  );
  // The empty tags count as missing, so the stored 'new' stays, and so does the coachId that the
  // response lacks. The title is present and replaces 'Old'.
  expect(state.workouts?.get('w')).toEqual({ ...known, title: 'Squats' });
  // These ids are stored because of the tag in the query. Without it, the response would just
  // update the map.
  expect(state.firstWexalWorkoutIds).toEqual(['w']);
});

test('a custom workout is saved and deleted', () => {
  const params = { id: 'own' };
  // Saving a workout doesn't raise the total, so it starts at 1 to match the workout that the PUT
  // request adds.
  const empty = newAppState({ totalUserWorkouts: 1 });
  const saved = applyResponse(empty, endpoints.userWorkout, Workout.write(own), {
    method: 'put',
    params,
  });
  expect(saved.userWorkouts).toEqual([own]);
  const deleted = applyResponse(saved, endpoints.userWorkout, {}, { method: 'delete', params });
  // The first deletion takes the total from 1 to 0. The second finds nothing to remove and must
  // leave it at 0.
  const again = applyResponse(deleted, endpoints.userWorkout, {}, { method: 'delete', params });
  expect(again).toMatchObject({ userWorkouts: [], totalUserWorkouts: 0 });
});

test('a custom workout stays the same object in all responses', () => {
  const body = Workout.write(own);
  const known = newAppState({ userWorkouts: [own] });
  const detailed = applyResponse(known, endpoints.workoutDetails, body);
  // toBe compares identity, so an equal copy parsed from the body would fail. The stored object
  // has to be found in userWorkouts, because the given state has no map entry for it.
  expect(detailed.workouts?.get('own')).toBe(own);
  const listed = applyResponse(detailed, endpoints.userWorkouts, [body], page);
  expect(listed.userWorkouts?.[0]).toBe(own);
});

test.each([
  ['a saved workout', 'userWorkout', 'put', own],
  ['an opened workout', 'workoutDetails', 'get', own],
  ['a list of custom workouts', 'userWorkouts', 'get', own],
  ['a saved daily lift', 'userWorkout', 'put', lift],
  ['an opened daily lift', 'workoutDetails', 'get', lift],
] as const)('the response with %s updates every stored copy', (_what, name, method, workout) => {
  const old = { ...workout, title: 'Legs' };
  // Two copies of the workout are stored: one in the map, and one in the custom workouts or as the
  // daily lift. A reducer such as workoutDetails returns just the map, yet afterwards both copies
  // must have the new title.
  const known = newAppState({
    workouts: new Map([[workout.id!, old]]),
    ...(workout === own ? { userWorkouts: [old] } : { dailyLift: old }),
  });
  const renamed = { ...workout, title: 'Arms' };
  const body = Workout.write(renamed);
  const exchange = { ...page, method };
  const state = applyResponse(
    known,
    endpoints[name],
    name === 'userWorkouts' ? [body] : body,
    exchange,
  );
  expect(state.workouts?.get(workout.id!)).toEqual(renamed);
  // For a daily lift there are no custom workouts, so the expression falls through to dailyLift.
  expect(state.userWorkouts?.[0] ?? state.dailyLift).toEqual(renamed);
});

test('an opened workout moves to the end of the map, because only the latest ones are saved on the phone', () => {
  const workouts = new Map(['own', 'other'].map((id) => [id, own]));
  const opened = applyResponse(
    newAppState({ workouts }),
    endpoints.workoutDetails,
    Workout.write(own),
  );
  // Setting an existing key of a Map keeps its position. The entry must therefore be removed and
  // added again to get from own, other to other, own.
  expect([...opened.workouts!.keys()]).toEqual(['other', 'own']);
});

test('only a PUT request changes the daily lift, and doesn’t add it to the custom workouts', () => {
  const known = newAppState();
  const body = Workout.write(lift);
  const posted = applyResponse(known, endpoints.userWorkout, body, { method: 'post' });
  // A POST request with a daily lift returns no changes, so the state must equal the one before.
  expect(posted).toEqual(known);
  const put = applyResponse(posted, endpoints.userWorkout, body, { method: 'put' });
  expect([put.dailyLift, put.userWorkouts]).toEqual([lift, undefined]);
});

const tile = (workoutId: string) => Tile.make({ type: 'workout', workoutId });

test('suggestions leave out tiles that the results contain', () => {
  const known = newAppState({ workoutFilterResults: [tile('a')] });
  const body = list(Tile).write([tile('a'), tile('b')]);
  const query = { isSuggestion: true, searchText: 'yoga' };
  const state = applyResponse(known, endpoints.workoutFilter, body, { ...page, query });
  expect(state.workoutFilterSuggestions).toEqual([tile('b')]);
  // The header says 7, but that number counts suggestions and must not appear as the total of the
  // results.
  expect(state.totalWorkoutFilterResults).toBeUndefined();
});

test('the total is stored for filtered workouts, and for all programs', () => {
  // The program request continues from the state of the workout request, so the last state holds
  // both totals.
  const totals = (query: Readonly<Record<string, string>>) => {
    const workouts = applyResponse(newAppState(), endpoints.workoutFilter, [], { ...page, query });
    const programs = applyResponse(workouts, endpoints.programFilter, [], { ...page, query });
    return [programs.totalWorkoutFilterResults, programs.totalProgramFilterResults];
  };
  // Without a filter in the query, the workout total isn't stored, while the program total is. A
  // sort order is enough to count as a filter.
  expect(totals({})).toEqual([undefined, 7]);
  expect(totals({ SortBy: 'newest' })).toEqual([7, 7]);
});

test('the last page corrects the total if workouts were published in the meantime', () => {
  const query = { ids: ['yoga'] };
  // Each character of ids becomes a tile, so 'ab' stands for a page with the workouts a and b.
  const read = (state: AppState, ids: string, offset: number, total: number) =>
    applyResponse(state, endpoints.workoutFilter, list(Tile).write(Array.from(ids, tile)), {
      query,
      answered: { 'pg-offset': String(offset), 'pg-total': String(total) },
    });
  const begun = read(newAppState(), 'ab', 0, 3);
  expect(begun.totalWorkoutFilterResults).toBe(3);
  // The second page starts at 2 and has 2 tiles, which reaches the reported total of 4, so it is
  // the last one. But b came twice, so the merged list is a, b, c and the total must be 3.
  const { workoutFilterResults, totalWorkoutFilterResults } = read(begun, 'bc', 2, 4);
  expect(workoutFilterResults).toHaveLength(3);
  expect(totalWorkoutFilterResults).toBe(3);
});

test('the response to an earlier search is ignored', () => {
  const known = newAppState({ exploreSearchText: 'yoga' });
  const search = (searchText: string) =>
    applyResponse(known, endpoints.exploreSearch, [], { query: { searchText } })
      .exploreSearchTileGroups;
  // The member's current text is 'yoga'. The late answer for 'yo' leaves the groups undefined,
  // while the answer for 'yoga' stores its empty list.
  expect([search('yo'), search('yoga')]).toEqual([undefined, []]);
});
