import type { TaskContext } from '#design/hooks/taskContext.ts';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { deleteSetClips } from './setClips.ts';

interface Deletion {
  /** Number of clips of each set. */
  readonly counts: ReadonlyMap<string, number>;
  /** Label of the button that confirms the deletion. */
  readonly label: string;
  readonly properties: Readonly<Record<string, string | undefined>>;
}

/**
 * Deletes the clips of some sets after a confirmation, and shows the result. Returns the sets whose
 * clips were deleted, or undefined if the member has canceled or is offline.
 */
export async function confirmAndDeleteClips(
  context: TaskContext,
  { counts, label, properties }: Deletion,
): Promise<readonly string[] | undefined> {
  const sum = (ids: Iterable<string>) =>
    [...ids].reduce((total, id) => total + (counts.get(id) ?? 0), 0);
  const count = sum(counts.keys());
  const isSure = await context.showModal({
    title: formFeedbackTexts.deleteClipDialogTitle(count),
    message: formFeedbackTexts.deleteClipDialogMessage(count),
    buttons: [{ label, kind: 'alert', action: () => true }, { label: commonTexts.cancel }],
  });
  if (!isSure) return undefined;
  const deleted = await runWhenOnline(() =>
    context.save(() => deleteSetClips([...counts.keys()]), { mustStay: true }),
  );
  if (!deleted) return undefined;
  const failed = count - sum(deleted);
  if (failed > 0) context.showSnackBar(formFeedbackTexts.deleteClipError(failed));
  else {
    context.showSnackBar(formFeedbackTexts.clipsDeleted(count));
    logAnalyticsEvent('lumeroClipsDeleted', properties);
  }
  return deleted;
}
