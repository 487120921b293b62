/*
 * Builds the filters as groups of a title and its options, which are texts ready to display. Only
 * the goals depend on the member: inactive ones are dropped, and without goals the group stays,
 * with no options.
 */
import { commonTexts } from '#l10n/common.ts';
import { genderLabel } from '#l10n/memberFacts.ts';
import { socialTexts } from '#l10n/social.ts';
import type { AppState } from '#models/AppState.ts';

/**
 * Ordered from young to old. The ranges must meet without overlapping, so that nobody fits two of
 * them.
 */
const ages = [
  socialTexts.nineteenAndUnder,
  '20-29',
  '30-39',
  '40-49',
  '50-59',
  '60-69',
  socialTexts.seventyAndOver,
];

/** Returns the groups of people with whom members can compare themselves. */
export const demographicFilters = (goals: AppState['goals']) => [
  {
    title: commonTexts.gender,
    options: (['male', 'female', 'nonBinary', 'preferNotToSay'] as const).map(genderLabel),
  },
  { title: socialTexts.age, options: ages },
  {
    title: socialTexts.goal,
    options: [...(goals?.values() ?? [])].filter(({ active }) => active).map(({ name }) => name),
  },
  {
    title: commonTexts.levelLabel,
    options: (['beginner', 'intermediate', 'advanced'] as const).map(commonTexts.level),
  },
];
