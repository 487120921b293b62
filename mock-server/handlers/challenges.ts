/*
 * Offers one challenge to new members, lets them join it and reports their progress. The only
 * stored state is the day of joining on the member, and undefined means that the member hasn't
 * joined. The enrollment is computed from that day and the workout history on each request, so
 * progress follows new workouts without any update.
 */
import { endpoints } from '#api/endpoints.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { textAt } from '#models/kernel/json.ts';
import {
  Challenge,
  ChallengeEnrollment,
  ChallengeProgress,
  NEW_MEMBER_CHALLENGE,
  ProgressWorkoutDays,
} from '#models/schedule/challenge.ts';
import { today } from '../data/days.ts';
import type { Member } from '../data/members/member.ts';
import { errorResponse, handler, jsonListResponse, jsonResponse } from './handler.ts';

/**
 * Serves both as the length of the challenge and as the time after sign-up in which it is offered.
 */
const DAYS = 30;
const WORKOUT_DAYS = 12;

/** The app finds the challenge by this id, and offers it after a member's first workout. */
const newMemberChallenge = Challenge.make({
  id: NEW_MEMBER_CHALLENGE,
  name: 'New Member Challenge',
  description: `Train on ${WORKOUT_DAYS} days within your first ${DAYS}.`,
});

function enrollmentOf({ userInfo, history }: Member, startDate: string): ChallengeEnrollment {
  // The set counts days, not workouts: two workouts on the start day and one two days later give
  // 2. The start day itself is included.
  const days = new Set(history.map(({ utcTimestamp }) => dayOf(utcTimestamp)));
  const counted = [...days].filter((day) => day >= startDate).length;
  return ChallengeEnrollment.make({
    id: `challenge-${userInfo.id}`,
    userId: userInfo.id,
    challengeId: newMemberChallenge.id,
    startDate,
    deadlineDate: dayAfter(startDate, DAYS),
    challenge: newMemberChallenge,
    progress: ChallengeProgress.make({
      workoutDays: ProgressWorkoutDays.make({ days: counted, target: WORKOUT_DAYS }),
    }),
  });
}

/**
 * The comparison is strict: a member who signed up 29 days ago is invited, one who signed up 30
 * days ago isn't. Joining ends the invitation.
 */
const isInvited = ({ userInfo, challengeSince }: Member): boolean =>
  challengeSince === undefined && dayOf(userInfo.createdAt!) > dayAfter(today(), -DAYS);

export const challengeHandlers = [
  handler(endpoints.availableChallenges, 'get', ({ owner }) =>
    jsonListResponse(Challenge, isInvited(owner) ? [newMemberChallenge] : []),
  ),
  handler(endpoints.challengeEnrollments, 'get', ({ owner }) =>
    jsonListResponse(
      ChallengeEnrollment,
      owner.challengeSince === undefined ? [] : [enrollmentOf(owner, owner.challengeSince)],
    ),
  ),
  handler(endpoints.joinChallenge, 'post', ({ member, body }) => {
    if (textAt(body, 'challengeId') !== newMemberChallenge.id)
      return errorResponse('Unknown challenge');
    // Joining again keeps the first start day, so the progress and the deadline don't change.
    member.challengeSince ??= today();
    return jsonResponse(ChallengeEnrollment, enrollmentOf(member, member.challengeSince));
  }),
];
