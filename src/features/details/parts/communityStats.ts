import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { AppState } from '#models/AppState.ts';
import { between, minutes, now } from '#models/kernel/dateTime.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import type { CommunityStats } from '#models/social/communityStats.ts';

/** From then on it counts who takes part in a class, no longer who wants to. */
const SOON = minutes(15);

const startsSoon = ({ utcScheduledAt }: LiveWorkout): boolean =>
  utcScheduledAt !== undefined && between(now(), utcScheduledAt) < SOON;

/** Whom the member follows among those who do a workout, or a class. */
export function communityOf(
  state: AppState,
  workoutId: string,
  live: LiveWorkout | undefined,
): CommunityStats | undefined {
  if (!live) return state.workoutsCommunityStats?.get(workoutId);
  return live.liveSessionId !== undefined && startsSoon(live)
    ? state.liveParticipantsCommunityStats?.get(live.liveSessionId)
    : state.liveSignUpCommunityStats?.get(live.id);
}

export function loadWorkoutCommunity(
  userId: string,
  workoutId: string,
  live: LiveWorkout | undefined,
) {
  const params = { userId };
  if (!live)
    return apiRequest(endpoints.workoutDetailsCommunityStats, {
      params,
      query: { workoutId, showAllFollowings: true },
    });
  if (live.liveSessionId !== undefined && startsSoon(live))
    return apiRequest(endpoints.liveParticipantsCommunityStats, {
      params: { userId, id: live.liveSessionId },
      query: { showAllFollowings: true },
    });
  return apiRequest(endpoints.liveSignupCommunityStats, {
    params,
    query: { studioLiveSessionId: live.id },
  });
}

export const loadProgramCommunity = (userId: string, programId: string) =>
  apiRequest(endpoints.programDetailsCommunityStats, {
    params: { userId },
    query: { programId, showAllFollowings: true },
  });
