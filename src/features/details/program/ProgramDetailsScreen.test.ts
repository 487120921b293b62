import { act } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runTask } from '#design/screen/runTask.ts';
import { leaveProgram } from '#features/programs/leaveProgram.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectCurrentEnrollment } from '#store/selectors.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import type { LocalCloud } from '../../../../standin/localCloud.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';

const programsOf = ({ world }: LocalCloud, id: string) =>
  world.members.get(id)!.enrollments.map(({ programId, status }) => `${programId} ${status}`);

const other = { programId: 'the-minimalist' };

test('a member joins a program, however often they tap, and plans its days', async () => {
  const app = await openScreen('programDetails', other, { as: 'new-member' });
  const joined = async () =>
    Number((await app.see('Currently Joined')).previousElementSibling!.textContent);
  const before = await joined();
  const join = await app.control('JOIN PROGRAM');
  await Promise.all([app.user.click(join), app.user.click(join)]);
  await app.seePage('cadence');
  expect(programsOf(app.cloud, 'new-member')).toEqual([`${other.programId} started`]);
  await app.see(/Recommended\s+Schedule/);
  await app.tap('Save');
  await app.tap('Don’t allow');
  await app.seePage('programDetails');
  await expect.poll(joined).toBe(before + 1);
  const [enrollment] = app.cloud.world.members.get('new-member')!.enrollments;
  expect(Object.values(enrollment!.cadence!)).toContain(true);
});

test('who is in another program is asked, and told if it fails', async () => {
  const events: unknown[] = [];
  const app = await openScreen('programDetails', other, { as: 'active-member' });
  trackedEvents.open(({ event }) => events.push(event));
  app.cloud.fail(endpoints.programSubscriptions, 400, 1, 'post');
  await app.tap('JOIN PROGRAM');
  await app.see('Leave current program?');
  await app.tap('JOIN PROGRAM');
  await app.see('Could not join program. Please try again.');
  expect(programsOf(app.cloud, 'active-member')).toContain('three-strong-weeks started');
  await app.tap('OK');
  await app.tap('JOIN PROGRAM');
  await app.tap('JOIN PROGRAM');
  await app.seePage('cadence');
  expect(events).toEqual(expect.arrayContaining(['programEnded', 'programJoined']));
});

test('a program that could not be joined changes no other one', async () => {
  const values = { programId: 'three-strong-weeks' };
  const app = await openScreen('programDetails', values, { as: 'new-member' });
  app.cloud.fail(endpoints.programSubscriptions, 400, 1, 'post');
  await app.tap('JOIN PROGRAM');
  await app.see('Could not join program. Please try again.');
  expect(app.cloud.requests(endpoints.adjustmentSettings)).toEqual([]);
});

test('whoever has joined has joined, though the phone never hears it', async () => {
  const app = await openScreen('programDetails', other, { as: 'new-member' });
  await app.control('JOIN PROGRAM');
  app.cloud.fail(endpoints.programEnrollmentCurrent, 400, Infinity);
  await app.tap('JOIN PROGRAM');
  await app.see('JOINED PROGRAM');
  await app.tap('JOIN PROGRAM');
  await app.see('You’re already in this program.');
  expect(programsOf(app.cloud, 'new-member')).toEqual([`${other.programId} started`]);
});

test('who has left a program keeps none of its levels, though the phone heard late of joining it', async () => {
  const values = { programId: 'three-strong-weeks' };
  const params = { userId: 'new-member' };
  const app = await openScreen('programDetails', values, { as: params.userId });
  await app.control('JOIN PROGRAM');
  app.cloud.fail(endpoints.programEnrollmentCurrent, 400, 3);
  await app.tap('JOIN PROGRAM');
  await app.see('JOINED PROGRAM');
  await apiRequest(endpoints.programEnrollmentCurrent, { params });
  const { id } = selectFromStore(selectCurrentEnrollment)!;
  void runTask((here) => leaveProgram(here, id));
  await app.tap('Leave Program');
  await app.control('JOIN PROGRAM');
  const asked = app.cloud.requests(endpoints.adjustmentSettings).length;
  await app.tap('Level');
  await app.tap('Advanced');
  await app.see(/Min • Upper • Advanced$/);
  expect(app.cloud.requests(endpoints.adjustmentSettings)).toHaveLength(asked);
});

test('a workout of a program opens among the others, whatever number the address names', async () => {
  const values = { programId: 'three-strong-weeks', index: 99 };
  const app = await openScreen('detailsWorkouts', values, { as: 'active-member' });
  await app.see('Workout 9');
  expect(await app.see('BLOCK 1')).toBeDefined();
});

test('the film of a workout is asked for once, however much else comes to its page', async () => {
  const values = { programId: 'push-pull-legs', index: 4 };
  const app = await openScreen('detailsWorkouts', values, { as: 'active-member' });
  const loaded = () => app.cloud.requests(endpoints.programWorkoutAsWorkout).length;
  await expect.poll(loaded).toBe(5); // with those to which two swipes lead
  expect(app.cloud.requests(endpoints.workoutSupercutTimeline, 'post')).toHaveLength(1);
});

test('another level of a workout has another film, which comes with its sets', async () => {
  const values = { programId: 'three-strong-weeks', index: 1 };
  const app = await openScreen('detailsWorkouts', values, { as: 'active-member' });
  const films = () =>
    app.cloud
      .requests(endpoints.workoutSupercutTimeline, 'post')
      .map(({ body }) => (body as { readonly level: string }).level);
  await expect.poll(films).toEqual(['INTERMEDIATE']);
  await app.tap('Level');
  await app.tap('Advanced');
  await expect.poll(films).toContain('ADVANCED');
  expect(films()).toEqual(['INTERMEDIATE', 'ADVANCED']);
});

test('another level changes the workouts of a program, and stays if it can be kept', async () => {
  const values = { programId: 'three-strong-weeks' };
  const app = await openScreen('programDetails', values, { as: 'active-member' });
  await app.tap('Level');
  app.setOnline(false);
  await app.tap('Advanced');
  await app.see('No Internet connection');
  await app.tap('OK');
  app.setOnline(true);
  app.cloud.fail(endpoints.adjustmentSettings, 400);
  await app.tap('Level');
  await app.tap('Advanced');
  await app.see('Failed to update. Please try again.');
  await app.see('Level: Intermediate');
  await app.tap('Advanced');
  await app.see('Your program level has been updated.');
  const { enrollments } = app.cloud.world.members.get('active-member')!;
  expect(enrollments.at(-1)!.adjustment).toContain('level-advanced');
});

test('a level that was kept but can not be shown is the chosen one, and can be taken back', async () => {
  const values = { programId: 'three-strong-weeks' };
  const app = await openScreen('programDetails', values, { as: 'active-member' });
  await app.tap('Level');
  app.cloud.fail(endpoints.programDetails, 400);
  await app.tap('Advanced');
  await app.see('Failed to load data');
  await app.see('Level: Advanced');
  await app.tap('Intermediate');
  await app.see('Your program level has been updated.');
  const { enrollments } = app.cloud.world.members.get('active-member')!;
  expect(enrollments.at(-1)!.adjustment).toContain('level-intermediate');
});

test('a planned workout that could not be made harder shows as it was', async () => {
  const values = { programId: 'three-strong-weeks', index: 1, workoutSignupId: 'a-plan' };
  const app = await openScreen('detailsWorkouts', values, { as: 'active-member' });
  app.cloud.fail(endpoints.programWorkoutReschedule, 400, 1, 'post');
  await app.tap('Level');
  await app.tap('Advanced');
  await app.see('Failed to update workout schedule');
  await app.see('Level: Intermediate');
});

test('of two levels the last one stays, though the first was still being saved', async () => {
  const values = { programId: 'three-strong-weeks' };
  const app = await openScreen('programDetails', values, { as: 'active-member' });
  const saves = () => app.cloud.requests(endpoints.adjustmentSettings, 'put').length;
  app.cloud.slow(endpoints.adjustmentSettings, 500, 1, 'put');
  await app.tap('Level');
  await app.tap('Advanced');
  await expect.poll(saves).toBe(1);
  await app.tap('Beginner');
  await expect.poll(saves).toBe(2);
  await expect
    .poll(() => app.cloud.world.members.get('active-member')!.enrollments.at(-1)!.adjustment)
    .toContain('level-beginner');
});

test('analytics learn which workout of a program was made harder', async () => {
  const events = new Map<unknown, unknown>();
  const values = { programId: 'three-strong-weeks', index: 1 };
  const app = await openScreen('detailsWorkouts', values, { as: 'active-member' });
  trackedEvents.open(({ event, properties }) => events.set(event, properties));
  await app.tap('Level');
  await app.tap('Advanced');
  await expect
    .poll(() => events.get('workoutCustomized'))
    .toMatchObject({ newLevel: 'Advanced', workoutId: 'three-strong-weeks-2', workoutNumber: '2' });
});

test('a program is loaded anew for who comes back to the app', async () => {
  const app = await openScreen('programDetails', other, { as: 'new-member' });
  await app.control('JOIN PROGRAM');
  const asked = () => app.cloud.requests(endpoints.programDetails).length;
  expect(asked()).toBe(1);
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await expect.poll(asked).toBe(2);
});
