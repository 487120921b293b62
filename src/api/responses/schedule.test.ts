/*
 * Feeds made-up server answers about the schedule through `applyResponse` and checks the fields
 * that change in the state. The calendar and the home tab keep separate versions of the schedule,
 * so the later tests load both from the same days, send one change, such as a move or a removal,
 * and compare both afterwards. State is passed from call to call, which makes the order of the
 * calls within a test matter.
 */
import { expect, test } from 'vitest';
import type { AppState } from '#models/AppState.ts';
import { dayAfter, dayOf } from '#models/kernel/calendarDay.ts';
import { formatDateTime, now } from '#models/kernel/dateTime.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import type { Exchange } from './testing.ts';
import { applyResponse } from './testing.ts';

// The first two requests store 7 and 31 May and 2 June. The last one asks for 6 to 31 May again
// and gets only 8 May, so 7 and 31 May disappear, while 2 June lies after the requested end and
// stays.
test('a response changes only the requested days of the schedule', () => {
  const ask = (state: AppState, from: string, to: string, ...dates: readonly string[]) =>
    applyResponse(
      state,
      endpoints.calendar,
      { dailySchedules: dates.map((date) => ({ date, tiles: [] })) },
      { query: { upcomingStartDate: from, upcomingEndDate: to } },
    );
  const may = ask(newAppState(), '2024-05-06', '2024-05-31', '2024-05-07', '2024-05-31');
  const june = ask(may, '2024-06-01', '2024-06-30', '2024-06-02');
  const changed = ask(june, '2024-05-06', '2024-05-31', '2024-05-08');
  const dates = changed.calendar?.dailySchedules.map((day) => day.dateString);
  expect(dates).toEqual(['2024-05-08', '2024-06-02']);
});

test('the schedule contains days without a time, even if the server adds one', () => {
  const schedule = { dailySchedules: [{ date: '2024-05-06T00:00:00.000Z', tiles: [] }] };
  const { homeCalendar } = applyResponse(newAppState(), endpoints.todayTile, schedule);
  expect(homeCalendar!.dailySchedules[0]!.dateString).toBe('2024-05-06');
});

test('the time of the last upload from other apps comes from the server’s clock', () => {
  const send = (date: string, state = newAppState()) =>
    applyResponse(state, endpoints.externalActivities, {}, { method: 'post', answered: { date } });
  const sent = send('Tue, 07 May 2024 08:30:00 GMT');
  // The date 'soon' can't be parsed, so the second answer changes nothing and the time from the
  // first one is still there.
  const { externalActivitiesLastAddedDate } = send('soon', sent).appDetails;
  expect(formatDateTime(externalActivitiesLastAddedDate!)).toBe('2024-05-07T08:30:00.000Z');
});

/**
 * Days are counted from today: `dayIn(0)` is today and `dayIn(3)` is the first day without an
 * entry in `days`.
 */
const dayIn = (days: number) => dayAfter(dayOf(now()), days);
const planned = {
  type: 'customWorkout',
  workoutId: 'legs',
  title: 'Legs',
  workoutSignupId: 'plan',
};
const golf = { programWorkoutsData: { programId: 'golf', programEnrollmentId: 'enrollment' } };
/**
 * In the notation of the table below, these days read 'Done|Legs Golf|Golf'.
 */
const days = [
  { date: dayIn(0), tiles: [{ type: 'workout', title: 'Done', completed: true, ...golf }] },
  { date: dayIn(1), tiles: [planned, { type: 'programWorkout', title: 'Golf', ...golf }] },
  { date: dayIn(2), tiles: [{ type: 'programWorkout', title: 'Golf', ...golf }] },
];
const offers = { recommendationType: 'POPULAR', tiles: [{ type: 'workout', title: 'Popular' }] };

const userId = 'me';
const plan = { params: { userId, workoutSignupId: 'plan' } };
const moveTo = (day: string): Exchange => ({
  ...plan,
  method: 'post',
  body: { plannedDate: `${day}T00:00:00.000Z` },
});

// Each row holds the description, the endpoint, the request and the expected titles on the home
// tab, with `|` between days and a space between tiles. 'Done|Golf Legs|Golf|Popular' means that a
// workout moved within its day goes behind the other tile. In the last row, the day that had only
// a program workout is gone entirely, while the completed workout stays.
test.each([
  ['a moved workout on an empty day', 'workoutReschedule', moveTo(dayIn(3)), 'Done|Golf|Golf|Legs'],
  [
    'a moved workout on the same day',
    'workoutReschedule',
    moveTo(dayIn(1)),
    'Done|Golf Legs|Golf|Popular',
  ],
  [
    'no workout after its removal',
    'workoutSignup',
    { ...plan, method: 'delete' },
    'Done|Golf|Golf|Popular',
  ],
  ['the new name of a workout', 'userWorkout', { method: 'put' }, 'Done|Arms Golf|Golf|Popular'],
  [
    'no deleted workout',
    'userWorkout',
    { method: 'delete', params: { id: 'legs' } },
    'Done|Golf|Golf|Popular',
  ],
  [
    'no program after the member has left it',
    'programSubscriptionCurrent',
    { method: 'delete', status: 204 },
    'Done|Legs|Popular',
  ],
] as const)(
  'both versions of the schedule show %s without a reload',
  (_what, name, sent, shown) => {
    // This id equals the `programEnrollmentId` of the golf tiles, which ties them to the member's
    // current program.
    const known = newAppState({ currentProgramSubscriptionId: 'enrollment' });
    const home = applyResponse(known, endpoints.todayTile, {
      dailySchedules: [...days, { date: dayIn(3), ...offers }],
    });
    // The calendar gets no fourth day, because the recommendations are given only to the home tab.
    const both = applyResponse(home, endpoints.calendar, { dailySchedules: days });
    const body = sent.method === 'put' ? { id: 'legs', title: 'Arms', type: 'Custom' } : null;
    const { homeCalendar, calendar } = applyResponse(both, endpoints[name], body, sent);
    const titlesIn = (all = homeCalendar) =>
      all!.dailySchedules.map(({ tiles }) => tiles.map(({ title }) => title).join(' ')).join('|');
    expect(titlesIn()).toBe(shown);
    // Without recommendations, the calendar must match the home tab except for '|Popular'. The
    // first row has no such part, as the moved workout has taken the place of the recommendation
    // there, so both strings are equal.
    expect(titlesIn(calendar)).toBe(shown.replace('|Popular', ''));
  },
);

test('a workout that is scheduled after the next week isn’t added to the home tab', () => {
  const body = { dailySchedules: days };
  const home = applyResponse(newAppState(), endpoints.todayTile, body);
  const both = applyResponse(home, endpoints.calendar, body);
  // The eighth day from now is in neither version beforehand. The move has to create it in the
  // calendar alone.
  const moved = applyResponse(both, endpoints.workoutReschedule, {}, moveTo(dayIn(8)));
  const datesOf = (all = moved.calendar) => all!.dailySchedules.map((day) => day.dateString);
  expect(datesOf()).toContain(dayIn(8));
  expect(datesOf(moved.homeCalendar)).not.toContain(dayIn(8));
});
