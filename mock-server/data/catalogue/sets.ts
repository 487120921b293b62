import type { Movement } from '#models/catalogue/movement.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { baselineWorkoutIds, firstWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { Random } from '../random.ts';
import { randomFrom } from '../random.ts';
import type { WorkoutPlan } from './suitableMovements.ts';
import { suitableMovements } from './suitableMovements.ts';

const ROUNDS = 3;
const MINUTES_A_BLOCK = 10;

/** Default values for the fields that the player needs. */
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

/** Returns the sets of a workout with all fields. The workout builder only sends some of them. */
export const completeSets = ({ id = 'draft', sets = [] }: Workout): readonly WorkoutSet[] =>
  sets.map((set, sortOrder) => {
    const sent = Object.entries(set).filter(([, value]) => value !== undefined);
    return WorkoutSet.make({
      ...plainSet,
      id: `${id}-${sortOrder + 1}`,
      ...Object.fromEntries(sent),
      workoutId: id,
      sortOrder,
    });
  });

/** Weight modes for the sets of a movement. Most sets have none. */
const loads: readonly Partial<WorkoutSet>[] = [
  {},
  {},
  {},
  { spotter: true },
  { eccentric: true },
  { chains: true },
  { flex: true },
  { burnout: true },
  { dropSet: true, prescribedReps: 8 },
];
const light = { warmUp: true, weightPercentage: 60 };

/** Workouts in which the trainer measures the member's starting weights. */
const calibrating = new Set([...firstWorkoutIds, ...baselineWorkoutIds]);

/** Returns the weight modes for each round of a movement. */
function chooseLoads(
  { onMachine, onMachineInfo, countReps }: Movement,
  workoutId: string,
  random: Random,
): readonly Partial<WorkoutSet>[] {
  const always = (load: Partial<WorkoutSet>) => Array.from({ length: ROUNDS }, () => load);
  if (calibrating.has(workoutId)) return always({ calibration: onMachine });
  if (onMachineInfo?.resistanceType === 'spring')
    return always({ prescribedResistanceLevel: random.between(2, 6) });
  if (!onMachine || !countReps) return always({});
  const rounds = always(random.pick(loads));
  return random.next() < 0.2 ? [light, ...rounds.slice(1)] : rounds;
}

/** Creates the sets of a workout: blocks of two or three movements, with three rounds each. */
export function composeSets(plan: WorkoutPlan): readonly WorkoutSet[] {
  const { workoutId, minutes } = plan;
  const random = randomFrom(workoutId);
  const suitable = suitableMovements(plan);
  const blocks = Array.from({ length: Math.max(1, Math.round(minutes / MINUTES_A_BLOCK)) }, () =>
    random
      .some(suitable, random.between(2, 3))
      .map((movement) => ({ movement, rounds: chooseLoads(movement, workoutId, random) })),
  );
  const sets = blocks.flatMap((block, blockAt) =>
    Array.from({ length: ROUNDS }, (_, roundAt) =>
      block.map((one, index) => ({ ...one, blockAt, roundAt, at: index })),
    ).flat(),
  );
  return sets.map(({ movement, rounds, blockAt, roundAt, at }, sortOrder) =>
    WorkoutSet.make({
      ...plainSet,
      id: `${workoutId}-${sortOrder + 1}`,
      workoutId,
      blockId: `${workoutId}-block-${blockAt + 1}`,
      blockStart: roundAt === 0 && at === 0,
      blockNumber: blockAt + 1,
      sortOrder,
      movementId: movement.id,
      ...(movement.countReps
        ? { prescribedReps: 12 - 2 * roundAt }
        : { prescribedDuration: movement.isTwoSided ? 20 : 40 }),
      repetition: roundAt + 1,
      repetitionTotal: ROUNDS,
      setGroup: at + 1,
      round: roundAt + 1,
      skipDemo: roundAt > 0,
      finalSet: sortOrder === sets.length - 1,
      ...rounds[roundAt],
    }),
  );
}
