/*
 * Builds the sample population of the mock server: a list of named members with detailed data,
 * followed by a generated crowd that gives lists a realistic length. Both groups get their
 * defaults from `newMember` and pass through `withSamplePast`, which delays the workout history
 * until it is first read and then keeps it by member id. Random values come from generators seeded
 * with strings derived from the names, so the order of the draws is part of the data: an
 * additional draw changes the values after it.
 */
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { SocialSettings } from '#models/social/member.ts';
import type { Catalogue } from '../catalogue/catalogue.ts';
import { randomFrom } from '../random.ts';
import type { Enrollment, Member } from './member.ts';
import { newMember, permissionsOf } from './newMember.ts';
import {
  joinedProgram,
  newestFirst,
  trainedInThePast,
  withSamplePast,
  workoutsDone,
} from './past.ts';

/** Members for feeds, leaderboards and lists of followers. */
const people: readonly [firstName: string, lastName: string, location?: string][] = [
  ['Ada', 'Fenwick', 'Portland, OR'],
  ['Bram', 'Oosterhuis', 'Utrecht'],
  ['Chidi', 'Anozie', 'Houston, TX'],
  ['Delphine', 'Roux-Marchetti'],
  ['Eero', 'Salonen', 'Duluth, MN'],
  ['Farah', 'Nazari', 'San Jose, CA'],
  ['Gus', 'Pickering', 'Leeds'],
  ['Hana', 'Morikawa', 'Seattle, WA'],
  ['Ivo', 'Petrov'],
  ['June', 'Castellan', 'Asheville, NC'],
  ['Kofi', 'Boateng', 'Brooklyn, NY'],
  ['Lotte', 'Van den Heuvel-Achterberg', 'Llanfairpwllgwyngyll'],
  ['Marcus', 'Tran', 'Austin, TX'],
  ['Noor', 'Haddad', 'Dearborn, MI'],
  ['Otis', 'Greenleaf', 'Boulder, CO'],
  ['Paloma', 'Reyes', 'Tucson, AZ'],
  ['Quentin', 'Ashby'],
  ['Rosa', 'Lindqvist', 'Malmö'],
  ['Sanjay', 'Iyer', 'Chicago, IL'],
  ['Tilda', 'Brook', 'Bristol'],
  ['Umar', 'Siddiq', 'Toronto'],
  ['Vera', 'Kowalczyk', 'Buffalo, NY'],
  ['Wes', 'Tanaka', 'Honolulu, HI'],
  ['Xiomara', 'Delgado', 'Miami, FL'],
  ['Yusuf', 'Karaca'],
  ['Zoe', 'Applegate', 'Missoula, MT'],
];

/** Members who hide all their data, even from followers. */
const PRIVATE = new Set(['delphine', 'quentin', 'yusuf']);

/** Members with the same workouts as another one, so that they share a rank on the leaderboards. */
const TWINS = new Map([
  ['bram', 'ada'],
  ['hana', 'gus'],
  ['kofi', 'gus'],
]);

/**
 * Returns the member's programs. A third of the members have one, and half of those have the first
 * program.
 */
function joinedBy(index: number, { programs }: Catalogue): readonly Enrollment[] {
  // Of the indexes that qualify, even ones get different programs: 2 gets `programs[1]` and 8 gets
  // `programs[4]`. Odd ones, such as 5, get `programs[0]`. If the catalogue is too short for an
  // index, the lookup yields undefined and the member joins nothing.
  const program = index % 3 === 2 ? programs[index % 2 === 0 ? index / 2 : 0] : undefined;
  if (!program) return [];
  return [joinedProgram(program.id, 5 + index / 2, { workoutsPerWeek: program.workoutsPerWeek })];
}

function trainingMember(
  [firstName, lastName, location]: (typeof people)[number],
  index: number,
  catalogue: Catalogue,
): Member {
  const id = firstName.toLowerCase();
  const rhythm = TWINS.get(id) ?? id;
  const random = randomFrom(rhythm);
  // At least 60 days, so that the generated past, which starts 31 days ago, lies within the
  // membership.
  const joinedDaysAgo = random.between(60, 900);
  // Months end at 9 because the template writes a fixed zero before them. A 10 would result in an
  // invalid month, "010".
  const userInfo = {
    location,
    dateOfBirth: `${random.between(1950, 2004)}-0${random.between(1, 9)}-12`,
    gender: random.pick(['female', 'male', 'nonBinary'] as const),
  };
  // Facebook ids have more digits than a number can represent.
  const facebookId = id.length === 4 ? `101588473625190${random.between(10, 99)}` : undefined;
  const social = SocialSettings.make({ userId: id, facebookId });
  const permissions = permissionsOf(id, PRIVATE.has(id) ? 'private' : 'public');
  const enrollments = joinedBy(index, catalogue);
  const about = { firstName, lastName, joinedDaysAgo, userInfo };
  const member = newMember(id, about, { social, permissions, enrollments });
  const strength = 0.7 + random.next();
  // Covers 32 days, including today. With `perWeek` 3, a workout happens on each day with a chance
  // of 3/7, which makes about 14 in total.
  const past = { userId: id, from: 31, to: 0, perWeek: random.between(1, 6), strength, rhythm };
  // Both lists are newest first, but their days overlap, so the merged list must be sorted again.
  // Copying the member with a spread would read `history` and generate it at once.
  return withSamplePast(member, () =>
    newestFirst([
      ...trainedInThePast(past, catalogue),
      ...enrollments.flatMap((program) => workoutsDone(id, program, strength, catalogue)),
    ]),
  );
}

/**
 * Names for hundreds of members with little data, so that leaderboards and communities have a
 * realistic length.
 */
const firstNames =
  'Amy Ben Cleo Dan Eve Finn Gia Hal Iris Jon Kay Leo Mia Ned Opal Pam Ray Sue Tom Una Val Will Yan'.split(
    ' ',
  );
const lastNames =
  'Adler Birch Cross Dunn Ellis Frost Grey Holt Irwin Jones King Lane Moore Nash Owen Park Quinn Reed Stone Tate Wood'.split(
    ' ',
  );

const FOLLOWERS_OF_JUNE = 60;

function crowd(catalogue: Catalogue): readonly Member[] {
  const programs = catalogue.programs.map(({ id }) => joinedProgram(id, 1));
  // These members share one history with a workout each day. Each has done some of them.
  let shared: readonly WorkoutHistory[] | undefined;
  const daily = { userId: 'crowd', from: 30, to: 1, perWeek: 7, strength: 0.9 };
  // Runs at the first read of a crowd member's history. The others reuse the result, so the whole
  // crowd costs one simulation.
  const sharedPast = () => (shared ??= trainedInThePast(daily, catalogue));
  return firstNames.flatMap((firstName, row) =>
    lastNames.map((lastName, column) => {
      // Counts row by row: with 21 last names, Ben Adler has 1 * 21 + 0 = 21.
      const index = row * lastNames.length + column;
      const userId = `${firstName}-${lastName}`.toLowerCase();
      // Only a third of the remainders hit a program: with 4 programs, 0 to 3 out of 0 to 11.
      // Without programs, the remainder is NaN and nobody is enrolled.
      const program = programs[index % (3 * programs.length)];
      const random = randomFrom(userId);
      const userInfo = {
        dateOfBirth: `${random.between(1945, 2007)}-0${random.between(1, 9)}-21`,
        gender: random.pick(['female', 'male'] as const),
      };
      const member = newMember(
        userId,
        { firstName, lastName, joinedDaysAgo: 40 + index, userInfo },
        {
          enrollments: program ? [program] : [],
          followings: new Set(index < FOLLOWERS_OF_JUNE ? ['june'] : []),
        },
      );
      // The share is drawn once per member, then each shared workout is kept with that chance.
      // Filtering preserves the order, newest first, and the entries are copied because other
      // members use the same ones.
      return withSamplePast(member, () => {
        const share = 0.02 + 0.55 * random.next();
        return sharedPast()
          .filter(() => random.next() < share)
          .map((one) => ({ ...one, id: one.id.replace('crowd', userId), userId }));
      });
    }),
  );
}

export const community = (catalogue: Catalogue): readonly Member[] => [
  ...people.map((person, index) => trainingMember(person, index, catalogue)),
  ...crowd(catalogue),
];
