/*
 * Builds the other members of a world, in two groups: a named circle with full profiles, and a
 * larger crowd with little more than a name. Both take the same path: a new member is made, a
 * description of the member's past is put together, and withPast joins the two. Details of the
 * named circle are drawn from a random source that starts from a rhythm, while the crowd gets
 * fixed values.
 */
import { SocialSettings } from '#models/social/member.ts';
import type { Catalogue } from '../catalogue/catalogue.ts';
import { randomFrom } from '../random.ts';
import type { Member } from './member.ts';
import { newMember } from './newMember.ts';
import { trainedInThePast, withPast } from './past.ts';

/** Members whom others follow, see in their feed and race on the leaderboards. */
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

/** Others who train now and then: with them the leaderboards are longer than a page. */
const firstNames = ['Amy', 'Ben', 'Cleo', 'Dan', 'Eve', 'Finn', 'Gia'];
/**
 * A last name is also the rhythm of the quiet members who bear it, so every name added here brings
 * seven members with a rhythm of their own.
 */
const lastNames = ['Adler', 'Birch', 'Cross', 'Dunn', 'Ellis', 'Frost', 'Grey', 'Holt'];
/**
 * Every first name meets every last name: 7 times 8 makes 56 members.
 */
const quietPeople = firstNames.flatMap((firstName) =>
  lastNames.map((lastName) => [firstName, lastName] as const),
);

/** Two of them train by the same rhythm, and so share a rank on the leaderboards. */
const TWINS = new Map([
  ['bram', 'ada'],
  ['hana', 'gus'],
  ['ivo', 'gus'],
]);

function trainingMember(
  [firstName, lastName, location]: (typeof people)[number],
  catalogue: Catalogue,
) {
  // First names serve as user ids, so no two people in the list may share one.
  const id = firstName.toLowerCase();
  const rhythm = TWINS.get(id) ?? id;
  // All draws below come from this source in turn, so adding or moving one changes the values
  // drawn after it.
  const random = randomFrom(rhythm);
  const joinedDaysAgo = random.between(60, 900);
  // Months stop at 9 because the text already holds the leading zero. The day is 12 for everybody,
  // which exists in every month.
  const userInfo = {
    location,
    dateOfBirth: `${random.between(1950, 2004)}-0${random.between(1, 9)}-12`,
    gender: random.pick(['female', 'male', 'nonBinary'] as const),
  };
  // The social network's ids have more digits than a number can hold.
  const facebookId = id.length === 4 ? `101588473625190${random.between(10, 99)}` : undefined;
  const social = SocialSettings.make({ userId: id, facebookId });
  const member = newMember(id, { firstName, lastName, joinedDaysAgo, userInfo }, { social });
  const strength = 0.7 + random.next();
  // The past covers 31 days ago up to today. Everybody here joined at least 60 days ago, so no
  // workout comes before the member did.
  const past = { userId: id, from: 31, to: 0, perWeek: random.between(1, 6), strength, rhythm };
  // The past is handed over as a function, so it is withPast that decides when to work it out.
  return withPast(member, () => trainedInThePast(past, catalogue));
}

function quietMember([firstName, lastName]: (typeof quietPeople)[number], catalogue: Catalogue) {
  // The hyphen keeps these ids apart from those of the named circle, which are bare first names.
  const userId = `${firstName}-${lastName}`.toLowerCase();
  const member = newMember(userId, { firstName, lastName, joinedDaysAgo: 400 });
  // Ends three days ago, so these members have done nothing today or in the two days before. The
  // rhythm keeps its capital letter and so can't equal one of the named circle, whose rhythms are
  // lower case.
  const past = { userId, from: 25, to: 3, perWeek: 0.6, strength: 0.8, rhythm: lastName };
  return withPast(member, () => trainedInThePast(past, catalogue));
}

/**
 * Gives 26 named members and then 56 quiet ones, 82 in all. Every call makes them anew, so a
 * caller that needs the same objects again must keep the list.
 */
export const community = (catalogue: Catalogue): readonly Member[] => [
  ...people.map((person) => trainingMember(person, catalogue)),
  ...quietPeople.map((person) => quietMember(person, catalogue)),
];
