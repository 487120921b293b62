import { expect, test } from 'vitest';
import { ChallengeEnrollment } from '#models/schedule/challenge.ts';
import { newAppState } from '#store/newAppState.ts';
import { selectNewMemberChallenge } from './newMemberChallenge.ts';

test.each([
  ['2027-01-20T09:00:00', true],
  ['2027-01-29T23:59:00', true],
  ['2027-01-30T00:01:00', false],
])(
  'selectNewMemberChallenge with a deadline on January 30 finds a challenge on %s: %s',
  (at, isThere) => {
    const enrollment = ChallengeEnrollment.make({
      id: 'mine',
      challengeId: 'e70d54f6-0de6-471b-80dc-4da78ca77015',
      deadlineDate: '2027-01-30',
    });
    const state = newAppState({ challengeEnrollments: [enrollment] });
    expect(selectNewMemberChallenge(state, new Date(at)) !== undefined).toBe(isThere);
  },
);
