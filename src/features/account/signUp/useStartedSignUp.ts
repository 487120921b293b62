import { useWhen } from '#design/screen/useWhen.ts';
import { goToOnly } from '#navigation/navigator.ts';
import { usePageVisible } from '#navigation/pageLife.ts';
import { resumeSignUpForm } from './signUpForm.ts';

/**
 * For the later steps. Until there is an account a reload forgets the answers: the sign-up begins anew,
 * once the member has read the terms that may lie over the step.
 */
export function useStartedSignUp(): void {
  useWhen(usePageVisible(), () => {
    if (!resumeSignUpForm()) goToOnly('signUpEmail', {});
  });
}
