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

/** "F • 30s": as much as a member lets others know. */
export const memberFactsLine = (gender: Gender | undefined, age: number | undefined): string =>
  [
    gender === undefined || gender === 'preferNotToSay' ? '' : genderInitials(gender),
    age === undefined ? '' : ageBracketText(age),
  ]
    .filter(Boolean)
    .join(' • ');
