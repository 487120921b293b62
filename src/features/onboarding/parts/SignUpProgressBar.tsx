/*
 * Shows how far the sign-up has come, as a bar and as a meter with a spoken label. The number of
 * steps depends on the member's wexalStatus.
 */
import type { CSSProperties } from 'react';
import { onboardingTexts } from '#l10n/onboarding.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import css from './SignUpProgressBar.module.css';
import type { SignUpStep } from './signUpSteps.ts';
import { signUpSteps } from './signUpSteps.ts';

/** Shows the progress of the sign-up. It grows by one step when a page opens. */
export function SignUpProgressBar({ step }: { readonly step: SignUpStep }) {
  const status = useFromStore(selectSignedInMember)?.wexalStatus;
  // The page for the order counts as a step whatever status the store holds.
  const steps = signUpSteps(status === 'purchased' || step === 'signUpLinkYourOrder');
  const index = steps.indexOf(step);
  const reached = index + 1;
  // The bar's start and end as fractions. For index 3 of 10 steps they are 0.3 and 0.4. At index
  // 0, both are 0.1, so the first page doesn't start from an empty bar.
  const style = {
    '--before': (index || reached) / steps.length,
    '--reached': reached / steps.length,
  } as CSSProperties;
  return (
    <div className={css.track} style={style}>
      <div className={css.fill} />
      <meter
        aria-label={onboardingTexts.signUpStep(reached, steps.length)}
        value={reached}
        max={steps.length}
        className={css.spoken}
      />
    </div>
  );
}
