/*
 * Runs the screens for shared workouts, issue reports and sharing guidelines against a mock
 * server. The tests tap through the rendered app, and plan failures or held responses on the
 * server to reach states that depend on timing. They then check the page that is shown, the
 * requests that were made and the server's own data. Most scenarios start on the same shared
 * workout as the same member.
 */
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { noFilters } from '#features/filters/filters.ts';
import { changeFilters } from '#features/filters/filterState.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

const shared = { sharingRecordId: 'adas-favorite' };
const active = { as: 'active-member' };

/** Adds the shared workout, after which the list of the member’s own fails to load. */
async function addWithoutNewList(app: Awaited<ReturnType<typeof renderScreen>>): Promise<void> {
  // Holding the response leaves time to plan the next failure while the import is still under way.
  const respond = app.server.hold(endpoints.importCustomWorkout);
  await app.tap('Add Custom Workout');
  await app.see("It's All Yours");
  await app.tap('Sounds Good');
  // The import must have reached the server before the failure is planned. The failure must in
  // turn be in place before respond() lets the app continue and ask for the list.
  await expect.poll(() => app.server.requests(endpoints.importCustomWorkout)).toHaveLength(1);
  app.server.fail(endpoints.userWorkouts, 400);
  respond();
}

test('CustomWorkoutSharingRecordScreen adds a shared workout to the member’s own', async () => {
  const app = await renderScreen('customWorkoutSharingRecord', shared, active);
  // This is the list before the import. Its length is read only afterwards, so the check below
  // needs the import to give the member a new array rather than extend this one.
  const { customWorkouts } = app.server.db.members.get('active-member')!;
  changeFilters('customWorkouts', { ...noFilters, saved: true });
  await addWithoutNewList(app);
  const { values } = await app.seePage('workoutDetails');
  expect(app.server.requests(endpoints.workoutFilter)).toHaveLength(2);
  const now = app.server.db.members.get('active-member')!.customWorkouts;
  expect(now).toHaveLength(customWorkouts.length + 1);
  // The new copy is expected at the start of the member's list, and the details page must have
  // opened that copy.
  expect(values['workoutId']).toBe(now[0]!.id);
});

test('CustomWorkoutSharingRecordScreen adds a shared workout only once if the response to the first try is lost', async () => {
  const app = await renderScreen('customWorkoutSharingRecord', shared, active);
  const member = app.server.db.members.get('active-member')!;
  // Kept as a number, because the member's list is read again after each try.
  const before = member.customWorkouts.length;
  app.server.lose(endpoints.importCustomWorkout, 'post', 504);
  app.server.fail(endpoints.userWorkouts, 400); // without the list, the app can't find the copy
  await app.tap('Add Custom Workout');
  await app.tap('Sounds Good');
  await app.tap('OK');
  // The first try must leave the list at its old length. After all three tries it may be only one
  // longer, so the last try has to open the existing copy instead of adding another.
  expect(member.customWorkouts).toHaveLength(before);
  await addWithoutNewList(app);
  await app.tap('OK');
  await apiRequest(endpoints.userWorkouts); // the list now contains the copy
  await app.tap('Add Custom Workout');
  await app.tap('Sounds Good');
  const { values } = await app.seePage('workoutDetails');
  expect(member.customWorkouts).toHaveLength(before + 1);
  expect(values['workoutId']).toBe(member.customWorkouts[0]!.id);
});

test('CustomWorkoutSharingRecordScreen reports a failure even if the member has an older workout with the same name', async () => {
  const app = await renderScreen('customWorkoutSharingRecord', shared, active);
  const { customWorkouts } = app.server.db.members.get('active-member')!;
  // Takes the last workout in the list, whereas a fresh copy would be the first.
  const params = { id: customWorkouts.at(-1)!.id! };
  await apiRequest(endpoints.userWorkout, { params }); // the app knows only this one
  // The import itself is refused, so no copy exists. The app must not mistake the known workout
  // with the same name for one.
  app.server.fail(endpoints.importCustomWorkout, 429);
  await app.tap('Add Custom Workout');
  await app.tap('Sounds Good');
  await app.see('Could not add workout. Please try again.');
});

test('CustomWorkoutSharingRecordScreen asks before it closes', async () => {
  const app = await renderScreen('customWorkoutSharingRecord', shared, active);
  await app.see('Add Custom Workout');
  // Going back only asks. Cancel must leave the page open, and the page goes away only after
  // Discard is confirmed.
  app.back();
  await app.see('Don’t Want This Workout?');
  await app.tap('Cancel');
  await app.seePage('customWorkoutSharingRecord');
  await app.tap('Utility Menu');
  await app.tap('I don’t want this workout');
  await app.tap('Discard');
  await app.seePage('notFound');
});

test('ReportIssueScreen sends a report without the member’s id', async () => {
  const sent: unknown[] = [];
  // The failure covers only the first submission. The second tap on the same button has to
  // succeed.
  const prepare = (server: MockServer) => server.fail(endpoints.reportIssue, 400);
  const app = await renderScreen('customWorkoutSharingRecord', shared, { ...active, prepare });
  await app.tap('Utility Menu');
  await app.tap('Report an Issue');
  await app.tap('Unsafe movements');
  await app.fill('Other (or tell us more)', 'Too heavy');
  await app.tap('submit');
  await app.see('Failed to send report. Please try again');
  // The real function is kept first, because the replacement would otherwise call itself. It is
  // installed after the failed try, so only bodies from the second try onward are recorded.
  const originalFetch = fetch;
  globalThis.fetch = (input, init) => {
    if (typeof init?.body === 'string') sent.push(JSON.parse(init.body));
    return originalFetch(input, init);
  };
  await app.tap('submit');
  await app.see(/Thank you for reporting/);
  // Other requests with a JSON body may be recorded too, so the report only has to be among them.
  // The check for the member's id covers everything recorded.
  expect(sent).toContainEqual(
    expect.objectContaining({ reasonCategoryIds: ['reason-unsafe'], reason: 'Too heavy' }),
  );
  expect(JSON.stringify(sent)).not.toContain('active-member');
  await app.tap('Close');
  await app.seePage('notFound');
});

// A blank text and JSON of another shape both count as no guidelines, so each must lead to the
// offer to try again. The second request then replaces the content.
test.each([' ', '{"title":"Sharing"}'])(
  'SharingWorkoutsGuidelinesScreen can retry after it has received the content "%s"',
  async (content) => {
    const unreadable = { body: [{ id: 'guidelines', content }] };
    const prepare = (server: MockServer) => server.reply(endpoints.termsOfService, unreadable);
    const app = await renderScreen('sharingWorkoutsGuidelines', {}, { ...active, prepare });
    await app.tap('Try Again');
    await app.dontSee('Try Again');
    expect(app.server.requests(endpoints.termsOfService)).toHaveLength(2);
  },
);
