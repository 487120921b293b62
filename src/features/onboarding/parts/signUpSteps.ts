/** Steps before the account exists. */
const accountSteps = ['signUpEmail', 'signUpPassword', 'signUpDoB', 'signUpName'] as const;

const questions = [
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
] as const;

export type SignUpStep =
  | (typeof accountSteps)[number]
  | (typeof questions)[number]
  | 'signUpLinkYourOrder'
  | 'signUpWelcome';

/** Returns all steps of the sign-up. `hasOrder` adds the step that links a trainer order. */
export const signUpSteps = (hasOrder: boolean): readonly SignUpStep[] => [
  ...accountSteps,
  ...questions,
  ...(hasOrder ? (['signUpLinkYourOrder'] as const) : []),
  'signUpWelcome',
];

export const needsAccount = (step: SignUpStep): boolean =>
  !(accountSteps as readonly SignUpStep[]).includes(step);
