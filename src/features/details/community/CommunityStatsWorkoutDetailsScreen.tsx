/*
 * Shows the friends who completed a workout or, if a live class is found, those who joined it. One
 * load fetches the workout and then its community stats, while the component reads the title, the
 * class and the stats from the store.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { loadWorkoutCommunity, useWorkoutCommunity } from '../parts/communityStats.ts';
import { loadWorkout } from '../workout/workoutRequests.ts';
import { findLiveSession } from '../workout/workoutView.ts';
import { CommunityPage } from './CommunityPage.tsx';

/** Loads the workout first, because its live classes come with it. */
async function loadCommunity(userId: string, workoutId: string, liveWorkoutId?: string) {
  // This must finish first, or the lookup below would search a store that may not have the class
  // yet.
  await loadWorkout(workoutId, liveWorkoutId, undefined);
  // Reads the store again after the wait, since the `live` of the component dates from its render,
  // before the workout arrived.
  const live = selectFromStore((state) => findLiveSession(state, { workoutId, liveWorkoutId }));
  return Promise.all(loadWorkoutCommunity(userId, workoutId, live));
}

export function CommunityStatsWorkoutDetailsScreen({
  workoutId,
  liveWorkoutId,
}: PageProps<'communityStatsWorkoutDetails'>) {
  const live = useFromStore((state) => findLiveSession(state, { workoutId, liveWorkoutId }));
  const { nFriendsJoinedThisWorkout, nFriendsCompletedThisWorkout } = detailsTexts;
  return (
    <CommunityPage
      title={useFromStore((state) => state.workouts?.get(workoutId)?.title)}
      load={useLoad(loadCommunity, useMemberId(), workoutId, liveWorkoutId)}
      stats={useWorkoutCommunity(workoutId, live)}
      summary={live ? nFriendsJoinedThisWorkout : nFriendsCompletedThisWorkout}
      context="communityWorkout"
      testKey="community-stats-workout-details-screen"
    />
  );
}
