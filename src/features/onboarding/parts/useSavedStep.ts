import { withProgressOrBack } from '#design/layer/showAppModal.tsx';
import { useTask } from '#design/screen/useTask.ts';
import { saveProfile } from '#features/profile/saveProfile.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { useVisit } from '#navigation/pageLife.ts';

/**
 * Gives the function that saves the answer of a step and then goes on. An answer that could not be
 * saved stays where it is, and `onRefused` says so.
 */
export function useSavedStep(goOn: () => void, onRefused: () => void) {
  const visit = useVisit();
  const [, save] = useTask(async (_here, answer: JsonObject) => {
    const saved = await withProgressOrBack(() => saveProfile(answer));
    if (visit.aborted || saved === undefined) return;
    if (saved === 'refused') onRefused();
    else goOn();
  });
  return save;
}
