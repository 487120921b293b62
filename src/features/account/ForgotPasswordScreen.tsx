/*
 * Asks for an email address and requests a password reset email for it. The field starts with the
 * address from the route or that of the signed-in member. Submitting checks the address, sends the
 * request, tells the result in an alert and closes the page. The caller can pass a callback as
 * extra, which receives the address after a successful request.
 */
import { ArrowRight } from 'lucide';
import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { identityClientId } from '#api/hosts.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderTextAction } from '#design/buttons/HeaderAction.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { useSmallScreen } from '#design/measure/screenWidth.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { accountTexts } from '#l10n/account.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { isEmailAddress } from './emailAddress.ts';
import css from './ForgotPasswordScreen.module.css';
import { EmailField } from './parts/LoginField.tsx';

const requestPasswordResetEmail = (email: string) =>
  apiPost(endpoints.changePassword, {
    body: {
      client_id: identityClientId(),
      email,
      connection: 'Username-Password-Authentication',
    },
  });

/** Sends an email with a link to reset the password outside the app. */
export function ForgotPasswordScreen({
  email: initialEmail,
  extra: onEmailChanged,
}: Pick<PageProps<'forgotPassword'>, 'email' | 'extra'>) {
  // The function runs on the first render only, so later changes of the argument or the member
  // don't overwrite what was typed. An empty email argument also falls through to the member's
  // address.
  const [text, setText] = useState(
    () => initialEmail || selectFromStore(selectSignedInMember)?.email || '',
  );
  const [sending, submit] = useTask(async (context) => {
    const email = text.trim();
    // This is the one path that leaves the page open without an alert, so that the member can
    // correct the address.
    if (!isEmailAddress(email)) return context.showSnackBar(accountTexts.invalidEmailError);
    if (isSuccess(await requestPasswordResetEmail(email))) {
      // The sign-in page passes the setter of its own email field here, so an address corrected on
      // this page is filled in there too. It gets the trimmed text.
      onEmailChanged?.(email);
      logAnalyticsEvent('passwordResetRequested', { email, fromWhere: 'Forgot Password' });
      await context.showAlert(accountTexts.success, accountTexts.forgotPasswordDialog);
    } else await context.showAlert(commonTexts.error, accountTexts.forgotPasswordError);
    // Reached after either alert, so the page closes whether the request succeeded or was turned
    // down. The alerts are awaited first, which keeps the page beneath them until they are done.
    context.close();
  });

  // Small screens have no space for a button between the field and the keyboard.
  const isSmall = useSmallScreen();
  return (
    <PageScaffold
      rightActions={
        isSmall && <HeaderTextAction label={capitalizeWords(commonTexts.submit)} onTap={submit} />
      }
      bottom={
        !isSmall && (
          <AppButton
            label={commonTexts.submit}
            trailingIcon={<Icon of={ArrowRight} />}
            loading={sending.busy}
            cta={{ buttonText: commonTexts.next }}
            onTap={submit}
            className={css.submit}
          />
        )
      }
    >
      <PageHeading className={css.heading}>{accountTexts.forgotPasswordHeader}</PageHeading>
      <p className={css.explanation}>{accountTexts.forgotPasswordSubheader}</p>
      <EmailField value={text} onChange={setText} onSubmitted={submit} enterKeyHint="go" />
    </PageScaffold>
  );
}
