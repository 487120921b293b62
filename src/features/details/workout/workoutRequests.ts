import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { loadWorkoutSets } from '#features/programs/formRequests.ts';
import { restMovementId } from '#models/catalogue/movementValues.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { loadWorkoutCommunity } from '../parts/communityStats.ts';
import { findLiveSession } from './workoutView.ts';

const loadClasses = () => apiRequest(endpoints.studioLive, { cache: true });

/** What a member burns in a workout of their own depends on the muscles that its movements use. */
function loadMusclesOfMovements({ type, sets = [] }: Workout): void {
  const known = selectFromStore((state) => state.movementMuscleUtilizations);
  const needed = type === 'custom' ? sets.flatMap((set) => set.movementId ?? []) : [];
  for (const movementId of new Set(needed))
    if (movementId !== restMovementId && !known?.has(movementId))
      void apiRequest(endpoints.movementMuscleUtilization, { params: { movementId } });
}

/** A workout as its own address names it; in a program in the form that the member has chosen. */
export async function loadWorkout(
  workoutId: string,
  liveWorkoutId: string | undefined,
  programWorkoutId: string | undefined,
) {
  const [workout, ...classes] = await Promise.all([
    loadWorkoutSets(workoutId, programWorkoutId),
    ...(liveWorkoutId === undefined ? [] : [loadClasses()]),
  ]);
  if (isSuccess(workout)) loadMusclesOfMovements(bodyOf(workout, Workout));
  return [workout, ...classes];
}

/** A workout as a member has shared it. */
export const loadSharedWorkout = (sharingRecordId: string) =>
  apiRequest(endpoints.customWorkoutSharingRecord, { params: { sharingRecordId } });

/** What everybody's page of a workout needs to know of the member and the catalogue. */
const loadSurroundings = (userId: string) => [
  apiRequest(endpoints.completedWorkouts, { params: { userId }, cache: true }),
  apiRequest(endpoints.favorites, { params: { userId }, cache: true }),
  apiRequest(endpoints.movements, { cache: true }),
  apiRequest(endpoints.trainingEffectGoals, { cache: true }),
];

const loadMuscles = (workoutId: string, cache = false) =>
  apiRequest(endpoints.workoutMuscleUtilization, { params: { workoutId }, cache });

/** What the page of a shared workout tells besides: nobody else has done it, or can. */
export const loadSharedWorkoutExtras = (userId: string, workoutId: string | undefined) =>
  Promise.all([
    ...loadSurroundings(userId),
    ...(workoutId === undefined ? [] : [loadMuscles(workoutId)]),
  ]);

/** What the page of a workout tells besides, by itself or among others: there the member goes back and forth. */
export function loadWorkoutFacts(userId: string, workoutId: string, cache = false) {
  const requests = [
    ...loadSurroundings(userId),
    loadMuscles(workoutId, cache),
    apiRequest(endpoints.workoutRecommendations, { params: { workoutId }, cache }),
  ];
  const params = { userId, workoutId };
  if (isFeatureFlagOn('mobile_estimated_volume'))
    requests.push(apiRequest(endpoints.workoutEstimatedVolume, { params, cache }));
  return requests;
}

/** The same, and who else does it. */
export async function loadWorkoutExtras(userId: string, workoutId: string, liveWorkoutId?: string) {
  const requests = loadWorkoutFacts(userId, workoutId);
  // A link may lead to a class of which the phone hasn't heard yet.
  if (liveWorkoutId !== undefined) await loadClasses();
  const live = selectFromStore((state) => findLiveSession(state, { workoutId, liveWorkoutId }));
  requests.push(...loadWorkoutCommunity(userId, workoutId, live));
  if (live) {
    const query = { studioLiveSessionId: live.id };
    requests.push(apiRequest(endpoints.workoutSignups, { params: { userId }, query }));
  }
  return Promise.all(requests);
}
