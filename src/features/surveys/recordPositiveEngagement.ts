/*
 * Collects positive engagements in the store and, when enough have come together, asks the member
 * for a review. An engagement that doesn't make the prompt due is just stored. Otherwise there is
 * a short wait, followed either by the phone's own review request or by the question whether the
 * member enjoys the app, where yes leads to that request and no to a feedback form. Afterwards the
 * stored engagements are cleared, so the count starts again.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { readPreference, writePreference } from '#host/preferences.ts';
import { requestNativeReview } from '#host/storeReview.ts';
import { sleep } from '#host/timeouts.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import type { PositiveEngagementType } from '#models/activity/survey.ts';
import type { AppState } from '#models/AppState.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { between, days, now } from '#models/kernel/dateTime.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMember, selectSignedInMemberId } from '#store/member.ts';
import { currentSession } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { namedLogger } from '#telemetry/logger.ts';

/**
 * The engagement being recorded counts too, so six stored ones and a new one are enough.
 */
const MIN_ENGAGEMENTS = 7;
const SURVEY = {
  surveyId: 'd94f0e1e-afc1-4c27-8618-5177e5c334d3',
  promptId: '7e2d81d0-c418-47b5-963b-1c665243db29',
};

const log = namedLogger('InAppReview');
/**
 * Preferences are kept as text, so a missing one, or any value but 'true', counts as not set.
 */
const has = (preference: string): boolean => readPreference(preference) === 'true';

/**
 * Engagements with a longer delay before the prompt, so that the member first sees the result of
 * their tap.
 */
const inPassing: ReadonlySet<PositiveEngagementType> = new Set([
  'articleLiked',
  'articleSaved',
  'programSaved',
  'workoutSaved',
  'contentShared',
]);

/** True if the member has used the app for long enough, and hasn't seen the prompt recently. */
export function isReviewDue(state: AppState, count: number, at: DateTime): boolean {
  const joined = selectSignedInMember(state)?.createdAt;
  const lastSeen = state.leaveFeedbackPopUpLastSeenDate;
  // Both time limits are exclusive: exactly 60 days after sign-up is still too early. Without a
  // signed-in member there is no sign-up date, and the prompt is never due.
  if (joined === undefined || between(joined, at) <= days(60)) return false;
  return count >= MIN_ENGAGEMENTS && (lastSeen === undefined || between(lastSeen, at) > days(30));
}

function sendFeedback(feedback: string): void {
  const userId = selectFromStore(selectSignedInMemberId);
  const { surveyId, promptId } = SURVEY;
  logAnalyticsEvent('inAppFeedbackSubmitted', { feedback });
  void apiPost(endpoints.surveyFeedback, {
    body: { userId, surveyId, promptFeedback: [{ promptId, stringValue: feedback }] },
  });
}

const askForFeedback = () =>
  showAppModal({
    title: settingsTexts.shareFeedback,
    message: settingsTexts.shareFeedbackDescription,
    input: {
      semanticLabel: settingsTexts.shareFeedback,
      maxLines: 3,
      maxLength: 255,
      autoCapitalize: 'none',
    },
    buttons: [{ label: commonTexts.submit, action: sendFeedback }],
    // Once this is set, recordPositiveEngagement just stores engagements and no longer asks.
    onDoNotShowAgain: (isChosen) => isChosen && writePreference('hasHiddenInAppReview', 'true'),
  });

async function askIfSatisfied(): Promise<void> {
  // Gives true or false for the two buttons, and undefined if the dialog was closed in another
  // way. The checks below must keep false and undefined apart, because just a real no opens the
  // feedback form.
  const enjoys = await showAppModal<boolean>({
    title: settingsTexts.enjoyingTheApp,
    barrierDismissible: false,
    buttons: [
      { label: settingsTexts.yesExclamationPoint, action: () => true },
      { label: settingsTexts.notReally, action: () => false },
    ],
  });
  const answer = enjoys ? settingsTexts.yesExclamationPoint : settingsTexts.notReally;
  logAnalyticsEvent('inAppReviewSoftNudgeDialogViewed', {
    action: enjoys === undefined ? settingsTexts.dismissed : answer,
  });
  if (enjoys) {
    // From now on askForReview skips this question and goes straight to the phone's request.
    writePreference('hasRequestedInAppReview', 'true');
    await requestNativeReview();
  } else if (enjoys === false) {
    await askForFeedback();
    // Starts the pause of 30 days that isReviewDue checks, whether or not feedback was sent.
    storeActions().updateLeaveFeedbackPopUpLastSeenDate(now());
  }
}

/**
 * Shared by all calls, because a second engagement can arrive during the wait or while a dialog is
 * open.
 */
let isAsking = false;

async function askForReview(engagements: readonly PositiveEngagementType[]): Promise<void> {
  // The list is never empty, since the caller has just appended the current engagement.
  const type = engagements.at(-1)!;
  // The page and the session are noted before the wait, so that a change of either can be noticed
  // after it.
  const page = currentStack().pages.at(-1);
  const session = currentSession();
  await sleep(inPassing.has(type) ? 4_000 : 1_000, session);
  if (session.aborted) return;
  if (type === 'finishedOnTheGoWorkout' || has('hasRequestedInAppReview')) {
    await requestNativeReview();
  } else {
    // The member has moved to another page, so the question would interrupt something else. The
    // stored engagements aren't cleared, so a later one can ask again.
    if (currentStack().pages.at(-1)?.id !== page?.id) return;
    await askIfSatisfied();
  }
  logAnalyticsEvent('inAppReviewRequested', {
    numberOfEngagements: String(engagements.length),
    engagements: engagements.join(','),
  });
  storeActions().clearPositiveEngagements();
}

/**
 * Counts an action that shows that the member likes the app. After enough of them, asks for a
 * review. Callers don't have to await it.
 */
export async function recordPositiveEngagement(type: PositiveEngagementType): Promise<void> {
  const state = selectFromStore((all) => all);
  const engagements = [...(state.occurredPositiveEngagementTypes ?? []), type];
  log.debug(`${engagements.length}/${MIN_ENGAGEMENTS} positive engagement`);
  const isDue = isReviewDue(state, engagements.length, now()) && !has('hasHiddenInAppReview');
  // While another prompt is in progress, the engagement is still stored, even if it would be due.
  if (!isDue || isAsking) return storeActions().keepPositiveEngagements(engagements);
  isAsking = true;
  try {
    await askForReview(engagements);
  } catch (error) {
    reportCaughtError(error);
  } finally {
    // Runs after errors and early returns too. Otherwise one failed prompt would block later ones
    // until the app restarts.
    isAsking = false;
  }
}
