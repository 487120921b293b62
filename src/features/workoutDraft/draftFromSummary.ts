/*
 * Rebuilds a plan from what the member has done. `setsFromPerformed` goes through the blocks in
 * ascending order, then round by round through their movements, and `workoutSetFromPerformedSet`
 * converts each set.
 */
import type { Movement } from '#models/catalogue/movement.ts';
import type { MovementSet } from '#models/catalogue/movementSet.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { usesSpringResistance, usesZephynResistance } from '#models/catalogue/movementValues.ts';

/**
 * Used for a set with zephyn resistance that has no recorded level.
 */
const USUAL_LEVEL = 5;

/** The sets of one movement that the member has completed in a workout. */
interface Performed {
  readonly movementId: string;
  readonly blockNumber?: number | undefined;
  readonly sets?: readonly MovementSet[] | undefined;
}

interface Place {
  readonly blockNumber: number;
  readonly repetition: number;
  readonly repetitionTotal: number;
  readonly setGroup: number;
}

/** Returns a planned set that repeats a completed one. */
function workoutSetFromPerformedSet(
  movement: Movement,
  set: MovementSet,
  place: Place,
): WorkoutSet {
  const hasZephyn = usesZephynResistance(movement);
  // Reps are planned only for counted movements, and the goal wins over the result: 8 reps done
  // with a goal of 10 give 10.
  const isCounted = movement.countReps && !hasZephyn && !usesSpringResistance(movement);
  const isWarmUp = set.warmUp === true;
  return WorkoutSet.make({
    ...place,
    round: place.repetition,
    movementId: movement.id,
    prescribedReps: isCounted ? (set.repGoal ?? set.repCount) : undefined,
    prescribedDuration: set.durationGoal,
    dropSet: set.dropSet,
    prescribedResistanceLevel: set.resistanceLevel ?? (hasZephyn ? USUAL_LEVEL : undefined),
    warmUp: set.warmUp,
    weightPercentage: isWarmUp ? 60 : 100,
    eccentric: !hasZephyn && set.eccWeight !== undefined,
    chains: !hasZephyn && set.chainsWeight !== undefined,
    flex: !hasZephyn && set.flexWeight !== undefined,
    spotter: !hasZephyn && set.spotterMode === 'spotter',
  });
}

/**
 * Returns the sets of a workout that repeats a free lift. If a movement has fewer sets than others,
 * its last set is repeated.
 */
export function setsFromPerformed(
  performed: readonly Performed[],
  movements: ReadonlyMap<string, Movement>,
): readonly WorkoutSet[] {
  // Compares as numbers, because the default sort would put block 10 before block 2.
  const numbers = [...new Set(performed.map(({ blockNumber = 0 }) => blockNumber))].toSorted(
    (one, other) => one - other,
  );
  // Planned blocks start at 1 if the performed ones start at 0: blocks 0 and 2 become 1 and 3,
  // while 1 and 2 stay.
  const offset = numbers[0] === 0 ? 1 : 0;
  return numbers.flatMap((number) => {
    // Drops movements that are unknown or have no sets. Groups are therefore numbered without
    // gaps, and the last set read below exists.
    const known = performed.flatMap(({ movementId, blockNumber = 0, sets = [] }) => {
      const movement = movements.get(movementId);
      return movement && blockNumber === number && sets.length > 0 ? [{ movement, sets }] : [];
    });
    const repetitionTotal = Math.max(0, ...known.map(({ sets }) => sets.length));
    // With two squat sets and one rowing set, the order is squat 1, rowing 1, squat 2, rowing 1
    // again.
    return Array.from({ length: repetitionTotal }, (_, round) =>
      known.map(({ movement, sets }, index) =>
        workoutSetFromPerformedSet(movement, sets[round] ?? sets.at(-1)!, {
          blockNumber: number + offset,
          repetition: round + 1,
          repetitionTotal,
          setGroup: index + 1,
        }),
      ),
    ).flat();
  });
}
