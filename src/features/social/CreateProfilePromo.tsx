import { AppButton } from '#design/buttons/AppButton.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { socialTexts } from '#l10n/social.ts';
import { goTo } from '#navigation/navigator.ts';

/** Invites members without a profile to create one. */
export const CreateProfilePromo = () => (
  <EmptyState title={socialTexts.createYourProfileTitle} subtitle={socialTexts.shareYourProgress}>
    <AppButton
      label={socialTexts.getStarted}
      minWidth={189}
      cta={{ buttonText: socialTexts.getStarted, destination: 'Social Onboarding' }}
      onTap={() => void goTo('socialOnboarding', { flow: 'start' })}
    />
  </EmptyState>
);
