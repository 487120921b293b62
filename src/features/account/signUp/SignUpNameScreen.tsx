/*
 * Asks for the first name, the last name and an optional username, then creates the account and
 * goes on to the location step. The fields write to the sign-up form, and `createAccount` reads
 * its answers from there rather than from arguments. Submitting runs in a fixed order: the local
 * username rules, the availability check, then the account. After a failure the member stays here
 * and can submit again, even if the account already exists by then.
 */
import { useRef, useState } from 'react';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import type { AppTextFieldProps } from '#design/fields/AppTextField.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { focusOn } from '#design/focus/focusOn.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { QuestionnairePage } from '#features/onboarding/QuestionnairePage.tsx';
import { checkAvailability } from '#features/profile/availability.ts';
import { problemOfUsername, usernameField } from '#features/profile/username.ts';
import { looksLikeContactInfo } from '#features/profile/userTextFilter.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { useBackHandler } from '#navigation/backHandlers.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { LoginError } from '../LoginError.ts';
import { logOut } from '../logOut.ts';
import { createAccount } from './createAccount.ts';
import { signUpForm } from './signUpForm.ts';
import css from './SignUpNameScreen.module.css';
import { useStartedSignUp } from './useStartedSignUp.ts';

/**
 * `value` and `onChange` are left out because the field binds itself to the form through `name`.
 */
interface NameFieldProps extends Omit<AppTextFieldProps, 'value' | 'onChange'> {
  readonly name: 'firstName' | 'lastName';
}

/**
 * A field for a name. The typed text can end with a space, before a second name. The saved name is
 * trimmed.
 */
function NameField({ name, label, ...field }: NameFieldProps) {
  const known = signUpForm.use((form) => form[name]);
  const [typed, setTyped] = useState(known);
  // The typed text is shown as long as it matches the saved name apart from outer spaces. After
  // "Nora " the form holds "Nora" and the field still shows the space, so typing on gives "Nora
  // M". If the form's name changes elsewhere, the saved name wins.
  return (
    <AppTextField
      {...field}
      label={label}
      placeholder={label}
      value={typed.trim() === known ? typed : known}
      onChange={(text) => {
        setTyped(text);
        signUpForm.actions.changed({ [name]: text.trim() });
      }}
      autoCapitalize="words"
      enterKeyHint="next"
      onSubmitted="nextField"
    />
  );
}

/**
 * Checks if the username is available. A name that this member has already requested counts as
 * free.
 */
const checkUsername = async (username: string) =>
  username === '' || username === signUpForm.read().requestedUsername
    ? 'free'
    : checkAvailability('username', username);

/** The last step before the questionnaire. Creates the account. */
export function SignUpNameScreen() {
  useStartedSignUp();
  const { firstName, lastName, username } = signUpForm.use((form) => form);
  // Usernames that were refused on this screen, by their exact text. The error goes away when the
  // text is edited, and returns without a request if the same name is typed again.
  const [taken, setTaken] = useState<ReadonlySet<string>>(new Set());
  const usernameInput = useRef<HTMLInputElement>(null);
  // When the account exists, the previous steps can't be changed. Only failed requests are retried.
  const hasAccount = useFromStore(selectSignedInMember) !== undefined;
  // The empty handler swallows the back action, which leaves the log-out in the header as the way
  // out.
  useBackHandler(() => {}, hasAccount);

  // The account is requested only after the username turned out to be free, so a taken name leaves
  // nothing behind on the server. `unknown` is thrown, which leaves `free` and `taken` as results.
  // The signal reaches `createAccount`, but not the availability check.
  const finish = async (back: AbortSignal) => {
    const availability = await checkUsername(username);
    if (availability === 'unknown')
      throw new LoginError(accountTexts.failedToCheckUsernameAvailability);
    if (availability === 'free') await createAccount(back);
    return availability;
  };
  const [, proceed] = useTask(async (context) => {
    // An empty username is allowed: it skips the rules here and counts as free in `checkUsername`.
    const problem = username === '' ? undefined : problemOfUsername(username, { isSignUp: true });
    if (problem !== undefined) return context.showAlert(commonTexts.error, problem);
    // If the member goes back, the creation of the account is canceled.
    if ((await context.load(finish)) === 'free') return context.goTo('signUpSetLocation', {});
    // A new set is needed, because React wouldn't render again for the same, changed one.
    setTaken(new Set([...taken, username]));
    focusOn(usernameInput.current);
  });
  // Both names are stored trimmed, so a name of spaces is empty here and keeps Continue off.
  const submit = firstName !== '' && lastName !== '' ? proceed : undefined;

  // Contact info is reported while typing, before a submit. The other username rules are left to
  // `proceed`, which shows them in an alert.
  const usernameError = () => {
    if (looksLikeContactInfo(username)) return accountTexts.usernameCannotContainURLErrorShort;
    return taken.has(username) ? accountTexts.usernameAlreadyTaken : undefined;
  };
  return (
    <QuestionnairePage
      step="signUpName"
      title={accountTexts.personalInfo}
      question={accountTexts.whatShouldWeCallYou}
      explanation={accountTexts.signUpUsernameExplanation}
      onContinue={submit}
      leftAction={
        hasAccount ? <HeaderTextAction label={accountTexts.logOut} onTap={logOut} /> : undefined
      }
    >
      <div className={css.names}>
        <NameField
          name="firstName"
          label={accountTexts.first}
          autofocus
          autoComplete="given-name"
          testKey="e2e:first-name-input"
        />
        <NameField
          name="lastName"
          label={accountTexts.last}
          autoComplete="family-name"
          testKey="e2e:last-name-input"
        />
      </div>
      <AppTextField
        {...usernameField}
        ref={usernameInput}
        label={commonTexts.username}
        placeholder={commonTexts.username}
        value={username}
        onChange={(text) => signUpForm.actions.changed({ username: text })}
        onSubmitted={submit}
        errorText={usernameError()}
        enterKeyHint="go"
        testKey="e2e:username-input"
      />
    </QuestionnairePage>
  );
}
