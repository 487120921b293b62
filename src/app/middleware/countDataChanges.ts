import { endpoints } from '#api/endpoints.ts';
import type { Endpoint } from '#models/api/endpoint.ts';
import type { Method } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { after } from '#store/appStore.ts';
import type { ChangingData } from '#store/dataChanges.ts';
import { dataChanges } from '#store/dataChanges.ts';

const writes: readonly (readonly [Endpoint, Method, ChangingData])[] = [
  [endpoints.user, 'patch', 'profile'],
  [endpoints.externalActivity, 'delete', 'workouts'], // external activities aren't part of the statistics
];

/**
 * Returns the number and the total duration of workouts. The number alone can stay the same if one
 * workout is deleted and another one is done.
 */
function workoutTotals({ statistics }: AppState): string | undefined {
  const statistic = statistics?.get('workouts');
  if (statistic?.$ !== 'StatisticWorkouts' || statistic.total === undefined) return undefined;
  return `${statistic.total} ${statistic.totalDuration}`;
}

/**
 * Counts the changes to data on which other responses depend. Workouts on the trainer don't come
 * from the app: they show in the member's statistics, which are loaded whenever the member returns.
 */
export const countDataChanges = after(['apiSuccess'], (before, state, { payload: { request } }) => {
  const write = writes.find(
    ([endpoint, method]) => endpoint === request.endpoint && method === request.method,
  );
  if (write) dataChanges.actions.changed(write[2]);
  if (workoutTotals(state) !== workoutTotals(before)) dataChanges.actions.changed('workouts');
});
