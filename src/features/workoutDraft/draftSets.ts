import type { DraftWorkout } from '#models/builder/draft.ts';
import { BlockData, BlockItemData } from '#models/builder/draft.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { WeightMode } from '#models/catalogue/movementSet.ts';
import { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { blockHasWarmUp, isRest, itemSetCount, resizeItemSets, workingSetCount } from './draft.ts';

// Converts between the blocks of a draft and the list of sets that the server stores, in the order
// in which they are done.

const DROP_SET_REPS = { working: 8, warmUp: 10 };

const isMove = (item: BlockItemData): boolean => !isRest(item);

/** Returns one set of an item. The first set has the number 1. */
function setOf(item: BlockItemData, number: number): WorkoutSet {
  const { movement, numReps, duration, weightModes, assistanceMode, unknownSets } = item;
  if (unknownSets) return unknownSets[number - 1]!;
  const warmUp = item.startWithWarmUp === true && number === 1;
  const dropSetReps = DROP_SET_REPS[warmUp ? 'warmUp' : 'working'];
  return WorkoutSet.make({
    movementId: movement?.id,
    prescribedReps: item.dropSet
      ? dropSetReps * (movement?.isAlternating ? 2 : 1)
      : numReps?.[number - 1],
    prescribedDuration: item.dropSet ? undefined : duration?.[number - 1],
    dropSet: warmUp ? undefined : item.dropSet,
    prescribedResistanceLevel: item.prescribedResistanceLevel,
    eccentric: weightModes?.has('eccentric') ?? false,
    chains: weightModes?.has('chains') ?? false,
    flex: weightModes?.has('kelvra') ?? false,
    burnout: assistanceMode === 'burnout',
    spotter: assistanceMode === 'spotter',
    warmUp,
    weightPercentage: warmUp ? 60 : 100,
    description: item.description,
    movementSide: item.movementSide,
  });
}

function setsOfBlock(block: BlockData, blockNumber: number, isLast: boolean) {
  const items = block.blockItems ?? [];
  const warmUpRounds = Number(blockHasWarmUp(block));
  const firstRound = (item: BlockItemData) => (item.startWithWarmUp ? 1 : 1 + warmUpRounds);
  const rounds = Math.max(...items.map((item) => firstRound(item) + itemSetCount(item) - 1));
  // A workout doesn't end with a rest. But a rest with a single set is kept, because otherwise it
  // would be lost.
  const end = isLast ? items.findLastIndex(isMove) + 1 : items.length;
  const sets = Array.from({ length: rounds }, (_, index) => index + 1).flatMap((round) =>
    items.flatMap((item, index) => {
      const repetition = round - firstRound(item) + 1;
      const isAfterEnd = index >= end && itemSetCount(item) > 1;
      const repetitionTotal = itemSetCount(item) - Number(isAfterEnd);
      if (repetition < 1 || repetition > repetitionTotal || (isAfterEnd && round === rounds))
        return [];
      const set = setOf(item, repetition);
      return [{ ...set, blockNumber, repetition, repetitionTotal, setGroup: index + 1, round }];
    }),
  );
  return sets.map((set, index) => change(set, { blockStart: index === 0 }));
}

/**
 * Returns the sets of all blocks. Empty blocks are left out, and so are blocks after the last
 * movement.
 */
export function toSets({ blocks }: DraftWorkout): readonly WorkoutSet[] {
  const end = blocks.findLastIndex(({ blockItems = [] }) => blockItems.some(isMove)) + 1;
  const kept = blocks.slice(0, end).filter(({ blockItems = [] }) => blockItems.length > 0);
  return kept.flatMap((block, index) => setsOfBlock(block, index + 1, index === kept.length - 1));
}

/** Returns the workout that is sent to the server. */
export function toWorkout(draft: DraftWorkout): Workout {
  const { id, title, description, assetId, coachId, parentWorkout: parent } = draft;
  return Workout.make({
    id,
    title,
    description,
    assetId,
    coachId,
    sets: toSets(draft),
    level: parent?.level,
    createdSource: draft.createdSource ?? parent?.createdSource,
    trainingTypeIds: parent?.trainingTypeIds,
    groupIds: parent?.createdSource === 'workoutGenerator' ? parent.groupIds : undefined,
  });
}

type Movements = ReadonlyMap<string, Movement>;

/** Groups the sets by a key, in the order in which the keys first occur. */
function grouped<Key>(sets: readonly WorkoutSet[], keyOf: (set: WorkoutSet) => Key) {
  const keys = [...new Set(sets.map(keyOf))];
  return keys.map((key) => sets.filter((set) => keyOf(set) === key));
}

/**
 * Returns one value for each set. Missing values are filled with the first existing one. Undefined
 * if there is none.
 */
function valuesOf(values: readonly (number | undefined)[]): readonly number[] | undefined {
  const known = values.find((value) => value !== undefined);
  return known === undefined ? undefined : values.map((value) => value ?? known);
}

const weightModesOf = ({ eccentric, chains, flex }: WorkoutSet): ReadonlySet<WeightMode> =>
  new Set([
    ...(eccentric ? (['eccentric'] as const) : []),
    ...(chains ? (['chains'] as const) : []),
    ...(flex ? (['kelvra'] as const) : []),
  ]);

function toItem(sets: readonly WorkoutSet[], movements: Movements): BlockItemData {
  const first = sets[0]!;
  const movement = movements.get(first.movementId ?? '');
  const id = randomUuid();
  const startWithWarmUp = first.warmUp;
  if (!movement) return BlockItemData.make({ id, startWithWarmUp, unknownSets: sets });
  const numReps = movement.countReps
    ? valuesOf(sets.map(({ prescribedReps }) => prescribedReps))
    : undefined;
  const duration = valuesOf(sets.map(({ prescribedDuration }) => prescribedDuration));
  const hasNoTarget = !numReps && !duration;
  const dropSets = sets.flatMap(({ dropSet }) => dropSet ?? []);
  return BlockItemData.make({
    id,
    movement,
    numReps: hasNoTarget && movement.countReps ? sets.map(() => 10) : numReps,
    duration: hasNoTarget && !movement.countReps ? sets.map(() => 30) : duration,
    dropSet: dropSets.length > 0 ? dropSets.includes(true) : undefined,
    startWithWarmUp,
    weightModes: weightModesOf(first),
    assistanceMode: first.burnout ? 'burnout' : first.spotter ? 'spotter' : 'none',
    prescribedResistanceLevel: first.prescribedResistanceLevel,
    description: first.description,
    movementSide: first.movementSide,
  });
}

/** Restores the last round of a rest at the end, which `toSets` has left out. */
function withWholeRests(block: BlockData): BlockData {
  const items = block.blockItems ?? [];
  const end = items.findLastIndex(isMove);
  const sets = workingSetCount(block);
  return change(block, {
    blockItems: items.map((item, index) =>
      index > end && itemSetCount(item) < sets ? resizeItemSets(item, sets) : item,
    ),
  });
}

/** Restores the blocks from the sets of a workout. Their items get new ids. */
export function fromSets(sets: readonly WorkoutSet[], movements: Movements): readonly BlockData[] {
  const blocks = grouped(sets, ({ blockNumber }) => blockNumber).map((ofBlock) => {
    // Older workouts have no `setGroup`, so group their sets by movement.
    const items = grouped(ofBlock, ({ setGroup, movementId }) => setGroup ?? movementId);
    const inOrder = items.toSorted(
      ([one], [other]) => (one!.setGroup ?? 0) - (other!.setGroup ?? 0),
    );
    return BlockData.make({ blockItems: inOrder.map((ofItem) => toItem(ofItem, movements)) });
  });
  return blocks.map((block, index) =>
    index === blocks.length - 1 ? withWholeRests(block) : block,
  );
}
