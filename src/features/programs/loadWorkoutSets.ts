import { endpoints } from '#api/endpoints.ts';
import { isNotFound } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';

/** A workout with its sets: in the form in which its program has it, if the cloud knows that one. */
export async function loadWorkoutSets(workoutId: string, programWorkoutId: string | undefined) {
  if (programWorkoutId === undefined)
    return apiRequest(endpoints.workoutDetails, { params: { workoutId } });
  const params = { workoutId, programWorkoutId };
  const answer = await apiRequest(endpoints.programWorkoutAsWorkout, { params });
  return isNotFound(answer) ? apiRequest(endpoints.workoutDetails, { params }) : answer;
}
