/** On these nobody is signed in yet. */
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

/** All steps of a sign-up. Only who waits for their trainer has an order to link. */
export const signUpSteps = (hasOrder: boolean): readonly SignUpStep[] => [
  ...accountSteps,
  ...questions,
  ...(hasOrder ? (['signUpLinkYourOrder'] as const) : []),
  'signUpWelcome',
];

export const needsAccount = (step: SignUpStep): boolean =>
  !(accountSteps as readonly SignUpStep[]).includes(step);
