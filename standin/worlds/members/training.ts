/*
 * Turns a workout of the catalogue into the record of a member having done it, with invented but
 * repeatable numbers. perform seeds a random sequence with the record's id, goes through the sets
 * movement by movement and moves a clock on from set to set. Each set passes through liftOnce,
 * twice for a two-sided movement, whose halves liftOnBothSides joins; summarize adds up one
 * movement, and perform adds up the summaries. Nothing is kept between calls, but all sets of one
 * call draw from the same sequence, so an additional draw changes the numbers after it.
 */
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { MovementSet } from '#models/catalogue/movementSet.ts';
import type { WorkoutSet } from '#models/catalogue/movementSet.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { plus, seconds } from '#models/kernel/dateTime.ts';
import { MovementSummary } from '#models/progress/movementStatistics.ts';
import type { Catalogue } from '../catalogue/catalogue.ts';
import { wallClock } from '../days.ts';
import { groupBy, sumOf } from '../lists.ts';
import type { Random } from '../random.ts';
import { randomFrom } from '../random.ts';

/**
 * Counts only where a set prescribes no duration: 10 reps then take 30 seconds.
 */
const SECONDS_A_REP = 3;
/**
 * Moves the clock on, but is not part of a set's duration or of the time under tension.
 */
const SECONDS_BETWEEN_SETS = 45;
/** Inches that the cable travels in one repetition: work is load times way. */
const WAY = 20;
/** What most members lift in a set of many. */
export const TYPICAL_POUNDS = { upper: 32, lower: 70, core: 22 };
/**
 * A movement without a region, or with one outside the table, gets 30 pounds.
 */
const poundsOf = ({ bodyRegion = 'other' }: Movement): number =>
  bodyRegion in TYPICAL_POUNDS ? TYPICAL_POUNDS[bodyRegion as keyof typeof TYPICAL_POUNDS] : 30;

export interface Performance {
  readonly userId: string;
  /**
   * Starts the clock of the sets and, with the user's id, makes up the record's id and thereby its
   * random numbers.
   */
  readonly begin: DateTime;
  /** How much the member lifts: 1 is an average one. */
  readonly strength: number;
  /** Whether all sets were done, or only the first block. */
  readonly completed: boolean;
  readonly programEnrollmentId?: string;
}

/** The heaviest single repetition that a set of several suggests (Epley's formula). */
const oneRepMaxOf = (weight: number, reps: number): number => Math.round(weight * (1 + reps / 30));

/** A moment in a workout, and what the member can lift. */
interface Lifting {
  readonly strength: number;
  readonly random: Random;
  /**
   * When this set begins, not the workout.
   */
  readonly beginTime: DateTime;
}

/**
 * Does a set once, on one side. Strength 1 and an upper body movement give 32 pounds times 0.95 to
 * 1.05 in repetition 1, so 30 to 34 after rounding.
 */
function liftOnce(set: WorkoutSet, movement: Movement, lifting: Lifting): MovementSet {
  const { strength, random, beginTime } = lifting;
  // Sometimes one rep is missed, but one is always done: 10 prescribed become 9 or 10. Reps stay
  // undefined, and nothing is drawn, for a movement that isn't counted.
  const reps = movement.countReps
    ? Math.max(1, set.prescribedReps! - random.between(0, 1))
    : undefined;
  // A prescribed duration wins over the reps. A movement that isn't counted has to bring one, as
  // there are no reps to reckon with.
  const duration = set.prescribedDuration ?? reps! * SECONDS_A_REP;
  const base = poundsOf(movement);
  const isLoaded = movement.onMachine && reps !== undefined;
  // Each further repetition adds 5 percent of the base, and chance adds up to 10.
  const weight = isLoaded
    ? Math.round(base * strength * (0.9 + 0.05 * set.repetition! + 0.1 * random.next()))
    : undefined;
  const totalVolume = (weight ?? 0) * (reps ?? 0);
  // Without a weight, the values derived from it stay undefined, while volume and work are 0. With
  // 30 pounds and 10 reps, oneRepMax is 40, the volume 300 and the work 6000.
  return MovementSet.make({
    repetition: set.repetition,
    repCount: reps,
    repGoal: set.prescribedReps,
    duration,
    durationGoal: set.prescribedDuration,
    warmUp: false,
    weight,
    oneRepMax: weight && oneRepMaxOf(weight, reps!),
    maxConPower: weight && Math.round(weight * (4 + random.next())),
    totalVolume,
    totalWork: totalVolume * WAY,
    spotterMode: isLoaded ? 'off' : undefined,
    beginTime,
    endTime: plus(beginTime, seconds(duration)),
  });
}

/**
 * One missing side counts as 0, but if both are missing the sum is missing too: a movement held
 * for a time doesn't claim 0 reps.
 */
const add = (one?: number, other?: number): number | undefined =>
  one === undefined && other === undefined ? undefined : (one ?? 0) + (other ?? 0);

/** Each side for itself, and both together. */
function liftOnBothSides(left: MovementSet, right: MovementSet): MovementSet {
  // Whatever isn't added up here, such as weight, oneRepMax and beginTime, is that of the left
  // side. 10 and 9 reps become 19 of a goal of 20.
  return {
    ...left,
    endTime: right.endTime,
    repCount: add(left.repCount, right.repCount),
    repGoal: add(left.repGoal, right.repGoal),
    duration: add(left.duration, right.duration),
    totalVolume: add(left.totalVolume, right.totalVolume),
    totalWork: add(left.totalWork, right.totalWork),
    leftSideMovementSet: left,
    rightSideMovementSet: right,
  };
}

function summarize(
  movement: Movement,
  first: WorkoutSet,
  sets: readonly MovementSet[],
): MovementSummary {
  return MovementSummary.make({
    movementId: movement.id,
    movementName: movement.name,
    assetId: movement.imageAssetId,
    blockNumber: first.blockNumber,
    blockStart: first.blockStart,
    totalVolume: sumOf(sets, (set) => set.totalVolume),
    totalWork: sumOf(sets, (set) => set.totalWork),
    totalReps: sumOf(sets, (set) => set.repCount),
    totalDuration: sumOf(sets, (set) => set.duration),
    sets,
  });
}

/** A workout as a member has done it: every total is the sum of its sets. */
export function perform(
  workout: Workout,
  { userId, begin, strength, completed, programEnrollmentId }: Performance,
  catalogue: Catalogue,
): WorkoutHistory {
  const id = `${userId}-${begin / 1_000_000}`;
  // The same member and begin give the same numbers again. Members who share a rhythm still lift
  // differently, since their ids differ.
  const random = randomFrom(id);
  const summaries: MovementSummary[] = [];
  let time = begin;
  for (const group of setGroupsOf(workout)) {
    const movement = catalogue.movement(group[0]!.movementId!);
    // Leaves out movements that the catalogue doesn't have and, in an unfinished workout, all
    // blocks after the first. This comes before any draw or step of the clock, so what is left out
    // costs no time.
    if (!movement || (!completed && group[0]!.blockNumber! > 1)) continue;
    // The sets have to be done in order: each begins where the one before has left the clock.
    const sets = group.map((set) => {
      const first = liftOnce(set, movement, { strength, random, beginTime: time });
      // The second side follows at once, without a rest: two sides of 30 seconds each end after
      // 60.
      const done = movement.isTwoSided
        ? liftOnBothSides(
            first,
            liftOnce(set, movement, { strength, random, beginTime: first.endTime! }),
          )
        : first;
      time = plus(done.endTime!, seconds(SECONDS_BETWEEN_SETS));
      return done;
    });
    summaries.push(summarize(movement, group[0]!, sets));
  }
  const goals = sumOf(summaries, ({ sets }) => sumOf(sets!, (set) => set.repGoal));
  const totalReps = sumOf(summaries, (summary) => summary.totalReps);
  // Comes from the workout, not from the clock of the sets. An unfinished one counts as a third:
  // 1800 seconds become 600.
  const totalDuration = completed ? workout.duration! : Math.round(workout.duration! / 3);
  const program =
    workout.programId === undefined ? undefined : catalogue.program(workout.programId);
  // The time under tension can't exceed the whole duration. 57 of 60 reps make 95 percent, and a
  // workout without rep goals counts as 100 instead of dividing by 0.
  return WorkoutHistory.make({
    id,
    userId,
    name: workout.title,
    description: workout.shortDescription,
    workoutId: workout.id!,
    workoutType: workout.type,
    activityType: 'internal',
    isGuidedWorkout: workout.type === 'linear',
    utcTimestamp: begin,
    localTimestamp: wallClock(begin),
    endTime: plus(begin, seconds(totalDuration)),
    coachName: catalogue.coach(workout.coachId)?.name,
    assetId: workout.assetId,
    targetArea: workout.targetArea!,
    level: workout.level,
    groupIds: workout.groupIds,
    trainingTypeIds: workout.trainingTypeIds,
    totalDuration,
    timeUnderTension: Math.min(
      totalDuration,
      sumOf(summaries, (summary) => summary.totalDuration),
    ),
    totalReps,
    repGoalPercentage: goals === 0 ? 100 : Math.min(100, Math.round((100 * totalReps) / goals)),
    totalVolume: sumOf(summaries, (summary) => summary.totalVolume),
    totalWork: sumOf(summaries, (summary) => summary.totalWork),
    movementNames: summaries.map((summary) => summary.movementName!),
    movementSets: summaries,
    completed,
    calories: [{ algorithm: 'wexal', caloriesBurned: Math.round(totalDuration / 8) }],
    isInProgram: program !== undefined,
    programId: program?.id,
    programName: program?.name,
    programWeeks: program?.weeks,
    programWorkoutsPerWeek: program?.workoutsPerWeek,
    programWeek: workout.programWeek,
    programDay: workout.programDay,
    workoutNumber: workout.workoutNumber,
    programEnrollmentId,
  });
}

/** The sets of each movement in its block, in the order in which the movements first come. */
const setGroupsOf = ({ sets = [] }: Workout): Iterable<readonly WorkoutSet[]> =>
  groupBy(sets, ({ blockNumber, setGroup }) => `${blockNumber}/${setGroup}`).values();
