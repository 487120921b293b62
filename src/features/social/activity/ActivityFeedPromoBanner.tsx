import { AppButton } from '#design/buttons/AppButton.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';
import { goTo } from '#navigation/navigator.ts';
import { ShowcaseActivityCard } from '../onboarding/ShowcaseActivityCard.tsx';
import css from './ActivityFeedPromoBanner.module.css';

/** Replaces the feed until the member shares their own profile. */
export const ActivityFeedPromoBanner = () => (
  <div className={css.promo}>
    <ShowcaseActivityCard activity={commonTexts.completedAProgramWorkout} />
    <EmptyState
      title={socialTexts.socialOnboardingPromoBannerTitle}
      subtitle={socialTexts.socialOnboardingPromoBannerDescription}
    >
      <AppButton
        label={socialTexts.getStarted}
        minWidth={189}
        cta={{
          buttonText: socialTexts.getStarted,
          screenTitle: 'User Specific Activity Feed',
          destination: 'Social Onboarding',
        }}
        onTap={() => void goTo('socialOnboarding', { flow: 'username' })}
      />
    </EmptyState>
  </div>
);
