/*
 * Tests the details screens of programs and their workouts through the rendered app and a mock
 * server. A test opens a route as a certain member, taps controls by their text, and then compares
 * the screen with the server's database, its request log or the tracked events. Failures and
 * delays are set up on the server just before the step that should meet them, so their position in
 * a test matters.
 */
import { act } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runTask } from '#design/hooks/runTask.ts';
import { leaveProgram } from '#features/programs/leaveProgram.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

/**
 * Joins id and status into one string per enrollment, such as "the-minimalist started", so that
 * one comparison covers both and also the number of enrollments.
 */
const programsOf = ({ db }: MockServer, id: string) =>
  db.members.get(id)!.enrollments.map(({ programId, status }) => `${programId} ${status}`);

/**
 * The active member is enrolled in three-strong-weeks, so joining this program makes the app ask
 * about leaving that one first.
 */
const other = { programId: 'the-minimalist' };

test('ProgramDetailsScreen joins a program only once when the member taps twice, and opens its schedule', async () => {
  const app = await renderScreen('programDetails', other, { as: 'new-member' });
  // The count stands in the element just before its label. It is read anew on each call, so the
  // same function serves for the value before and after joining.
  const joined = async () =>
    Number((await app.see('Currently Joined')).previousElementSibling!.textContent);
  const before = await joined();
  const join = await app.control('JOIN PROGRAM');
  // Both clicks start without waiting for each other, so the second can arrive while the first
  // join is still running.
  await Promise.all([app.user.click(join), app.user.click(join)]);
  await app.seePage('cadence');
  expect(programsOf(app.server, 'new-member')).toEqual([`${other.programId} started`]);
  await app.see(/Recommended\s+Schedule/);
  await app.tap('Save');
  await app.tap('Don’t allow');
  await app.seePage('programDetails');
  await expect.poll(joined).toBe(before + 1);
  // Saving the schedule must have stored at least one entry of the cadence as true.
  const [enrollment] = app.server.db.members.get('new-member')!.enrollments;
  expect(Object.values(enrollment!.cadence!)).toContain(true);
});

test('ProgramDetailsScreen asks before the member leaves another program, and reports a failure', async () => {
  const events: unknown[] = [];
  const app = await renderScreen('programDetails', other, { as: 'active-member' });
  trackedEvents.open(({ event }) => events.push(event));
  // Only the first POST fails, so the second attempt below can succeed.
  app.server.fail(endpoints.programSubscriptions, 400, 1, 'post');
  await app.tap('JOIN PROGRAM');
  await app.see('Leave current program?');
  await app.tap('JOIN PROGRAM');
  await app.see('Could not join program. Please try again.');
  // A failed join must not cost the member the program they were in.
  expect(programsOf(app.server, 'active-member')).toContain('three-strong-weeks started');
  await app.tap('OK');
  // The first tap brings the question back, and the second one confirms it, as both buttons have
  // the same label.
  await app.tap('JOIN PROGRAM');
  await app.tap('JOIN PROGRAM');
  await app.seePage('cadence');
  // Ignores the order and any other events in between.
  expect(events).toEqual(expect.arrayContaining(['programEnded', 'programJoined']));
});

test('ProgramDetailsScreen doesn’t save adjustments if joining the program failed', async () => {
  const values = { programId: 'three-strong-weeks' };
  const app = await renderScreen('programDetails', values, { as: 'new-member' });
  app.server.fail(endpoints.programSubscriptions, 400, 1, 'post');
  await app.tap('JOIN PROGRAM');
  await app.see('Could not join program. Please try again.');
  expect(app.server.requests(endpoints.adjustmentSettings)).toEqual([]);
});

test('ProgramDetailsScreen offers a retry if the adjustments fail to load', async () => {
  const values = { programId: 'from-the-couch-to-the-bar' };
  // Passed to `renderScreen` so that the failure is in place before the page asks for the options.
  const prepare = (server: MockServer) => server.fail(endpoints.programAdjustmentOptions, 400);
  const app = await renderScreen('programDetails', values, { as: 'new-member', prepare });
  await app.dontSee('Level');
  await app.tap('Try Again');
  await app.see('Level');
});

test('ProgramDetailsScreen shows the program as joined even if the enrollment can’t be loaded', async () => {
  const app = await renderScreen('programDetails', other, { as: 'new-member' });
  await app.control('JOIN PROGRAM');
  // With `Infinity` the request never recovers, so the app can't learn of the new enrollment by
  // loading it. The button therefore stays, and a second tap must explain the situation instead of
  // enrolling the member twice.
  app.server.fail(endpoints.programEnrollmentCurrent, 400, Infinity);
  await app.tap('JOIN PROGRAM');
  await app.see('JOINED PROGRAM');
  await app.tap('JOIN PROGRAM');
  await app.see('You’re already in this program.');
  expect(programsOf(app.server, 'new-member')).toEqual([`${other.programId} started`]);
});

test('ProgramDetailsScreen doesn’t save a level for a program that the member has left', async () => {
  const values = { programId: 'three-strong-weeks' };
  const params = { userId: 'new-member' };
  const app = await renderScreen('programDetails', values, { as: params.userId });
  await app.control('JOIN PROGRAM');
  // These failures have to be used up before the explicit request below, which puts the enrollment
  // in the store. Without it there would be no id to leave the program with.
  app.server.fail(endpoints.programEnrollmentCurrent, 400, 3);
  await app.tap('JOIN PROGRAM');
  await app.see('JOINED PROGRAM');
  await apiRequest(endpoints.programEnrollmentCurrent, { params });
  const { id } = selectFromStore(selectCurrentEnrollment)!;
  // Not awaited, because the task needs the tap on "Leave Program" that follows.
  void runTask((context) => leaveProgram(context, id));
  await app.tap('Leave Program');
  await app.control('JOIN PROGRAM');
  // Counted after leaving, so the final check sees only requests caused by the new level. The page
  // still shows that level, but nothing is sent.
  const asked = app.server.requests(endpoints.adjustmentSettings).length;
  await app.tap('Level');
  await app.tap('Advanced');
  await app.see(/Min • Upper • Advanced$/);
  expect(app.server.requests(endpoints.adjustmentSettings)).toHaveLength(asked);
});

test('DetailsWorkoutsScreen opens the last workout if the index in the URL is too high', async () => {
  // The index starts at 0, so the last of the nine workouts has index 8, and 99 has to fall back
  // to it.
  const values = { programId: 'three-strong-weeks', index: 99 };
  const app = await renderScreen('detailsWorkouts', values, { as: 'active-member' });
  await app.see('Workout 9');
  expect(await app.see('BLOCK 1')).toBeDefined();
});

test('DetailsWorkoutsScreen loads the video of a workout only once while other data arrives', async () => {
  // Index 4 has two neighbours on either side, so the workouts at indexes 2 to 6 are loaded.
  const values = { programId: 'push-pull-legs', index: 4 };
  const app = await renderScreen('detailsWorkouts', values, { as: 'active-member' });
  const loaded = () => app.server.requests(endpoints.programWorkoutAsWorkout).length;
  await expect.poll(loaded).toBe(5); // the current one, and two on either side
  expect(app.server.requests(endpoints.workoutSupercutTimeline, 'post')).toHaveLength(1);
});

test('DetailsWorkoutsScreen loads another video when the member changes the level', async () => {
  const values = { programId: 'three-strong-weeks', index: 1 };
  const app = await renderScreen('detailsWorkouts', values, { as: 'active-member' });
  // Lists the level of each video request in the order of arrival.
  const levels = () =>
    app.server
      .requests(endpoints.workoutSupercutTimeline, 'post')
      .map(({ body }) => (body as { readonly level: string }).level);
  await expect.poll(levels).toEqual(['INTERMEDIATE']);
  await app.tap('Level');
  await app.tap('Advanced');
  await expect.poll(levels).toContain('ADVANCED');
  // The exact list also rules out a second request for either level.
  expect(levels()).toEqual(['INTERMEDIATE', 'ADVANCED']);
});

test('ProgramDetailsScreen changes the level of a program, and reverts it if the save fails', async () => {
  const values = { programId: 'three-strong-weeks' };
  const app = await renderScreen('programDetails', values, { as: 'active-member' });
  await app.tap('Level');
  // The test goes through two kinds of failure, no connection and then a server error, each with
  // its own message.
  app.setOnline(false);
  await app.tap('Advanced');
  await app.see('No Internet connection');
  await app.tap('OK');
  app.setOnline(true);
  app.server.fail(endpoints.adjustmentSettings, 400);
  await app.tap('Level');
  await app.tap('Advanced');
  await app.see('Failed to update. Please try again.');
  await app.see('Level: Intermediate');
  // The choices are still open after the failed save, so this tap needs no tap on "Level" before
  // it.
  await app.tap('Advanced');
  await app.see('Your program level has been updated.');
  const { enrollments } = app.server.db.members.get('active-member')!;
  expect(enrollments.at(-1)!.adjustment).toContain('level-advanced');
});

test('ProgramDetailsScreen keeps a saved level whose workouts failed to load, and lets the member change it back', async () => {
  const values = { programId: 'three-strong-weeks' };
  const app = await renderScreen('programDetails', values, { as: 'active-member' });
  await app.tap('Level');
  // Set up after the page has loaded, so that it hits the reload for the new level. The save
  // itself succeeds, which is why the level must stay at Advanced.
  app.server.fail(endpoints.programDetails, 400);
  await app.tap('Advanced');
  await app.see('Failed to load data');
  await app.see('Level: Advanced');
  await app.tap('Intermediate');
  await app.see('Your program level has been updated.');
  const { enrollments } = app.server.db.members.get('active-member')!;
  expect(enrollments.at(-1)!.adjustment).toContain('level-intermediate');
});

test('DetailsWorkoutsScreen reverts the level of a scheduled workout if the save fails', async () => {
  // With a signup id the new level is saved by rescheduling the workout, the request that fails
  // below.
  const values = { programId: 'three-strong-weeks', index: 1, workoutSignupId: 'a-plan' };
  const app = await renderScreen('detailsWorkouts', values, { as: 'active-member' });
  app.server.fail(endpoints.programWorkoutReschedule, 400, 1, 'post');
  await app.tap('Level');
  await app.tap('Advanced');
  await app.see('Failed to update workout schedule');
  await app.see('Level: Intermediate');
});

test('ProgramDetailsScreen saves the last of two levels that were chosen quickly', async () => {
  const values = { programId: 'three-strong-weeks' };
  const app = await renderScreen('programDetails', values, { as: 'active-member' });
  const saves = () => app.server.requests(endpoints.adjustmentSettings, 'put').length;
  // Delays only the first save, so that the second level is chosen while it is still running.
  app.server.slow(endpoints.adjustmentSettings, 500, 1, 'put');
  await app.tap('Level');
  await app.tap('Advanced');
  // Wait until the first save has been sent. Otherwise the test wouldn't show that a running save
  // is followed by another.
  await expect.poll(saves).toBe(1);
  await app.tap('Beginner');
  await expect.poll(saves).toBe(2);
  await expect
    .poll(() => app.server.db.members.get('active-member')!.enrollments.at(-1)!.adjustment)
    .toContain('level-beginner');
});

test('DetailsWorkoutsScreen logs the workout whose level was changed', async () => {
  const events = new Map<unknown, unknown>();
  const values = { programId: 'three-strong-weeks', index: 1 };
  const app = await renderScreen('detailsWorkouts', values, { as: 'active-member' });
  // Listening starts after the screen has opened. The map keeps the latest properties for each
  // event name.
  trackedEvents.open(({ event, properties }) => events.set(event, properties));
  await app.tap('Level');
  await app.tap('Advanced');
  // Index 1 is the second workout, hence number 2.
  await expect
    .poll(() => events.get('workoutCustomized'))
    .toMatchObject({ newLevel: 'Advanced', workoutId: 'three-strong-weeks-2', workoutNumber: '2' });
});

test('ProgramDetailsScreen reloads when the member returns to the app', async () => {
  const app = await renderScreen('programDetails', other, { as: 'new-member' });
  await app.control('JOIN PROGRAM');
  const asked = () => app.server.requests(endpoints.programDetails).length;
  expect(asked()).toBe(1);
  // The event alone signals the return, and must lead to exactly one more request.
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await expect.poll(asked).toBe(2);
});
