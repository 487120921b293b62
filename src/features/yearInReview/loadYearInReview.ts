/*
 * Requests the data behind the story in two steps: first the stats, which name the top workout and
 * movement, then everything else at once.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { isSuccess, readBody } from '#api/request/response.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import { now } from '#models/kernel/dateTime.ts';
import { YearInReviewStat } from '#models/progress/yearInReview.ts';
import { reviewYear } from './reviewYear.ts';

export const loadYearInReviewStat = (userId: string) =>
  apiRequest(endpoints.yearInReview, { params: { userId }, cache: true });

/**
 * In other years, 29 February rolls over to 1 March: 2028 gives month 1, 2027 gives month 2. UTC
 * keeps the time zone out of it.
 */
const isLeapYear = (year: number): boolean => new Date(Date.UTC(year, 1, 29)).getUTCMonth() === 1;

/**
 * Turns a failed or unreadable response into undefined, so that the load can go on without that
 * part.
 */
const ifAny = <T>(response: ApiResponse, kind: Codec<T>): T | undefined =>
  isSuccess(response) && !response.isUnreadable ? readBody(response, kind) : undefined;

async function loadProgramIdOf(workoutId: string): Promise<string | undefined> {
  const response = await apiRequest(endpoints.workoutDetails, { params: { workoutId } });
  return ifAny(response, Workout)?.programId;
}

/**
 * Loads all data of the story into the store. The story leaves out pages whose data fails to load.
 */
export async function loadYearInReview(userId: string): Promise<void> {
  if (userId === '') return;
  // On 10 February 2027 this is 2026, which makes the end date 2026-12-31 and the limit 365.
  const year = reviewYear(dayOf(now()));
  const ofYear = {
    params: { userId },
    query: {
      endDate: `${year}-12-31`,
      limit: isLeapYear(year) ? '366' : '365',
      isYearInReview: 'true',
    },
  };
  // Has to finish first, because the requests for the workout, movement and program need its ids.
  const response = await apiRequest(endpoints.yearInReview, { params: { userId } });
  const { highestVolumeWorkout, topMovement } = ifAny(response, YearInReviewStat) ?? {};
  const programId = highestVolumeWorkout && (await loadProgramIdOf(highestVolumeWorkout.workoutId));
  // Without a top movement or program, its entry is just a falsy value, which `Promise.all`
  // accepts.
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
