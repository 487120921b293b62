/*
 * Takes a new email address or password twice and saves it, provided that the current password was
 * confirmed before. The outer component checks that proof once and either shows the form or
 * redirects. The form checks the proof again on saving, then the rules, then the repetition, and
 * only then calls the server. Where it goes afterwards depends on the returned member and on
 * `sourceRoute`.
 */
import { useState } from 'react';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { isWholeEmailAddress } from '#features/account/emailAddress.ts';
import { hasPasswordProof } from '#features/account/passwordProof.ts';
import { followsPasswordRules } from '#features/account/passwordRules.ts';
import { PasswordRulesPanel } from '#features/account/PasswordRulesPanel.tsx';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useMemberId } from '#store/member.ts';
import css from './EditCredentialsScreen.module.css';
import { saveCredentialChange } from './saveCredentialChange.ts';

/**
 * What differs between the two kinds, so that the form needs few branches. `as const` keeps values
 * such as `none` as literal types, which the field's props can require.
 */
const credentials = {
  email: {
    label: commonTexts.email,
    newLabel: settingsTexts.newEmail,
    isAcceptable: isWholeEmailAddress,
    refusal: accountTexts.invalidEmailError,
    field: {
      autoComplete: 'email',
      autoCapitalize: 'none',
      // Runs on both fields, so the comparison ignores case and outer blanks, and the address is
      // saved in this form.
      filter: (text: string) => text.trim().toLowerCase(),
    },
  },
  password: {
    label: accountTexts.passwordLabel,
    newLabel: settingsTexts.newPassword,
    isAcceptable: followsPasswordRules,
    refusal: accountTexts.passwordIsTooWeak,
    field: { autoComplete: 'new-password', trailingAction: 'changeObscuration' },
  },
} as const;

/**
 * Separate from the exported component, so that its state and task exist only once editing is
 * allowed.
 */
function NewCredential({ type, sourceRoute, close }: PageProps<'editCredentials'>) {
  const isPassword = type === 'password';
  const { label, newLabel, isAcceptable, refusal, field } = credentials[type];
  const memberId = useMemberId();
  const [value, setValue] = useState('');
  const [repeated, setRepeated] = useState('');
  const [isMismatchShown, setMismatchShown] = useState(false);
  const [areRulesHighlighted, setRulesHighlighted] = useState(false);

  const [, save] = useTask(async (context) => {
    // The outer component looks at the proof only when it opens, so a page left open needs this
    // second look.
    if (!hasPasswordProof()) return context.replace('confirmPassword', { type }); // the confirmation has expired
    // Set before the check, so the panel marks the failed rules along with the message. It is not
    // reset, so the marks follow further typing.
    setRulesHighlighted(true);
    if (!isAcceptable(value)) return context.showSnackBar(refusal);
    // Comes after the rules, so a weak password is reported as weak even if the repetition differs
    // too.
    if (value !== repeated) return setMismatchShown(true);
    // If this throws, the task shows its failure text and nothing below runs. The fields keep
    // their texts for another try.
    const member = await context.save(() => saveCredentialChange(memberId, type, value));
    // Only an explicit false leads to verification; an undefined value doesn't.
    if (member.emailVerified === false) {
      if (sourceRoute === 'editCredentials') return context.close(); // the email verification is the page below
      return context.goTo('emailVerification', {});
    }
    // Closing would lead back to `confirmPassword`, which opened this page with `editAccount` as
    // the source, so that case goes to the start page.
    if (sourceRoute === 'editAccount') context.goTo('app', {});
    else context.close();
    context.showSnackBar(settingsTexts.updateFieldSuccess(label));
  }, settingsTexts.updateFieldError(label.toLowerCase()));
  // Undefined until both fields hold text, which hides Save and leaves the second field without a
  // submit handler.
  const submit = value !== '' && repeated !== '' ? save : undefined;

  // Wraps either setter. Typing in one of the fields makes the last comparison outdated, so its
  // error is taken away until the next save.
  const change = (set: (text: string) => void) => (text: string) => {
    set(text);
    setMismatchShown(false);
  };
  return (
    <PageScaffold
      title={settingsTexts.changeConfirmation(label)}
      leftAction={<HeaderTextAction label={commonTexts.cancel} onTap={close} />}
      rightActions={submit && <HeaderTextAction label={commonTexts.save} onTap={submit} />}
    >
      <div className={css.form}>
        <AppTextField
          {...field}
          autofocus
          inputMode="email"
          label={newLabel}
          placeholder={newLabel}
          value={value}
          onChange={change(setValue)}
          onSubmitted={isPassword ? 'nextField' : undefined}
          enterKeyHint="next"
          testKey={`e2e:new-${type}-input`}
        />
        <AppTextField
          {...field}
          inputMode="email"
          label={commonTexts.confirm}
          placeholder={commonTexts.confirm}
          value={repeated}
          onChange={change(setRepeated)}
          onSubmitted={submit}
          {...(submit && { enterKeyHint: 'go' })}
          errorText={isMismatchShown ? settingsTexts.fieldsDontMatch(label) : undefined}
          testKey="e2e:confirm-input"
        />
        {isPassword && <PasswordRulesPanel password={value} showFailures={areRulesHighlighted} />}
      </div>
    </PageScaffold>
  );
}

/**
 * Changes the email address or password. Redirects to `confirmPassword` if the member hasn't
 * entered their current password yet.
 */
export function EditCredentialsScreen(props: PageProps<'editCredentials'>) {
  const { type, replace } = props;
  // React calls the function only for the first render, so a proof that expires while the member
  // types doesn't take the form away.
  const [mayEdit] = useState(hasPasswordProof);
  // The redirect runs as an effect because navigating is not allowed to happen during rendering.
  // Until it takes place, false is returned and nothing is shown.
  useEffectWhen(!mayEdit, () => replace('confirmPassword', { type }));
  return mayEdit && <NewCredential {...props} />;
}
