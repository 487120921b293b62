import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import type { Here } from '#design/screen/here.ts';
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
 * are gone, or nothing if they were not sure or have no connection.
 */
export async function confirmAndDeleteClips(
  here: Here,
  { counts, label, properties }: Deletion,
): Promise<readonly string[] | undefined> {
  const sum = (ids: Iterable<string>) =>
    [...ids].reduce((total, id) => total + (counts.get(id) ?? 0), 0);
  const count = sum(counts.keys());
  const isSure = await here.ask({
    title: formFeedbackTexts.deleteClipDialogTitle(count),
    message: formFeedbackTexts.deleteClipDialogMessage(count),
    buttons: [{ label, kind: 'alert', action: () => true }, { label: commonTexts.cancel }],
  });
  if (!isSure) return undefined;
  const deleted = await runWhenOnline(() =>
    here.save(() => deleteSetClips([...counts.keys()]), { mustStay: true }),
  );
  if (!deleted) return undefined;
  const failed = count - sum(deleted);
  if (failed > 0) here.say(formFeedbackTexts.deleteClipError(failed));
  else {
    here.say(formFeedbackTexts.clipsDeleted(count));
    logAnalyticsEvent('lumeroClipsDeleted', properties);
  }
  return deleted;
}
