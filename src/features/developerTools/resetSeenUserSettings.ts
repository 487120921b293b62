/*
 * Resets the seen flags on the server with a single request and shows the outcome in a snack bar.
 * The body is built from the list of names, so a further flag only has to be added there.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { isSuccess } from '#api/request/response.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { commonTexts } from '#l10n/common.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';

/** The settings that record which one-time hints and promotions a member has seen. */
const seen: readonly string[] = [
  'hasSeenPublicProfilePopUp',
  'hasSeenYearInReviewBanner',
  'hasSeenYearInReviewPromo',
  'hasConnectedVisionCamera',
  'hasSeenCustomMovementDescriptions',
  'hasSeenRuredadOzuvaPreOrderPromo',
  'hasHiddenPreOrderVelmora',
  'hasSeenRuredadOzuvaPromo',
  'hasHiddenVelmora',
  'hasSeenWexalVisionPromo',
  'hasSeenARCoreDisclaimer',
  'hasSeenLumeroInfoVid',
  'hasSeenWorkoutRemindersPopUp',
  'hasSeenScheduleWorkoutToolTip',
  'hasSeenShareCustomWorkoutToolTip',
  'hasSeenCustomTabSharingToolTip',
  'hasSeenCustomWorkoutsSharingPromo',
  'hasSeenThirdPartyMuscleReadinessPromo',
  'hasSeenThirdPartyMetricsPromo',
  'hasSeenBodygramInstructions',
  'hasSeenChatbotAnnouncementModal',
  'hasDismissedChatbotTooltip',
  'hasHiddenZephynPromoBanner',
  'hasHiddenScorecardPopover',
  'hasHiddenProgramScorecardPopover',
  'hasSeenCounterPopover',
];

/** Shows all one-time hints and promotions to the signed-in member again. */
export async function resetSeenUserSettings(): Promise<void> {
  // Read at the time of the call, because this runs from a tap and not during a render.
  const userId = selectFromStore(selectSignedInMemberId);
  // The request needs the member's id, so nothing is sent without one.
  if (userId === undefined) return showAppSnackBar('The user was logged out');
  // Turns each name into a pair, such as `hasSeenCounterPopover: false`. The prompt for joining a
  // program stands apart from the list, because it is reset to true.
  const body = {
    ...Object.fromEntries(seen.map((name) => [name, false])),
    joinProgramPromptEnabled: true,
  };
  // A response that isn't a success leads to the generic error message.
  const isReset = isSuccess(await apiPost(endpoints.userSettings, { params: { userId }, body }));
  showAppSnackBar(isReset ? 'Seen user settings was cleared' : commonTexts.genericErrorMessage);
}
