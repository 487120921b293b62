import { endpoints } from '#api/endpoints.ts';
import { isNotFound } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';

/** A workout with its sets: in the form in which its program has it, if the cloud knows that one. */
export async function loadWorkoutSets(workoutId: string, programWorkoutId: string | undefined) {
  const loadPlain = () => apiRequest(endpoints.workoutDetails, { params: { workoutId } });
  if (programWorkoutId === undefined) return loadPlain();
  const params = { programWorkoutId };
  const answer = await apiRequest(endpoints.programWorkoutAsWorkout, { params });
  return isNotFound(answer) ? loadPlain() : answer;
}
