import { differenceInDays } from 'date-fns';
import type { AppState } from '#models/AppState.ts';
import { parseDateTime, toDate } from '#models/kernel/dateTime.ts';
import type { Challenge, ChallengeEnrollment } from '#models/schedule/challenge.ts';

export const NEW_MEMBER_CHALLENGE = 'e70d54f6-0de6-471b-80dc-4da78ca77015';

/** Whole days; below zero once it is over. */
export function daysLeft({ deadlineDate }: ChallengeEnrollment, at: Date): number | undefined {
  const deadline = parseDateTime(deadlineDate ?? '');
  if (deadline === undefined) return undefined;
  const end = toDate(deadline);
  return end < at ? -1 : differenceInDays(end, at);
}

/** The one that a member may enter after the first workout, until it is over. */
export const selectNewMemberChallenge = (
  { challengeEnrollments = [] }: AppState,
  at = new Date(),
): ChallengeEnrollment | undefined =>
  challengeEnrollments.find(
    (one) => one.challengeId === NEW_MEMBER_CHALLENGE && (daysLeft(one, at) ?? 0) >= 0,
  );

/** The same challenge, as long as the member is only invited to it. */
export const selectOfferedChallenge = ({ availableChallenges }: AppState): Challenge | undefined =>
  availableChallenges?.find(({ id }) => id === NEW_MEMBER_CHALLENGE);
