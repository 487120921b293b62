import type { Movement } from '../catalogue/movement.ts';
import type { MovementSide, WorkoutSet } from '../catalogue/movementSet.ts';
import { usesZephynResistance } from '../catalogue/movementValues.ts';

/** A movement in a block, with the values of all its sets. */
export interface BlockMovement {
  readonly movementId: string;
  /** Undefined if the catalogue no longer has the movement. */
  readonly movement?: Movement | undefined;
  /** Duration of each set in seconds, or a single value if all are equal. */
  readonly numSecs: readonly number[];
  readonly numReps: readonly number[];
  readonly dropSet?: boolean | undefined;
  readonly prescribedResistanceLevel?: number | undefined;
  readonly isTwoSided: boolean;
  readonly customDescription?: string | undefined;
  readonly setGroup?: number | undefined;
  readonly movementSide?: MovementSide | undefined;
  readonly hasWarmUpSet: boolean;
}

/** Movements that are done in turns, in one or more rounds. */
export interface BlockInfo {
  readonly number: number;
  readonly movements: readonly BlockMovement[];
  readonly sets: number;
  /** Number of sets without warm-ups. If the movements differ, the highest number. */
  readonly workingSets: number;
}

type Movements = ReadonlyMap<string, Movement>;

/** Returns one value if all are equal, and otherwise all values. */
function distinctOrSingle(values: readonly (number | undefined)[]): readonly number[] {
  const known = values.filter((value) => value !== undefined);
  return new Set(known).size === 1 ? known.slice(0, 1) : known;
}

const roundOf = ({ repetition = 1 }: WorkoutSet): number => repetition;

const warmUpRounds = (group: readonly WorkoutSet[]): ReadonlySet<number> =>
  new Set(group.filter((set) => set.warmUp).map(roundOf));

/** Returns the first round without a warm-up, or the first round if all are warm-ups. */
function shownRound(group: readonly WorkoutSet[]): number {
  const warmUps = warmUpRounds(group);
  const working = group.map(roundOf).filter((round) => !warmUps.has(round));
  return Math.min(...(working.length > 0 ? working : warmUps));
}

function toBlockMovement(
  set: WorkoutSet,
  group: readonly WorkoutSet[],
  movement: Movement | undefined,
): BlockMovement {
  const { movementId = '', setGroup, description, movementSide } = set;
  const alike = group.filter((one) => one.movementId === set.movementId);
  const usualLevel = movement && usesZephynResistance(movement) ? 5 : undefined;
  return {
    movementId,
    movement,
    numSecs: distinctOrSingle(alike.map((one) => one.prescribedDuration)),
    numReps: distinctOrSingle(alike.map((one) => one.prescribedReps)),
    dropSet: group.some((one) => one.dropSet),
    prescribedResistanceLevel: set.prescribedResistanceLevel ?? usualLevel,
    isTwoSided: movement?.isTwoSided ?? false,
    customDescription: description,
    setGroup,
    movementSide,
    hasWarmUpSet: alike.some((one) => one.warmUp),
  };
}

function toBlock(number: number, sets: readonly WorkoutSet[], movements: Movements): BlockInfo {
  const groupOf = ({ setGroup }: WorkoutSet) => sets.filter((one) => one.setGroup === setGroup);
  const shown = sets
    .filter((set) => roundOf(set) === shownRound(groupOf(set)))
    .toSorted((one, other) => (one.setGroup ?? 0) - (other.setGroup ?? 0));
  const totalOf = ({ repetitionTotal = 1 }: WorkoutSet) => repetitionTotal;
  return {
    number,
    movements: shown.map((set) =>
      toBlockMovement(set, groupOf(set), movements.get(set.movementId ?? '')),
    ),
    sets: Math.max(...sets.map(totalOf)),
    workingSets: Math.max(...sets.map((set) => totalOf(set) - warmUpRounds(groupOf(set)).size)),
  };
}

/** Returns the blocks of a workout in order, each with a row for every movement. */
export function buildWorkoutBlocks(
  sets: readonly WorkoutSet[] = [],
  movements: Movements = new Map(),
): readonly BlockInfo[] {
  const numbers = new Set(sets.flatMap(({ blockNumber }) => blockNumber ?? []));
  return Array.from(numbers, (number) =>
    toBlock(
      number,
      sets.filter((set) => set.blockNumber === number),
      movements,
    ),
  );
}
