import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { selectFromStore } from '#store/appStore.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';
import { loadWorkoutCommunity } from '../parts/communityStats.ts';
import { findLiveSession } from './workoutView.ts';

const loadClasses = () => apiRequest(endpoints.studioLive, { cache: true });

/** A workout as its own address names it; in a program in the form that the member has chosen. */
export async function loadWorkout(
  workoutId: string,
  liveWorkoutId: string | undefined,
  programWorkoutId: string | undefined,
) {
  const workout =
    programWorkoutId === undefined
      ? apiRequest(endpoints.workoutDetails, { params: { workoutId } })
      : apiRequest(endpoints.programWorkoutAsWorkout, { params: { programWorkoutId } });
  const classes = liveWorkoutId === undefined ? undefined : await loadClasses();
  return classes ? [await workout, classes] : [await workout];
}

/** A workout as a member has shared it. */
export const loadSharedWorkout = (sharingRecordId: string) =>
  apiRequest(endpoints.customWorkoutSharingRecord, { params: { sharingRecordId } });

/** What the page of a workout tells besides. */
export function loadWorkoutExtras(
  userId: string,
  workoutId: string | undefined,
  liveWorkoutId?: string,
) {
  const live = selectFromStore((state) => findLiveSession(state, { workoutId, liveWorkoutId }));
  const params = { userId };
  const ofMember = [
    apiRequest(endpoints.completedWorkouts, { params, cache: true }),
    apiRequest(endpoints.favorites, { params, cache: true }),
    apiRequest(endpoints.movements, { cache: true }),
    apiRequest(endpoints.trainingEffectGoals, { cache: true }),
  ];
  if (workoutId === undefined) return Promise.all(ofMember);
  const ofWorkout = [
    apiRequest(endpoints.workoutMuscleUtilization, { params: { workoutId } }),
    apiRequest(endpoints.workoutRecommendations, { params: { workoutId } }),
    loadWorkoutCommunity(userId, workoutId, live),
  ];
  if (isFeatureFlagOn('mobile_estimated_volume'))
    ofWorkout.push(apiRequest(endpoints.workoutEstimatedVolume, { params: { userId, workoutId } }));
  return Promise.all([...ofMember, ...ofWorkout]);
}
