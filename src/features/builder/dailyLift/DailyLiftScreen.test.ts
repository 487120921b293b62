/*
 * Drives the daily lift, its customize screen and the builder against a mock server. The tests act
 * through visible labels and then check the screen, the requests that the server received or the
 * data it stored. The first one follows the whole path from viewing the workout to replacing it;
 * the others cover generating again, the fallback to known data and a workout that isn't there.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

test('DailyLiftCustomizeScreen generates a new workout, which replaces today’s', async () => {
  const viewed: object[] = [];
  // Listening starts before the screen is rendered, as the event is logged as soon as the workout
  // is known.
  const stop = trackedEvents.open(({ event, properties }) => {
    if (event === 'workoutDetailsViewed') viewed.push(properties);
  });
  const app = await renderScreen('dailyLiftScreen', {}, { as: 'active-member' });
  await app.see('About This Workout');
  stop();
  await app.tap('More Info: Estimated Volume');
  await app.see(/will affect the estimated volume/);
  await app.tap('OK');
  // `toMatchObject` also compares the length of an array, so this proves that the view was logged
  // exactly once.
  expect(viewed).toMatchObject([
    { workoutType: 'Razar Ozav', estimatedDuration: '20', targetArea: 'FULL BODY' },
  ]);
  await app.tap('Customize');
  await app.tap('15 Min');
  await app.tap('Lower Body');
  // Makes the first attempt fail. The second tap succeeds without choosing again, which shows that
  // the screen keeps the duration and the focus after an error.
  app.server.fail(endpoints.workoutBuilder, 400);
  await app.tap('Build My Workout');
  await app.see('There was an error building your workout. Please try again.');
  await app.tap('Build My Workout');
  await app.see(/Razar Ozav created on/);
  // This is the button in the builder; the second `Update` below confirms the dialog.
  await app.tap('Update');
  await app.see('Update Razar Ozav?');
  await app.tap('Update');
  await app.see('About This Workout');
  const { dailyLift } = app.server.db.members.get('active-member')!;
  expect(dailyLift).toMatchObject({
    type: 'dailyLift',
    title: 'Today’s Razar Ozav',
    targetArea: 'lower',
  });
  // The last request is the one that succeeded. It has to carry 15 minutes as 900 seconds, and
  // Lower Body as `legs`.
  const asked = app.server.requests(endpoints.workoutBuilder, 'post');
  expect(JSON.stringify(asked.at(-1))).toMatch(/900.*legs/);
});

test('WorkoutDraftScreen generates other movements with the same settings, and keeps the name and description', async () => {
  const app = await renderScreen('generatedWorkoutBuilder', {}, { as: 'active-member' });
  await app.tap('45 Min');
  await app.tap('Push');
  await app.tap('Build it for me');
  await app.tap('Edit');
  await app.fill('Workout Name', 'Monday Morning');
  await app.fill('Description', 'Slowly');
  await app.tap('Done');
  await app.tap('Refresh Movements');
  await app.dontSee('Loading');
  await app.see('Monday Morning');
  await app.see('Slowly');
  app.back();
  await app.see('Exit without saving?');
  const asked = app.server.requests(endpoints.workoutBuilder, 'post');
  // One request comes from the first build and one from the refresh. The second must repeat the
  // settings: 45 minutes as 2700 seconds, and `push`.
  expect(asked).toHaveLength(2);
  expect(JSON.stringify(asked[1])).toMatch(/2700.*push/);
});

test('DailyLiftScreen shows the data of the home tab if the details can’t be loaded', async () => {
  // With `Infinity` the details keep failing, so what the page shows can only come from the store.
  const prepare = (server: MockServer) => server.fail(endpoints.userWorkout, 500, Infinity);
  const app = await renderScreen('dailyLiftScreen', {}, { as: 'active-member', prepare });
  await app.see('About This Workout');
});

// The first row asks for an id other than today's, so the workout known from the home tab must not
// be shown in its place. In the second the member has no daily lift, and no id is given.
test.each([
  ['that was replaced since', 'active-member', { workoutId: 'yesterday' }],
  ['that they don’t have', 'new-member', {}],
])(
  'DailyLiftScreen offers other workouts when the member opens one %s',
  async (_which, as, values) => {
    const app = await renderScreen('dailyLiftScreen', values, { as });
    await app.see('Browse workouts');
  },
);
