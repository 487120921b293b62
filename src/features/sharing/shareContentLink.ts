import { reportNonServerError } from '#api/request/reportFailure.ts';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { recordPositiveEngagement } from '#features/settings/recordPositiveEngagement.ts';
import { canShareLinks, copyText, shareLink } from '#host/sharing.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import type { PositiveEngagementType } from '#models/activity/survey.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

interface SharedLink {
  readonly link: string;
  /** Of what it leads to. */
  readonly title: string;
  /** Where it is shared from, for analytics. */
  readonly place: string;
  readonly engagement: PositiveEngagementType;
  /** What the member is told. */
  readonly success: string;
  readonly failure: string;
}

/** Where no other app can take it, the member gets the link itself. */
async function give(link: string, subject: string): Promise<'shared' | 'copied' | undefined> {
  if (!canShareLinks()) {
    await copyText(link);
    return 'copied';
  }
  const { success } = await shareLink(link, subject);
  return success ? 'shared' : undefined;
}

/** A browser shares only just after a tap; when the link took longer, it needs another one. */
const giveAfterTap = (link: string, subject: string) =>
  give(link, subject).catch((error: unknown) => {
    if (!(error instanceof DOMException && error.name === 'NotAllowedError')) throw error;
    const button = { label: commonTexts.share, action: () => give(link, subject) };
    return showAppModal({ title: subject, buttons: [button, { label: commonTexts.cancel }] });
  });

/** Lets the member send a link to a workout or a program, and tells how it went. */
export async function shareContentLink({ link, title, place, ...item }: SharedLink): Promise<void> {
  try {
    const outcome = await giveAfterTap(link, `Try ${title}`);
    if (!outcome) return;
    logAnalyticsEvent('contentShared', {
      sharedItem: place,
      sharedLayout: place,
      contentTitle: title,
    });
    showAppSnackBar(outcome === 'copied' ? browseTexts.linkCopied : item.success);
    void recordPositiveEngagement(item.engagement);
  } catch (error) {
    reportNonServerError(error);
    showAppSnackBar(item.failure);
  }
}
