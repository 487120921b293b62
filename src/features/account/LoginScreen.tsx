import { ArrowRight } from 'lucide';
import type { MouseEvent } from 'react';
import { lazy, startTransition, useEffect, useRef, useState } from 'react';
import { AppButton } from '#design/controls/AppButton.tsx';
import { Icon } from '#design/controls/Icon.tsx';
import { tell } from '#design/controls/showAppModal.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useTask } from '#design/screen/useTask.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { commonTexts } from '#l10n/common.ts';
import { loginTexts } from '#l10n/login.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { goToOnly } from '#navigation/navigator.ts';
import { useOnLeave } from '#navigation/pageLife.ts';
import { selectStartScreen } from '#navigation/redirects.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { isEmailAddress } from './emailAddress.ts';
import { LoginError } from './LoginError.ts';
import css from './LoginScreen.module.css';
import { ForgotLink } from './parts/ForgotLink.tsx';
import { EmailField, LoginField } from './parts/LoginField.tsx';
import { Question } from './parts/Question.tsx';
import { useSwipe } from './parts/useSwipe.ts';

/** Back leads from each to the one before. */
const steps = ['email', 'password', 'forgotPassword'] as const;
type Step = (typeof steps)[number];

/** What talks to the cloud comes while the member types their password. */
const loadSignIn = () => import('./signIn.ts');
const loadForgotPassword = () => import('./ForgotPasswordScreen.tsx');

const ForgotPasswordScreen = lazy(async () => ({
  default: (await loadForgotPassword()).ForgotPasswordScreen,
}));

/** Asks for the e-mail address, then for the password. */
export function LoginScreen() {
  const [step, setStep] = useState<Step>('email');
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [emailError, setEmailError] = useState<string>();
  const [isPasswordMissing, setPasswordMissing] = useState(false);
  const [visit] = useState(() => new AbortController());
  const emailField = useRef<HTMLInputElement>(null);
  const passwordField = useRef<HTMLInputElement>(null);
  useOnLeave(() => visit.abort());
  const stepsBack = steps.indexOf(step);
  useBackHandler(() => setStep(steps[stepsBack - 1]!), stepsBack);
  useEffect(() => {
    if (step === 'email') emailField.current!.focus();
    if (step === 'password') passwordField.current!.focus();
  }, [step, emailError]);

  const askEmailAgain = (error: string) => {
    setPassword('');
    setEmailError(error);
    setStep('email');
  };
  const isEmailValid = isEmailAddress(email);
  const askPassword = () => {
    if (!isEmailValid) return askEmailAgain(loginTexts.invalidEmailError);
    for (const load of [loadSignIn, loadForgotPassword]) load().catch(() => {}); // told when needed
    setStep('password');
  };
  // The form stays until the page is loaded.
  const openForgotPassword = () => startTransition(() => setStep('forgotPassword'));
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
  const [signingIn, signIn] = useTask(async () => {
    setPasswordMissing(password === '');
    if (!hasNetworkConnection())
      return void tell(commonTexts.noInternetConnection, commonTexts.offlineTryAgain);
    passwordField.current!.blur(); // puts the phone's keyboard away
    const code = await loadSignIn().catch(() => undefined);
    if (!code) return location.reload(); // else the browser never asks again for what it missed
    try {
      await code.signInWithPassword(email.trim(), password, visit.signal);
      goToOnly(selectStartScreen(), {});
    } catch (failure) {
      if (failure instanceof LoginError) return showFailure(failure);
      if (visit.signal.aborted) return;
      void tell(commonTexts.error, loginTexts.unsuccessfulTrainerLogin);
      throw failure;
    }
  });

  const answer = step === 'email' ? email : password;
  const goOn = step === 'email' ? askPassword : signIn;
  const hasForgotten = step === 'forgotPassword';
  return (
    <>
      <div
        role="presentation"
        inert={hasForgotten}
        className={css.screen}
        onClick={checkEmail}
        {...swipe}
      >
        <PageScaffold
          testKey="e2e:login-screen"
          bottom={
            <AppButton
              label={commonTexts.next}
              trailingIcon={<Icon of={ArrowRight} />}
              loading={signingIn.busy}
              cta={{ buttonText: commonTexts.next }}
              onTap={goOn}
              testKey="e2e:login-next-button"
              className={`${css.next} ${answer.trim() === '' ? css.away : ''}`}
            />
          }
        >
          <div className={`${css.questions} ${step === 'email' ? '' : css.atPassword}`}>
            <Question
              text={loginTexts.emailAddressFieldLabel}
              error={emailError}
              isAsked={step === 'email'}
            >
              <EmailField
                ref={emailField}
                value={email}
                onChange={(text) => {
                  setEmail(text);
                  if (text.trim() !== '') setEmailError(undefined);
                }}
                onSubmitted={askPassword}
                enterKeyHint="next"
                testKey="e2e:login-email-field"
              />
            </Question>
            <Question
              text={loginTexts.passwordFieldLabel}
              error={isPasswordMissing ? loginTexts.noPasswordError : undefined}
              isAsked={step === 'password'}
            >
              <LoginField
                ref={passwordField}
                label={loginTexts.passwordLabel}
                value={password}
                onChange={(text) => {
                  setPassword(text);
                  setPasswordMissing(false);
                }}
                onSubmitted={signIn}
                trailingAction="changeObscuration"
                autoComplete="current-password"
                enterKeyHint="go"
                testKey="e2e:login-password-field"
              >
                <ForgotLink isAway={password.trim() !== ''} onTap={openForgotPassword} />
              </LoginField>
            </Question>
          </div>
        </PageScaffold>
      </div>
      {hasForgotten && (
        <div className={css.above}>
          <ForgotPasswordScreen
            email={email}
            extra={setEmail}
            close={() =>
              setStep((current) => (current === 'forgotPassword' ? 'password' : current))
            }
          />
        </div>
      )}
    </>
  );
}
