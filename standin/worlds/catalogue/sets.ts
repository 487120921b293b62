/*
 * Composes the sets of workouts, and fills up sets that arrive with little in them. Composing
 * filters the movements by a plan, draws blocks from what is left, lays each block out in rounds
 * and numbers the result. Both ways start from the same plain defaults and number sets from their
 * place in the list, so that order is what a player follows.
 */
import type { Movement } from '#models/catalogue/movement.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import type { TargetArea } from '#models/catalogue/traits.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { randomFrom } from '../random.ts';
import { movements } from './movements.ts';

interface Plan {
  readonly workoutId: string;
  readonly targetArea: TargetArea;
  readonly minutes: number;
  /** Without the trainer. */
  readonly mobileFriendly: boolean;
}

const ROUNDS = 3;
const MINUTES_A_BLOCK = 10;

/** What a player must know of every set. */
const plainSet = {
  blockStart: false,
  blockNumber: 1,
  repetition: 1,
  repetitionTotal: 1,
  burnout: false,
  spotter: false,
  eccentric: false,
  chains: false,
  flex: false,
  warmUp: false,
  skipSetup: false,
  skipDemo: false,
  finalSet: false,
  calibration: false,
  practice: false,
};

/** The sets of a workout that a member has built: the builder sends little of them. */
export const completeSets = ({ id = 'draft', sets = [] }: Workout): readonly WorkoutSet[] =>
  sets.map((set, sortOrder) => {
    // Drops undefined values, which would otherwise overwrite the defaults when spread.
    const sent = Object.entries(set).filter(([, value]) => value !== undefined);
    // The order of the spreads decides who wins: a sent id replaces the numbered one, but a sent
    // workoutId or sortOrder never does.
    return WorkoutSet.make({
      ...plainSet,
      id: `${id}-${sortOrder + 1}`,
      ...Object.fromEntries(sent),
      workoutId: id,
      sortOrder,
    });
  });

/**
 * Hidden movements never suit, and those on the trainer don't suit a mobile workout. 'full' takes
 * every region except active recovery; any other area must match exactly.
 */
function suits({ bodyRegion, onMachine, hiddenInMovePicker }: Movement, plan: Plan): boolean {
  if (hiddenInMovePicker || (plan.mobileFriendly && onMachine)) return false;
  if (plan.targetArea === 'full') return bodyRegion !== 'activeRecovery';
  return bodyRegion === plan.targetArea;
}

/** Blocks of two or three movements, three rounds each, as a coach would write them down. */
export function composeSets(plan: Plan): readonly WorkoutSet[] {
  const { workoutId, minutes } = plan;
  // The block sizes and movements all come from this one source, so an extra draw would change
  // what follows it.
  const random = randomFrom(workoutId);
  const suitable = movements.filter((movement) => suits(movement, plan));
  // 20 minutes give two blocks, 25 round up to three, and 4 would round to none but still get one.
  const blocks = Array.from({ length: Math.max(1, Math.round(minutes / MINUTES_A_BLOCK)) }, () =>
    random.some(suitable, random.between(2, 3)),
  );
  // A block of A and B becomes A B A B A B: the whole block is done before a round repeats.
  const sets = blocks.flatMap((block, blockAt) =>
    Array.from({ length: ROUNDS }, (_, roundAt) =>
      block.map((movement, at) => ({ movement, blockAt, roundAt, at })),
    ).flat(),
  );
  // Counted movements go down by two reps a round: 12, 10, 8. Timed ones get 40 in each round.
  // Only the first set of a block's first round starts the block.
  return sets.map(({ movement, blockAt, roundAt, at }, sortOrder) =>
    WorkoutSet.make({
      ...plainSet,
      id: `${workoutId}-${sortOrder + 1}`,
      workoutId,
      blockId: `${workoutId}-block-${blockAt + 1}`,
      blockStart: roundAt === 0 && at === 0,
      blockNumber: blockAt + 1,
      sortOrder,
      movementId: movement.id,
      ...(movement.countReps ? { prescribedReps: 12 - 2 * roundAt } : { prescribedDuration: 40 }),
      repetition: roundAt + 1,
      repetitionTotal: ROUNDS,
      setGroup: at + 1,
      round: roundAt + 1,
      spotter: movement.onMachine,
      skipDemo: roundAt > 0,
      finalSet: sortOrder === sets.length - 1,
    }),
  );
}
