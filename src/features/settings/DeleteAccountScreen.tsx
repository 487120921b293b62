/*
 * Lets the member ask for their account to be deleted, and offers the phone and website of
 * customer care as other ways. A tap on the button runs one task, which asks for confirmation,
 * posts the request, reloads the member and reports the outcome in a dialog. Whether a request
 * exists is read from the member in the store and not kept on the page, so the button depends on
 * that reload to change.
 */
import { endpoints } from '#api/endpoints.ts';
import { websiteUrl } from '#api/hosts.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { openExternalUrl } from '#design/buttons/openExternalUrl.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import type { AppModalSpec } from '#design/layer/AppModalSpec.ts';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { loadMember } from '#features/profile/saveProfile.ts';
import { lightImpactHaptic } from '#host/haptics.ts';
import { capitalizeWords } from '#l10n/capitalizeWords.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember, useMemberId } from '#store/member.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import css from './DeleteAccountScreen.module.css';
import { CustomerCarePhone } from './parts/CustomerCarePhone.tsx';

/**
 * Only the first button yields true. Cancel has no action, and the task takes its result as a no.
 */
const question: AppModalSpec<boolean> = {
  title: settingsTexts.requestAccountDeletion,
  message: settingsTexts.deleteAccountDescription,
  buttons: [
    { label: settingsTexts.deleteAccount, action: () => true },
    { label: commonTexts.cancel },
  ],
};
/**
 * Like `failed`, this holds only the texts; the screen adds the one button when it shows the
 * outcome.
 */
const requested = {
  title: settingsTexts.accountDeletionRequested,
  message: settingsTexts.deleteAccountDialogDescription,
};
const failed = {
  title: settingsTexts.deleteAccountDialogFailedTitle,
  message: settingsTexts.deleteAccountDialogFailedDescription,
};

/**
 * Requests the deletion of the account, which the support team carries out later. Returns the
 * message for the member.
 */
async function requestDeletion(userId: string) {
  // A refusal such as a 400 arrives here as a response and not as an exception, so the message can
  // be chosen from it after the reload.
  const response = await apiPost(endpoints.accountDeletionRequest, { params: { userId } });
  if (isSuccess(response)) logAnalyticsEvent('accountDeletionRequested');
  await loadMember(); // the member's data now includes the request
  return isSuccess(response) ? requested : failed;
}

function ContactPage() {
  const url = websiteUrl('/contact');
  // Cuts off the scheme, http or https, for the visible text and the `cta`. The link itself opens
  // the whole `url`.
  const shown = url.replace(/^https?:\/\//, '');
  const open = () => {
    lightImpactHaptic();
    openExternalUrl(url, { kind: 'customerCare' });
  };
  return (
    <Tappable
      label={settingsTexts.website}
      onTap={open}
      cta={{ buttonText: shown, screenTitle: settingsTexts.deleteAccount }}
      className={css.website}
    >
      {shown}
    </Tappable>
  );
}

export function DeleteAccountScreen() {
  const userId = useMemberId();
  const member = useFromStore(selectSignedInMember);
  const load = useLoad(loadMember);
  // Nothing is sent before the question is answered with yes. The outcome is shown by the same
  // task, after the save has ended.
  const [, request] = useTask(async (context) => {
    if (!(await context.showModal(question))) return;
    const outcome = await context.save(() => requestDeletion(userId), { mustStay: true });
    await context.showModal({ ...outcome, buttons: [{ label: commonTexts.gotIt }] });
  });
  // Anything but undefined counts as a request, and then the button loses its tap handler. Without
  // a member this is false.
  const isRequested = member?.accountDeletionRequest !== undefined;
  const label = isRequested
    ? settingsTexts.accountDeletionRequested
    : settingsTexts.requestAccountDeletion;
  return (
    <PageScaffold title={settingsTexts.deleteAccount}>
      <PullToRefresh loads={[load]} />
      <div className={css.content}>
        <h2 className={css.heading}>{settingsTexts.requestToDeleteAccount}</h2>
        <p>{settingsTexts.deleteAccountDescription}</p>
        <Tappable
          label={capitalizeWords(label)}
          onTap={isRequested ? undefined : request}
          className={css.request}
        >
          {label}
        </Tappable>
        <p>{settingsTexts.orContactCustomerCare}</p>
        <CustomerCarePhone screenTitle={settingsTexts.deleteAccount} />
        <ContactPage />
      </div>
    </PageScaffold>
  );
}
