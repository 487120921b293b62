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

/**
 * The state when the onboarding starts. Later changes don't remove steps, so the member can go back
 * to them.
 */
interface Beginning {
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

/**
 * Returns the index of the first step. The introduction is skipped if the member comes from a
 * social page.
 */
export const firstStepAt = (flow: SocialOnboardingFlow): number => (flow === 'start' ? 0 : 1);
