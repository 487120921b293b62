/*
 * Turns the values of a set into short texts with labels, one function for weight or level and one
 * for reps and seconds. Both return a list, which can hold two figures if the set was modified off
 * the machine: first the original value, then the modified one.
 */
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { MovementSet } from '#models/catalogue/movementSet.ts';
import { usesSpringResistance, usesStandardResistance } from '#models/catalogue/movementValues.ts';

export interface SetFigure {
  readonly value: string;
  readonly label: string;
  /** True if the trainer will suggest a higher weight the next time. */
  readonly isRising?: boolean;
}

/**
 * Both values are required. A weight or a rep count alone leaves the set unmodified.
 */
const isModified = ({ offMachineModifiedWeight, offMachineModifiedRepCount }: MovementSet) =>
  offMachineModifiedWeight !== undefined && offMachineModifiedRepCount !== undefined;

/** Returns the weight of a set in pounds, or its resistance level. */
export function weightFigures(
  set: MovementSet,
  movement: Movement | undefined,
): readonly SetFigure[] {
  const { repCount, weight = 0, suggestedWeightChange = 0, resistanceLevel } = set;
  if (!movement || !usesStandardResistance(movement))
    return resistanceLevel === undefined
      ? []
      : [{ value: formatWholeNumber(resistanceLevel), label: commonTexts.levelLabel }];
  const lbs = (pounds: number | undefined) => ({
    value: formatWholeNumber(pounds),
    label: commonTexts.lbs,
  });
  // The weight is shown only if reps were recorded, so a set with just a duration gets an empty
  // list. A missing weight is shown as 0.
  return [
    ...(repCount === undefined ? [] : [{ ...lbs(weight), isRising: suggestedWeightChange > 0 }]),
    ...(isModified(set) ? [lbs(set.offMachineModifiedWeight)] : []),
  ];
}

/**
 * A missing count is 0, so a goal of 10 gives 0/10, while no goal gives just 0.
 */
const done = (count = 0, goal?: number): string =>
  goal === undefined ? String(count) : detailsTexts.repCount(count, goal);

/** Returns the completed reps or seconds of a set, and its goal. */
export function effortFigures(
  set: MovementSet,
  movement: Movement | undefined,
): readonly SetFigure[] {
  const { repCount, duration, durationGoal, dropSet } = set;
  const repGoal = dropSet ? undefined : set.repGoal;
  const reps = (count: number | undefined): SetFigure => ({
    value: done(count, repGoal),
    label: commonTexts.reps,
  });
  const seconds = { value: done(duration, durationGoal), label: detailsTexts.secs };
  if (isModified(set)) {
    // Reads `set.repGoal` and not the local `repGoal`, which is undefined for drop sets. A
    // modified drop set with 8 and then 7 reps thus still shows both numbers, without goals.
    const isCounted = set.repGoal !== undefined && repCount !== undefined;
    return [...(isCounted ? [reps(repCount)] : []), reps(set.offMachineModifiedRepCount)];
  }
  if (durationGoal === undefined) return [reps(repCount)];
  const hasSprings = movement !== undefined && usesSpringResistance(movement);
  // Without a movement this is undefined, so a set with a duration goal shows only its seconds.
  const isCounted = movement?.countReps && !hasSprings;
  return isCounted ? [reps(repCount), seconds] : [seconds];
}
