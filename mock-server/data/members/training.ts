/*
 * Simulates how a member performs a workout and turns the result into a history entry. `perform`
 * derives an id from the member and the start time, and `liftAll` uses it as the seed for the
 * workout's random numbers. The sets are then lifted group by group on a running clock, and
 * `summarize` adds up each group. `perform` finally sums these summaries, so the totals match the
 * sets below them. Durations come from the plan rather than from the clock.
 */
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { MovementSet, WorkoutSet } from '#models/catalogue/movementSet.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { plus, seconds } from '#models/kernel/dateTime.ts';
import { MovementSummary } from '#models/progress/movementStatistics.ts';
import type { Catalogue } from '../catalogue/catalogue.ts';
import { wallClock } from '../days.ts';
import { groupBy, sumOf } from '../lists.ts';
import { randomFrom } from '../random.ts';
import type { Attempt } from './lifting.ts';
import { lift, plannedSeconds } from './lifting.ts';

/**
 * Who trains, when and how strongly. It applies to the whole workout, while variations by body
 * region and movement are multiplied in later.
 */
interface Performance {
  readonly userId: string;
  /**
   * Start of the first set and also part of the id, so a member's workouts need different start
   * times.
   */
  readonly begin: DateTime;
  /** Strength relative to an average member, who has 1. */
  readonly strength: number;
}

/** Returns the first third of a workout, for members who stopped early. */
export const brokenOff = (workout: Workout): Workout => ({
  ...workout,
  duration: Math.round(workout.duration! / 3),
  sets: workout.sets?.slice(0, Math.ceil(workout.sets.length / 3)),
});

/**
 * The sets must belong to one group. The block is read from the first planned set, whereas the
 * totals come from the sets as performed.
 */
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

/** Groups the sets by block and movement, in the order of the workout. */
const setGroupsOf = ({ sets = [] }: Workout): Iterable<readonly Attempt[]> =>
  groupBy(sets, ({ blockNumber, setGroup, movementId }) =>
    [blockNumber, setGroup, movementId].join(),
  ).values();

/** Returns the rest after each set, so that the sets and rests fill the duration of the workout. */
function secondsBetweenSets({ duration = 0, sets = [] }: Workout, catalogue: Catalogue): number {
  // Time that the plan needs for lifting alone. What remains of the duration is shared out as
  // rest.
  const lifting = sumOf(sets, (set) => {
    const movement = catalogue.movement(set.movementId!);
    return movement && plannedSeconds(set, movement);
  });
  // With 1,800 seconds, 900 of them lifting, and 20 sets, the rest is 45 seconds. The inner
  // maximum avoids a division by zero without sets. The outer one keeps a rest of 1 second if
  // lifting takes longer than the planned duration.
  return Math.max(1, Math.floor((duration - lifting) / Math.max(1, sets.length)));
}

/** Returns a factor for the member's strength in a body region. */
const talentOf = (userId: string, { bodyRegion }: Movement): number =>
  0.85 + 0.3 * randomFrom(`${bodyRegion} of ${userId}`).next();

/** Simulates all sets of a workout. */
function liftAll(workout: Workout, performance: Performance, id: string, catalogue: Catalogue) {
  // One generator serves the whole workout, for the form and inside `lift`. An additional draw
  // anywhere shifts the numbers that follow it.
  const random = randomFrom(id);
  const summaries: MovementSummary[] = [];
  const pause = seconds(secondsBetweenSets(workout, catalogue));
  // Runs on across groups, so the first set of a movement also waits for the pause after the
  // previous one.
  let beginTime = performance.begin;
  for (const group of setGroupsOf(workout)) {
    const movement = catalogue.movement(group[0]!.movementId!);
    // Skips unknown movements before drawing a number or advancing the clock, so they leave no gap
    // in time.
    if (!movement) continue;
    const form = 0.85 + 0.2 * random.next();
    // Talent, from 0.85 to 1.15, is stable for a member and body region. Form, from 0.85 to 1.05,
    // is drawn anew for each group. A strength of 0.6 with talent 1 and form 0.95 results in 0.57.
    const strength = performance.strength * talentOf(performance.userId, movement) * form;
    // The callback moves `beginTime`, so the sets have to be lifted in order, one after the other.
    const sets = group.map((set) => {
      const done = lift(set, movement, { strength, random, beginTime });
      beginTime = plus(done.endTime!, pause);
      return done;
    });
    summaries.push(summarize(movement, group[0]!, sets));
  }
  return summaries;
}

/** Simulates a workout. All totals are sums over its sets. */
export function perform(
  workout: Workout,
  performance: Performance,
  catalogue: Catalogue,
): WorkoutHistory {
  const { userId, begin } = performance;
  const id = `${userId}-${begin / 1_000_000}`;
  const summaries = liftAll(workout, performance, id, catalogue);
  // Counts the goals of performed sets, so skipped movements don't lower the percentage.
  const goals = sumOf(summaries, ({ sets }) => sumOf(sets!, (set) => set.repGoal));
  const totalReps = sumOf(summaries, (summary) => summary.totalReps);
  const totalDuration = workout.duration!;
  const underTension = sumOf(summaries, (summary) => summary.totalDuration);
  // A program that the catalogue doesn't know is treated like none: `isInProgram` is false and the
  // program's name and weeks stay undefined.
  const program =
    workout.programId === undefined ? undefined : catalogue.program(workout.programId);
  // Reaching 190 of 200 reps gives 95 percent, and 210 still gives 100. Without any goals the
  // result is 100, which avoids a division by zero. Time under tension is capped at the planned
  // duration, because simulated sets may take longer. Calories follow from the duration alone:
  // 1,800 seconds make 225.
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
    timeUnderTension: Math.min(totalDuration, underTension),
    totalReps,
    repGoalPercentage: goals === 0 ? 100 : Math.min(100, Math.round((100 * totalReps) / goals)),
    totalVolume: sumOf(summaries, (summary) => summary.totalVolume),
    totalWork: sumOf(summaries, (summary) => summary.totalWork),
    movementNames: summaries.map((summary) => summary.movementName!),
    movementSets: summaries,
    completed: true,
    calories: [{ algorithm: 'wexal', caloriesBurned: Math.round(totalDuration / 8) }],
    isInProgram: program !== undefined,
    programId: program?.id,
    programName: program?.name,
    programWeeks: program?.weeks,
    programWorkoutsPerWeek: program?.workoutsPerWeek,
    programWeek: workout.programWeek,
    programDay: workout.programDay,
    workoutNumber: workout.workoutNumber,
    programWorkoutId: workout.programWorkoutId,
  });
}
