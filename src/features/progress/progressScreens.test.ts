/*
 * Renders the progress screens against a mock server and checks what a member sees after loading,
 * tapping, searching or a failed request. Several expected figures are computed from the mock
 * database or the rendered rows, so they follow the sample data. Tests that depend on the calendar
 * fix the date before they render, because the screen reads the current day while it renders.
 * Failures and hanging requests for the first load are set up in prepare, which has to act before
 * that load starts; later ones are set on the running server.
 */
import { act, screen, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { clearResponseCache } from '#api/request/cache.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { storeActions } from '#store/appStore.ts';
import { groupBy } from '../../../mock-server/data/lists.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { listedMovements } from './completedMovements.ts';
import { loadStatistics } from './progressRequests.ts';

/**
 * Reads the history straight from the mock database, so that an expected value doesn't rest on the
 * calculation of the screen under test.
 */
const historyIn = ({ db }: MockServer) => db.members.get('active-member')!.history;

test('ProgressOverTimeVolumeScreen shows the sum of all sets', async () => {
  const app = await renderScreen('progressOverTimeVolume', {}, { as: 'active-member' });
  // Workouts without movement sets, and movements without sets, count as empty lists and add
  // nothing to the sum.
  const sets = historyIn(app.server).flatMap(({ movementSets = [] }) =>
    movementSets.flatMap((movement) => movement.sets ?? []),
  );
  const volume = sets.reduce((sum, set) => sum + (set.totalVolume ?? 0), 0);
  // Guards the next check: with an empty history the volume would be 0, and a screen that shows a
  // plain 0 could pass.
  expect(volume).toBeGreaterThan(0);
  await app.see(formatWholeNumber(volume));
});

test('ProgressOverTimeVolumeScreen adds the new week if it was open since Sunday', async () => {
  // Only Date is faked. Real timers have to keep running, because the waiting in app.see and
  // app.tap would otherwise never move on. June 14, 2026 is a Sunday, the last day of the week
  // from June 8.
  vi.useFakeTimers({ now: new Date('2026-06-14T12:00'), toFake: ['Date'] });
  const app = await renderScreen('progressOverTimeVolume', {}, { as: 'active-member' });
  await app.see('Jun 8 – 14');
  // Setting the clock notifies nobody. The event stands for the member returning to the page,
  // which is when it looks at the date again.
  vi.setSystemTime(new Date('2026-06-15T08:00'));
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  // The new week is added after the one in view, so it takes a tap to reach it.
  await app.tap('Go To Next Week');
  await app.see('Jun 15 – 21');
});

test('ProgressOverTimeVolumeScreen keeps the current week when the clock is set back to Sunday', async () => {
  vi.useFakeTimers({ now: new Date('2026-06-15T00:30'), toFake: ['Date'] });
  const app = await renderScreen('progressOverTimeVolume', {}, { as: 'active-member' });
  await app.see('Jun 15 – 21');
  // The clock goes back over midnight, as it can after a change of the time zone. usePeriods keeps
  // the latest day it has seen: '2026-06-14' is not greater than '2026-06-15', so the week that
  // began on Monday stays in the list.
  vi.setSystemTime(new Date('2026-06-14T23:30'));
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await app.see('Jun 15 – 21');
});

test('ProgressOverTimeWorkoutsScreen counts the workouts of each month in the chart of a year', async () => {
  // Use a date in June, because in January there are only a few workouts.
  vi.useFakeTimers({ now: new Date('2026-06-17T12:00'), toFake: ['Date'] });
  const app = await renderScreen('progressOverTimeWorkouts', {}, { as: 'active-member' });
  const history = historyIn(app.server);
  await app.see(String(history.length));
  // Days are text such as '2026-06-17', so the first four characters are the year and the first
  // seven the month. Months outside the year of the first history entry count as 0, so that a
  // busier month of another year can't become the expected maximum.
  const year = dayOf(history[0]!.utcTimestamp).slice(0, 4);
  const months = groupBy(history, ({ utcTimestamp }) => dayOf(utcTimestamp).slice(0, 7));
  const counts = [...months].map(([month, all]) => (month.startsWith(year) ? all.length : 0));
  await app.tap('Year');
  // The highest monthly count is the upper end of the range in the chart's description. The
  // pattern is anchored at the end, so nothing may follow the word "workouts".
  await app.see(new RegExp(`to ${Math.max(...counts)} workouts$`));
});

// Each row names a screen, the endpoint or endpoints that fail, the title that must stay visible
// beside the error, and a text that appears once the retry has loaded the data.
test.each([
  ['progressOverTimeVolume', endpoints.statistics, 'Total Volume', 'PEAKS'],
  ['progressOverTimeVolume', endpoints.statisticDetails, 'Total Volume', /^Volume: 7 values/],
  [
    'progressOverTimeStrengthScore',
    endpoints.strengthScoreHistory,
    'Strength Score',
    /^Strength Score Chart: /,
  ],
  ['muscleReadiness', endpoints.muscleReadiness, 'Muscle Readiness', 'Fresh'],
  [
    'progressOverTimePrograms',
    [endpoints.statistics, endpoints.programSummaries],
    'Total Programs',
    /^\d+\/\d+ workouts$/,
  ],
] as const)('%s can retry a failed load', async (name, failing, title, shown) => {
  const app = await renderScreen(
    name,
    {},
    {
      as: 'active-member',
      // A row may hold one endpoint or a list; flat makes a list of both. The failure has no
      // limit, so it lasts until reset is called, however often the page asks.
      prepare: (server) => [failing].flat().forEach((one) => server.fail(one, 500, Infinity)),
    },
  );
  await app.see(title);
  await app.see('Try Again');
  // The server must recover before the tap, or the retry would meet the same failure.
  app.server.reset();
  await app.tap('Try Again');
  await app.see(shown);
});

test('ProgressOverTimeStrengthScoreScreen shows no score, benchmark or share button to members of a clinic', async () => {
  const app = await renderScreen('progressOverTimeStrengthScore', {}, { as: 'clinic-member' });
  // The flag is set after rendering, so the screen has to pick up the change from the store.
  storeActions().setFeatureFlagOverrides(new Map([['mobile_healthcare_clinic_account', true]]));
  await app.see('Overview');
  await app.see(/^What is/);
  // The absence is checked after texts of the loaded page have appeared. On a page that is still
  // empty, these checks would prove nothing.
  await app.dontSee('Benchmark');
  await app.dontSee('Share');
});

test('ProgressOverTimeStrengthScoreScreen shows no tabs until it is known that the member has a score', async () => {
  // A request that is never answered holds the page in the state where the score is neither
  // present nor known to be missing.
  const prepare = (server: MockServer) => server.hang(endpoints.strengthScoreHistory, Infinity);
  const app = await renderScreen(
    'progressOverTimeStrengthScore',
    {},
    { as: 'new-member', prepare },
  );
  await app.see('Strength Score');
  await app.dontSee('Past 6 Months');
});

test('ProgressOverTimeStrengthScoreScreen compares the score with one gender, and keeps the old chart after a failure', async () => {
  const app = await renderScreen('progressOverTimeStrengthScore', {}, { as: 'active-member' });
  await app.see(/% of all Wexal members$/);
  // Set after the first chart has loaded, so that it hits the request made by the tap. Without a
  // count it covers one request, which is why the second tap on the same gender succeeds without a
  // reset.
  app.server.fail(endpoints.strengthScoreDistribution);
  await app.tap('Female');
  await app.see('Your selection could not be updated. Please try again.');
  await app.see(/% of all Wexal members$/);
  await app.tap('Female');
  await app.see(/% of female Wexal members$/);
});

// The values sit on both sides of the limits: 24 is fatigued, 25 and 74 are recovering, and 75 is
// fresh. The last column is the page that the button opens, which differs when all muscles are
// fresh.
test.each([
  [{ back: 24, abs: 25, chest: 74, quads: 75 }, ['Quads'], ['Abs', 'Chest'], ['Back'], 'filters'],
  [{ back: 75, abs: 100 }, ['Back', 'Abs'], [], [], 'app'],
] as const)(
  'MuscleReadinessScreen groups the muscles %o by readiness',
  async (body, fresh, recovering, fatigued, next) => {
    const app = await renderScreen(
      'muscleReadiness',
      {},
      {
        as: 'active-member',
        prepare: (server) => server.reply(endpoints.muscleReadiness, { body }, Infinity),
      },
    );
    await app.see('Fresh');
    // The three groups are the last lists on the page, in the order fresh, recovering, fatigued. A
    // group without muscles still has its list, so the items are queried with queryAll, which
    // returns an empty array where getAll would throw.
    const lists = screen.getAllByRole('list').slice(-3);
    const names = lists.map((list) =>
      within(list)
        .queryAllByRole('listitem')
        .map((item) => item.textContent),
    );
    expect(names).toEqual([fresh, recovering, fatigued]);
    await app.tap('Explore Workouts');
    await app.seePage(next);
    expect(currentStack().tabs.current).toBe('explore');
  },
);

test('ProgressOverTimeMovementsScreen finds a movement by its words in any order', async () => {
  const app = await renderScreen('progressOverTimeMovements', {}, { as: 'active-member' });
  // The words match "Bench Press" in reverse order. Adding "upon", which is not in the name, must
  // leave no result, so each word has to match and not just some of them.
  await app.fill('Search', 'press bench');
  await app.dontSee('Deadlift');
  await app.fill('Search', 'press upon bench');
  await app.see(/^Your search didn’t return any results/);
  await app.fill('Search', 'press bench');
  await app.tap('Bench Press');
  await app.seePage('movementTotalHistory');
});

// The third row lists the variants in the order of the movements, not in the order in which the
// member did them.
test.each([
  [['base'], 'no variant', []],
  [['base'], 'the variant that the builder offers', ['base']],
  [['alternating', 'one-sided'], 'two other variants', ['one-sided', 'alternating']],
])('listedMovements contains %j if the member has done %s', (listed, _what, done) => {
  // Three variants share one name, and the picker offers just 'base'. It represents the group
  // while no variant is done; once others are done, they take its place, so 'base' is missing from
  // the third result.
  const movements = ['base', 'alternating', 'one-sided'].map(
    (id) => ({ id, name: 'Free', isGeneric: true, hiddenInMovePicker: id !== 'base' }) as Movement,
  );
  expect(listedMovements(movements, done).map(({ id }) => id)).toEqual(listed);
});

test('ProgressOverTimeMovementsScreen shows the number of movements in its lists', async () => {
  const app = await renderScreen('progressOverTimeMovements', {}, { as: 'active-member' });
  await app.see('Bench Press');
  // querySelectorAll doesn't wait, so the rows are counted only after a movement has appeared.
  const rows = document.querySelectorAll('[data-testid^="e2e:movement-item"]');
  expect(await app.see(/^All Movements/)).toHaveTextContent(`All Movements (${rows.length})`);
});

test('ProgressOverTimeMovementsScreen filters the movements by muscle', async () => {
  const app = await renderScreen('progressOverTimeMovements', {}, { as: 'active-member' });
  await app.see('Bench Press');
  await app.tap('Filter');
  await app.tap('Muscle Group');
  await app.tap('Select Calves');
  await app.tap('Show Results');
  await app.dontSee('Bench Press');
  await app.see('Completed');
});

test('ProgressOverTimeProgramsScreen leaves out programs without completed workouts', async () => {
  const app = await renderScreen('progressOverTimePrograms', {}, { as: 'new-member' });
  await app.see("You haven't completed any programs yet");
  await app.tap('Explore');
  await app.seePage('app');
});

test.each([
  ['progressOverTimeStrengthScore', {}, endpoints.strengthScoreDistribution],
  ['progressOverTimePrograms', {}, endpoints.programSummaries],
  ['movementTotalHistory', { movementId: 'bench-press' }, endpoints.movementSummaryPRStatistics],
] as const)('%s reloads after a workout on the trainer', async (name, values, endpoint) => {
  const app = await renderScreen(name, values, { as: 'active-member' });
  const loads = () => app.server.requests(endpoint).length;
  const loadHomeStatistics = () => {
    // Without this, the call could be answered from the response cache, and no new statistics
    // would arrive.
    clearResponseCache();
    return loadStatistics('active-member');
  };
  await expect.poll(loads).toBeGreaterThan(0);
  // The first response: the page may already be outdated.
  await loadHomeStatistics();
  // One request came from opening the page, the second from the first statistics. The load after
  // this brings the same statistics again and is no reason for another request.
  await expect.poll(loads).toBe(2);
  await loadHomeStatistics();
  const { members } = app.server.db;
  const member = members.get('active-member')!;
  // Removing a workout serves as well as adding one: the statistics then differ from the previous
  // response, which causes the third request.
  members.set('active-member', { ...member, history: member.history.slice(1) });
  await loadHomeStatistics();
  await expect.poll(loads).toBe(3);
});
