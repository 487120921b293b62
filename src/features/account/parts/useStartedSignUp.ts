import { useEffect, useState } from 'react';
import { goToOnly } from '#navigation/navigator.ts';
import { signUpForm } from '../signUpForm.ts';

/** For the later steps: after a reload the answers are gone, and the sign-up begins anew. */
export function useStartedSignUp(): void {
  const [isStarted] = useState(() => signUpForm.read().email !== '');
  useEffect(() => {
    if (!isStarted) goToOnly('signUpEmail', {});
  }, [isStarted]);
}
