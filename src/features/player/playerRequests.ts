import { endpoints } from '#api/endpoints.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { Workout } from '#models/catalogue/workout.ts';

/** The whole workout, as its coach leads through it. */
export const loadWorkoutTimeline = (workout: Workout) =>
  apiPost(endpoints.timeline, { body: Workout.write(workout) });

/** Some seconds of each movement. */
export const loadSupercutTimeline = (workout: Workout) =>
  apiPost(endpoints.workoutSupercutTimeline, { body: Workout.write(workout) });

export const loadDemoTimeline = ({ id }: Pick<Movement, 'id'>) =>
  apiRequest(endpoints.demoTimeline, { query: { MovementId: id, Style: '2020-Branding' } });

export const loadInfoVidTimeline = (infoVidId: string) =>
  apiRequest(endpoints.infoVidTimeline, { params: { infoVidId } });

export const saveInfoVidWatched = (userId: string, infoVidId: string) =>
  apiPost(endpoints.infoVidHistory, { params: { userId, infoVidId } });
