import type { SocialOnboardingFlow } from '#models/navigation/choices.ts';

const onboardingSteps = [
  'optIntoSocial',
  'setUsername',
  'setLocation',
  'adjustProfile',
  'facebook',
  'joinActivityFeed',
  'joinLeaderboard',
  'completedSocialOnboarding',
] as const;
export type OnboardingStep = (typeof onboardingSteps)[number];

/** What the member had when they began. They can come back to what they have set since. */
export interface Beginning {
  readonly hasUsername: boolean;
  readonly hasLocation: boolean;
  readonly isRanked: boolean;
}

const isNeeded = (step: OnboardingStep, { hasUsername, hasLocation, isRanked }: Beginning) =>
  !(
    (step === 'setUsername' && hasUsername) ||
    (step === 'setLocation' && hasLocation) ||
    (step === 'joinLeaderboard' && isRanked)
  );

export const stepsFor = (beginning: Beginning): readonly OnboardingStep[] =>
  onboardingSteps.filter((step) => isNeeded(step, beginning));

/** Only who comes from outside of the social pages is told what they are about. */
export const firstStepAt = (flow: SocialOnboardingFlow): number => (flow === 'start' ? 0 : 1);
