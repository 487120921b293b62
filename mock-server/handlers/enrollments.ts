/*
 * Answers requests about a member's program enrollments, which are kept in a list with the newest
 * at the end. Reads build the full description on the spot from the catalogue and the member's
 * history, and the subscription form is derived from that description. Writes replace
 * `member.enrollments` with a new array instead of changing its entries in place. Joining a
 * program first ends every started enrollment and then appends the new one.
 */
import { endpoints } from '#api/endpoints.ts';
import { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { WeekDays } from '#models/catalogue/program.ts';
import { ProgramEnrollment, ProgramSubscription } from '#models/catalogue/program.ts';
import { Level } from '#models/catalogue/traits.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import { adjustmentFor, completeAdjustment } from '../data/catalogue/adjustments.ts';
import { withAdjustment } from '../data/catalogue/programs.ts';
import type { MockDatabase } from '../data/database.ts';
import { sumOf } from '../data/lists.ts';
import type { Enrollment, Member } from '../data/members/member.ts';
import { joinedProgram } from '../data/members/past.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import {
  errorResponse,
  handler,
  jsonListResponse,
  jsonResponse,
  noContent,
  notFound,
} from './handler.ts';
import { page } from './paging.ts';

/**
 * Searches from the end because new enrollments are appended. The result is undefined if no
 * enrollment has the status "started", and callers must handle that.
 */
export const currentEnrollment = ({ enrollments }: Member): Enrollment | undefined =>
  enrollments.findLast(({ status }) => status === 'started');

/** Returns the workouts of a program that the member hasn't done yet. */
export function remainingWorkouts(
  { catalogue }: MockDatabase,
  { history }: Member,
  { id, programId }: Enrollment,
): readonly Workout[] {
  // Matches by enrollment, not by program. A member who joins the same program a second time has
  // all of its workouts ahead again, whatever the first round left in the history.
  const finished = history.filter(({ programEnrollmentId }) => programEnrollmentId === id);
  const finishedIds = new Set(finished.map(({ workoutId }) => workoutId));
  return catalogue.workouts.filter(
    (workout) => workout.programId === programId && !finishedIds.has(workout.id!),
  );
}

/** Returns the history entry of a workout that isn't done yet. */
const notYetDone = (workout: Workout, { id, startedAt }: Enrollment): WorkoutHistory =>
  WorkoutHistory.make({
    id: `${id}-${workout.id}`,
    workoutId: workout.id!,
    name: workout.title,
    isInProgram: true,
    isGuidedWorkout: true,
    utcTimestamp: startedAt,
    targetArea: workout.targetArea!,
    level: workout.level,
    assetId: workout.assetId,
    totalDuration: workout.duration!,
    programId: workout.programId,
    programWeek: workout.programWeek,
    programDay: workout.programDay,
    workoutNumber: workout.workoutNumber,
    programWorkoutId: workout.programWorkoutId,
    programEnrollmentId: id,
    completed: false,
  });

/**
 * Progress is not stored in the enrollment. It is counted again from the history on each call, so
 * a new history entry with this enrollment's id shows up without any other update.
 */
function describeEnrollment(
  { catalogue }: MockDatabase,
  { userInfo, history }: Member,
  enrollment: Enrollment,
): ProgramEnrollment {
  // The assertion relies on enrollments that only name programs of the catalogue. `join` checks
  // this before it stores one.
  const program = catalogue.program(enrollment.programId)!;
  const finished = history.filter((one) => one.programEnrollmentId === enrollment.id);
  // The adjustment comes before the summaries, so both the entries of open workouts and the level
  // below are taken from the adjusted workouts.
  const workouts = catalogue.workouts
    .filter(({ programId }) => programId === program.id)
    .map((workout) => withAdjustment(catalogue, workout, enrollment.adjustment));
  // There is one summary for each workout, in catalogue order: the first matching history entry,
  // or a placeholder with `completed: false`. The search for `nextWorkoutId` depends on this order
  // and on the placeholders.
  const workoutSummaries = workouts.map(
    (workout) =>
      finished.find(({ workoutId }) => workoutId === workout.id) ?? notYetDone(workout, enrollment),
  );
  const { startedAt, endedAt } = enrollment;
  // The average divides by at least 1, because 0 / 0 would give NaN before the first workout.
  // Goals of 90 and 100 percent give 190 / 2 = 95, and no workouts give 0 / 1 = 0. `nextWorkoutId`
  // is undefined once each summary is completed, and the end fields stay undefined while the
  // enrollment has no `endedAt`.
  return ProgramEnrollment.make({
    id: enrollment.id,
    userId: userInfo.id,
    programId: program.id,
    programName: program.name,
    coachId: program.coachId ?? '',
    workoutsPerWeek: program.workoutsPerWeek,
    weeks: program.weeks,
    level: Level.write(workouts[0]?.level ?? program.level),
    assetId: program.assetId,
    goalIds: program.goalIds ?? [],
    totalVolume: sumOf(finished, ({ totalVolume }) => totalVolume),
    repGoalPercentage:
      sumOf(finished, ({ repGoalPercentage }) => repGoalPercentage) / Math.max(1, finished.length),
    workoutGoalCount: workouts.length,
    workoutCount: finished.length,
    startDate: dayOf(startedAt),
    endDate: endedAt && dayOf(endedAt),
    startTimestamp: startedAt,
    endTimestamp: endedAt,
    status: enrollment.status,
    nextWorkoutId: workoutSummaries.find(({ completed }) => !completed)?.workoutId,
    workoutSummaries,
    isAdjustableProgram: program.isAdjustable,
    weeklyCadence: enrollment.cadence && [enrollment.cadence],
  });
}

function subscriptionOf(
  db: MockDatabase,
  member: Member,
  enrollment: Enrollment,
): ProgramSubscription {
  const described = describeEnrollment(db, member, enrollment);
  // The spread must come first, so that the fields after it replace those of the enrollment. The
  // level was written in its JSON form there and is read back here. Totals are rounded, so an
  // average of 94.6 becomes 95.
  return ProgramSubscription.make({
    ...described,
    level: described.level === undefined ? undefined : Level.read(described.level),
    startedAt: described.startTimestamp,
    totalVolume: Math.round(described.totalVolume),
    repGoalPercentage: Math.round(described.repGoalPercentage),
    completedWorkoutIds: described.workoutSummaries
      .filter(({ completed }) => completed)
      .map(({ workoutId }) => workoutId),
  });
}

/**
 * Only started enrollments change. Those that are completed or already ended keep their status and
 * end time, so a second call has no further effect.
 */
const endCurrent = (member: Member): void => {
  member.enrollments = member.enrollments.map((one) =>
    one.status === 'started' ? { ...one, status: 'ended', endedAt: now() } : one,
  );
};

function join({ db, member, body }: MockRequest): MockResponse {
  const program = db.catalogue.program(textAt(body, 'programId') ?? '');
  // This check comes before any change, so a request with an unknown program leaves the current
  // enrollment running.
  if (!program) return errorResponse('Unknown program');
  endCurrent(member);
  // The number is taken before the new entry is appended. The first enrollment of a member ends in
  // "-1" and the next in "-2", which keeps the ids apart when the same program is joined twice. It
  // relies on entries never being removed from the list.
  const id = `enrollment-${program.id}-${member.enrollments.length + 1}`;
  const enrollment = joinedProgram(program.id, 0, {
    id,
    startedAt: now(),
    cadence: undefined,
    adjustment: adjustmentFor(member.userInfo.level),
  });
  // The new entry has to go last, because `currentEnrollment` and the handler for the current
  // enrollment both look from the end.
  member.enrollments = [...member.enrollments, enrollment];
  return jsonResponse(ProgramSubscription, subscriptionOf(db, member, enrollment));
}

/**
 * An id that isn't in the list changes nothing and raises no error. A key whose value is undefined
 * still overwrites the old value, since the spread copies it.
 */
const changeEnrollment = (member: Member, id: string, changes: Partial<Enrollment>): void => {
  member.enrollments = member.enrollments.map((one) =>
    one.id === id ? { ...one, ...changes } : one,
  );
};

/**
 * Keeps the order of the list, oldest first. The summaries endpoint reverses it to start with the
 * newest.
 */
const allSubscriptions = ({ db, owner }: MockRequest): readonly ProgramSubscription[] =>
  owner.enrollments.map((one) => subscriptionOf(db, owner, one));

export const enrollmentHandlers = [
  handler(endpoints.programSubscriptions, 'get', (request) =>
    jsonListResponse(ProgramSubscription, allSubscriptions(request)),
  ),
  handler(endpoints.programSubscriptions, 'post', join),
  handler(endpoints.programSummaries, 'get', (request) =>
    page(request, ProgramSubscription, allSubscriptions(request).toReversed()),
  ),
  handler(endpoints.programSubscriptionCurrent, 'get', ({ db, owner }) => {
    // Having no started program is a normal state here and gives an empty 204 response, not an
    // error.
    const current = currentEnrollment(owner);
    return current
      ? jsonResponse(ProgramSubscription, subscriptionOf(db, owner, current))
      : noContent;
  }),
  handler(endpoints.programSubscriptionCurrent, 'delete', ({ member }) => {
    endCurrent(member);
    return noContent;
  }),
  handler(endpoints.programEnrollmentCurrent, 'get', ({ db, owner }) => {
    // Takes the last enrollment whatever its status, so a program that has just ended is still
    // described. The subscription endpoint above only accepts a started one.
    const last = owner.enrollments.at(-1);
    return last ? jsonResponse(ProgramEnrollment, describeEnrollment(db, owner, last)) : notFound;
  }),
  handler(endpoints.programEnrollment, 'get', ({ db, owner, params }) => {
    const one = owner.enrollments.find(({ id }) => id === params['subscriptionId']);
    return one ? jsonResponse(ProgramEnrollment, describeEnrollment(db, owner, one)) : notFound;
  }),
  handler(endpoints.cadence, 'post', ({ member, params, body }) => {
    // The cadence arrives as a list, but only its first item is stored. `describeEnrollment` wraps
    // it in a list again.
    const weeks = isJsonObject(body) ? body['weeklyCadence'] : undefined;
    const cadence = WeekDays.read(Array.isArray(weeks) ? weeks[0] : undefined);
    changeEnrollment(member, params['id']!, { cadence });
    return noContent;
  }),
  handler(endpoints.adjustmentSettings, 'put', ({ member, body }) => {
    const current = currentEnrollment(member);
    if (!current || !Array.isArray(body))
      return errorResponse('The member has no current program, or the body is not a list');
    // Items that are not strings are dropped without an error. An empty list is still passed on
    // and replaces the previous adjustment.
    const itemIds = body.filter((id) => typeof id === 'string');
    changeEnrollment(member, current.id, { adjustment: completeAdjustment(itemIds) });
    return noContent;
  }),
];
