/*
 * Turns responses about planned days, challenges and workouts from other apps into changes of the
 * state. Calendar answers are merged by date range, whereas the home tab's schedule and the
 * challenges are replaced as a whole. Moves and adjustments of plans are delegated to reducers
 * from other modules. `scheduleRows` ties the reducers to endpoints and methods.
 */
import { HealthKitExternalWorkout } from '#models/devices/health.ts';
import { fromDate } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import type { DailySchedule } from '#models/schedule/calendar.ts';
import { Calendar } from '#models/schedule/calendar.ts';
import { Challenge, ChallengeEnrollment } from '#models/schedule/challenge.ts';
import { sortDays } from '#store/schedule.ts';
import { endpoints } from '../endpoints.ts';
import { adjustedPlan, adjustedProgram } from './adjustedPlans.ts';
import { appendPage } from './pages.ts';
import { queryParam } from './parts.ts';
import { movedPlan } from './plans.ts';
import { ifPresent, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, replace } from './rows.ts';

/** Stores the requested days of the schedule. Other days stay. */
const calendar: ResponseReducer = (state, exchange) => {
  if (exchange.response.body === null) return {};
  const received = Calendar.read(exchange.response.body).dailySchedules;
  const from = queryParam(exchange, 'upcomingStartDate') ?? '';
  const to = queryParam(exchange, 'upcomingEndDate');
  const receivedDays = new Set(received.map((schedule) => schedule.dateString));
  // A stored day stays only if it's outside the requested range and wasn't received again. A day
  // inside the range that the server leaves out is therefore dropped: with a range from 2024-05-06
  // to 2024-05-31, a stored 2024-05-07 goes and 2024-06-02 stays. The dates are compared as text,
  // which works because year, month and day come in that order. Without an end date, the range has
  // no upper limit.
  const isOther = ({ dateString: day }: DailySchedule): boolean =>
    !receivedDays.has(day) && (day < from || (to !== undefined && day > to));
  const dailySchedules = [...(state.calendar?.dailySchedules ?? []).filter(isOther), ...received];
  return { calendar: Calendar.make({ dailySchedules: sortDays(dailySchedules) }) };
};

/** Stores the time at which workouts from other apps were last sent, by the server's clock. */
const addedExternalActivities: ResponseReducer = (state, { response }) => {
  const date = fromDate(new Date(response.headers['date'] ?? ''));
  // An unreadable date header must not overwrite the time that is already known.
  if (Number.isNaN(date)) return {};
  return { appDetails: change(state.appDetails, { externalActivitiesLastAddedDate: date }) };
};

const externalActivities: ResponseReducer = ({ savedExternalActivities: known }, exchange) => {
  // If the reader finds no list, the response counts as an empty page.
  const page = ifPresent(sparseList(HealthKitExternalWorkout)).read(exchange.response.body) ?? [];
  return { savedExternalActivities: appendPage(exchange, page, known, ({ id }) => id) };
};

/**
 * The table uses the first row whose methods fit. The 'post' row of `externalActivities` must
 * therefore come before the one without methods, which would also accept a post and read its
 * answer as a page of workouts.
 */
export const scheduleRows = [
  on(endpoints.calendar, calendar),
  on(endpoints.workoutReschedule, movedPlan, 'post'),
  on(endpoints.programWorkoutReschedule, adjustedPlan, 'post'),
  on(endpoints.adjustmentSettings, adjustedProgram, 'put'),
  on(endpoints.todayTile, replace('homeCalendar', Calendar)),
  on(
    endpoints.availableChallenges,
    replace('availableChallenges', ifPresent(sparseList(Challenge))),
  ),
  on(
    endpoints.challengeEnrollments,
    replace('challengeEnrollments', ifPresent(sparseList(ChallengeEnrollment))),
    'get',
  ),
  on(endpoints.externalActivities, addedExternalActivities, 'post'),
  on(endpoints.externalActivities, externalActivities),
  // Clear the list immediately, because the server may take a while to delete the workouts.
  on(endpoints.externalActivitiesDeletionRequest, () => ({ savedExternalActivities: [] }), 'post'),
];
