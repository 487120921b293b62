import { useState } from 'react';
import { useLoad } from '#design/screen/useLoad.ts';
import { useOnResume } from '#design/screen/useOnResume.ts';
import type { AppState } from '#models/AppState.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import { formKey, selectProgramAdjustmentIds } from '#store/programAdjustments.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import type { Adjustment } from './adjustProgram.ts';
import { adjustProgram } from './adjustProgram.ts';
import { loadForm, loadVariation } from './formRequests.ts';
import { presentVariation } from './schedule/scheduleTiles.ts';
import { useSettledChoice } from './useSettledChoice.ts';

/** In which form a page shows a program. */
export interface PageForm {
  /** From the member's tap on. */
  readonly chosen?: ProgramForm | undefined;
  /** That of the workouts in sight: these stay until those of the chosen one are there. */
  readonly shown?: ProgramForm | undefined;
  /** True while the page still shows the workouts of another form than the chosen one. */
  readonly isPending?: boolean | undefined;
  readonly choose?: (adjustment: Adjustment) => void;
}

const isThere =
  (programId: string, form: ProgramForm | undefined) =>
  ({ programWorkouts }: AppState): boolean =>
    form === undefined || programWorkouts?.has(formKey(programId, form)) === true;

const loadMissingForm = async (programId: string, form: ProgramForm | undefined) =>
  selectFromStore(isThere(programId, form)) ? undefined : loadForm(programId, form);

/** How the member has come to the page. */
interface Opened {
  /** From one that showed the program in this form. */
  readonly before?: ProgramForm | undefined;
  /** To one of its workouts, which they have planned or found in a form of its own. */
  readonly programWorkoutId?: string | undefined;
  readonly plan?: ContentTile | undefined;
  readonly workoutSignupId?: string | undefined;
}

/**
 * Each page shows a program in a form of its own: what the member has chosen there, or on the page `before`; else
 * that of the workout which they have planned by itself, or found without following the program (none until that
 * is known); else as they follow it, or what suits them.
 */
export function useProgramForm(
  programId: string | undefined = '',
  { before, programWorkoutId, plan, workoutSignupId }: Opened = {},
): PageForm {
  const isFollowed = useFromStore((all) => selectCurrentEnrollment(all)?.programId === programId);
  const planned = plan && presentVariation(plan);
  const isAsked = !planned && !before && (workoutSignupId !== undefined || !isFollowed);
  const found = useLoad(loadVariation, isAsked ? programWorkoutId : undefined);
  const given = (planned ?? found.result)?.adjustmentItemIds;
  const usual = useFromStore((state) => given ?? selectProgramAdjustmentIds(state).get(programId));
  const [choice, keep] = useState({ form: before, insteadOf: usual, isFollowed });
  // A choice ends with what it replaced: the member has saved this or another one, here or elsewhere, or has joined.
  if (String(choice.insteadOf) !== String(usual) || choice.isFollowed !== isFollowed)
    keep({ form: choice.insteadOf ? undefined : choice.form, insteadOf: usual, isFollowed });
  const present = choice.form ?? usual;
  const [{ form: chosen }, choose] = useSettledChoice<Adjustment>(
    { form: present },
    async (here, wanted) => {
      const program = selectFromStore((state) => state.programs?.get(programId));
      if (program) await adjustProgram(here, program, wanted, { present, workoutSignupId });
      keep({ form: wanted.form, insteadOf: usual, isFollowed });
    },
  );
  const isSettled = chosen === present; // else the choice brings its workouts itself
  const load = useLoad(loadMissingForm, programId, isSettled ? present : undefined);
  useOnResume(load.reload);
  const isKnown = useFromStore(isThere(programId, present));
  const [shown, show] = useState(isKnown ? present : undefined);
  if (isKnown && shown !== present) show(present);
  const isPending = String(shown ?? usual) !== String(chosen);
  return isAsked && programWorkoutId && found.busy ? {} : { chosen, shown, isPending, choose };
}
