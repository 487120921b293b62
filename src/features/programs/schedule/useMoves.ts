import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { saveChoice } from '#design/screen/useSavedChoice.ts';
import { programsTexts } from '#l10n/programs.ts';
import { changeSchedule } from './changeSchedule.ts';
import type { Move } from './scheduleDays.ts';
import { isSameTile } from './scheduleDays.ts';

/** Puts a plan on another day. */
function sendMove(workoutSignupId: string, from: string, to: string): Promise<void> {
  const body = { plannedDate: `${to}T00:00:00.000Z` };
  return changeSchedule(
    (userId) => apiPost(endpoints.workoutReschedule, { params: { userId, workoutSignupId }, body }),
    { from, to },
  );
}

/**
 * Moves plans to other days. They show there at once, and go back if the server refuses. Of several moves of
 * one plan the last one counts.
 */
export function useMoves() {
  const [moves, setMoves] = useState<readonly Move[]>([]);
  const move = async (one: Move): Promise<void> => {
    const isSamePlan = ({ tile }: Move) => isSameTile(tile, one.tile);
    const isUnderWay = moves.some(isSamePlan);
    setMoves((others) => [...others, one]);
    const { workoutSignupId = '' } = one.tile;
    let day = one.from;
    const settled = saveChoice(`plan:${workoutSignupId}`, one.to, {
      known: day,
      save: async (to) => {
        await sendMove(workoutSignupId, day, to);
        day = to;
      },
      failure: programsTexts.schedulingWorkoutFailed,
      onSaved: () => showAppSnackBar(programsTexts.schedulingWorkoutSuccessful),
    });
    if (isUnderWay) return; // the first move waits for the last
    await settled;
    setMoves((all) => all.filter((other) => !isSamePlan(other)));
  };
  return { moves, move };
}
