import { runWithProgressWhenOnline } from '#design/layer/runWhenOnline.ts';
import { showAppModal, withProgress } from '#design/layer/showAppModal.tsx';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { deleteSetClips } from './setClips.ts';

interface Deletion {
  /** How many films each set has. */
  readonly counts: ReadonlyMap<string, number>;
  /** What the button says. */
  readonly label: string;
  readonly properties: Readonly<Record<string, string | undefined>>;
}

/**
 * Deletes the films of some sets if the member is sure, and tells how it went. Gives the sets whose films
 * are gone; nothing if the member has thought better of it, or has no connection.
 */
export async function confirmAndDeleteClips({
  counts,
  label,
  properties,
}: Deletion): Promise<readonly string[] | undefined> {
  const sum = (ids: Iterable<string>) =>
    [...ids].reduce((total, id) => total + (counts.get(id) ?? 0), 0);
  const count = sum(counts.keys());
  const isSure = await showAppModal({
    title: formFeedbackTexts.deleteClipDialogTitle(count),
    message: formFeedbackTexts.deleteClipDialogMessage(count),
    buttons: [{ label, kind: 'alert', action: () => true }, { label: commonTexts.cancel }],
  });
  if (!isSure) return undefined;
  const deletion = () => deleteSetClips([...counts.keys()]);
  const deleted = await runWithProgressWhenOnline(deletion, withProgress);
  if (!deleted) return undefined;
  const failed = count - sum(deleted);
  if (failed > 0) showAppSnackBar(formFeedbackTexts.deleteClipError(failed));
  else {
    showAppSnackBar(formFeedbackTexts.clipsDeleted(count));
    logAnalyticsEvent('lumeroClipsDeleted', properties);
  }
  return deleted;
}
