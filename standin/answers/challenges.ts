/*
 * Answers requests about the one challenge for new members. Only the day of joining is stored, as
 * `challengeSince`. It withdraws the offer and makes the enrollment appear, whose progress is
 * counted from the workout history at each request, so nothing has to be updated after a workout.
 */
import { endpoints } from '#api/endpoints.ts';
import { textAt } from '#models/kernel/json.ts';
import {
  Challenge,
  ChallengeEnrollment,
  ChallengeProgress,
  ProgressWorkoutDays,
} from '#models/schedule/challenge.ts';
import { dayAfter, dayOfMoment, today } from '../worlds/days.ts';
import type { Member } from '../worlds/members/member.ts';
import { answer, refused, say, sayAll } from './row.ts';

const DAYS = 30;
const WORKOUT_DAYS = 12;

/** The app finds the challenge by this id, and offers it after a member's first workout. */
const newMemberChallenge = Challenge.make({
  id: 'e70d54f6-0de6-471b-80dc-4da78ca77015',
  name: 'New Member Challenge',
  description: `Train on ${WORKOUT_DAYS} days within your first ${DAYS}.`,
});

function enrollmentOf({ userInfo, history }: Member, startDate: string): ChallengeEnrollment {
  // Several workouts on one day count once, and the start day counts too. With a start on March 5,
  // two workouts that day and one on March 7 make 2 days, while one on March 4 is ignored.
  const days = new Set(history.map(({ utcTimestamp }) => dayOfMoment(utcTimestamp)));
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
 * The comparison is strict: a member who joined the app on March 1 is invited up to March 30, and
 * no longer on March 31.
 */
const isInvited = ({ userInfo, challengeSince }: Member): boolean =>
  challengeSince === undefined && dayOfMoment(userInfo.createdAt!) > dayAfter(today(), -DAYS);

export const challengeAnswers = [
  answer(endpoints.availableChallenges, 'get', ({ owner }) =>
    sayAll(Challenge, isInvited(owner) ? [newMemberChallenge] : []),
  ),
  answer(endpoints.challengeEnrollments, 'get', ({ owner }) =>
    sayAll(
      ChallengeEnrollment,
      owner.challengeSince === undefined ? [] : [enrollmentOf(owner, owner.challengeSince)],
    ),
  ),
  answer(endpoints.joinChallenge, 'post', ({ member, body }) => {
    if (textAt(body, 'challengeId') !== newMemberChallenge.id) return refused('Unknown challenge');
    // Joining again keeps the first day, so it neither moves the deadline nor resets the progress.
    member.challengeSince ??= today();
    return say(ChallengeEnrollment, enrollmentOf(member, member.challengeSince));
  }),
];
