/*
 * Builds the cast of mock members that stand for different situations, from a fresh sign-up to
 * five years of training. A builder usually calls `newMember` with an id, personal details and
 * overrides, then hands the result to `withSamplePast` along with a function that supplies the
 * finished workouts. Dates are given as distances from today, so the members keep the same age
 * however long the code is in use. The history has to fit the sign-up: its `from` may not be
 * larger than `joinedDaysAgo`. `samples` passes one catalogue to the builders that need workouts.
 */
import { UserSettings } from '#models/account/settings.ts';
import { dayAfter } from '#models/kernel/calendarDay.ts';
import { change } from '#models/kernel/record.ts';
import type { Catalogue } from '../catalogue/catalogue.ts';
import { composeDailyLift, freeLifts } from '../catalogue/customWorkouts.ts';
import { allSigned } from '../catalogue/terms.ts';
import { momentAt, today } from '../days.ts';
import { activeMember } from './activeMember.ts';
import type { Member } from './member.ts';
import { allAnnouncementsSeen, newMember } from './newMember.ts';
import {
  joinedProgram,
  newestFirst,
  scanned,
  trainedInThePast,
  withSamplePast,
  workoutsDone,
} from './past.ts';
import { perform } from './training.ts';

/** A member who has just signed up. */
const newcomer = (): Member =>
  newMember('new-member', { firstName: 'Nora', lastName: 'Sample', joinedDaysAgo: 0 });

/** A member who has done three workouts, in which the trainer measured the starting weights. */
function beginner(catalogue: Catalogue): Member {
  // The id is more than a label. `perform` builds its random seeds from the user id, so renaming a
  // member changes the weights and reps that it simulates for them.
  const id = 'beginner-member';
  // `as const` keeps `trialing` as a literal type. In an object declared apart from the call, it
  // would otherwise widen to `string`.
  const about = {
    firstName: 'Bea',
    lastName: 'Sample',
    joinedDaysAgo: 4,
    subscription: { state: 'trialing' },
  } as const;
  // The range covers the days 3, 2 and 1 before today. At seven workouts per week that is one per
  // day, hence three, and the first is a day after joining. The strength of 0.6 matches the one in
  // `more`, so that the history and the member agree.
  const past = { userId: id, from: 3, to: 1, perWeek: 7, strength: 0.6, isNew: true };
  const more = {
    strength: 0.6,
    challengeSince: dayAfter(today(), -3),
    dailyLift: composeDailyLift(id),
  };
  return withSamplePast(newMember(id, about, more), () => trainedInThePast(past, catalogue));
}

/** A member who has trained for five years and completed programs. Has the longest name. */
function veteran(catalogue: Catalogue): Member {
  const id = 'veteran-member';
  // The end is `days` after the start, counted from today: a program of 28 days that began 500
  // days ago ended at day 28 - 500 = -472.
  const ended = (programId: string, daysAgo: number, days: number) =>
    joinedProgram(programId, daysAgo, {
      status: 'completed',
      endedAt: momentAt(days - daysAgo, 20),
    });
  // These enrollments are used twice, for the member and for the workouts done in them, so both
  // show the same programs and dates.
  const programs = [ended('push-pull-legs', 500, 28), ended('golf-strong', 200, 28)];
  const dailyLift = composeDailyLift(id);
  // The newest body scan, from 2 days ago, has failed, so the latest successful one is 30 days
  // old. The subscription is still running, but its cancellation is scheduled 20 days ahead.
  const member = newMember(
    id,
    {
      firstName: 'Maximiliane-Charlotte',
      lastName: 'Featherstonehaugh-Wolfeschlegelstein',
      joinedDaysAgo: 1_830,
      subscription: { cancelScheduledAt: momentAt(20) },
      userInfo: {
        dateOfBirth: '1959-02-28',
        gender: 'female',
        level: 'advanced',
        workoutsPerWeek: 4,
      },
    },
    {
      enrollments: programs,
      dailyLift,
      strength: 1.6,
      signedTerms: allSigned(1_000),
      settings: { ...allAnnouncementsSeen, hasSeenBodygramInstructions: true },
      bodyScans: [scanned(400), scanned(30), scanned(2, { failed: true })],
      followings: new Set(['active-member', 'ada', 'june', 'kofi']),
    },
  );
  // Training starts 1,825 days ago, which is 5 times 365 and five days after joining. `own`
  // contains the same daily lift that the member has.
  const always = {
    from: 1_825,
    to: 1,
    perWeek: 5.7,
    strength: 0.85,
    isNew: true,
    own: [dailyLift],
  };
  // The program workouts fall within the years of regular training, so joining the two lists
  // leaves them out of order. `newestFirst` restores a single order by time.
  return withSamplePast(member, () =>
    newestFirst([
      ...programs.flatMap((program) => workoutsDone(id, program, 1.3, catalogue)),
      ...trainedInThePast({ userId: id, ...always }, catalogue),
    ]),
  );
}

/**
 * A member who uses another member's trainer. Has no membership, username or public data, and
 * hasn't seen any announcements.
 */
function guest(catalogue: Catalogue): Member {
  const id = 'guest-member';
  const userInfo = { purpose: 'guest', wexalStatus: 'exploring', username: undefined } as const;
  // Settings made from an empty object leave out `allAnnouncementsSeen`, which the veteran's
  // settings include. The explicit `undefined` and empty values stand for the missing membership.
  const member = newMember(
    id,
    { firstName: 'Guest', lastName: 'Sample', joinedDaysAgo: 3, userInfo },
    {
      permissions: undefined,
      subscriber: undefined,
      subscriptions: [],
      onLeaderboards: false,
      settings: UserSettings.make({}),
      signedTerms: [],
    },
  );
  // The last workout was two days ago, so unlike the other members with a regular past, this one
  // has nothing for yesterday.
  const past = { userId: id, from: 3, to: 2, perWeek: 7, strength: 0.9 };
  return withSamplePast(member, () => trainedInThePast(past, catalogue));
}

/**
 * A member who has only stretched once, without a plan or weights, so most statistics are empty.
 */
function stretcher(catalogue: Catalogue): Member {
  const id = 'stretching-member';
  const member = newMember(
    id,
    { firstName: 'Stella', lastName: 'Sample', joinedDaysAgo: 2 },
    { onLeaderboards: false },
  );
  const begin = momentAt(-1, 9);
  // `perform` supplies the times, name and calories, then the volume, work and movement sets are
  // replaced by empty values. The assertion relies on at least one free lift, because `perform`
  // reads the workout's fields right away.
  return withSamplePast(member, () => [
    change(perform(freeLifts()[0]!, { userId: id, begin, strength: 1 }, catalogue), {
      totalVolume: 0,
      totalWork: 0,
      movementSets: [],
    }),
  ]);
}

/** The account of a clinic, which patients share. */
function clinic(catalogue: Catalogue): Member {
  const id = 'clinic-member';
  const member = newMember(id, {
    firstName: 'Riverside',
    lastName: 'Physiotherapy',
    joinedDaysAgo: 90,
    userInfo: { purpose: 'healthcare' },
  });
  // Starts 89 days ago, one day after the account was opened.
  const past = { userId: id, from: 89, to: 1, perWeek: 5, strength: 0.7, isNew: true };
  return withSamplePast(member, () => trainedInThePast(past, catalogue));
}

/** A member who hasn't verified their email address. */
const unverified = (): Member =>
  newMember('unverified-member', {
    firstName: 'Una',
    lastName: 'Sample',
    joinedDaysAgo: 0,
    userInfo: { emailVerified: false, wexalStatus: 'purchased' },
  });

/** The members for development and tests: `?as=active-member`. */
export const samples = (catalogue: Catalogue): readonly Member[] => [
  activeMember(catalogue),
  newcomer(),
  beginner(catalogue),
  veteran(catalogue),
  guest(catalogue),
  clinic(catalogue),
  unverified(),
  stretcher(catalogue),
];
