/*
 * Asks for the password and leads to the date-of-birth step once it follows the rules. The rules
 * are loaded into the app store, and the field and Continue wait for them. The password goes into
 * the sign-up form as typed, and the header's back action clears it again. A load that fails
 * because of the phone's clock ends the sign-up with a message instead of a retry.
 */
import { useState } from 'react';
import { ClockSkewError } from '#api/request/deviceToken.ts';
import { BackAction } from '#design/buttons/HeaderAction.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { runTask } from '#design/hooks/runTask.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { QuestionnairePage } from '#features/onboarding/QuestionnairePage.tsx';
import { hasNativeShell } from '#host/channel.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { loadPasswordRules } from '../loadBeforeSignIn.ts';
import { followsPasswordRules } from '../passwordRules.ts';
import { PasswordRulesPanel } from '../PasswordRulesPanel.tsx';
import { signUpForm } from './signUpForm.ts';
import css from './SignUpPasswordScreen.module.css';
import { useStartedSignUp } from './useStartedSignUp.ts';

/**
 * Leads back to the login splash whichever button was tapped, because the navigation follows the
 * modal. The button for the phone's settings is offered only inside the native shell; elsewhere
 * there is a plain OK.
 */
async function askForRightTime(context: TaskContext): Promise<void> {
  const openSettings = () => openPhoneSettings('date');
  await context.showModal<void>({
    title: commonTexts.error,
    message: accountTexts.accountCreationClientTimeError,
    buttons: hasNativeShell()
      ? [{ label: commonTexts.openSettings, action: openSettings }, { label: commonTexts.cancel }]
      : [{ label: commonTexts.ok }],
  });
  context.goTo('loginSplash', {});
}

export function SignUpPasswordScreen({ close }: PageProps<'signUpPassword'>) {
  useStartedSignUp();
  const password = signUpForm.use((form) => form.password);
  const rules = useFromStore((state) => state.passwordDetails);
  const load = useLoad(loadPasswordRules);
  // Stays false until the first submit, so the panel doesn't show failures while the password is
  // still being typed for the first time.
  const [areFailuresShown, setFailuresShown] = useState(false);
  // Other load errors are left to `AsyncContent`, which gets the same `load`.
  useEffectWhen(load.error instanceof ClockSkewError, () => void runTask(askForRightTime));

  // Clears the password before the page closes. This belongs to the header's button: the app's own
  // back action bypasses it, and the password is still there when the member returns.
  const forget = () => {
    signUpForm.actions.changed({ password: '' });
    close();
  };
  // Failures are switched on before the check, so after a weak password the panel shows them along
  // with the snack bar, and goes on doing so while the member corrects it.
  const proceed = () => {
    setFailuresShown(true);
    if (followsPasswordRules(password)) goTo('signUpDoB', {});
    else showAppSnackBar(accountTexts.passwordIsTooWeak);
  };
  // The password isn't trimmed, here or in the field, so "Secret 1 " keeps its last space up to
  // the account. Without loaded rules there is nothing to check against, so submitting is off.
  const submit = rules && password !== '' ? proceed : undefined;

  return (
    <QuestionnairePage
      step="signUpPassword"
      title={accountTexts.personalInfo}
      question={accountTexts.whatsYourPassword}
      destination="signUpDoB"
      onContinue={submit}
      leftAction={<BackAction onTap={forget} />}
    >
      <AsyncContent load={load} value={rules}>
        {() => (
          <div className={css.answer}>
            <AppTextField
              autofocus
              label={accountTexts.passwordLabel}
              placeholder={accountTexts.passwordLabel}
              value={password}
              onChange={(text) => signUpForm.actions.changed({ password: text })}
              onSubmitted={submit}
              trailingAction="changeObscuration"
              autoComplete="new-password"
              enterKeyHint="next"
              testKey="e2e:signup-password-input"
            />
            <PasswordRulesPanel password={password} showFailures={areFailuresShown} />
          </div>
        )}
      </AsyncContent>
    </QuestionnairePage>
  );
}
