import { useState } from 'react';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOnResume } from '#design/hooks/useOnResume.ts';
import type { AppState } from '#models/AppState.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { presentVariation } from '#models/schedule/scheduleTiles.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import { formKey, selectProgramAdjustmentIds } from '#store/programAdjustments.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import type { Adjustment } from './adjustProgram.ts';
import { adjustProgram } from './adjustProgram.ts';
import { loadForm, loadVariation } from './formRequests.ts';
import { useDebouncedSave } from './useDebouncedSave.ts';

/** The variation of a program that a page shows. */
export interface PageForm {
  /** The selected variation. Changes as soon as the member taps. */
  readonly chosen?: ProgramForm | undefined;
  /**
   * The variation of the visible workouts. They stay until those of the selected variation have
   * loaded.
   */
  readonly shown?: ProgramForm | undefined;
  /** True while the page still shows the workouts of another variation than the selected one. */
  readonly isPending?: boolean | undefined;
  readonly choose?: (adjustment: Adjustment) => void;
}

const isThere =
  (programId: string, form: ProgramForm | undefined) =>
  ({ programWorkouts }: AppState): boolean =>
    form === undefined || programWorkouts?.has(formKey(programId, form)) === true;

const loadMissingForm = async (programId: string, form: ProgramForm | undefined) =>
  selectFromStore(isThere(programId, form)) ? undefined : loadForm(programId, form);

/** The context in which the page was opened. */
interface Opened {
  /** The variation on the page from which the member opened this one. */
  readonly before?: ProgramForm | undefined;
  /**
   * The variation of the workout that the page shows, if it was scheduled separately or opened
   * outside a joined program.
   */
  readonly programWorkoutId?: string | undefined;
  readonly plan?: ContentTile | undefined;
  readonly workoutSignupId?: string | undefined;
}

/**
 * Returns the variation of a program that a page shows. Every page has its own state. It uses the
 * first of these that is available:
 *
 * - the variation that the member has selected on this page, or on the previous one (`before`)
 * - that of the workout, if it was scheduled separately or opened outside a joined program
 * - the saved one, or the recommended one
 */
export function useProgramForm(
  programId: string | undefined = '',
  { before, programWorkoutId, plan, workoutSignupId }: Opened = {},
): PageForm {
  const isFollowed = useFromStore((all) => selectCurrentEnrollment(all)?.programId === programId);
  const planned = plan && presentVariation(plan);
  const isAsked = !planned && !before && (workoutSignupId !== undefined || !isFollowed);
  const found = useLoad(loadVariation, isAsked ? programWorkoutId : undefined);
  const workoutForm = (planned ?? found.result)?.adjustmentItemIds;
  const defaultForm = useFromStore(
    (state) => workoutForm ?? selectProgramAdjustmentIds(state).get(programId),
  );
  const [choice, keep] = useState({ form: before, insteadOf: defaultForm, isFollowed });
  // Reset the choice when the saved variation changes or the member joins the program. The saved
  // one is newer then.
  if (String(choice.insteadOf) !== String(defaultForm) || choice.isFollowed !== isFollowed)
    keep({ form: choice.insteadOf ? undefined : choice.form, insteadOf: defaultForm, isFollowed });
  const currentForm = choice.form ?? defaultForm;
  const [{ form: chosen }, choose] = useDebouncedSave<Adjustment>(
    { form: currentForm },
    async (context, adjustment) => {
      const program = selectFromStore((state) => state.programs?.get(programId));
      if (program)
        await adjustProgram(context, program, adjustment, { currentForm, workoutSignupId });
      keep({ form: adjustment.form, insteadOf: defaultForm, isFollowed });
    },
  );
  const isSettled = chosen === currentForm; // while a choice is pending, its save loads the workouts
  const load = useLoad(loadMissingForm, programId, isSettled ? currentForm : undefined);
  useOnResume(() => {
    load.reload();
    if (found.error !== undefined) found.reload();
  });
  const isKnown = useFromStore(isThere(programId, currentForm));
  const [shown, show] = useState(isKnown ? currentForm : undefined);
  if (isKnown && shown !== currentForm) show(currentForm);
  const isPending = String(shown ?? defaultForm) !== String(chosen);
  // Without the variation, the page shows the workout as it was opened, and offers no others.
  const isMissing = !found.result && (found.busy || found.error !== undefined);
  const isUnknown = isAsked && programWorkoutId && isMissing;
  return isUnknown ? {} : { chosen, shown, isPending, choose };
}
