import type { BlockMovement } from '#models/builder/blocks.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { MovementSet } from '#models/catalogue/movementSet.ts';
import { usesSpringResistance, usesZephynResistance } from '#models/catalogue/movementValues.ts';
import type { WorkoutType } from '#models/catalogue/workout.ts';
import { commonTexts } from './common.ts';
import { detailsTexts } from './details.ts';

// Descriptions of planned and completed sets in one line.

/** Formats seconds as "1 min 30 secs". Returns an empty string for 0. */
export function formatSetDuration(seconds: number): string {
  const [minutes, rest] = [Math.floor(seconds / 60), seconds % 60];
  return [minutes > 0 && commonTexts.minutes(minutes), rest > 0 && commonTexts.numSecs(rest)]
    .filter(Boolean)
    .join(' ');
}

const MAX_REPS = 6;
const sides = {
  both: detailsTexts.perSide,
  left: detailsTexts.onLeftSide,
  right: detailsTexts.onRightSide,
};

/** Returns a text such as "10 / 8 Reps per side | Warm-Up / Drop Set - Lift to Failure". */
function repsText(movement: BlockMovement): string {
  const { numReps, dropSet, isTwoSided, movementSide = 'both', hasWarmUpSet } = movement;
  if (numReps.length === 0) return '';
  const values = dropSet ? numReps.slice(0, -1) : numReps; // the drop set at the end has no fixed number of reps
  const shown = values.slice(0, MAX_REPS).join(' / ') + (values.length > MAX_REPS ? '…' : '');
  const side = isTwoSided ? ` ${sides[movementSide]}` : '';
  const warmUp = hasWarmUpSet ? WARM_UP : '';
  return [
    shown && `${shown} ${commonTexts.reps}${side}${warmUp}`,
    dropSet && `${commonTexts.dropSet} - ${commonTexts.liftToFailure}`,
  ]
    .filter(Boolean)
    .join(' / ');
}

const WARM_UP = ' | Warm-Up';

function durationsText({ numSecs, isTwoSided, hasWarmUpSet }: BlockMovement): string {
  const [first, second] = numSecs;
  if (first === undefined) return '';
  const time =
    second === undefined ? formatSetDuration(first) : `${numSecs.join(' / ')} ${detailsTexts.secs}`;
  return `${time}${isTwoSided ? ` ${detailsTexts.perSide}` : ''}${hasWarmUpSet ? WARM_UP : ''}`;
}

/** Describes planned sets: "10 / 8 Reps" or "45 secs". */
export const prescribedSetsText = (movement: BlockMovement): string =>
  repsText(movement) || durationsText(movement);

const isCounted = (set: MovementSet): boolean =>
  set.duration !== undefined ||
  set.repCount !== undefined ||
  (set.offMachineModifiedWeight !== undefined && set.offMachineModifiedRepCount !== undefined);

function repTotalOf({ repCount, offMachineModifiedRepCount }: MovementSet): number | undefined {
  if (repCount === undefined && offMachineModifiedRepCount === undefined) return undefined;
  return (repCount ?? 0) + (offMachineModifiedRepCount ?? 0);
}

const largest = (sets: readonly MovementSet[], of: (set: MovementSet) => number | undefined) =>
  Math.max(0, ...sets.map((set) => of(set) ?? 0));

function repsPart(sets: readonly MovementSet[]): string {
  const reps = sets.filter(isCounted).flatMap((set) => repTotalOf(set) ?? []);
  return reps.length > 0 ? detailsTexts.workoutDescriptionNumReps(reps.join(' / ')) : '';
}

/** Returns the heaviest weight, or the longest duration of sets without a weight. */
function peakPart(sets: readonly MovementSet[]): string {
  const peaks = sets.map((set) => {
    const weight = Math.trunc(set.weight ?? 0);
    const { offMachineModifiedWeight: modified, offMachineModifiedRepCount } = set;
    if (modified !== undefined && offMachineModifiedRepCount !== undefined)
      return { value: Math.max(modified, weight), unit: detailsTexts.maxPounds };
    if (set.repCount !== undefined) return { value: weight, unit: detailsTexts.maxPounds };
    if (set.duration !== undefined) return { value: set.duration, unit: detailsTexts.durationAttr };
    return { value: 0, unit: undefined };
  });
  const highest = Math.max(...peaks.map(({ value }) => value));
  const peak = peaks.find(({ value }) => value === highest);
  return peak?.unit === undefined ? '' : `${peak.value} ${peak.unit}`;
}

function linearParts(sets: readonly MovementSet[]): readonly string[] {
  const [first] = sets;
  if (sets.some((set) => (repTotalOf(set) ?? 0) >= 1)) {
    const hasRepGoal = first?.repGoal !== undefined || first?.durationGoal === undefined;
    const time = detailsTexts.repCount(first?.duration ?? 0, first?.durationGoal ?? 0);
    return [hasRepGoal ? repsPart(sets) : `${time} ${detailsTexts.secs}`, peakPart(sets)];
  }
  return sets.some(isCounted) ? [formatSetDuration(largest(sets, (set) => set.duration))] : [];
}

function resistanceParts(sets: readonly MovementSet[]): readonly string[] {
  if (!sets.some(isCounted)) return [];
  const done = largest(sets, (set) => set.duration);
  const goal = largest(sets, (set) => set.durationGoal);
  const level = largest(sets, (set) => set.resistanceLevel);
  const isLong = done > 59 || goal > 59;
  const time =
    goal < 1
      ? formatSetDuration(done)
      : `${isLong ? formatSetDuration(done) : done}/${formatSetDuration(goal)}`;
  return [time, `${commonTexts.levelLabel.toLowerCase()} ${level}`];
}

/** Describes completed sets: "3 sets, 10 / 10 / 8 reps, 45 lbs max". */
export function describeMovementSets(
  workoutType: WorkoutType | undefined,
  sets: readonly MovementSet[],
  movement: Movement | undefined,
): string {
  const hasLevels =
    movement !== undefined &&
    (usesZephynResistance(movement) || usesSpringResistance(movement)) &&
    largest(sets, (set) => set.resistanceLevel) > 0;
  const count = detailsTexts.workoutDescriptionNumSets(sets.filter(isCounted).length);
  const usual = () =>
    workoutType === 'linear' ? linearParts(sets) : [repsPart(sets), peakPart(sets)];
  return [count, ...(hasLevels ? resistanceParts(sets) : usual())].filter(Boolean).join(', ');
}
