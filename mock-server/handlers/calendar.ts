/*
 * Builds a member's calendar by merging finished workouts, the coming workouts of the current
 * program and separately planned ones into tiles for each day. calendarOf first arranges these
 * sources by day, then walks through the wanted range and looks each day up. If there is nothing
 * for today, it falls back to an offer, and then, as on later empty days, to recommendations if
 * they are wanted. Days without tiles are left out of the result. Both read handlers share this
 * path and differ in the range and options they pass, while the patch handler withdraws the
 * invitation that is offered on a free day.
 */
import { endpoints } from '#api/endpoints.ts';
import type { RecommendationType } from '#models/catalogue/tile.ts';
import { ContentTile } from '#models/catalogue/tile.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { Calendar, DailySchedule } from '#models/schedule/calendar.ts';
import { withAdjustment } from '../data/catalogue/programs.ts';
import type { MockDatabase } from '../data/database.ts';
import { momentAt, today } from '../data/days.ts';
import { groupBy } from '../data/lists.ts';
import type { Member } from '../data/members/member.ts';
import { plannedDays } from '../data/members/schedule.ts';
import { randomFrom } from '../data/random.ts';
import { planTile, programData, summaryTile, tileOf } from './calendarTiles.ts';
import { currentEnrollment, remainingWorkouts } from './enrollments.ts';
import { handler, jsonResponse, noContent } from './handler.ts';

/**
 * Returns the remaining workouts of the current program by their planned days. If today's workout
 * is done, the next one is on a later day.
 */
function comingProgramTiles(db: MockDatabase, member: Member): ReadonlyMap<string, ContentTile> {
  const enrollment = currentEnrollment(member);
  if (!enrollment) return new Map();
  // Only workouts of this enrollment count. A workout done outside the program today doesn't push
  // the next program workout to tomorrow.
  const finished = member.history.filter((one) => one.programEnrollmentId === enrollment.id);
  const isTodayDone = finished.some(({ utcTimestamp }) => dayOf(utcTimestamp) === today());
  const remaining = remainingWorkouts(db, member, enrollment);
  const days = plannedDays(
    enrollment.cadence,
    isTodayDone ? dayAfter(today(), 1) : today(),
    remaining.length,
  );
  return new Map(
    days.map((day, index) => {
      // Days and workouts are paired by position, so plannedDays must not return more days than
      // there are remaining workouts.
      const workout = remaining[index]!;
      // This takes the workout before adjustment, because programData applies the enrollment's
      // adjustment itself. Only the tile is built from the adjusted workout.
      const programWorkoutsData = programData(db, workout, enrollment);
      const chosen = withAdjustment(db.catalogue, workout, enrollment.adjustment);
      return [day, tileOf('programWorkout', chosen, { programWorkoutsData })];
    }),
  );
}

const recommendations: readonly RecommendationType[] = [
  'recoveryQuick',
  'popular',
  'newest',
  'yoga',
  'goal',
];

function recommendedSchedule({ catalogue }: MockDatabase, day: string): DailySchedule | undefined {
  // The day is the only seed, so the choice doesn't depend on the member.
  const random = randomFrom(day);
  const recommendationType = random.pick(recommendations);
  const isRecovery = recommendationType === 'recoveryQuick' || recommendationType === 'yoga';
  // Suitable workouts belong to no program and have an empty list of tags; a missing list doesn't
  // match. The last condition compares two booleans: for 'yoga' only active recovery passes, for
  // 'popular' only everything else.
  const suitable = catalogue.workouts.filter(
    ({ programId, targetArea, tags }) =>
      programId === undefined &&
      tags?.length === 0 &&
      (targetArea === 'activeRecovery') === isRecovery,
  );
  if (suitable.length === 0) return undefined;
  const tiles = random.some(suitable, 3).map((workout) => tileOf('workout', workout));
  return DailySchedule.make({ dateString: day, recommendationType, tiles });
}

/**
 * The range includes both ends. Days are texts that sort by date, so they can be compared
 * directly.
 */
interface Wanted {
  readonly from: string;
  readonly to: string;
  readonly recommendations: boolean;
  readonly dailyLift: boolean;
}

/**
 * Returns the calibration workouts that a new member hasn't done. They are only offered for two
 * weeks.
 */
function firstWorkouts({ catalogue }: MockDatabase, { history, userInfo }: Member) {
  if (userInfo.createdAt! < momentAt(-14)) return [];
  return catalogue.workouts
    .filter(({ tags }) => tags?.includes('CALIBRATION_TILE'))
    .filter(({ id }) => !history.some(({ workoutId }) => workoutId === id))
    .map((workout) => tileOf('workout', workout));
}

/** Returns the tiles for a day without plans: an invitation to a program, or a short workout. */
function offersForToday(member: Member, wanted: Wanted): readonly ContentTile[] {
  const { enrollments, joinProgramInvited, dailyLift } = member;
  // The invitation takes precedence over the short workout, and it is shown regardless of the
  // wanted options. It disappears when the member joins a program or declines it through the
  // settings.
  if (joinProgramInvited && !currentEnrollment(member)) {
    // Any enrollment counts here, including those that are no longer current.
    const callToActionType = enrollments.length > 0 ? 'joinAnotherProgram' : 'joinProgram';
    return [ContentTile.make({ type: 'cta', callToActionType, assetId: 'join-program' })];
  }
  return wanted.dailyLift && dailyLift ? [tileOf('dailyLift', dailyLift)] : [];
}

function calendarOf(db: MockDatabase, member: Member, wanted: Wanted): Calendar {
  const coming = comingProgramTiles(db, member);
  const done = groupBy(member.history, ({ utcTimestamp }) => dayOf(utcTimestamp));
  // Every plan needs a planned date, since it is grouped by it.
  const plans = groupBy(member.plans, ({ signUp }) => dayOf(signUp.plannedDate!));

  function scheduleOf(day: string): DailySchedule | undefined {
    const summaries = (done.get(day) ?? []).map((history) => summaryTile(db, member, history));
    // Plans for past days are dropped, so a missed workout doesn't stay in the calendar. What was
    // done on those days comes from the history.
    const planned = day < today() ? [] : (plans.get(day) ?? []);
    // The order of the tiles is fixed: finished workouts in reverse order of the history, first
    // workouts, the program, then plans. The filter removes the gap on a day without a program
    // workout, and plans whose workout no longer exists.
    const own = [
      ...summaries.toReversed(),
      ...(day === today() ? firstWorkouts(db, member) : []),
      coming.get(day),
      ...planned.map((plan) => planTile(db, member, plan)),
    ].filter((tile) => tile !== undefined);
    // Only today can be free in this sense. Later empty days skip the offers and go straight to
    // recommendations, as does today if there is nothing to offer.
    const isFree = own.length === 0 && day === today();
    const tiles = isFree ? offersForToday(member, wanted) : own;
    if (tiles.length > 0) return DailySchedule.make({ dateString: day, tiles });
    return wanted.recommendations && day >= today() ? recommendedSchedule(db, day) : undefined;
  }

  const dailySchedules: DailySchedule[] = [];
  // The first comparison ends the loop after an invalid date.
  for (let day = wanted.from; day >= wanted.from && day <= wanted.to; day = dayAfter(day, 1)) {
    const schedule = scheduleOf(day);
    if (schedule) dailySchedules.push(schedule);
  }
  return Calendar.make({ dailySchedules });
}

export const calendarHandlers = [
  handler(endpoints.todayTile, 'get', ({ db, owner }) => {
    // Together with today, this covers 15 days.
    const from = dayAfter(today(), -7);
    const to = dayAfter(today(), 7);
    return jsonResponse(
      Calendar,
      calendarOf(db, owner, { from, to, recommendations: true, dailyLift: true }),
    );
  }),
  handler(endpoints.calendar, 'get', ({ db, owner, query }) => {
    const start = query.get('upcomingStartDate') ?? today();
    // Recent activities only move the start. With them and without an end date, the range goes
    // from 30 days before the start date to 30 days after it, which is 61 days.
    const wanted = {
      from: query.get('includeRecentActivities') === 'true' ? dayAfter(start, -30) : start,
      to: query.get('upcomingEndDate') ?? dayAfter(start, 30),
      recommendations: query.get('includeRecommendations') === 'true',
      dailyLift: query.get('includeDailyLift') === 'true',
    };
    return jsonResponse(Calendar, calendarOf(db, owner, wanted));
  }),
  handler(endpoints.programEnrollmentSettings, 'patch', ({ member }) => {
    member.joinProgramInvited = false;
    return noContent;
  }),
];
