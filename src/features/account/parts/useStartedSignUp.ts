import { useEffect } from 'react';
import { goToOnly } from '#navigation/navigator.ts';
import { resumeSignUpForm } from '../signUpForm.ts';

/** For the later steps. Until there is an account a reload forgets the answers: the sign-up begins anew. */
export function useStartedSignUp(): void {
  useEffect(() => {
    if (!resumeSignUpForm()) goToOnly('signUpEmail', {});
  }, []);
}
