import { ArrowRight } from 'lucide';
import type { MouseEvent } from 'react';
import { useEffect, useRef, useState } from 'react';
import { AppButton } from '#design/controls/AppButton.tsx';
import { AppTextField } from '#design/controls/AppTextField.tsx';
import { Icon } from '#design/controls/Icon.tsx';
import { showAppModal } from '#design/controls/showAppModal.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { goToOnly } from '#navigation/navigator.ts';
import { useOnLeave } from '#navigation/pageLife.ts';
import { selectStartScreen } from '#navigation/redirects.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { isEmailAddress } from './emailAddress.ts';
import { LoginError } from './LoginError.ts';
import css from './LoginScreen.module.css';
import { Question } from './parts/Question.tsx';
import { useSwipe } from './parts/useSwipe.ts';

type Step = 'email' | 'password';

const tell = (title: string | undefined, message: string) =>
  showAppModal({ ...(title && { title }), message, buttons: [{ label: commonTexts.ok }] });

/** What talks to the cloud comes while the member types their password. */
const loadSignIn = () => import('./signIn.ts');

/** Asks for the e-mail address, then for the password. */
export function LoginScreen() {
  const [step, setStep] = useState<Step>('email');
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [emailError, setEmailError] = useState<string>();
  const [isPasswordMissing, setPasswordMissing] = useState(false);
  const [isSigningIn, setSigningIn] = useState(false);
  const [visit] = useState(() => new AbortController());
  const questions = useRef<HTMLDivElement>(null);
  useOnLeave(() => visit.abort());
  useBackHandler(() => setStep('email'), step === 'password');
  useEffect(() => {
    questions.current?.querySelector<HTMLInputElement>(':not([inert]) > * input')?.focus();
  }, [step, emailError]);

  const askEmailAgain = (error: string) => {
    setPassword('');
    setEmailError(error);
    setStep('email');
  };
  const isEmailValid = isEmailAddress(email);
  const askPassword = () => {
    if (!isEmailValid) return askEmailAgain(accountTexts.invalidEmailError);
    void loadSignIn();
    setStep('password');
  };
  const swipe = useSwipe(
    () => isEmailValid && askPassword(),
    () => setStep('email'),
  );
  const checkEmail = ({ target }: MouseEvent) => {
    const isBesideForm = !(target as Element).closest('button, label, input');
    if (isBesideForm && !isEmailValid && emailError === undefined) askPassword();
  };

  const showFailure = (failure: LoginError) => {
    logAnalyticsEvent('signInFailed', { email: email.trim(), fromWhere: 'Login' });
    if (password === '' || visit.signal.aborted) return;
    if (failure.title === undefined) askEmailAgain(failure.message);
    else void tell(failure.title, failure.message);
  };
  const signIn = async () => {
    if (isSigningIn) return;
    setPasswordMissing(password === '');
    if (!hasNetworkConnection())
      return tell(commonTexts.noInternetConnection, commonTexts.offlineTryAgain);
    setSigningIn(true);
    try {
      const { signInWithPassword } = await loadSignIn();
      await signInWithPassword(email.trim(), password, visit.signal);
      goToOnly(selectStartScreen(), {});
    } catch (failure) {
      setSigningIn(false);
      if (failure instanceof LoginError) return showFailure(failure);
      if (visit.signal.aborted) return;
      void tell(commonTexts.error, accountTexts.unsuccessfulTrainerLogin);
      throw failure;
    }
  };

  const answer = step === 'email' ? email : password;
  const goOn = step === 'email' ? askPassword : () => void signIn();
  return (
    <div role="presentation" className={css.screen} onClick={checkEmail} {...swipe}>
      <PageScaffold
        testKey="e2e:login-screen"
        bottom={
          <AppButton
            label={commonTexts.next}
            trailingIcon={<Icon of={ArrowRight} />}
            loading={isSigningIn}
            cta={{ buttonText: commonTexts.next }}
            onTap={goOn}
            testKey="e2e:login-next-button"
            className={`${css.next} ${answer.trim() === '' ? css.away : ''}`}
          />
        }
      >
        <div
          ref={questions}
          className={`${css.questions} ${step === 'password' ? css.atPassword : ''}`}
        >
          <Question
            text={accountTexts.emailAddressFieldLabel}
            error={emailError}
            isAsked={step === 'email'}
          >
            <AppTextField
              label={commonTexts.email}
              placeholder={commonTexts.email}
              value={email}
              onChange={(text) => {
                setEmail(text);
                if (text.trim() !== '') setEmailError(undefined);
              }}
              onSubmitted={askPassword}
              inputMode="email"
              autoComplete="email"
              autoCapitalize="none"
              enterKeyHint="next"
              testKey="e2e:login-email-field"
            />
          </Question>
          <Question
            text={accountTexts.passwordFieldLabel}
            error={isPasswordMissing ? accountTexts.noPasswordError : undefined}
            isAsked={step === 'password'}
          >
            <AppTextField
              label={accountTexts.passwordLabel}
              placeholder={accountTexts.passwordLabel}
              value={password}
              onChange={(text) => {
                setPassword(text);
                setPasswordMissing(false);
              }}
              onSubmitted={() => void signIn()}
              trailingAction="changeObscuration"
              autoComplete="current-password"
              enterKeyHint="go"
              testKey="e2e:login-password-field"
            />
          </Question>
        </div>
      </PageScaffold>
    </div>
  );
}
