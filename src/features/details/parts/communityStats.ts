import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { useFromClock } from '#design/screen/useFromClock.ts';
import { between, minutes, now } from '#models/kernel/dateTime.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import type { CommunityStats } from '#models/social/communityStats.ts';
import { useFromStore } from '#store/appStore.ts';

/** From then on it counts who takes part in a class, no longer who wants to. */
const SOON = minutes(15);

const startsSoon = ({ utcScheduledAt }: LiveWorkout): boolean =>
  utcScheduledAt !== undefined && between(now(), utcScheduledAt) < SOON;

/** Whom the member follows among those who do a workout, or a class. */
export function useWorkoutCommunity(
  workoutId: string,
  live: LiveWorkout | undefined,
): CommunityStats | undefined {
  const isSoon = useFromClock(() => live !== undefined && startsSoon(live));
  return useFromStore((state) => {
    if (!live) return state.workoutsCommunityStats?.get(workoutId);
    return live.liveSessionId !== undefined && isSoon
      ? state.liveParticipantsCommunityStats?.get(live.liveSessionId)
      : state.liveSignUpCommunityStats?.get(live.id);
  });
}

/** Of a class both: it may come near while the member looks. */
export function loadWorkoutCommunity(
  userId: string,
  workoutId: string,
  live: LiveWorkout | undefined,
) {
  const params = { userId };
  const showAllFollowings = true;
  if (!live) {
    const query = { workoutId, showAllFollowings };
    return [apiRequest(endpoints.workoutDetailsCommunityStats, { params, query })];
  }
  const { id: studioLiveSessionId, liveSessionId: id } = live;
  const signUps = apiRequest(endpoints.liveSignupCommunityStats, {
    params,
    query: { studioLiveSessionId },
  });
  if (id === undefined) return [signUps];
  const participants = apiRequest(endpoints.liveParticipantsCommunityStats, {
    params: { userId, id },
    query: { showAllFollowings },
  });
  return [signUps, participants];
}

export const loadProgramCommunity = (userId: string, programId: string) =>
  apiRequest(endpoints.programDetailsCommunityStats, {
    params: { userId },
    query: { programId, showAllFollowings: true },
  });
