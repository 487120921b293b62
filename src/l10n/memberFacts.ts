import type { Gender } from '#models/account/userInfo.ts';
import { commonTexts } from './common.ts';
import { socialTexts } from './social.ts';

export const genderLabel = (gender: Gender): string => commonTexts[gender];

/** "NB" for "Non-binary". */
const genderInitials = (gender: Gender): string =>
  genderLabel(gender)
    .split('-')
    .map((part) => part.charAt(0).toUpperCase())
    .join('');

/** "30s" for 34. */
const ageBracketText = (age: number): string =>
  age < 20 ? socialTexts.teens : `${Math.floor(age / 10) * 10}s`;

type Facts = readonly [gender: Gender | undefined, age: number | undefined];

/** As much as a member lets others know. */
const factsOf = ([gender, age]: Facts, genderText: (gender: Gender) => string): readonly string[] =>
  [
    gender === undefined || gender === 'preferNotToSay' ? '' : genderText(gender),
    age === undefined ? '' : ageBracketText(age),
  ].filter(Boolean);

/** How a member is called in lists. Who has no username yet keeps their real name for their profile. */
export const listedName = ({ username }: { readonly username?: string | undefined }): string =>
  username || socialTexts.wexalMember;

/** "F • 30s" */
export const memberFactsLine = (...facts: Facts): string =>
  factsOf(facts, genderInitials).join(' • ');

/** "Female 30s", for who hears it. */
export const spokenMemberFacts = (...facts: Facts): string => factsOf(facts, genderLabel).join(' ');
