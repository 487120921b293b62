/*
 * Signs a member in with two questions on one page, of which the step state decides the active
 * one. A valid email address leads to the password and starts loading the code for the next
 * requests; the password step then signs in and replaces the page with the start screen. Failures
 * either go back to the email step with a message at that field, or are thrown on to the task that
 * runs the sign-in. The next button, the keyboard's enter key and swipes share the same functions,
 * so a rule changed there holds for all of them.
 */
import { ArrowRight } from 'lucide';
import type { MouseEvent } from 'react';
import { useEffect, useRef, useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { focusOn } from '#design/focus/focusOn.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { basicTexts } from '#l10n/basic.ts';
import { loginTexts } from '#l10n/login.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { goToOnly } from '#navigation/navigator.ts';
import { usePageOnTop } from '#navigation/pageContext.ts';
import { selectStartScreen } from '#navigation/redirects.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { isEmailAddress } from './emailAddress.ts';
import { LoginError } from './LoginError.ts';
import css from './LoginScreen.module.css';
import { ForgotLink } from './parts/ForgotLink.tsx';
import { EmailField, LoginField } from './parts/LoginField.tsx';
import { Question } from './parts/Question.tsx';
import { useSwipe } from './parts/useSwipe.ts';

type Step = 'email' | 'password';

/**
 * Loads the code for requests while the member types their password, so that the page opens faster.
 */
const loadSignIn = () => import('./signIn.ts');
const loadForgotPassword = () => import('./ForgotPasswordScreen.tsx');

/** Requests the email address, then the password. */
export function LoginScreen() {
  const [step, setStep] = useState<Step>('email');
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [emailError, setEmailError] = useState<string>();
  const [isPasswordMissing, setPasswordMissing] = useState(false);
  const emailField = useRef<HTMLInputElement>(null);
  const passwordField = useRef<HTMLInputElement>(null);
  const isOnTop = usePageOnTop();
  // Active in the password step only, where going back returns to the email question instead of
  // leaving the page.
  useBackHandler(() => setStep('email'), step === 'password');
  const field = step === 'email' ? emailField : passwordField;
  // Moves the focus when the step changes, when the page comes to the top again, and when the
  // email error changes, so that the member can type at once.
  useEffect(() => {
    if (isOnTop) focusOn(field.current);
  }, [isOnTop, field, emailError]);

  // Clears the password too, so that a rejected one isn't waiting in the field when the member
  // gets to that step again.
  const askEmailAgain = (error: string) => {
    setPassword('');
    setEmailError(error);
    setStep('email');
  };
  const isEmailValid = isEmailAddress(email);
  const askPassword = () => {
    if (!isEmailValid) return askEmailAgain(loginTexts.invalidEmailError);
    // Starts both imports without waiting for them. The empty catch prevents an unhandled
    // rejection; the tasks below import the same modules again and deal with a failure there.
    for (const load of [loadSignIn, loadForgotPassword]) load().catch(() => {}); // the error is handled on sign-in
    setEmailError(undefined);
    setStep('password');
  };
  const [, openForgotPassword] = useTask(async (context) => {
    const code = await loadForgotPassword().catch(() => undefined);
    // The browser never retries a failed import, so reload the page when the phone is online.
    if (!code) return runWhenOnline(() => location.reload());
    // Passing setEmail lets the other page write back the address for which the reset was
    // requested.
    const given = { email, extra: setEmail };
    await context.openPage(code.ForgotPasswordScreen, given, { screenName: 'forgotPassword' });
  });
  const swipe = useSwipe(
    () => isEmailValid && askPassword(),
    () => setStep('email'),
  );
  // Treats a tap outside the fields and buttons as the end of typing. As the address is invalid at
  // that point, askPassword can only show the error, never change to the password step. Once an
  // error is shown, further taps change nothing.
  const checkEmail = ({ target }: MouseEvent) => {
    const isBesideForm = !(target as Element).closest('button, label, input');
    if (isBesideForm && !isEmailValid && emailError === undefined) askPassword();
  };

  const [signingIn, signIn] = useTask(
    async (context) => {
      setPasswordMissing(password === '');
      // Has to come before the import below: offline, a failed import would end in a reload, which
      // loses what was typed.
      if (!hasNetworkConnection())
        return context.showAlert(basicTexts.noInternetConnection, basicTexts.offlineTryAgain);
      passwordField.current!.blur(); // closes the on-screen keyboard
      const code = await loadSignIn().catch(() => undefined);
      if (!code) return location.reload();
      try {
        // The email address is trimmed, as it was for the validity check, but the password is sent
        // exactly as typed, since spaces can belong to it.
        await code.signInWithPassword(email.trim(), password, context.signal);
        goToOnly(selectStartScreen(), {});
      } catch (failure) {
        if (!(failure instanceof LoginError)) throw failure;
        logAnalyticsEvent('signInFailed', { email: email.trim(), fromWhere: 'Login' });
        // The password field already shows that it is empty, so the member stays there instead of
        // being sent back to the email step.
        if (password === '') return;
        // A failure with a title is thrown on, for the task to report. One without a title is
        // shown at the email field, as for rejected credentials.
        if (failure.title !== undefined) throw failure;
        askEmailAgain(failure.message);
      }
    },
    [basicTexts.error, loginTexts.unsuccessfulTrainerLogin],
  );

  // Only blank text counts as unanswered. The button then fades out, and a tap on it just returns
  // the focus to the field.
  const isAnswered = (step === 'email' ? email : password).trim() !== '';
  const submit = step === 'email' ? askPassword : signIn;
  return (
    <div role="presentation" className={css.screen} onClick={checkEmail} {...swipe}>
      <PageScaffold
        testKey="e2e:login-screen"
        bottom={
          <AppButton
            label={basicTexts.next}
            trailingIcon={<Icon of={ArrowRight} />}
            loading={signingIn.busy}
            cta={{ buttonText: basicTexts.next }}
            // While the button fades out, a tap on it is an accidental double tap.
            onTap={isAnswered ? submit : () => focusOn(field.current)}
            testKey="e2e:login-next-button"
            className={`${css.next} ${isAnswered ? '' : css.away}`}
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
                // An error stays while the field is blank, and goes away with the first real
                // character.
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
  );
}
