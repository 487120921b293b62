import type { TaskContext } from '#design/hooks/taskContext.ts';
import { TaskCanceledError } from '#design/hooks/taskContext.ts';
import { withErrorMessage } from '#design/hooks/userFacingError.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import { shareLink } from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { PositiveEngagementType } from '#models/activity/survey.ts';
import { currentSession } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

interface SharedLink {
  readonly link: string;
  /** Title of the shared content. */
  readonly title: string;
  /** Text above the link. Defaults to "Try" and the title. */
  readonly subject?: string | undefined;
  /**
   * Type of the content for analytics. Defaults to `place`. If it is set, the event also contains
   * the destination.
   */
  readonly item?: string | undefined;
  /** The location of the share button, for analytics. */
  readonly place: string;
  readonly engagement: PositiveEngagementType;
  /** Message after success. */
  readonly success: string;
  readonly failure: string;
}

/** Opens the share sheet. Returns the destination, or undefined if the member cancels. */
async function share(link: string, subject: string): Promise<string | undefined> {
  const { success, destination } = await shareLink(link, subject);
  return success ? (destination ?? '') : undefined;
}

/**
 * Shares the link. If too much time has passed since the last tap, browsers don't allow it. Then a
 * dialog asks for another tap.
 */
const shareAfterTap = (context: TaskContext, link: string, subject: string) =>
  share(link, subject).catch((error: unknown) => {
    if (!(error instanceof DOMException && error.name === 'NotAllowedError')) throw error;
    const button = { label: commonTexts.share, action: () => share(link, subject) };
    const buttons = [button, { label: commonTexts.cancel }];
    return context.showModal({ title: sharingTexts.linkIsReady, message: subject, buttons });
  });

const isCopy = (destination: string): boolean => /clipboard|copytopasteboard/i.test(destination);

/**
 * Shares a link to a workout, a program or an article, then shows a message. If the member cancels,
 * the task ends without one.
 */
export async function shareContentLink(context: TaskContext, shared: SharedLink): Promise<void> {
  const { link, title, place, item, success, failure } = shared;
  const { subject = sharingTexts.tryContent(title) } = shared;
  const session = currentSession();
  const destination = await shareAfterTap(context, link, subject).catch(withErrorMessage(failure));
  if (destination === undefined) throw new TaskCanceledError();
  session.throwIfAborted();
  logAnalyticsEvent('contentShared', {
    sharedItem: item ?? place,
    sharedLayout: place,
    destination: (item && destination) || undefined,
    contentTitle: title,
  });
  context.showSnackBar(isCopy(destination) ? sharingTexts.linkCopied : success);
  void recordPositiveEngagement(shared.engagement);
}
