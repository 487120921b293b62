import type { Program } from '#models/catalogue/program.ts';
import { ProgramWorkout } from '#models/catalogue/program.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { randomUuid } from '#models/kernel/uuid.ts';

/** The parts of a custom program that the member can edit. */
export interface ProgramPlan {
  readonly name: string;
  readonly description: string;
  readonly weeks: number;
  readonly workoutsPerWeek: number;
  /** All workouts in order. Those at the end may not fit into the weeks. */
  readonly workouts: readonly Workout[];
}

export const planOf = ({
  name,
  description,
  weeks,
  workoutsPerWeek,
  workouts = [],
}: Program): ProgramPlan => ({ name, description, weeks, workoutsPerWeek, workouts });

export const isFull = ({ weeks, workoutsPerWeek, workouts }: ProgramPlan): boolean =>
  workouts.length >= weeks * workoutsPerWeek;

/** Returns the weeks that have workouts, and the first week with room for more. */
export function shownWeeks({ weeks, workoutsPerWeek, workouts }: ProgramPlan) {
  const count = Math.min(weeks, Math.floor(workouts.length / workoutsPerWeek) + 1);
  return Array.from({ length: count }, (_, week) =>
    workouts.slice(week * workoutsPerWeek, (week + 1) * workoutsPerWeek),
  );
}

/** Applies the plan to a program. Workouts that don't fit into the weeks are left out. */
export function programFrom(program: Program, plan: ProgramPlan): Program {
  const { name, description, weeks, workoutsPerWeek } = plan;
  const workouts = plan.workouts.slice(0, weeks * workoutsPerWeek);
  const programWorkouts = workouts.map(({ id = '', level = 'custom', duration = 0 }, index) =>
    ProgramWorkout.make({
      id: randomUuid(),
      programId: program.id,
      workoutId: id,
      level,
      workoutNumber: index + 1,
      duration,
    }),
  );
  return change(program, {
    name: name.trim(),
    description: description.trim(),
    weeks,
    workoutsPerWeek,
    workouts,
    programWorkouts,
    assetId: workouts[0]?.assetId ?? program.assetId,
  });
}

/**
 * Applies the plan to an unfinished program. Keeps the workouts that don't fit, because the member
 * may add more weeks.
 */
export const draftFrom = (program: Program, plan: ProgramPlan): Program =>
  change(programFrom(program, plan), { workouts: plan.workouts });
