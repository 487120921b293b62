/*
 * Loads the variations for a program workout's id and picks the one with exactly this id. A
 * missing id, a failed answer and an answer without a match all give undefined.
 */
import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { ProgramWorkout } from '#models/catalogue/program.ts';
import { list } from '#models/kernel/collections.ts';

/** One of the forms in which an adjustable program has a workout. */
export async function loadVariation(
  programWorkoutId: string | undefined,
): Promise<ProgramWorkout | undefined> {
  if (programWorkoutId === undefined) return undefined;
  const answer = await apiRequest(endpoints.programWorkoutVariations, {
    params: { programWorkoutId },
  });
  // `flat` lets the body be a single variation or an array of them: both become one flat array
  // before it is read.
  const variations = isSuccess(answer) ? list(ProgramWorkout).read([answer.body].flat()) : [];
  return variations.find(({ id }) => id === programWorkoutId);
}
