import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { useClockValue } from '#design/hooks/useClockValue.ts';
import { between, minutes, now } from '#models/kernel/dateTime.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import type { CommunityStats } from '#models/social/communityStats.ts';
import { useFromStore } from '#store/appStore.ts';

/**
 * In the last 15 minutes before a class, the participants are shown instead of the members who have
 * signed up.
 */
const SOON = minutes(15);

const startsSoon = ({ utcScheduledAt }: LiveWorkout): boolean =>
  utcScheduledAt !== undefined && between(now(), utcScheduledAt) < SOON;

/** Returns the friends who have completed a workout, or take part in a live class. */
export function useWorkoutCommunity(
  workoutId: string,
  live: LiveWorkout | undefined,
): CommunityStats | undefined {
  const isSoon = useClockValue(() => live !== undefined && startsSoon(live));
  return useFromStore((state) => {
    if (!live) return state.workoutsCommunityStats?.get(workoutId);
    return live.liveSessionId !== undefined && isSoon
      ? state.liveParticipantsCommunityStats?.get(live.liveSessionId)
      : state.liveSignUpCommunityStats?.get(live.id);
  });
}

/**
 * Loads the friends for `useWorkoutCommunity`. For a class, loads both the sign-ups and the
 * participants, because the class may start soon.
 */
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
