import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { openTooltip } from '#design/layer/openTooltip.tsx';
import { askForNewTerms } from '#features/account/terms/askForNewTerms.tsx';
import { offerWorkoutResume } from '#features/player/session/offerWorkoutResume.ts';
import { saveSeenFlag } from '#features/profile/saveSeenFlag.ts';
import { wasUpdateScreenShown } from '#features/update/showUpdateScreen.tsx';
import { waitForVersionCheck } from '#features/update/versionCheck.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { homeTexts } from '#l10n/home.ts';
import { isHomeTabOnTop, subscribeToStack } from '#navigation/currentStack.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { announceNews } from './announcements.ts';
import { noticeHealthConnectPermissions } from './noticeHealthConnectPermissions.ts';

/** Introduces the chat with a tooltip, once. */
function introduceChat(): void {
  const button = document.querySelector('[data-chat-button]');
  const isKnown = selectFromStore((state) => state.userSettings?.hasDismissedChatbotTooltip);
  if (!button || isKnown) return;
  const hint = openTooltip(button, {
    title: homeTexts.wexiTooltipHeadline,
    text: homeTexts.wexiTooltipDescription,
    isUnasked: true,
  });
  if (hint) void saveSeenFlag('hasDismissedChatbotTooltip');
}

/** Resolves when the member returns to the home tab. */
const backHome = (): Promise<void> =>
  new Promise((resolve) => {
    const check = () => {
      if (!isHomeTabOnTop()) return;
      stop();
      resolve();
    };
    const stop = subscribeToStack(check);
    check();
  });

/** Opens the link that started the app before the member signed in. */
async function openLink(context: TaskContext): Promise<void> {
  if (selectFromStore((state) => state.dynamicLinkToHandle) === undefined) return;
  await backHome();
  const { openStoredLink } = await import('#features/links/openDynamicLink.ts');
  if (!context.signal.aborted) await openStoredLink();
}

/**
 * Shows pending questions and announcements one after the other, as long as the home tab is open.
 * The question about an interrupted workout doesn't wait for the others.
 */
export async function welcomeMember(context: TaskContext): Promise<void> {
  const userId = selectFromStore(selectSignedInMemberId);
  if (userId === undefined) return;
  let resuming: Promise<unknown> | undefined;
  const offerResume = () => {
    resuming = offerWorkoutResume().catch(reportCaughtError);
  };
  const steps: readonly (() => unknown)[] = [
    waitForVersionCheck,
    () => {
      offerResume();
      void noticeHealthConnectPermissions().catch(reportCaughtError);
    },
    async () => {
      const hasRead =
        hasNetworkConnection() && (await askForNewTerms().catch(reportNonServerError));
      if (hasRead) offerResume();
    },
    () => apiRequest(endpoints.userSettings, { params: { userId } }),
    backHome,
    () => wasUpdateScreenShown() || announceNews(context),
    () => resuming, // wait for this dialog, which the link would cover
    () => openLink(context),
    () => isHomeTabOnTop() && introduceChat(),
  ];
  for (const step of steps) {
    if (context.signal.aborted) return;
    await step();
  }
}
