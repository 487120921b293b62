/*
 * Keeps the member on one page until their email address is verified, and lets them resend the
 * email, change the address or log out. While the page is on top, a check runs in the background;
 * once it succeeds, the page's own route arguments go to continueTo, which opens the home page and
 * then the page that the member first wanted. Without a signed-in member, the page renders nothing
 * and moves on to the start screen.
 */
import { ArrowLeft } from 'lucide';
import { succeeded } from '#api/request/answer.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { Icon } from '#design/images/Icon.tsx';
import type { Here } from '#design/screen/here.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Refusal } from '#design/screen/refusal.ts';
import { useTask } from '#design/screen/useTask.ts';
import { useWhen } from '#design/screen/useWhen.ts';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import { usePageOnTop } from '#navigation/pageLife.ts';
import { selectStartScreen } from '#navigation/redirects.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { continueTo, resendVerificationEmail } from './emailVerification.ts';
import css from './EmailVerificationScreen.module.css';
import { logOut } from './logOut.ts';
import { useVerificationCheck } from './parts/useVerificationCheck.ts';

async function resendEmail(here: Here, memberId: string): Promise<void> {
  // Status 201 means that the email was sent, and 200 that the address was verified before. The
  // latter is thrown as a refusal, so neither the analytics event nor the confirmation follows.
  const { statusCode } = succeeded(await resendVerificationEmail(memberId));
  if (statusCode === 200) throw new Refusal([commonTexts.error, accountTexts.emailAlreadyVerified]);
  logAnalyticsEvent('resentVerificationEmail');
  await here.tell(accountTexts.success, accountTexts.resendVerificationConfirmation);
}

const changeEmail = () =>
  goTo('editCredentials', {
    type: 'email',
    sourceRoute: 'editCredentials',
    fullScreenDialog: true,
  });

/** Blocks the app until the member has opened the link in their verification email. */
export function EmailVerificationScreen(destination: PageProps<'emailVerification'>) {
  const member = useFromStore(selectSignedInMember);
  const [leaving, leave] = useTask(logOut);
  const [resending, resend] = useTask(resendEmail, null);
  const isOnTop = usePageOnTop();
  // The check is off while there is no member, while the page isn't on top, and while logging out
  // is in progress. Otherwise it could navigate into the app in the middle of a logout.
  useVerificationCheck(member !== undefined && isOnTop && !leaving.busy, () => {
    logAnalyticsEvent('emailVerified');
    // The destination carries the notification payload or link with which the member arrived, so
    // it must be handed on here or it is lost.
    continueTo(destination);
  });
  useWhen(!member, () => goTo(selectStartScreen(), {})); // opened by URL without an account
  // This return has to stay below all hooks, because React needs the same hooks in the same order
  // on each render, with or without a member.
  if (!member) return undefined;

  return (
    <PageScaffold
      leftAction={
        <HeaderAction label={accountTexts.logOut} onTap={leave}>
          <Icon of={ArrowLeft} />
        </HeaderAction>
      }
    >
      <div className={css.content}>
        <PageHeading className={css.heading}>{accountTexts.verifyEmail}</PageHeading>
        <p data-testid="e2e:verify-your-email-subheader" className={css.explanation}>
          {accountTexts.emailVerificationSubheader1}
          <strong>{member.email}</strong>
          {'\n\n'}
          {accountTexts.emailVerificationSubheader2}
        </p>
        <AppButton
          label={accountTexts.resend}
          minWidth={200}
          loading={resending.busy}
          cta={{ buttonText: accountTexts.resend }}
          onTap={() => resend(member.id)}
        />
        <AppButton
          label={accountTexts.changeEmail}
          kind="secondary"
          minWidth={200}
          cta={{ buttonText: accountTexts.changeEmail }}
          onTap={changeEmail}
        />
      </div>
    </PageScaffold>
  );
}
