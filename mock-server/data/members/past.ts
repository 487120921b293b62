import { differenceInCalendarDays, parseISO } from 'date-fns';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { WorkoutSignUp } from '#models/schedule/live.ts';
import { completeAdjustment } from '../catalogue/adjustments.ts';
import type { Catalogue } from '../catalogue/catalogue.ts';
import { withAdjustment } from '../catalogue/programs.ts';
import { momentAt, onceADay, spreadOverWeek, today } from '../days.ts';
import { randomFrom } from '../random.ts';
import type { Past } from './choices.ts';
import { choices } from './choices.ts';
import type { BodyScan, Enrollment, Member, Plan } from './member.ts';
import { cadenceOf, plannedDays } from './schedule.ts';
import { brokenOff, perform } from './training.ts';

/**
 * Generates a member's history, newest first. Their strength increases by a few percent each month.
 */
export function trainedInThePast(past: Past, catalogue: Catalogue): readonly WorkoutHistory[] {
  if (catalogue.workouts.length === 0) return [];
  const { userId, from, to, perWeek, strength } = past;
  const random = randomFrom(past.rhythm ?? userId);
  const choiceOf = choices(past, catalogue, random);
  const histories: WorkoutHistory[] = [];
  for (let daysAgo = from; daysAgo >= to; daysAgo--) {
    if (random.next() >= perWeek / 7) continue;
    const begin = momentAt(-daysAgo, random.pick([6.5, 7, 12.25, 18, 19.5]));
    const { workout, about } = choiceOf(histories.length, begin);
    const completed = random.next() < 0.93;
    const grown = strength * (1 + (from - daysAgo) / 1_200);
    const done = perform(
      completed ? workout : brokenOff(workout),
      { userId, begin, strength: grown },
      catalogue,
    );
    if (done.endTime! < now()) histories.push({ ...done, completed, ...about });
  }
  return histories.toReversed();
}

/** Schedules a workout for a day in the future. */
export const planned = (userId: string, workoutId: string, daysFromToday: number): Plan => ({
  signUp: WorkoutSignUp.make({
    id: `plan-${workoutId}`,
    userId,
    workoutId,
    plannedDate: momentAt(daysFromToday),
  }),
});

/** Creates an enrollment that started some days ago. Today is a workout day. */
export function joinedProgram(
  programId: string,
  daysAgo: number,
  { workoutsPerWeek = 3, ...more }: Partial<Enrollment> & { workoutsPerWeek?: number } = {},
): Enrollment {
  const days = spreadOverWeek(workoutsPerWeek).map((day) => dayAfter(today(), day));
  return {
    id: `enrollment-${programId}`,
    programId,
    startedAt: momentAt(-daysAgo, 8),
    status: 'started',
    cadence: cadenceOf(days),
    adjustment: [],
    ...more,
  };
}

/**
 * Returns history entries for all workouts of the program that were planned before today, newest
 * first.
 */
export function workoutsDone(
  userId: string,
  { id, programId, startedAt, cadence, adjustment }: Enrollment,
  strength: number,
  catalogue: Catalogue,
): readonly WorkoutHistory[] {
  const workouts = catalogue.workouts.filter((workout) => workout.programId === programId);
  const { isAdjustable } = catalogue.program(programId)!;
  const workoutAdjustmentIds = isAdjustable ? completeAdjustment(adjustment) : undefined;
  const past = plannedDays(cadence, dayOf(startedAt), workouts.length)
    .map((day) => differenceInCalendarDays(new Date(), parseISO(day)))
    .filter((daysAgo) => daysAgo > 0)
    .map((daysAgo, index) => {
      const workout = withAdjustment(catalogue, workouts[index]!, adjustment);
      const done = perform(
        workout,
        { userId, begin: momentAt(-daysAgo, 17.5), strength },
        catalogue,
      );
      return { ...done, programEnrollmentId: id, workoutAdjustmentIds };
    });
  return past.toReversed();
}

/** Creates a completed body scan. */
export const scanned = (daysAgo: number, more: Partial<BodyScan> = {}): BodyScan => ({
  id: `scan-${daysAgo}`,
  createdAt: momentAt(-daysAgo, 8),
  asked: Infinity,
  failed: false,
  ...more,
});

export const newestFirst = (histories: readonly WorkoutHistory[]): readonly WorkoutHistory[] =>
  histories.toSorted((one, other) => other.utcTimestamp - one.utcTimestamp);

/** Generates the history when it is first read, because this takes a while for several years. */
function withPast(member: Member, invent: () => readonly WorkoutHistory[]): Member {
  let history: readonly WorkoutHistory[] | undefined;
  return Object.defineProperty(member, 'history', {
    enumerable: true,
    get: () => (history ??= invent()),
    set: (written: readonly WorkoutHistory[]) => {
      history = written;
    },
  });
}

const samplePasts = onceADay(() => new Map<string, readonly WorkoutHistory[]>());

/**
 * Like `withPast`, but shares the history between all mock servers of this process. For sample
 * members, whose history is always the same.
 */
export const withSamplePast = (member: Member, invent: () => readonly WorkoutHistory[]): Member =>
  withPast(member, () => {
    const { id } = member.userInfo;
    const past = samplePasts().get(id) ?? invent();
    samplePasts().set(id, past);
    return past;
  });
