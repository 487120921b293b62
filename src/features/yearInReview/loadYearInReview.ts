import { endpoints } from '#api/endpoints.ts';
import { bodyOf, isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { Kind } from '#models/kernel/kinds.ts';
import { YearInReviewStat } from '#models/progress/yearInReview.ts';
import { reviewYear } from './reviewYear.ts';

const isLeapYear = (year: number): boolean => new Date(Date.UTC(year, 1, 29)).getUTCMonth() === 1;

const ifAny = <T>(response: ApiResponse, kind: Kind<T>): T | undefined =>
  isSuccess(response) && !response.isUnreadable ? bodyOf(response, kind) : undefined;

async function loadProgramIdOf(workoutId: string): Promise<string | undefined> {
  const answer = await apiRequest(endpoints.workoutDetails, { params: { workoutId } });
  return ifAny(answer, Workout)?.programId;
}

/**
 * Loads all data of the story into the store. The story leaves out pages whose data fails to load.
 */
export async function loadYearInReview(userId: string): Promise<void> {
  if (userId === '') return;
  const year = reviewYear(dayOf(now()));
  const ofYear = {
    params: { userId },
    query: {
      endDate: `${year}-12-31`,
      limit: isLeapYear(year) ? '366' : '365',
      isYearInReview: 'true',
    },
  };
  const answer = await apiRequest(endpoints.yearInReview, { params: { userId } });
  const { highestVolumeWorkout, topMovement } = ifAny(answer, YearInReviewStat) ?? {};
  const programId = highestVolumeWorkout && (await loadProgramIdOf(highestVolumeWorkout.workoutId));
  await Promise.all([
    apiRequest(endpoints.strengthScoreHistory, ofYear),
    apiRequest(endpoints.userAchievements, ofYear),
    apiRequest(endpoints.goals),
    apiRequest(endpoints.coaches),
    topMovement && apiRequest(endpoints.movement, { params: { movementId: topMovement } }),
    programId && apiRequest(endpoints.programDetails, { params: { programId } }),
  ]);
}

export const loadSupercut = ({ id: workoutId = '' }: Workout): Promise<ApiResponse> =>
  apiRequest(endpoints.workoutSupercutTimelineFromId, { params: { workoutId } });
