import { differenceInDays } from 'date-fns';
import type { AppState } from '#models/AppState.ts';
import { parseDateTime, toDate } from '#models/kernel/dateTime.ts';
import type { Challenge, ChallengeEnrollment } from '#models/schedule/challenge.ts';

export const NEW_MEMBER_CHALLENGE = 'e70d54f6-0de6-471b-80dc-4da78ca77015';

/** Returns the number of whole days until the deadline. Negative after it. */
export function daysLeft({ deadlineDate }: ChallengeEnrollment, at: Date): number | undefined {
  const deadline = parseDateTime(deadlineDate ?? '');
  if (deadline === undefined) return undefined;
  const end = toDate(deadline);
  return end < at ? -1 : differenceInDays(end, at);
}

/** Returns the member's enrollment in the new members' challenge. Undefined after the deadline. */
export const selectNewMemberChallenge = (
  { challengeEnrollments = [] }: AppState,
  at = new Date(),
): ChallengeEnrollment | undefined =>
  challengeEnrollments.find(
    (one) => one.challengeId === NEW_MEMBER_CHALLENGE && (daysLeft(one, at) ?? 0) >= 0,
  );

/** Returns the new members' challenge if the member can still join it. */
export const selectOfferedChallenge = ({ availableChallenges }: AppState): Challenge | undefined =>
  availableChallenges?.find(({ id }) => id === NEW_MEMBER_CHALLENGE);
