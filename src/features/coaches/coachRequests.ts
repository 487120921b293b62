import { endpoints } from '#api/endpoints.ts';
import { apiRequest, sendGet } from '#api/request/apiRequest.ts';
import { offsetPages } from '#api/request/pagination.ts';
import { golfProTips, selectGolf } from '#features/browse/exploreRequests.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { GOLF_COACH } from '#models/catalogue/coach.ts';
import { selectFromStore } from '#store/appStore.ts';

async function loadGolfTips(): Promise<ApiResponse | undefined> {
  if (!selectFromStore(selectGolf)) await apiRequest(endpoints.trainingTypes, { cache: true });
  const golf = selectFromStore(selectGolf)?.filterItemId;
  return golf === undefined ? undefined : sendGet(golfProTips(golf));
}

/**
 * Loads the content of a coach's profile, except for the list of workouts, which
 * `coachWorkoutPages` loads.
 */
export function loadCoachProfile(userId: string, coachId: string) {
  const ofCoach = { params: { coachId } };
  const ofMember = { params: { userId } };
  return Promise.all([
    apiRequest(endpoints.coachGreatestHits, ofCoach),
    apiRequest(endpoints.coachTrendingWorkouts, ofCoach),
    apiRequest(endpoints.programFilter, { query: { CoachId: coachId, isCoachProfile: true } }),
    apiRequest(endpoints.completedWorkouts, ofMember),
    apiRequest(endpoints.completedPrograms, ofMember),
    coachId === GOLF_COACH ? loadGolfTips() : undefined,
  ]);
}

export const coachWorkoutPages = (coachId: string): LoadPage =>
  offsetPages((_headers, page) =>
    apiRequest(endpoints.workoutFilter, {
      query: { CoachId: coachId, isCoachProfile: true, ...page },
    }),
  );
