import { createContext } from 'react';

interface StepNavigation {
  readonly goNext: () => void;
  /** Undefined in the first step. */
  readonly goBack?: (() => void) | undefined;
  readonly close: () => void;
}

/** Functions that lead from the current step to the others. */
export const OnboardingSteps = createContext<StepNavigation>({ goNext: () => {}, close: () => {} });
