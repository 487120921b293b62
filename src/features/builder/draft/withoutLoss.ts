import type { Here } from '#design/screen/here.ts';
import { TaskOver } from '#design/screen/here.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import { change } from '#models/kernel/record.ts';
import { wouldChange } from '../actionsFor.ts';
import { loadOwnWorkout } from '../loadOwnWorkout.ts';
import { titleOfCopy } from '../names.ts';
import { toDraft } from './openDraft.ts';

type Choice = 'replace' | 'copy';

/**
 * Gives the draft in the form in which nothing is lost by saving it. Its workout may be another one by now, or
 * gone, since members have more than one phone: then they say what becomes of the two versions.
 */
export async function withoutLoss(here: Here, draft: DraftWorkout): Promise<DraftWorkout> {
  const { id, title, parentWorkout } = draft;
  if (id === undefined) return draft;
  const present = await here.load(async () => {
    const workout = await loadOwnWorkout(id);
    return workout && toDraft(workout);
  });
  // It may be there as it is here: the answer to a first try was lost.
  const isNews =
    !present || (wouldChange(parentWorkout, present) && wouldChange(present.parentWorkout, draft));
  if (!isNews) return draft;
  const choice = await here.ask<Choice>(
    present
      ? {
          title: builderTexts.workoutHasChanged,
          message: builderTexts.workoutHasChangedDescription,
          buttons: [
            { label: builderTexts.saveAsCopy, action: () => 'copy' },
            { label: builderTexts.replace, action: () => 'replace' },
            { label: commonTexts.cancel },
          ],
        }
      : {
          title: builderTexts.workoutWasDeleted,
          message: builderTexts.workoutWasDeletedDescription,
          buttons: [
            { label: builderTexts.saveAsNew, action: () => 'copy' },
            { label: commonTexts.cancel },
          ],
        },
  );
  if (!choice) throw new TaskOver();
  if (choice === 'replace') return draft;
  return change(draft, {
    id: undefined,
    title: title === present?.title ? titleOfCopy(title) : title,
  });
}
