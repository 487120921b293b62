import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiPost } from '#api/request/apiRequest.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { programsTexts } from '#l10n/programs.ts';
import { changeSchedule } from './changeSchedule.ts';
import type { Move } from './scheduleDays.ts';

const sendMove =
  ({ tile: { workoutSignupId = '' }, to }: Move) =>
  (userId: string) =>
    apiPost(endpoints.workoutReschedule, {
      params: { userId, workoutSignupId },
      body: { plannedDate: `${to}T00:00:00.000Z` },
    });

/** Moves plans to other days. They show there at once, and go back if the server refuses. */
export function useMoves() {
  const [moves, setMoves] = useState<readonly Move[]>([]);
  const move = async (one: Move): Promise<void> => {
    setMoves((others) => [...others, one]);
    const [from, to] = one.from < one.to ? [one.from, one.to] : [one.to, one.from];
    const isMoved = await changeSchedule(sendMove(one), { from, to });
    setMoves((all) => all.filter((other) => other !== one));
    showAppSnackBar(
      isMoved ? programsTexts.schedulingWorkoutSuccessful : programsTexts.schedulingWorkoutFailed,
    );
  };
  return { moves, move };
}
