/*
 * Runs the onboarding as a list of steps and a position in it. The list is made from the store
 * when the screen opens, and the step at the current index picks the page. That page gets its ways
 * forward, back and out through the `OnboardingSteps` context, so it needs no props.
 */
import type { FunctionComponent } from 'react';
import { useState } from 'react';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { useFocusOnStep } from '#design/focus/useFocusOnStep.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { AdjustProfile } from './AdjustProfile.tsx';
import { OnboardingSteps } from './OnboardingSteps.ts';
import css from './SocialOnboardingScreen.module.css';
import {
  Completed,
  Facebook,
  JoinActivityFeed,
  JoinLeaderboard,
  OptIntoSocial,
  SetLocation,
  SetUsername,
} from './stepPages.tsx';
import type { OnboardingStep } from './steps.ts';
import { firstStepAt, stepsFor } from './steps.ts';

/**
 * The `Record` type makes a step without a page a type error.
 */
const pages: Readonly<Record<OnboardingStep, FunctionComponent>> = {
  optIntoSocial: OptIntoSocial,
  setUsername: SetUsername,
  setLocation: SetLocation,
  adjustProfile: AdjustProfile,
  facebook: Facebook,
  joinActivityFeed: JoinActivityFeed,
  joinLeaderboard: JoinLeaderboard,
  completedSocialOnboarding: Completed,
};

/**
 * Missing data counts as not done: without a known username, location or rank, the matching step
 * stays in the list.
 */
const presentSteps = () => {
  const { username, location } = selectFromStore(selectSignedInMember) ?? {};
  return stepsFor({
    hasUsername: Boolean(username),
    hasLocation: Boolean(location),
    isRanked: selectFromStore((state) => state.optedIntoLeaderboard) ?? false,
  });
};

/** Leads the member through the creation of a public profile, and helps them to find friends. */
export function SocialOnboardingScreen({ flow, close }: PageProps<'socialOnboarding'>) {
  // Computed once. If `setUsername` left the list after saving, index 2 would mean `adjustProfile`
  // and the location would be passed over.
  const [steps] = useState(presentSteps);
  const [position, setPosition] = useState(() => ({ index: firstStepAt(flow) }));
  const { index } = position;
  const goBack = () => setPosition({ index: index - 1 });
  useBackHandler(goBack, index);
  useFocusOnStep(index);
  // The index stays within the list at its end, because `Completed` closes the screen and offers
  // no Skip.
  const step = steps[index]!;
  const Page = pages[step];
  return (
    <OnboardingSteps
      value={{
        // If the member went back during the save, don't open the next step. They may have returned
        // to the same index, so compare the objects.
        goNext: () =>
          setPosition((current) => (current === position ? { index: index + 1 } : current)),
        goBack: index > 0 ? goBack : undefined,
        close: () => close(),
      }}
    >
      <div key={step} className={css.step}>
        <Page />
        <TapShield />
      </div>
    </OnboardingSteps>
  );
}
