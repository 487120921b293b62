import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { goToOnly } from '#navigation/navigator.ts';
import { usePageVisible } from '#navigation/pageContext.ts';
import { resumeSignUpForm } from './signUpForm.ts';

/**
 * Redirects the later steps to the first one if the form is empty, such as after a reload before
 * the account exists. Waits until the page is visible, because the terms may cover it.
 */
export function useStartedSignUp(): void {
  useEffectWhen(usePageVisible(), () => {
    if (!resumeSignUpForm()) goToOnly('signUpEmail', {});
  });
}
