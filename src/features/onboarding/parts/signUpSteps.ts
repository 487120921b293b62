import type { ScreenName } from '#navigation/screenNames.ts';

const stepsBeforeOrder = [
  'signUpEmail',
  'signUpPassword',
  'signUpDoB',
  'signUpName',
  'signUpSetLocation',
  'signUpSetGender',
  'signUpSetHeightAndWeight',
  'signUpPrimaryGoal',
  'signUpSecondaryGoal',
  'signUpTertiaryGoal',
  'signUpGoalSummary',
  'signUpSetLevel',
  'signUpWorkoutPlan',
  'signUpDuration',
  'signUpWexalStatus',
] as const satisfies readonly ScreenName[];

export type SignUpStep =
  | (typeof stepsBeforeOrder)[number]
  | 'signUpLinkYourOrder'
  | 'signUpWelcome';

/** All steps of a sign-up. Only who waits for their trainer has an order to link. */
export const signUpSteps = (hasOrder: boolean): readonly SignUpStep[] => [
  ...stepsBeforeOrder,
  ...(hasOrder ? (['signUpLinkYourOrder'] as const) : []),
  'signUpWelcome',
];
