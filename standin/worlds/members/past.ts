import { differenceInCalendarDays, parseISO } from 'date-fns';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { now } from '#models/kernel/dateTime.ts';
import { WorkoutSignUp } from '#models/schedule/live.ts';
import type { Catalogue } from '../catalogue/catalogue.ts';
import { dayAfter, dayOfMoment, momentAt, spreadOverWeek, today } from '../days.ts';
import { randomFrom } from '../random.ts';
import type { Enrollment, Member, Plan } from './member.ts';
import { cadenceOf, plannedDays } from './schedule.ts';
import { perform } from './training.ts';

export interface Past {
  readonly userId: string;
  /** Days before today: from the first up to, and including, the last. */
  readonly from: number;
  readonly to: number;
  readonly perWeek: number;
  readonly strength: number;
  /** Members with the same rhythm did the same workouts on the same days. */
  readonly rhythm?: string;
}

/** What a member has done before now, newest first. They grow stronger by a few percent a month. */
export function trainedInThePast(
  { userId, from, to, perWeek, strength, rhythm = userId }: Past,
  catalogue: Catalogue,
): readonly WorkoutHistory[] {
  const random = randomFrom(rhythm);
  const choice = catalogue.workouts.filter(
    ({ programId, tags }) => programId === undefined && tags?.length === 0,
  );
  const past: WorkoutHistory[] = [];
  for (let daysAgo = from; daysAgo >= to && choice.length > 0; daysAgo--) {
    if (random.next() >= perWeek / 7) continue;
    const performance = {
      userId,
      begin: momentAt(-daysAgo, random.pick([6.5, 7, 12.25, 18, 19.5])),
      strength: strength * (1 + (from - daysAgo) / 1_200),
      completed: random.next() < 0.93,
    };
    const done = perform(random.pick(choice), performance, catalogue);
    if (done.endTime! < now()) past.push(done);
  }
  return past.toReversed();
}

/** Puts a workout on a coming day. */
export const planned = (userId: string, workoutId: string, daysFromToday: number): Plan => ({
  signUp: WorkoutSignUp.make({
    id: `plan-${workoutId}`,
    userId,
    workoutId,
    plannedDate: momentAt(daysFromToday),
  }),
});

/** Joins a program some days ago, with today among its weekdays. */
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

/** The program's workouts that were planned before today, each done on its day; newest first. */
export function workoutsDone(
  userId: string,
  { id, programId, startedAt, cadence }: Enrollment,
  strength: number,
  catalogue: Catalogue,
): readonly WorkoutHistory[] {
  const workouts = catalogue.workouts.filter((workout) => workout.programId === programId);
  const past = plannedDays(cadence, dayOfMoment(startedAt), workouts.length)
    .map((day) => differenceInCalendarDays(new Date(), parseISO(day)))
    .filter((daysAgo) => daysAgo > 0)
    .map((daysAgo, at) => {
      const begin = momentAt(-daysAgo, 17.5);
      const performance = { userId, begin, strength, completed: true, programEnrollmentId: id };
      return perform(workouts[at]!, performance, catalogue);
    });
  return past.toReversed();
}

/** Invents the history when it is first read: three years of sets take a while. */
export function withPast(member: Member, invent: () => readonly WorkoutHistory[]): Member {
  let history: readonly WorkoutHistory[] | undefined;
  return Object.defineProperty(member, 'history', {
    enumerable: true,
    get: () => (history ??= invent()),
    set: (written: readonly WorkoutHistory[]) => {
      history = written;
    },
  });
}
