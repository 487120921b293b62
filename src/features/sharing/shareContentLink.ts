import type { Here } from '#design/screen/here.ts';
import { TaskOver } from '#design/screen/here.ts';
import { refuseWith } from '#design/screen/refusal.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import { shareLink } from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { PositiveEngagementType } from '#models/activity/survey.ts';
import { currentSession } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

interface SharedLink {
  readonly link: string;
  /** Of what it leads to. */
  readonly title: string;
  /** Stands above the link, unless it is "Try" and the title. */
  readonly subject?: string | undefined;
  /** For analytics: what it is, unless the place says so. With it they also learn where it went. */
  readonly item?: string | undefined;
  /** Where it is shared from, for analytics. */
  readonly place: string;
  readonly engagement: PositiveEngagementType;
  /** What the member is told. */
  readonly success: string;
  readonly failure: string;
}

/** Gives where the link went. */
async function give(link: string, subject: string): Promise<string | undefined> {
  const { success, destination } = await shareLink(link, subject);
  return success ? (destination ?? '') : undefined;
}

/** A browser shares only just after a tap; when the link took longer, it needs another one. */
const giveAfterTap = (here: Here, link: string, subject: string) =>
  give(link, subject).catch((error: unknown) => {
    if (!(error instanceof DOMException && error.name === 'NotAllowedError')) throw error;
    const button = { label: commonTexts.share, action: () => give(link, subject) };
    const buttons = [button, { label: commonTexts.cancel }];
    return here.ask({ title: sharingTexts.linkIsReady, message: subject, buttons });
  });

const isCopy = (destination: string): boolean => /clipboard|copytopasteboard/i.test(destination);

/**
 * Lets the member send a link to a workout, a program or an article, and tells them that it has gone. Who
 * thinks better of it ends the task.
 */
export async function shareContentLink(here: Here, shared: SharedLink): Promise<void> {
  const { link, title, place, item, success, failure } = shared;
  const { subject = sharingTexts.tryContent(title) } = shared;
  const session = currentSession();
  const destination = await giveAfterTap(here, link, subject).catch(refuseWith(failure));
  if (destination === undefined) throw new TaskOver();
  session.throwIfAborted();
  logAnalyticsEvent('contentShared', {
    sharedItem: item ?? place,
    sharedLayout: place,
    destination: (item && destination) || undefined,
    contentTitle: title,
  });
  here.say(isCopy(destination) ? sharingTexts.linkCopied : success);
  void recordPositiveEngagement(shared.engagement);
}
