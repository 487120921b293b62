import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { readBody } from '#api/request/response.ts';
import { loadWorkoutSets } from '#features/programs/formRequests.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';

/**
 * Loads the sets of a workout if they are missing, as in workouts from lists. The timeline can't be
 * created without them.
 */
export async function loadWholeWorkout(workout: Workout): Promise<Workout> {
  const { id: workoutId = '', programWorkoutId, workoutNumber, sets } = workout;
  if (sets?.length) return workout;
  const response = await loadWorkoutSets(workoutId, programWorkoutId);
  return change(readBody(response, Workout), { workoutNumber });
}

/** Loads the timeline of the whole workout, with its coach. */
export const loadWorkoutTimeline = (workout: Workout) =>
  apiPost(endpoints.timeline, { body: Workout.write(workout) });

/** Loads the timeline of a preview with some seconds of each movement. */
export const loadSupercutTimeline = (workout: Workout) =>
  apiPost(endpoints.workoutSupercutTimeline, { body: Workout.write(workout) });

export const loadDemoTimeline = ({ id }: Pick<Movement, 'id'>) =>
  apiRequest(endpoints.demoTimeline, { query: { MovementId: id, Style: '2020-Branding' } });

export const loadInfoVidTimeline = (infoVidId: string) =>
  apiRequest(endpoints.infoVidTimeline, { params: { infoVidId } });

export const saveInfoVidWatched = (userId: string, infoVidId: string) =>
  apiPost(endpoints.infoVidHistory, { params: { userId, infoVidId } });
