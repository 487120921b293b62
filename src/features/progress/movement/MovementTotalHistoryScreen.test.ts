/*
 * Drives the page against a mock server whose copy of one member's history is altered before the
 * page opens. The shared fixtures are the movement with the most weighted blocks in the sample
 * history, and the oldest workout with it, which lies beyond the first page of statistics. The
 * helpers changed and withSets build the step that alters the chosen workouts, and openOldest
 * opens the page on that oldest workout. The table at the end checks movementAxisTop without a
 * page.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { formatDate, formatWholeNumber } from '#l10n/format.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { MovementSet } from '#models/catalogue/movementSet.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { createSampleDatabase } from '../../../../mock-server/data/database.ts';
import { groupBy } from '../../../../mock-server/data/lists.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { movementAxisTop } from '../movementMeasures.ts';

const { history } = createSampleDatabase().members.get('veteran-member')!;
/**
 * Has one entry per block in the order of the history. Each keeps the id of its workout, so that a
 * test can get back from a block to the workout.
 */
const blocks = history.flatMap(({ id, movementSets = [] }) =>
  movementSets.map(({ movementId, sets = [] }) => ({ id, movementId, sets })),
);
/**
 * A total volume of 0 counts as no weight, like a missing one.
 */
const hasWeight = ({ sets }: (typeof blocks)[number]) => sets.some((set) => set.totalVolume);
/**
 * Takes the largest group after sorting the movements by their number of weighted blocks.
 */
const [often] = [
  ...groupBy(blocks.filter(hasWeight), ({ movementId }) => movementId).values(),
].sort((one, other) => other.length - one.length);

/**
 * The history runs from the latest workout to the oldest, so the last block belongs to the oldest
 * one and the first to the latest.
 */
const oldest = often!.at(-1)!;
const isOldest = ({ id }: WorkoutHistory) => id === oldest.id;

/** Changes some workouts in the member's history. */
const changed =
  (change: (history: WorkoutHistory) => Partial<WorkoutHistory>, isMeant = isOldest) =>
  ({ db: { members } }: MockServer): void => {
    const member = members.get('veteran-member')!;
    // Replaces the changed workouts by copies and keeps the others, so the sample objects aren't
    // written to.
    const changedHistory = member.history.map((one) =>
      isMeant(one) ? { ...one, ...change(one) } : one,
    );
    members.set('veteran-member', { ...member, history: changedHistory });
  };

const openOldest = (prepare: (server: MockServer) => void) => {
  const { id: workoutActivityId, movementId } = oldest;
  const values = { movementId, workoutActivityId };
  return renderScreen('movementTotalHistory', values, { as: 'veteran-member', prepare });
};

test('MovementTotalHistoryScreen shows the sets of an old workout, and their total in its bar', async () => {
  // This is 06:30 on May 1 in UTC, but still 23:30 on April 30 at UTC-7, so the expected date
  // depends on the time zone used for display.
  const atNight = parseDateTime('2023-05-01T02:30:00-04:00')!;
  const app = await openOldest(changed(() => ({ utcTimestamp: atNight })));
  await app.tap('Volume');
  const volumeOf = ({ sets }: (typeof blocks)[number]) =>
    sets.reduce((sum, set) => sum + (set.totalVolume ?? 0), 0);
  await app.see(formatWholeNumber(volumeOf(oldest)));
  await app.see('May 1, 2023');
  const record = formatWholeNumber(Math.max(...often!.map(volumeOf)));
  expect((await app.see('Volume PR')).parentElement).toHaveTextContent(record);
  const asked = app.server.requests(endpoints.movementSummaryVolumeStatistics);
  // Each request covers 50 statistics, so 51 blocks would take two requests.
  expect(asked.length).toBe(Math.ceil(often!.length / 50));
  // Without this check, the test would also pass with a sample history that fits on one page, and
  // would no longer prove that older pages are loaded.
  expect(asked.length).toBeGreaterThan(1);
});

const withSets = (sets: readonly Partial<MovementSet>[], isMeant = isOldest) =>
  changed(
    ({ movementSets = [] }) => ({
      movementSets: movementSets.map((one) => ({
        ...one,
        sets: sets.map((set) => MovementSet.make(set)),
      })),
    }),
    isMeant,
  );

test('MovementTotalHistoryScreen shows the reps on and off the trainer, and a dash for missing values', async () => {
  const modified = { offMachineModifiedWeight: 25, offMachineModifiedRepCount: 8 };
  const app = await openOldest(
    withSets([{ weight: 39.6, repCount: 5, ...modified }, { maxConPower: 200 }]),
  );
  await app.tap('Power');
  const row = (await app.see('-')).closest('li');
  // Each column has the value from the trainer above the modified one: 39.6 is rounded to 40 and
  // stands above 25, and 5 reps stand above 8. The first set has no power, hence the dash.
  expect(row).toHaveTextContent(/40lbs25lbs5Reps8Reps-w \(Max\)$/);
});

test('MovementTotalHistoryScreen selects the latest workout if the given one has no values', async () => {
  // Sets with only a duration leave the opened workout without a bar, so the selection has to fall
  // back.
  const app = await openOldest(withSets([{ duration: 30 }]));
  const latest = history.find(({ id }) => id === often![0]!.id)!;
  await app.see(formatDate(latest.utcTimestamp));
});

test('MovementTotalHistoryScreen loads older workouts if the recent ones have no values', async () => {
  const { movementId } = oldest;
  // The reverse case: all workouts except the oldest lose their values, so a bar appears only
  // after the page with the oldest one has loaded.
  const prepare = withSets([{ duration: 30 }], (one) => !isOldest(one));
  const app = await renderScreen(
    'movementTotalHistory',
    { movementId },
    { as: 'veteran-member', prepare },
  );
  await app.see(formatDate(history.find(isOldest)!.utcTimestamp));
});

test('MovementTotalHistoryScreen shows the number of a workout in its program, and opens the sets', async () => {
  const values = { movementId: 'skull-crusher' };
  const app = await renderScreen('movementTotalHistory', values, { as: 'active-member' });
  await app.tap('Workouts');
  await app.tap(/Min\) \| Workout \d/);
  const page = await app.seePage('movementSummary');
  expect(page.values).toMatchObject(values);
});

test('MovementTotalHistoryScreen reloads its data when the member returns from another movement', async () => {
  // A Set keeps the order of insertion, so these are the first two different movements with weight
  // in the history.
  const [movementId, other] = new Set(blocks.filter(hasWeight).map((block) => block.movementId));
  const values = { movementId: movementId! };
  const app = await renderScreen('movementTotalHistory', values, { as: 'veteran-member' });
  await app.tap('Workouts');
  const workouts = () =>
    selectFromStore((state) => state.movementWorkoutsHistories?.get(movementId!));
  await expect.poll(workouts).toBeTruthy();
  const [latest] = workouts()!;
  goTo('movementTotalHistory', { movementId: other! });
  // Waiting until the entry is gone makes the last check meaningful, because it can then pass only
  // after a new load.
  await expect.poll(workouts).toBeUndefined();
  app.back();
  await app.see(workoutHistoryDisplayTitle(latest!));
  await expect.poll(workouts).toContainEqual(latest);
});

// Each row has the highest value and the expected top of the axis. A value of 5,000 gives 6,000,
// so a round value also leaves space above the bar; only 0 stays 0.
test.each([
  [0, 0],
  [80, 90],
  [999, 1_005],
  [1_234, 1_500],
  [2_001, 3_000],
  [5_000, 6_000],
])('movementAxisTop for %i returns %i', (highest, top) =>
  expect(movementAxisTop(highest)).toBe(top),
);
