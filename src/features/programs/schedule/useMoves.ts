import { useState } from 'react';
import { choosePlanDay } from './planWorkout.ts';
import type { Move } from './scheduleDays.ts';
import { isSameTile } from './scheduleDays.ts';

/**
 * Moves workouts to other days, as an optimistic update. A workout returns to its old day if the
 * save fails.
 */
export function useMoves() {
  const [moves, setMoves] = useState<readonly Move[]>([]);
  const move = async (one: Move): Promise<void> => {
    const isSamePlan = ({ tile }: Move) => isSameTile(tile, one.tile);
    const isOver = (other: Move) => isSamePlan(other) && other.isSettled === true;
    const isPending = moves.some((other) => isSamePlan(other) && !other.isSettled);
    setMoves((all) => [...all.filter((other) => !isOver(other)), one]);
    const settled = choosePlanDay(one.tile, one.from, one.to);
    // The first call waits for all moves of this workout.
    if (isPending) return;
    await settled;
    setMoves((all) =>
      all.map((other) => (isSamePlan(other) ? { ...other, isSettled: true } : other)),
    );
  };
  return { moves, move };
}
