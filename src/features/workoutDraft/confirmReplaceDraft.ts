import type { TaskContext } from '#design/hooks/taskContext.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import { selectFromStore } from '#store/appStore.ts';
import { actionsFor } from './actionsFor.ts';

/**
 * Returns true if the current draft can be replaced. Asks the member first if it has unsaved
 * changes.
 */
export async function confirmReplaceDraft(context: TaskContext): Promise<boolean> {
  const draft = selectFromStore(({ draftWorkout }) => draftWorkout);
  if (!draft?.blocks.some(({ blockItems = [] }) => blockItems.length > 0)) return true;
  if (actionsFor(draft).canLeaveFreely) return true;
  const isSure = await context.showModal<boolean>({
    title: builderTexts.exitDialogTitle,
    message: draft.title,
    buttons: [{ label: builderTexts.discard, action: () => true }, { label: commonTexts.cancel }],
  });
  return isSure === true;
}
