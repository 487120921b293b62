import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type { Movement, SpotterMode } from '#models/catalogue/movement.ts';
import type { WorkoutSet } from '#models/catalogue/movementSet.ts';
import { MovementSet } from '#models/catalogue/movementSet.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { plus, seconds } from '#models/kernel/dateTime.ts';
import type { Random } from '../random.ts';

const SECONDS_A_REP = 3;
/** Distance in inches that the cable moves in one rep. Work is weight times distance. */
const INCHES_A_REP = 20;
/** The `weightControlMode` of sets in which the trainer controlled the speed. */
const ISOKINETIC = 14;
/** Typical weight in pounds for a set with many reps, by body region. */
export const TYPICAL_POUNDS = { upper: 32, lower: 70, core: 22 };
/** Factor for the weight, by the number of muscles that are involved. */
const SHARES = [1, 0.6, 1, 1.4];
function poundsOf({ bodyRegion = 'other', muscleGroups = [] }: Movement): number {
  const region =
    bodyRegion in TYPICAL_POUNDS ? (bodyRegion as keyof typeof TYPICAL_POUNDS) : 'core';
  return TYPICAL_POUNDS[region] * SHARES[muscleGroups.length]!;
}

type Recorded = Pick<WorkoutSetActivity, 'sideNumber' | 'beginTime' | 'endTime' | 'duration'>;

/** A planned set. `recorded` contains the sides that a phone has recorded. */
export interface Attempt extends WorkoutSet {
  readonly recorded?: readonly Recorded[] | undefined;
}

/** The start time of a set, and the member's strength. */
interface Lifting {
  readonly strength: number;
  readonly random: Random;
  readonly beginTime: DateTime;
}

/** Estimates the one-rep max with Epley's formula. */
const oneRepMaxOf = (weight: number, reps: number): number => Math.round(weight * (1 + reps / 30));

function spotterModeOf({ burnout, dropSet, spotter }: WorkoutSet): SpotterMode {
  if (burnout) return 'burnout';
  if (dropSet) return 'dropSet';
  return spotter ? 'spotter' : 'off';
}

/** Returns the weights that the trainer adds or removes during a set. */
function modesOf(set: WorkoutSet, weight: number, random: Random): Partial<MovementSet> {
  const part = (share: number) => Math.max(1, Math.round(weight * share));
  const isTooLight = !set.warmUp && !set.calibration && random.next() < 0.15;
  const isSpotted = set.burnout || (set.spotter && random.next() < 0.5);
  return {
    eccWeight: set.eccentric ? part(0.25) : undefined,
    chainsWeight: set.chains ? part(0.2) : undefined,
    flexWeight: set.flex ? part(0.15) : undefined,
    spottedWeight: isSpotted ? -part(0.3) : undefined,
    spotterMode: spotterModeOf(set),
    weightControlMode: set.calibration ? ISOKINETIC : undefined,
    suggestedWeightChange: isTooLight ? random.between(1, 5) : undefined,
  };
}

function repsOf({ prescribedReps }: WorkoutSet, random: Random): number {
  return prescribedReps === undefined
    ? random.between(8, 12)
    : Math.max(1, prescribedReps - random.between(0, 1));
}

function liftOnce(
  set: WorkoutSet,
  movement: Movement,
  lifting: Lifting,
  recorded: Recorded | undefined,
): MovementSet {
  const { strength, random } = lifting;
  const { repetition = 1, weightPercentage = 100, warmUp = false } = set;
  const reps = movement.countReps ? repsOf(set, random) : undefined;
  const duration = recorded?.duration ?? set.prescribedDuration ?? (reps ?? 10) * SECONDS_A_REP;
  const beginTime = recorded?.beginTime ?? lifting.beginTime;
  const isLoaded = movement.onMachine && reps !== undefined && !set.prescribedResistanceLevel;
  const ability = strength * (0.9 + 0.05 * repetition + 0.1 * random.next());
  const weight = isLoaded
    ? Math.round((poundsOf(movement) * ability * weightPercentage) / 100)
    : undefined;
  const totalVolume = (weight ?? 0) * (reps ?? 0);
  return MovementSet.make({
    repetition,
    repCount: reps,
    repGoal: set.prescribedReps,
    duration,
    durationGoal: set.prescribedDuration,
    burnout: set.burnout,
    dropSet: set.dropSet,
    resistanceLevel: set.prescribedResistanceLevel,
    warmUp,
    weight,
    // Warm-up sets don't count for the member's strength.
    ...(weight !== undefined &&
      !warmUp && {
        oneRepMax: oneRepMaxOf(weight, reps!),
        maxConPower: Math.round(weight * (4 + random.next())),
      }),
    ...(weight !== undefined && modesOf(set, weight, random)),
    totalVolume,
    totalWork: totalVolume * INCHES_A_REP,
    beginTime,
    endTime: recorded?.endTime ?? plus(beginTime, seconds(duration)),
  });
}

const add = (one?: number, other?: number): number | undefined =>
  one === undefined && other === undefined ? undefined : (one ?? 0) + (other ?? 0);

/** Combines the sides of a set. A missing side doesn't count. */
const together = (left?: MovementSet, right?: MovementSet): MovementSet => ({
  ...(left ?? right)!,
  endTime: (right ?? left)!.endTime,
  repCount: add(left?.repCount, right?.repCount),
  repGoal: add(left?.repGoal, right?.repGoal),
  duration: add(left?.duration, right?.duration),
  totalVolume: add(left?.totalVolume, right?.totalVolume),
  totalWork: add(left?.totalWork, right?.totalWork),
  leftSideMovementSet: left,
  rightSideMovementSet: right,
});

/** Returns the planned duration of a set in seconds, including both sides. */
export function plannedSeconds(set: WorkoutSet, { isTwoSided }: Movement): number {
  const { prescribedReps = 10, prescribedDuration = prescribedReps * SECONDS_A_REP } = set;
  return prescribedDuration * (isTwoSided ? 2 : 1);
}

/** Simulates a set. Two-sided movements get separate data for each side. */
export function lift(set: Attempt, movement: Movement, lifting: Lifting): MovementSet {
  const { recorded } = set;
  if (!movement.isTwoSided) return liftOnce(set, movement, lifting, recorded?.[0]);
  const liftSide = (number: number, beginTime: DateTime) => {
    const side = recorded?.find(({ sideNumber = 0 }) => sideNumber === number);
    if (recorded && !side) return undefined;
    return liftOnce(set, movement, { ...lifting, beginTime }, side);
  };
  const left = liftSide(0, lifting.beginTime);
  return together(left, liftSide(1, left?.endTime ?? lifting.beginTime));
}
