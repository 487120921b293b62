import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { loadWorkoutSets } from '#features/programs/formRequests.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import { loadWorkoutFacts } from '../workout/workoutRequests.ts';
import type { ProgramEntry } from './programEntries.ts';
import { programEntries } from './programEntries.ts';

const isComplete = ({ workout }: ProgramEntry): boolean => workout?.sets !== undefined;

const loadEntry = ({ workoutId, slot }: ProgramEntry) => loadWorkoutSets(workoutId, slot?.id);

/**
 * Loads a workout of a program and its additional data, and then two workouts on either side for
 * the next swipes.
 */
export async function loadProgramWorkout(
  userId: string,
  programId: string,
  index: number,
  form: ProgramForm | undefined,
) {
  const entries = selectFromStore((state) => {
    const program = state.programs?.get(programId);
    return program ? programEntries(state, program, form) : [];
  });
  const entry = entries[index];
  if (!entry) return [];
  // Don't await this request: it fails if the member isn't enrolled in a program, which is no
  // error.
  void apiRequest(endpoints.programEnrollmentCurrent, { params: { userId }, cache: true });
  const requests = loadWorkoutFacts(userId, entry.workoutId, true);
  if (!isComplete(entry)) requests.push(loadEntry(entry));
  const answers = await Promise.all(requests);
  const neighbors = [index + 1, index - 1, index + 2, index - 2].flatMap(
    (position) => entries[position] ?? [],
  );
  for (const neighbor of neighbors)
    if (!isComplete(neighbor) && !isSuccess(await loadEntry(neighbor))) break;
  return answers;
}
