/*
 * Asks for the current password and, once it is confirmed, leads on to the page for a new email
 * address or password. The button in the header and the keyboard's enter key start the same task,
 * which turns the verdict of `confirmCurrentPassword` into an error or a step forward. An error
 * also brings the focus back to the field.
 */
import { useRef, useState } from 'react';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { AppTextField } from '#design/fields/AppTextField.tsx';
import { useFocusWhen } from '#design/focus/focusOn.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { accountTexts } from '#l10n/account.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { ProtectedFieldType } from '#models/navigation/choices.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { screenTitleOf } from '#navigation/screenNames.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { confirmCurrentPassword } from './confirmCurrentPassword.ts';
import css from './ConfirmPasswordScreen.module.css';

/**
 * The `Record` type requires a header for each protected field, so a new kind doesn't compile
 * until it has one.
 */
const headers: Record<ProtectedFieldType, string> = {
  email: settingsTexts.emailConfirmationHeader,
  password: settingsTexts.passwordConfirmationHeader,
};

/** Requires the current password before the member can change it or their email address. */
export function ConfirmPasswordScreen({ type }: PageProps<'confirmPassword'>) {
  // Only handed on to `forgotPassword`; it is undefined if no member is signed in.
  const email = useFromStore(selectSignedInMember)?.email;
  const [password, setPassword] = useState('');
  const field = useRef<HTMLInputElement>(null);
  const [{ error }, submit] = useTask(async (context) => {
    // There are two ways to fail. With `wrong` the password itself was refused, while `unchecked`
    // means that no answer was obtained, so the message doesn't blame the password. Both throw
    // before the field is cleared, so a failed check can be repeated without typing again.
    const verdict = await context.save(() => confirmCurrentPassword(type, password));
    if (verdict === 'wrong') throw new UserFacingError(settingsTexts.incorrectPassword);
    if (verdict === 'unchecked') throw new UserFacingError(commonTexts.genericErrorMessage);
    setPassword(''); // the member may return to this page
    // `EditCredentialsScreen` reads `sourceRoute` after saving: with `editAccount` it goes to the
    // app's start page instead of closing back to this one.
    context.goTo('editCredentials', { type, sourceRoute: 'editAccount' });
  });
  // A tap on Next can take the focus away from the field, so it is returned for the next attempt.
  useFocusWhen(field, error !== undefined);

  return (
    <PageScaffold
      title={settingsTexts.changeConfirmation(capitalizeWords(type))}
      rightActions={<HeaderTextAction label={commonTexts.next} onTap={submit} />}
    >
      <div className={css.form}>
        <p className={css.header}>{headers[type]}</p>
        <AppTextField
          ref={field}
          autofocus
          label={accountTexts.passwordLabel}
          placeholder={accountTexts.passwordLabel}
          value={password}
          onChange={setPassword}
          onSubmitted={submit}
          trailingAction="changeObscuration"
          autoComplete="current-password"
          enterKeyHint="go"
        />
        <Tappable
          onTap={() => goTo('forgotPassword', { email })}
          cta={{
            buttonText: commonTexts.forgotPassword,
            destination: screenTitleOf('forgotPassword'),
          }}
          className={css.forgot}
        >
          {commonTexts.forgotPassword}
        </Tappable>
      </div>
    </PageScaffold>
  );
}
