/*
 * Checks that the list of own workouts in the store keeps its full length while pages are loaded
 * around a deletion and a save. The mock server starts with many workouts, and the test runs the
 * real page loader and delete task against it.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { runTask } from '#design/hooks/runTask.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { plus, seconds } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { deleteWorkout, ownWorkoutPages } from './ownWorkouts.ts';

const COUNT = 120;

/**
 * Replaces the member's workouts with copies of the first one. Each is a second older than the one
 * before, so `own-0` is the newest.
 */
function withMany({ db }: MockServer): void {
  const member = db.members.get('active-member')!;
  const [workout] = member.customWorkouts;
  member.customWorkouts = Array.from({ length: COUNT }, (_, index) =>
    change(workout!, {
      id: `own-${index}`,
      title: `Workout ${index}`,
      publishedAt: plus(workout!.publishedAt!, seconds(-index)),
    }),
  );
}

/**
 * Follows the loaders one after another, until a page returns no further one.
 */
async function loadAll(next: LoadPage | undefined): Promise<void> {
  if (next) await loadAll(await next());
}

test('ownWorkoutPages keeps the list complete while workouts are saved, picked and deleted', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member', prepare: withMany });
  const own = () => selectFromStore((state) => state.userWorkouts) ?? [];
  const others = await ownWorkoutPages()();
  // Not awaited yet, because the task waits for the confirmation that the next line taps.
  const gone = runTask((context) => deleteWorkout(context, own()[7]!));
  await app.tap('Delete');
  await gone;
  await loadAll(others);
  expect(own()).toHaveLength(COUNT - 1);
  // The oldest workout, so that saving it has to move it from the end to the top.
  const old = own().at(-1)!;
  await apiPut(endpoints.userWorkout, { params: { id: old.id! }, body: Workout.write(old) });
  await apiRequest(endpoints.userWorkouts); // as after each save
  expect(own()).toHaveLength(COUNT - 1);
  await loadAll(ownWorkoutPages()); // as in the picker
  expect(own()).toHaveLength(COUNT - 1);
  expect(own()[0]).toMatchObject({ id: old.id }); // the server lists the newest first
});
