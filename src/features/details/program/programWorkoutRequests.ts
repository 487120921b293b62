import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { loadVariation } from '#features/programs/loadVariation.ts';
import { loadWorkoutSets } from '#features/programs/loadWorkoutSets.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { selectProgramAdjustmentIds } from '#store/programAdjustments.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import type { ProgramEntry } from './programEntries.ts';
import { programEntries } from './programEntries.ts';
import { loadAdjustments, loadProgram } from './programRequests.ts';

const entriesOf = (programId: string): readonly ProgramEntry[] =>
  selectFromStore((state) => {
    const program = state.programs?.get(programId);
    return program ? programEntries(state, program) : [];
  });

/** Whether the store has it in the form in which the program has it now. */
const isComplete = ({ workoutId, slot }: ProgramEntry): boolean =>
  selectFromStore((state) => {
    const workout = state.workouts?.get(workoutId);
    return workout?.sets !== undefined && workout.programWorkoutId === slot?.id;
  });

const loadEntry = ({ workoutId, slot }: ProgramEntry) => loadWorkoutSets(workoutId, slot?.id);

/** The program, unless it is there with its workouts and the choices that it offers. */
export async function loadProgramOfWorkouts(programId: string | undefined) {
  if (programId === undefined) return undefined;
  const isAdjustable = selectFromStore(
    (state) =>
      state.programs?.get(programId)?.isAdjustable && !state.programAdjustments?.has(programId),
  );
  if (isAdjustable) await loadAdjustments(programId);
  return entriesOf(programId).length > 0 ? undefined : loadProgram(programId);
}

/** The ids of the items that make the form in which the member follows a program, if they do. */
const followedForm =
  (programId: string) =>
  (state: AppState): string | undefined =>
    selectCurrentEnrollment(state)?.programId === programId
      ? selectProgramAdjustmentIds(state).get(programId)?.join()
      : undefined;

/**
 * The same with its workouts in the form that these items make, else as the member follows it: whatever was
 * opened last may have brought them in another one.
 */
export async function loadWorkoutsInForm(programId: string, itemIds: string | undefined) {
  const answer = await loadProgramOfWorkouts(programId);
  const wanted = itemIds ?? selectFromStore(followedForm(programId));
  const isThere = entriesOf(programId).every(
    ({ slot }) => slot?.adjustmentItemIds?.join() === wanted,
  );
  if (wanted === undefined || isThere) return answer;
  const query = { programId, adjustmentIds: wanted.split(',') };
  return apiRequest(endpoints.programWorkouts, { query });
}

/** The same in the form that one of its workouts has: the member may have planned that by itself. */
export async function loadProgramInForm(
  programId: string | undefined,
  programWorkoutId: string | undefined,
) {
  const answer = await loadProgramOfWorkouts(programId);
  if (programId === undefined || programWorkoutId === undefined) return answer;
  if (entriesOf(programId).some(({ slot }) => slot?.id === programWorkoutId)) return answer;
  const adjustmentIds = (await loadVariation(programWorkoutId))?.adjustmentItemIds;
  if (!adjustmentIds) return answer;
  await apiRequest(endpoints.programWorkouts, { query: { programId, adjustmentIds } });
  // The program has just brought the workout in another form.
  return apiRequest(endpoints.programWorkoutAsWorkout, { params: { programWorkoutId } });
}

/**
 * A workout of a program with what its page tells, and then those to which two swipes lead. In another
 * form the program has other workouts: these are to be loaded, too.
 */
export async function loadProgramWorkout(
  userId: string,
  programId: string,
  index: number,
  _form: string | undefined,
) {
  const entries = entriesOf(programId);
  const entry = entries[index];
  if (!entry) return [];
  const { workoutId } = entry;
  const params = { workoutId };
  // Who follows no program has no enrollment: that is no failure.
  void apiRequest(endpoints.programEnrollmentCurrent, { params: { userId }, cache: true });
  const requests = [
    apiRequest(endpoints.workoutMuscleUtilization, { params, cache: true }),
    apiRequest(endpoints.workoutRecommendations, { params, cache: true }),
    apiRequest(endpoints.completedWorkouts, { params: { userId }, cache: true }),
    apiRequest(endpoints.trainingEffectGoals, { cache: true }),
  ];
  if (isFeatureFlagOn('mobile_estimated_volume'))
    requests.push(
      apiRequest(endpoints.workoutEstimatedVolume, { params: { userId, workoutId }, cache: true }),
    );
  if (!isComplete(entry)) requests.push(loadEntry(entry));
  const answers = await Promise.all(requests);
  const neighbours = [index + 1, index - 1, index + 2, index - 2].flatMap(
    (at) => entries[at] ?? [],
  );
  for (const neighbour of neighbours)
    if (!isComplete(neighbour) && !isSuccess(await loadEntry(neighbour))) break;
  return answers;
}
