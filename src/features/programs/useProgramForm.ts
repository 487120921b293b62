import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { useOnResume } from '#design/screen/useOnResume.ts';
import type { AppState } from '#models/AppState.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import { formKey, selectProgramAdjustmentIds } from '#store/programAdjustments.ts';

/** In which form a page shows a program. */
export interface PageForm {
  readonly chosen?: ProgramForm | undefined;
  /** That of the workouts in sight: these stay until those of the chosen one are there. */
  readonly shown?: ProgramForm | undefined;
  /** Without a form: what the member follows, or what suits them. */
  readonly choose?: (form?: ProgramForm) => void;
}

const isThere =
  (programId: string, form: ProgramForm | undefined) =>
  ({ programWorkouts }: AppState): boolean =>
    form === undefined || programWorkouts?.has(formKey(programId, form)) === true;

/** Brings a program with its workouts in a form into the store. */
export const loadForm = (programId: string, adjustmentIds: ProgramForm | undefined) =>
  apiRequest(endpoints.programDetails, { params: { programId }, query: { adjustmentIds } });

async function loadMissingForm(programId: string, itemIds: string | undefined) {
  const form = itemIds?.split(',');
  return selectFromStore(isThere(programId, form)) ? undefined : loadForm(programId, form);
}

/**
 * Each page shows a program in a form of its own: what the member has chosen there, or on the page `before`;
 * else the one `given`, such as that of a plan; else as they follow the program, or what suits them.
 */
export function useProgramForm(
  programId: string | undefined = '',
  given?: ProgramForm,
  before?: ProgramForm,
): PageForm {
  const usual = useFromStore((state) => given ?? selectProgramAdjustmentIds(state).get(programId));
  const [choice, setChoice] = useState({ form: before, insteadOf: usual });
  // A choice ends with what it replaced: the member has saved this or another one, here or elsewhere.
  if (String(choice.insteadOf) !== String(usual))
    setChoice({ form: choice.insteadOf ? undefined : choice.form, insteadOf: usual });
  const chosen = choice.form ?? usual;
  const load = useLoad(loadMissingForm, programId, chosen?.join());
  useOnResume(load.reload);
  const isKnown = useFromStore(isThere(programId, chosen));
  const [shown, show] = useState(isKnown ? chosen : undefined);
  if (isKnown && shown !== chosen) show(chosen);
  return { chosen, shown, choose: (form) => setChoice({ form, insteadOf: usual }) };
}
