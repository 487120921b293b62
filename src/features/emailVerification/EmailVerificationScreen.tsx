/*
 * Holds the member on a page that asks them to open the link in their email, while a background
 * check polls the server. Once the address is verified, the page props are handed to continueTo,
 * which opens the home tab and then the notification or link that the member came for. From here
 * the member can also have the email sent again, change the address, or log out. Logging out and
 * resending run as tasks, whose busy state drives the polling and the button.
 */
import { ArrowLeft } from 'lucide';
import { assertSuccess } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { UserFacingError } from '#design/hooks/userFacingError.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PageHeading } from '#design/text/PageHeading.tsx';
import { logOut } from '#features/account/logOut.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { goTo } from '#navigation/navigator.ts';
import { usePageOnTop } from '#navigation/pageContext.ts';
import { selectStartScreen } from '#navigation/redirects.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { continueTo, resendVerificationEmail } from './emailVerification.ts';
import css from './EmailVerificationScreen.module.css';
import { useVerificationCheck } from './useVerificationCheck.ts';

/**
 * Runs as a task, so what it throws ends it before the event is logged and the confirmation is
 * shown.
 */
async function resendEmail(context: TaskContext, memberId: string): Promise<void> {
  const { statusCode } = assertSuccess(await resendVerificationEmail(memberId));
  // A 200 passes assertSuccess, yet it means that the address was already verified and no email
  // went out. It becomes an error here, so that only a 201 or another success status reaches the
  // confirmation.
  if (statusCode === 200)
    throw new UserFacingError([commonTexts.error, accountTexts.emailAlreadyVerified]);
  logAnalyticsEvent('resentVerificationEmail');
  await context.showAlert(accountTexts.success, accountTexts.resendVerificationConfirmation);
}

/**
 * Plain navigation that needs nothing from the component, so it is neither a task nor created
 * again on each render.
 */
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
  // Polling needs a member, this page on top and no log-out in progress. When one of these ends,
  // the hook also ignores an answer that is still on its way, so a late success can't open the
  // home tab in the middle of a log-out.
  useVerificationCheck(member !== undefined && isOnTop && !leaving.busy, () => {
    logAnalyticsEvent('emailVerified');
    continueTo(destination);
  });
  useEffectWhen(!member, () => goTo(selectStartScreen(), {})); // opened by URL without an account
  // Must stay below the hooks, because React needs the same hooks to run in each render. After it,
  // the page can read the member's email and id without checks.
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
