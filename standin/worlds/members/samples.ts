import type { Catalogue } from '../catalogue/catalogue.ts';
import { composeDailyLift } from '../catalogue/customWorkouts.ts';
import { momentAt } from '../days.ts';
import { activeMember } from './activeMember.ts';
import type { Member } from './member.ts';
import { newMember, permissionsOf } from './newMember.ts';
import { joinedProgram, trainedInThePast, withPast, workoutsDone } from './past.ts';

/** Has signed up a moment ago and never trained. */
const newcomer = (): Member =>
  newMember('new-member', { firstName: 'Nora', lastName: 'Sample', joinedDaysAgo: 0 });

/** Has trained for three years, finished programs, and has the longest name. */
function veteran(catalogue: Catalogue): Member {
  const id = 'veteran-member';
  const ended = (programId: string, daysAgo: number, days: number) =>
    joinedProgram(programId, daysAgo, {
      status: 'completed',
      endedAt: momentAt(days - daysAgo, 20),
    });
  const programs = [ended('push-pull-legs', 500, 28), ended('golf-strong', 200, 28)];
  const member = newMember(
    id,
    {
      firstName: 'Maximiliane-Charlotte',
      lastName: 'Featherstonehaugh-Wolfeschlegelstein',
      joinedDaysAgo: 1_100,
      userInfo: {
        dateOfBirth: '1959-02-28',
        gender: 'female',
        level: 'advanced',
        workoutsPerWeek: 4,
      },
    },
    {
      enrollments: programs,
      dailyLift: composeDailyLift(id),
      followings: new Set(['active-member', 'ada', 'june', 'kofi']),
    },
  );
  const always = { userId: id, from: 1_095, to: 1, perWeek: 3, strength: 1.3 };
  return withPast(member, () =>
    [
      ...programs.flatMap((program) => workoutsDone(id, program, 1.6, catalogue)),
      ...trainedInThePast(always, catalogue),
    ].toSorted((one, other) => other.utcTimestamp - one.utcTimestamp),
  );
}

/** Uses somebody else's trainer: no membership, nothing public. */
const guest = (): Member =>
  newMember(
    'guest-member',
    {
      firstName: 'Guest',
      lastName: 'Sample',
      joinedDaysAgo: 3,
      userInfo: { purpose: 'guest', wexalStatus: 'exploring' },
    },
    {
      permissions: permissionsOf('guest-member', 'private'),
      subscriber: undefined,
      subscriptions: [],
      onLeaderboards: false,
    },
  );

/** An account of a clinic, whose patients train with it. */
const clinic = (): Member =>
  newMember('clinic-member', {
    firstName: 'Riverside',
    lastName: 'Physiotherapy',
    joinedDaysAgo: 90,
    userInfo: { purpose: 'healthcare' },
  });

/** Has not followed the link in the e-mail yet. */
const unverified = (): Member =>
  newMember('unverified-member', {
    firstName: 'Una',
    lastName: 'Sample',
    joinedDaysAgo: 0,
    userInfo: { emailVerified: false, wexalStatus: 'purchased' },
  });

/** The members as whom developers and tests sign in: `?as=active-member`. */
export const samples = (catalogue: Catalogue): readonly Member[] => [
  activeMember(catalogue),
  newcomer(),
  veteran(catalogue),
  guest(),
  clinic(),
  unverified(),
];
