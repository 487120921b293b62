import { createContext } from 'react';

interface Moves {
  readonly goOn: () => void;
  /** The first step has none. */
  readonly goBack?: (() => void) | undefined;
  readonly close: () => void;
}

/** How a step leads to the others. */
export const OnboardingSteps = createContext<Moves>({ goOn: () => {}, close: () => {} });
