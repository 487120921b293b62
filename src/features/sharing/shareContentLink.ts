import { reportNonServerError } from '#api/request/reportFailure.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { recordPositiveEngagement } from '#features/surveys/recordPositiveEngagement.ts';
import { canShareLinks, copyText, shareLink } from '#host/sharing.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { PositiveEngagementType } from '#models/activity/survey.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

interface SharedLink {
  readonly link: string;
  /** Of what it leads to. */
  readonly title: string;
  /** Stands above the link, unless it is "Try" and the title. */
  readonly subject?: string | undefined;
  /** What it is, for analytics, unless the place says so. */
  readonly item?: string | undefined;
  /** Where it is shared from, for analytics. */
  readonly place: string;
  readonly engagement: PositiveEngagementType;
  /** What the member is told. */
  readonly success: string;
  readonly failure: string;
}

const CLIPBOARD = 'clipboard';

/** Gives where the link went. Where no other app can take it, the member gets the link itself. */
async function give(link: string, subject: string): Promise<string | undefined> {
  if (!canShareLinks()) {
    await copyText(link);
    return CLIPBOARD;
  }
  const { success, destination } = await shareLink(link, subject);
  return success ? (destination ?? '') : undefined;
}

/** A browser shares only just after a tap; when the link took longer, it needs another one. */
const giveAfterTap = (link: string, subject: string) =>
  give(link, subject).catch((error: unknown) => {
    if (!(error instanceof DOMException && error.name === 'NotAllowedError')) throw error;
    const button = { label: commonTexts.share, action: () => give(link, subject) };
    const buttons = [button, { label: commonTexts.cancel }];
    return showAppModal({ title: sharingTexts.linkIsReady, message: subject, buttons });
  });

const isCopy = (destination: string): boolean => /clipboard|copytopasteboard/i.test(destination);

/** Lets the member send a link to a workout, a program or an article, and tells how it went. Gives whether it was sent. */
export async function shareContentLink(shared: SharedLink): Promise<boolean> {
  const { link, title, subject = `Try ${title}`, place, item = place } = shared;
  try {
    const destination = await giveAfterTap(link, subject);
    if (destination === undefined) return false;
    logAnalyticsEvent('contentShared', {
      sharedItem: item,
      sharedLayout: place,
      destination: destination || undefined,
      contentTitle: title,
    });
    showAppSnackBar(isCopy(destination) ? sharingTexts.linkCopied : shared.success);
    void recordPositiveEngagement(shared.engagement);
    return true;
  } catch (error) {
    reportNonServerError(error);
    showAppSnackBar(shared.failure);
    return false;
  }
}
