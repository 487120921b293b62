import { useLoad } from '#design/screen/useLoad.ts';
import { loadVariation } from '#features/programs/loadVariation.ts';
import { presentVariation } from '#features/programs/schedule/scheduleTiles.ts';
import type { PageForm } from '#features/programs/useProgramForm.ts';
import { useProgramForm } from '#features/programs/useProgramForm.ts';
import type { ContentTile } from '#models/catalogue/tile.ts';
import { useFromStore } from '#store/appStore.ts';
import type { ProgramForm } from '#store/programAdjustments.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';

interface Opened {
  readonly plan: ContentTile | undefined;
  readonly isPlan: boolean;
  /** Its id in the form in which the member has planned or found it. */
  readonly programWorkoutId: string | undefined;
  readonly before: ProgramForm | undefined;
}

/**
 * In which form the page of a program's workout shows it: as it was planned by itself, or found by who
 * doesn't follow the program; nothing as long as that is not known.
 */
export function useWorkoutForm(
  programId: string | undefined,
  { plan, isPlan, programWorkoutId, before }: Opened,
): PageForm | undefined {
  const planned = plan && presentVariation(plan);
  const isFollowed = useFromStore((all) => selectCurrentEnrollment(all)?.programId === programId);
  const isAsked = !planned && !before && (isPlan || !isFollowed);
  const found = useLoad(loadVariation, isAsked ? programWorkoutId : undefined);
  const given = planned ?? found.result;
  const form = useProgramForm(programId, given?.adjustmentItemIds, before);
  return found.busy ? undefined : form;
}
