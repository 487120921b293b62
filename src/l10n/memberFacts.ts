import type { Gender } from '#models/account/userInfo.ts';
import { commonTexts } from './common.ts';
import { socialTexts } from './social.ts';

export const genderLabel = (gender: Gender): string => commonTexts[gender];

/** Returns the initials, such as "NB" for "Non-binary". */
const genderInitials = (gender: Gender): string =>
  genderLabel(gender)
    .split('-')
    .map((part) => part.charAt(0).toUpperCase())
    .join('');

/** Returns the decade of an age, such as "30s" for 34. */
const ageBracketText = (age: number): string =>
  age < 20 ? socialTexts.teens : `${Math.floor(age / 10) * 10}s`;

type Facts = readonly [gender: Gender | undefined, age: number | undefined];

/** Returns the texts for gender and age, as far as the member shares them. */
const factsOf = ([gender, age]: Facts, genderText: (gender: Gender) => string): readonly string[] =>
  [
    gender === undefined || gender === 'preferNotToSay' ? '' : genderText(gender),
    age === undefined ? '' : ageBracketText(age),
  ].filter(Boolean);

/**
 * Returns the name of a member in a list. Without a username, it is a generic name, because real
 * names are only shown in profiles.
 */
export const listedName = ({ username }: { readonly username?: string | undefined }): string =>
  username || socialTexts.wexalMember;

/** Returns a line such as "F • 30s". */
export const memberFactsLine = (...facts: Facts): string =>
  factsOf(facts, genderInitials).join(' • ');

/** Returns the same facts for screen readers, such as "Female 30s". */
export const spokenMemberFacts = (...facts: Facts): string => factsOf(facts, genderLabel).join(' ');
