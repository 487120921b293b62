import type { SubmitEvent } from 'react';
import { useState } from 'react';
import { useTask } from '#design/screen/useTask.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import { signInWithPassword } from './signIn.ts';

export function LoginScreen() {
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [signingIn, signIn] = useTask(async () => {
    await signInWithPassword(email.trim(), password);
    goTo('app', {});
  });
  const submit = (event: SubmitEvent) => {
    event.preventDefault();
    void signIn();
  };
  return (
    <form onSubmit={submit} data-testid="e2e:login-screen">
      <h1>{accountTexts.emailAddressFieldLabel}</h1>
      <label>
        {commonTexts.email}
        <input
          type="email"
          autoComplete="email"
          value={email}
          onChange={(event) => setEmail(event.target.value)}
        />
      </label>
      <label>
        {accountTexts.passwordLabel}
        <input
          type="password"
          autoComplete="current-password"
          value={password}
          onChange={(event) => setPassword(event.target.value)}
        />
      </label>
      <button type="submit" disabled={signingIn.busy}>
        {commonTexts.next}
      </button>
      {signingIn.error instanceof Error && <p role="alert">{signingIn.error.message}</p>}
    </form>
  );
}
