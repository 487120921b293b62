import { assertSuccess } from '#api/request/response.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { TaskCanceledError } from '#design/hooks/taskContext.ts';
import { builderTexts } from '#l10n/builder.ts';
import { commonTexts } from '#l10n/common.ts';
import type { DraftWorkout } from '#models/builder/draft.ts';
import { change } from '#models/kernel/record.ts';
import { selectFromStore } from '#store/appStore.ts';
import { wouldChange } from './actionsFor.ts';
import { findNewWorkout, loadNewestWorkouts } from './findNewWorkout.ts';
import { loadOwnWorkout } from './loadOwnWorkout.ts';
import { toDraft } from './openDraft.ts';
import { titleOfCopy } from './workoutName.ts';

/**
 * The version of a workout on the server, if it was saved or deleted since the draft was opened: on
 * another phone, or by an earlier try whose response was lost.
 */
interface DraftConflict {
  /** Undefined if the workout was deleted. */
  readonly current: DraftWorkout | undefined;
}

/**
 * Returns the version on the server if saving the draft would overwrite changes from another phone.
 */
export async function findConflict(draft: DraftWorkout): Promise<DraftConflict | undefined> {
  const { id, parentWorkout } = draft;
  if (id === undefined) return undefined;
  const workout = await loadOwnWorkout(id);
  if (!workout) return { current: undefined };
  const current = await toDraft(workout);
  // If the server already has the draft, only the response to an earlier save was lost.
  const isOther = wouldChange(parentWorkout, current) && wouldChange(current.parentWorkout, draft);
  return isOther ? { current } : undefined;
}

/**
 * Returns the id of a new workout that the server already has, because the response to the first
 * try was lost or the app was closed before it removed the draft. If the member has changed the
 * draft since then, returns the saved version.
 */
export async function findEarlierSave(
  draft: DraftWorkout,
): Promise<DraftConflict | string | undefined> {
  const { id, sentTitle, otherWorkoutIds } = draft;
  if (id !== undefined || !otherWorkoutIds) return undefined;
  assertSuccess(await loadNewestWorkouts());
  const earlier = selectFromStore((state) => findNewWorkout(state, sentTitle, otherWorkoutIds));
  if (!earlier) return undefined;
  const current = await toDraft(earlier);
  return wouldChange(current.parentWorkout, draft) ? { current } : earlier.id;
}

type Choice = 'replace' | 'copy';

/**
 * Lets the member choose between the two versions. Returns the draft to save, which has no id if it
 * becomes a copy.
 */
export async function resolveConflict(
  context: TaskContext,
  draft: DraftWorkout,
  { current }: DraftConflict,
): Promise<DraftWorkout> {
  const choice = await context.showModal<Choice>(
    current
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
  if (!choice) throw new TaskCanceledError();
  if (choice === 'replace')
    return change(draft, { id: current?.id, parentWorkout: current?.parentWorkout });
  const { title } = draft;
  return change(draft, {
    id: undefined,
    title: title === current?.title ? titleOfCopy(title) : title,
  });
}
