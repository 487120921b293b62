/*
 * Tests the summary of a workout from the outside, along with the pages that lead to it or depend
 * on it. Most tests pick a workout from the sample data by a condition, open it as the active
 * member, and act through visible texts and buttons. Special cases are set up in the mock server
 * before the page opens, either by failing an endpoint or by rewriting a member's history. The
 * deletion tests also check that other pages and the phone's health store follow the change.
 */
import { screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import * as hints from '#design/layer/openTooltip.tsx';
import { openWorkoutSummary } from '#features/content/openWorkoutSummary.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { baselineWorkoutIds } from '#models/catalogue/specialWorkouts.ts';
import { goTo } from '#navigation/navigator.ts';
import { pageAt } from '#navigation/pages.ts';
import { storeActions } from '#store/appStore.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { createSampleDatabase } from '../../../mock-server/data/database.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

// Hints appear after a second, and would cover buttons that slow tests tap.
beforeEach(() => void vi.spyOn(hints, 'openTooltip').mockReturnValue(undefined));

/** Opens the summary of the member's latest workout that matches the condition. */
async function openLast(
  userId: string,
  isIt: (history: WorkoutHistory) => boolean,
  prepare?: (server: MockServer) => void,
) {
  // Takes the first match, which is the latest one because the history starts with the newest
  // workout. The viewer is the active member whatever the userId, so any other userId opens the
  // workout of somebody else.
  const history = createSampleDatabase().members.get(userId)!.history.find(isIt)!;
  const { id: workoutHistoryId, workoutId } = history;
  const app = await renderScreen(
    'workoutSummary',
    { workoutHistoryId, workoutId, userId },
    { as: 'active-member', ...(prepare && { prepare }) },
  );
  return { ...app, history };
}

test('deleteWorkoutActivity removes a workout from the phone’s health store only after the server has deleted it', async () => {
  // Stands in for the bridge to the phone and records its calls. The second argument is the name
  // of the method, which deletesCopy looks for.
  const call = vi.fn<(channel: string, method: string) => Promise<unknown>>(async () => undefined);
  vi.stubGlobal('wexalHost', { call, answer: () => {}, listen: () => () => {} });
  const app = await openLast('active-member', (one) => one.isInProgram);
  // The total shows that the summary has loaded. The menu is there only from then on.
  await app.see(`${formatWholeNumber(app.history.totalVolume)}`);

  const remove = async () => {
    await app.tap('Utility Menu');
    await app.tap('Delete Workout');
    await app.see('Delete workout?');
    await app.tap('Delete');
  };
  const deletesCopy = () => call.mock.calls.some(([, method]) => method === 'deleteWorkout');
  // Fails a single delete request. After a 500 the workout may still exist on the server, so the
  // copy on the phone has to stay.
  app.server.fail(endpoints.workoutActivity, 500, 1, 'delete');
  await remove();
  await app.see('Could not delete workout.');
  await app.tap('OK');
  await app.seePage('workoutSummary');
  expect(deletesCopy()).toBe(false);

  // A 404 counts as success, because the workout is gone from the server either way. The copy must
  // then be removed as well.
  app.server.fail(endpoints.workoutActivity, 404, 1, 'delete');
  await remove();
  await app.see('Workout was already deleted.');
  expect(deletesCopy()).toBe(true);
  await app.tap('OK');

  // The attempt before this one has already recorded a deletion of the copy. Without clearing it,
  // the last expectation would pass whatever happens now.
  call.mockClear();
  await remove();
  await app.seePage('notFound');
  expect(deletesCopy()).toBe(true);
});

test('ProgressOverTimeWorkoutsScreen updates its total and charts when a workout is deleted', async () => {
  const app = await renderScreen('progressOverTimeWorkouts', {}, { as: 'active-member' });
  const { history } = app.server.db.members.get('active-member')!;
  const { id: workoutHistoryId, workoutId } = history[0]!;
  // Taken before the deletion, so that the later comparison doesn't depend on what the server does
  // with its list.
  const count = history.length;
  // Counts the requests for statistics grouped by day, which tells whether the charts were fetched
  // again or drawn from old data.
  const weeksAsked = () =>
    app.server
      .requests(endpoints.statisticDetails)
      .filter(({ query }) => query.get('groupBy') === 'day').length;
  await app.see(String(count));
  await expect.poll(weeksAsked).toBe(2);

  goTo('workoutSummary', { workoutHistoryId, workoutId, userId: 'active-member' });
  await app.tap('Utility Menu');
  await app.tap('Delete Workout');
  await app.tap('Delete');
  await app.seePage('progressOverTimeWorkouts');
  await app.see(String(count - 1));
  goTo('progressOverTimeWorkouts', {});
  // The first visit made 2 requests. After the deletion 2 more must follow, which makes 4; charts
  // that kept their old data would leave the count at 2.
  await expect.poll(weeksAsked).toBe(4);
});

test('the profile shows the previous workout when the latest one is deleted', async () => {
  const app = await renderScreen(
    'publicProfile',
    { userId: 'active-member' },
    { as: 'active-member' },
  );
  const { history } = app.server.db.members.get('active-member')!;
  const { id: workoutHistoryId, workoutId } = history[0]!;
  await app.see(String(history.length));
  await app.see(/Workout 6$/);
  goTo('workoutSummary', { workoutHistoryId, workoutId, userId: 'active-member' });
  await app.tap('Utility Menu');
  await app.tap('Delete Workout');
  await app.tap('Delete');
  await app.seePage('publicProfile');
  // The variable still holds the list from before the deletion. This works as long as the mock
  // server replaces a member's history and doesn't shorten the array in place.
  await app.see(String(history.length - 1));
  await app.see(/Workout 5$/);
});

// The failure isn't set to Infinity, so the retry succeeds without a reset of the server.
test('WorkoutSummaryScreen can retry if the summary isn’t ready yet', async () => {
  const app = await openLast(
    'active-member',
    ({ movementSets = [] }) => movementSets.length > 0,
    (server) => server.fail(endpoints.workoutSummary, 404),
  );
  await app.tap('Try Again');
  await app.tap(`Movements (${app.history.movementSets!.length})`);
  await app.see('BLOCK 1');
});

/**
 * Changes the member's history in this mock server only. Other tests share the original records.
 */
function rewrite({ db }: MockServer, id: string, changes: (one: WorkoutHistory) => object) {
  const member = db.members.get(id)!;
  // The changes are spread last and win over the original fields. A field returned as undefined
  // therefore hides a recorded value, which is how a later test removes totalReps.
  const history = member.history.map((one) => ({ ...one, ...changes(one) }));
  db.members.set(id, { ...member, history });
}

// The movements themselves stay in the history and just lose their sets, so this fails if the
// screen merely checks for an empty list of movements.
test('WorkoutSummaryScreen hides the movements of a workout without recorded sets', async () => {
  const app = await openLast(
    'active-member',
    (one) => one.isInProgram,
    (server) =>
      rewrite(server, 'active-member', ({ movementSets = [] }) => ({
        movementSets: movementSets.map((one) => ({ ...one, sets: [] })),
      })),
  );
  await app.see('Total Volume');
  await app.dontSee(/^Movements/);
});

test('WorkoutSummaryScreen shows the trainer but no share button to members of a clinic', async () => {
  const { id, workoutId } = createSampleDatabase().members.get('clinic-member')!.history[0]!;
  const app = await renderScreen(
    'workoutSummary',
    { workoutHistoryId: id, workoutId, userId: 'clinic-member' },
    {
      as: 'clinic-member',
      prepare: (server) => {
        // The const assertion keeps the name of the flag as a literal type. Otherwise it would
        // widen to string and no longer fit a map keyed by known flags.
        const flags = new Map([['mobile_healthcare_clinic_account', true]] as const);
        storeActions().setFeatureFlagOverrides(flags);
        // The name of the trainer is what the header shows after the bullet.
        rewrite(server, 'clinic-member', () => ({ deviceId: 'Room 2' }));
      },
    },
  );
  await app.see(/ • Room 2$/);
  await app.see('Utility Menu');
  await app.dontSee('Share');
  await app.dontSee('Take a Selfie');
});

test('WorkoutSummaryScreen can copy the free lift of a friend, but not delete it', async () => {
  // A missing name marks a free lift here. The Add button also needs recorded movements, hence the
  // condition on the volume.
  const app = await openLast('june', ({ totalVolume = 0, name }) => totalVolume > 0 && !name);
  await app.see('Total duration');
  await app.dontSee('Utility Menu');
  await app.dontSee('Take a Selfie');
  await app.tap('Add');
  await app.seePage('workoutDraft');
});

test('WorkoutSummaryScreen shows the member’s reaction to the workout of a friend', async () => {
  await openLast(
    'june',
    () => true,
    ({ db }) => {
      // The default satisfies the type checker, for which the history could be empty.
      const [{ id } = { id: '' }] = db.members.get('june')!.history;
      // Reactions are stored by workout and then by member. This one has to exist before the page
      // opens, as the test never taps the button itself.
      db.reactions.set(id, new Map([['active-member', 'fire']]));
    },
  );
  const heart = await screen.findByRole('button', { name: 'Reaction' });
  // The button can be on screen before the reaction has loaded, so its state is polled, not read
  // once.
  await expect.poll(() => heart.getAttribute('aria-pressed')).toBe('true');
});

// The owner is the beginner while the active member is signed in, so the score must appear without
// the wording that addresses the viewer.
test('WorkoutSummaryScreen doesn’t show the strength score of a friend as the member’s own', async () => {
  const isBaseline = ({ workoutId }: WorkoutHistory) => baselineWorkoutIds.includes(workoutId);
  const app = await openLast('beginner-member', isBaseline);
  await app.see('STRENGTH SCORE');
  await app.dontSee('YOUR STRENGTH SCORE');
});

test('WorkoutSummaryScreen opens the sets of a movement', async () => {
  const app = await openLast('active-member', (one) => one.isInProgram);
  const { movementSets = [] } = app.history;
  await app.tap(`Movements (${movementSets.length})`);
  // Taps the second movement, since an index of 0 could also be a default. MovementSummaryScreen
  // selects the block by this index when it is opened from a workout.
  await app.tap(movementSets[1]!.movementName!);
  const { values } = await app.seePage('movementSummary');
  expect(values).toMatchObject({ index: 1, movementId: movementSets[1]!.movementId });
  await app.see('Set 1');
});

test('the button for the movements of a filmed workout has the same effects as a tap on their tab', async () => {
  // The clips of this workout have no coaching cues.
  const isWithoutCues = ({ name }: WorkoutHistory) => name === 'Shoulders That Reach the Top Shelf';
  const app = await openLast('active-member', isWithoutCues);
  await app.control('Go To Movements');
  const events: unknown[] = [];
  // Opening the stream can deliver events that were logged before, so the list is emptied again
  // before the tap that matters.
  const stop = trackedEvents.open(({ event, properties }) => events.push([event, properties]));
  events.length = 0; // events from earlier tests
  await app.tap('Go To Movements');
  await app.see('BLOCK 1');
  stop();
  const tabName = `Movements (${app.history.movementSets!.length})`;
  // The button must switch the tab the way a tap does, including the event with the names of both
  // tabs.
  expect(events).toContainEqual(['tabSelected', { previousTab: 'Overview', tabName }]);
});

test('MovementSummaryScreen finds a movement by its id when it is opened from the history', async () => {
  const { history } = createSampleDatabase().members.get('active-member')!;
  const { id: workoutHistoryId, movementSets = [] } = history.find((one) => one.isInProgram)!;
  // Takes the last movement but passes index 0 to the page. If the page went by the index here, it
  // would show the first movement instead.
  const { movementId, movementName } = movementSets.at(-1)!;
  const app = await renderScreen(
    'movementSummary',
    { workoutHistoryId, movementId, fromWhere: 'movementTotalHistory', index: 0 },
    { as: 'active-member' },
  );
  await app.see(movementName!);
  await app.see('Set 1');
});

test('WorkoutSummaryScreen shows a workout from another app, also when it is opened by URL', async () => {
  const { externalActivities } = createSampleDatabase().members.get('active-member')!;
  const app = await renderScreen('help', {}, { as: 'active-member' });
  openWorkoutSummary(
    {
      workoutHistoryId: externalActivities[0]!.id!,
      workoutId: '',
      userId: 'active-member',
      activityType: 'external',
    },
    {},
  );
  // Parses the address back into values, to prove that the activity type survives in the URL.
  // Without it, a page opened by URL would request the workout as an ordinary one.
  const { address: url } = await app.seePage('workoutSummary');
  await app.see('Duration');
  expect(pageAt(url).values).toMatchObject({ activityType: 'external' });
});

test('WorkoutSummaryScreen marks a replaced movement and its replacement', async () => {
  // The first movement loses its sets, and the second takes over its block number and names it as
  // the original. That combination makes one the replaced movement and the other its replacement.
  const app = await openLast(
    'active-member',
    (one) => one.isInProgram,
    (server) =>
      rewrite(server, 'active-member', ({ movementSets: [first, second, ...others] = [] }) => ({
        repGoalPercentage: Infinity,
        totalReps: undefined,
        movementSets: [
          { ...first, sets: [] },
          { ...second, blockNumber: first?.blockNumber, originalMovementId: first?.movementId },
          ...others,
        ],
      })),
  );
  // The parent element holds the figure and its label. A missing total has to appear as a dash.
  expect((await app.see('Total Reps')).parentElement).toHaveTextContent(/^—/);
  await app.tap(/^Movements/);
  await app.see('REPLACEMENT');
  await app.see('REPLACED');
});

test('WorkoutMembersScreen shows the other members of a live class, and lets the member follow them', async () => {
  const app = await openLast('active-member', (one) => one.liveSessionId !== undefined);
  await app.tap('View all');
  await app.see(/^You worked out with \d+ other athletes$/);
  const [, other] = app.server.requests(endpoints.liveWorkoutSocialZoneSummary);
  expect(other!.params['liveSessionId']).toBe(app.history.liveSessionId);
  const follow = await app.control('Follow');
  // Read before the click, because the label changes with it: "Follow" at its start becomes
  // "Following", and the rest stays the same.
  const name = follow.getAttribute('aria-label')!;
  await app.user.click(follow);
  await app.see(name.replace('Follow', 'Following'));
});
