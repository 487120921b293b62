/*
 * Tests how the selected level and duration of a program survive reloads, slow or failed requests,
 * joining and moving between pages. Each test renders a page against a mock server, whose answers
 * it can delay, fail or hold back, and then checks the visible texts, the requests sent or the
 * server's own records. The helpers at the top build variation ids, store a saved variation on the
 * server and simulate a return to the app.
 */
import { act, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { clearResponseCache } from '#api/request/cache.ts';
import { goTo } from '#navigation/navigator.ts';
import { storeActions } from '#store/appStore.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

/**
 * Name of the feature flag that the test of the "Save" button switches on in the store.
 */
const bookmarksFlag = 'mobile_program_workouts_bookmarks';
const programId = 'three-strong-weeks';
/**
 * The second workout of the program. On pages that take an index, it is index 1.
 */
const second = { workoutId: `${programId}-2`, programId };
/**
 * Builds the id of the second workout in a variation: `inForm('advanced', 45)` gives
 * `three-strong-weeks-2-level-advanced-duration-45`.
 */
const inForm = (level: string, minutes: number) =>
  `${second.workoutId}-level-${level}-duration-${minutes}`;

/** Enrolls the member in another variation than the default one. */
const followedAt =
  (level: string, minutes: number) =>
  ({ db }: MockServer) => {
    // Changes the server's record of the member's latest enrollment in place, so the app learns of
    // the variation only from an answer. It must be passed as `prepare`, and the member needs at
    // least one enrollment.
    const enrollment = db.members.get('active-member')!.enrollments.at(-1)!;
    Object.assign(enrollment, { adjustment: [`level-${level}`, `duration-${minutes}`] });
  };

/** Simulates that the member returns to the app after more than a minute. */
function lookAway(): void {
  // The cache has to be cleared before the event. Otherwise a reload could be answered from it,
  // and no request would reach the server.
  clearResponseCache();
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
}

/** True if the last request for the program was for this level. */
const isAskedFor = (server: MockServer, level: string) =>
  server.requests(endpoints.programDetails).at(-1)!.query.getAll('adjustmentIds').includes(level);

/**
 * Reads the value that a screen reader hears for the slider, such as "45 min".
 */
const lengthShown = async (app: Awaited<ReturnType<typeof renderScreen>>) =>
  (await app.control('Duration')).getAttribute('aria-valuetext');

test('ProgramDetailsScreen keeps the selected level when the member returns to the app, and joins at this level', async () => {
  const app = await renderScreen('programDetails', { programId }, { as: 'new-member' });
  await app.tap('Level');
  await app.tap('Advanced');
  await app.see(/Min • Upper • Advanced/);
  // The number of requests before the return. Waiting for a higher one proves that the page really
  // reloaded before the member joins, so the kept level isn't just one that was never challenged.
  const asked = app.server.requests(endpoints.programDetails).length;
  lookAway();
  await expect
    .poll(() => app.server.requests(endpoints.programDetails).length)
    .toBeGreaterThan(asked);
  await app.tap('JOIN PROGRAM');
  await app.seePage('cadence');
  // Checks what the server has stored, since the page could show a level that was never saved.
  const [enrollment] = app.server.db.members.get('new-member')!.enrollments;
  expect(enrollment!.adjustment).toContain('level-advanced');
  // Going back from the cadence page must not reset the level either.
  act(app.back);
  await app.see(/Min • Upper • Advanced/);
  await app.see('Level: Advanced');
});

test('ProgramDetailsScreen joins at the selected level even if its workouts are still loading', async () => {
  const app = await renderScreen('programDetails', { programId }, { as: 'new-member' });
  await app.tap('Level');
  // Set after the first load, so the page is usable, but the workouts of the next level never
  // arrive.
  app.server.hang(endpoints.programDetails);
  await app.tap('Advanced');
  // Joining has to happen while this request is pending, so the test first waits until it was
  // sent.
  await expect.poll(() => isAskedFor(app.server, 'level-advanced')).toBe(true);
  await app.tap('JOIN PROGRAM');
  await app.seePage('cadence');
  const [enrollment] = app.server.db.members.get('new-member')!.enrollments;
  expect(enrollment!.adjustment).toContain('level-advanced');
});

test('ProgramDetailsScreen joins at the selected level even if the response is lost', async () => {
  const app = await renderScreen('programDetails', { programId }, { as: 'new-member' });
  await app.tap('Level');
  await app.tap('Advanced');
  // The post for joining ends with a 504, so the app can't tell from the answer whether it was
  // enrolled. It must still reach the cadence page with the selected level saved.
  app.server.lose(endpoints.programSubscriptions, 'post', 504);
  await app.tap('JOIN PROGRAM');
  await app.seePage('cadence');
  const [enrollment] = app.server.db.members.get('new-member')!.enrollments;
  expect(enrollment!.adjustment).toContain('level-advanced');
});

test('ProgramDetailsScreen lets the member change the level back while its workouts are loading', async () => {
  const app = await renderScreen('programDetails', { programId }, { as: 'new-member' });
  await app.tap('Level');
  // Both requests are delayed, which leaves time to change the level back before the first answer
  // arrives.
  app.server.slow(endpoints.programDetails, 700);
  app.server.slow(endpoints.programWorkouts, 700);
  await app.tap('Advanced');
  await expect.poll(() => isAskedFor(app.server, 'level-advanced')).toBe(true);
  await app.tap('Intermediate');
  // The order of these two checks matters: the workouts of the first choice appear, and then those
  // of the second replace them. The last choice wins, although the earlier answer still came in.
  await app.see(/Min • Upper • Advanced/);
  await app.see(/Min • Upper • Intermediate/);
  await app.see('Level: Intermediate');
});

test('ProgramDetailsScreen shows a message and the default level if the selected one can’t be saved', async () => {
  const app = await renderScreen('programDetails', { programId }, { as: 'new-member' });
  await app.tap('Level');
  await app.tap('Advanced');
  await app.see(/Min • Upper • Advanced/);
  // Only the next put fails. Joining itself is another request, so the member still gets to the
  // cadence page and sees the message there.
  app.server.fail(endpoints.adjustmentSettings, 400, 1, 'put');
  await app.tap('JOIN PROGRAM');
  await app.seePage('cadence');
  await app.see('Failed to update. Please try again.');
  // The server has refused "Advanced", so the page must fall back to the default level instead of
  // showing a choice that isn't saved.
  act(app.back);
  await app.see('Level: Intermediate');
});

test('ProgramDetailsScreen shows the message about a failed save even if the member opens another page while joining', async () => {
  const app = await renderScreen('programDetails', { programId }, { as: 'new-member' });
  app.server.fail(endpoints.adjustmentSettings, 400, 1, 'put');
  // Keeps the join request open long enough for the member to leave the page.
  app.server.slow(endpoints.programSubscriptions, 500);
  await app.tap('JOIN PROGRAM');
  // Leaving earlier would test a join that hasn't started.
  await expect.poll(() => app.server.requests(endpoints.programSubscriptions).length).toBe(1);
  act(() => goTo('help', {}));
  await app.see('Failed to update. Please try again.');
  // The finished join must not pull the member from the help page to the cadence page.
  await app.seePage('help');
});

test.each([
  ['DetailsWorkoutsScreen', 'detailsWorkouts', { programId, index: 1 }],
  ['WorkoutDetailsScreen', 'workoutDetails', { workoutId: second.workoutId }],
] as const)(
  '%s shows a workout in the saved variation, and changes its level',
  async (_where, page, values) => {
    // The saved variation differs from the default in both level and duration, so a page that
    // ignored it would show other texts.
    const prepare = followedAt('beginner', 45);
    const app = await renderScreen(page, values, { as: 'active-member', prepare });
    await app.see(/45 Min • .* • Beginner/);
    expect(await lengthShown(app)).toBe('45 min');
    // The saved choice stays even if it can't be loaded again.
    app.server.fail(endpoints.programAdjustmentOptions, 400, Infinity);
    app.server.fail(endpoints.programAdjustmentPresets, 400, Infinity);
    // Only the level changes here. The 45 minutes must stay, since they belong to the saved choice
    // as well.
    await app.tap('Level');
    await app.tap('Advanced');
    await app.see(/45 Min • .* • Advanced/);
    // Opening another page and coming back, followed by a reload, are two ways to lose the
    // selection. Both have to keep it.
    await app.tap('Leg Curl');
    await app.seePage('aboutMovement');
    act(app.back);
    lookAway();
    await app.see(/45 Min • .* • Advanced/);
    await app.see('Level: Advanced');
  },
);

test('WorkoutDetailsScreen shows the variation that the member has opened, even if its adjustments fail to load', async () => {
  const prepare = (server: MockServer) => server.fail(endpoints.programWorkoutVariations, 400);
  const values = { ...second, programWorkoutId: inForm('advanced', 45) };
  const app = await renderScreen('workoutDetails', values, { as: 'new-member', prepare });
  // Without the adjustments there is no control for the level, but the workout itself still
  // appears in the variation that was opened.
  await app.dontSee('Level');
  await app.see(/45 Min • .* • Advanced/);
  // The return to the app loads the adjustments again, this time with success, and the control
  // appears.
  lookAway();
  await app.see('Level: Advanced');
  act(app.back);
  await app.seePage('notFound');
  // Now the adjustments are known from before, unlike at the start, so another failure must not
  // hide the control.
  app.server.fail(endpoints.programWorkoutVariations, 500);
  act(() => goTo('workoutDetails', values));
  // Counts the failed first request, the one after the return and the one after reopening. Waiting
  // for the third makes sure that the level is checked after the new request was sent.
  await expect.poll(() => app.server.requests(endpoints.programWorkoutVariations).length).toBe(3);
  await app.see('Level: Advanced');
});

test('ProgramDetailsScreen keeps its variation when a page above it shows another one', async () => {
  const app = await renderScreen('programDetails', { programId }, { as: 'new-member' });
  await app.tap('Level');
  await app.tap('Advanced');
  await app.see(/30 Min • Upper • Advanced/);
  // Differs from the program page in level and duration: 45 minutes at "Intermediate" against 30
  // at "Advanced". If both pages shared one selection, going back would reveal it.
  const values = { ...second, programWorkoutId: inForm('intermediate', 45) };
  act(() => goTo('workoutDetails', values));
  await app.see(/45 Min • .* • Intermediate/);
  act(app.back);
  await app.see(/30 Min • Upper • Advanced/);
  await app.see('Level: Advanced');
});

test('the pages of a joined program all show the level that the member selected last', async () => {
  const app = await renderScreen('programDetails', { programId }, { as: 'active-member' });
  await app.tap('Level');
  const asked = () => app.server.requests(endpoints.programDetails).length;
  // Taken after the first load, so that the requests caused by the new level can be counted alone.
  const before = asked();
  // The save finishes before the workouts have loaded.
  app.server.slow(endpoints.programDetails, 200, 1);
  await app.tap('Advanced');
  await app.see(/30 Min • Upper • Advanced/);
  // One change of level may cost one request for the program. A second one would mean that the
  // finished save had started another load.
  expect(asked()).toBe(before + 1);
  // The second workout is "Lower" and the first is "Upper", which tells the two pages apart in the
  // checks.
  act(() => goTo('detailsWorkouts', { programId, index: 1 }));
  await app.see(/30 Min • Lower • Advanced/);
  await app.tap('Level');
  await app.tap('Intermediate');
  await app.see(/30 Min • Lower • Intermediate/);
  // The level was changed on the page above. The program page below must have taken it over
  // without a tap of its own.
  act(app.back);
  await app.see(/30 Min • Upper • Intermediate/);
  await app.see('Level: Intermediate');
});

test('ProgramDetailsScreen opens a workout at the selected level while its workouts are loading', async () => {
  const app = await renderScreen('programDetails', { programId }, { as: 'new-member' });
  await app.tap('Level');
  // The workouts of the new level never load, so the next page can get the level only from the
  // values passed to it.
  app.server.hang(endpoints.programDetails);
  await app.tap('Advanced');
  await app.tap('Workout 2');
  const { values } = await app.seePage('detailsWorkouts');
  // The duration wasn't touched, so its current value of 30 minutes goes along with the new level.
  expect(values['extra']).toMatchObject({ adjustmentIds: ['level-advanced', 'duration-30'] });
});

test.each([
  ['detailsWorkouts', { programId, index: 1 }],
  ['workoutDetails', second],
] as const)(
  '%s disables "Add Workout" and "Save" until the workout has loaded at the selected level',
  async (page, values) => {
    const app = await renderScreen(page, values, { as: 'new-member' });
    // Runs inside `act`, so the page has rendered with the flag before the test goes on.
    act(() => storeActions().updateFeatureFlag({ flag: bookmarksFlag, isOn: true }));
    await app.see(/Min • .* • Intermediate/);
    await app.tap('Level');
    // Both buttons must be there before the level changes. Otherwise the check below could fail
    // for another reason than the loading.
    await app.control('Add Workout');
    await app.control('Save');
    // The delay opens a gap between the tap and the answer, in which the old workout is still
    // known but no longer the selected one.
    app.server.slow(endpoints.programDetails, 700);
    await app.tap('Advanced');
    // Checked at once, without waiting, because the buttons have to be disabled for as long as the
    // old workout is on the page.
    for (const name of ['Add Workout', 'Save'])
      expect(screen.getByRole('button', { name })).toBeDisabled();
    await app.see(/Min • .* • Advanced/);
    await app.control('Add Workout');
    await app.control('Save');
  },
);

test('DetailsWorkoutsScreen loads the sets of a workout if the program comes from a list', async () => {
  const params = { programId };
  // Starts on the help page, so that no program page has loaded the details beforehand.
  const app = await renderScreen(
    'help',
    {},
    { as: 'active-member', prepare: followedAt('beginner', 45) },
  );
  // Loads the list, the options and the presets before the page opens, so the program is already
  // known from the list. The page must notice that the sets are still missing.
  await apiRequest(endpoints.programs);
  await apiRequest(endpoints.programAdjustmentOptions, { params });
  await apiRequest(endpoints.programAdjustmentPresets, { params });
  act(() => goTo('detailsWorkouts', { programId, index: 1 }));
  await app.see(/45 Min • Lower • Beginner/);
  // A block heading shows that the sets have arrived, which the line with the duration alone
  // wouldn't prove.
  await app.see('BLOCK 1');
});
