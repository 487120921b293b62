/*
 * Drives the whole workout details page against the mock server, from the opening of the route to
 * the page, message or server record that results. Each test may first change the server or the
 * store in `prepare`, then taps and looks for visible labels as a member would. Where the screen
 * alone can't prove the outcome, the test also reads the mock database, the app store or the
 * values passed to the next page.
 */
import { act } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { interruptWorkout } from '#features/player/upload/testing.ts';
import { Tile } from '#models/catalogue/tile.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { appStore, storeActions } from '#store/appStore.ts';
import { ON_THE_GO_WORKOUT } from '../../../../mock-server/data/catalogue/workouts.ts';
import { planned } from '../../../../mock-server/data/members/past.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';

const active = { as: 'active-member' };
/** A workout that doesn't need the trainer. */
const workoutId = ON_THE_GO_WORKOUT;

test('WorkoutDetailsScreen starts a workout that doesn’t need the trainer on the phone', async () => {
  const app = await renderScreen('workoutDetails', { workoutId, fromWhere: 'Home' }, active);
  await app.tap('Start Workout');
  const { values } = await app.seePage('mobilePlayer');
  // The player page receives the workout itself in `extra`, not just its id, and fromWhere has to
  // survive the step from one page to the next.
  expect(values['extra']).toMatchObject({ workout: { id: workoutId }, fromWhere: 'Home' });
});

test('WorkoutDetailsScreen loads the missing sets of a workout before it starts', async () => {
  const prepare = (server: MockServer) => {
    const known = server.db.catalogue.workout(workoutId)!;
    // Imitates a workout that the store knows without its sets. Everything else stays as in the
    // catalogue, so only the sets have to be loaded.
    const listed = { ...known, sets: undefined };
    appStore.replaceState({ ...appStore.getState(), workouts: new Map([[workoutId, listed]]) });
    // The delay of one second lets the tap on the start button come before the sets have arrived,
    // which is the case under test.
    server.slow(endpoints.workoutDetails, 1_000);
  };
  const app = await renderScreen('workoutDetails', { workoutId }, { ...active, prepare });
  await app.tap('Start Workout');
  const { values } = await app.seePage('mobilePlayer');
  const { workout } = values['extra'] as { workout: Workout };
  expect(workout.sets).not.toHaveLength(0);
});

test('WorkoutDetailsScreen first offers to resume an interrupted workout', async () => {
  // Leaves an interrupted workout behind before the page opens, with the same id as the workout
  // that is about to start.
  const prepare = () => interruptWorkout(workoutId);
  const app = await renderScreen('workoutDetails', { workoutId }, { ...active, prepare });
  await app.tap('Start Workout');
  await app.see('Resume Workout');
  // Going back closes the offer without a decision, so the next tap on the start button has to
  // bring it up again. Only the choice to save then leads on to the player.
  act(app.back);
  await app.tap('Start Workout');
  await app.tap('Save');
  await app.seePage('mobilePlayer');
});

test('WorkoutDetailsScreen opens the page of a movement', async () => {
  const app = await renderScreen('workoutDetails', { workoutId: 'push-day' }, active);
  await app.see('BLOCK 1');
  await app.tap('Chest Fly');
  const { values } = await app.seePage('aboutMovement');
  // The block number and the workout's name must travel with the movement, so the values are
  // checked as well as the page.
  expect(values).toMatchObject({ workoutId: 'push-day', blockNumber: 1, workoutName: 'Push Day' });
});

test('WorkoutDetailsScreen offers a retry if the movements fail to load', async () => {
  // Infinity keeps the request failing however often it is repeated, until reset() below lets the
  // retry succeed.
  const prepare = (server: MockServer) => server.fail(endpoints.movements, 400, Infinity);
  const app = await renderScreen(
    'workoutDetails',
    { workoutId: 'push-day' },
    { ...active, prepare },
  );
  await app.see('Try Again');
  app.server.reset();
  await app.tap('Try Again');
  await app.see('Chest Fly');
});

test('WorkoutDetailsScreen keeps the place of the estimated volume until the server has none', async () => {
  // A placeholder until `prepare` runs during renderScreen and puts the real release function
  // here.
  let respond = () => {};
  const prepare = (server: MockServer) => {
    storeActions().updateFeatureFlag({ flag: 'mobile_estimated_volume', isOn: true });
    respond = server.hold(endpoints.workoutEstimatedVolume);
    // An empty body is the server's way to say that it has no estimate. It is only delivered once
    // respond() releases the held request.
    server.reply(endpoints.workoutEstimatedVolume, { body: {} });
  };
  const app = await renderScreen(
    'workoutDetails',
    { workoutId: 'push-day' },
    { ...active, prepare },
  );
  // The label must already be there while the request is held, so that the layout keeps its place
  // for the value.
  await app.see('Estimated Volume');
  respond();
  await app.dontSee('Estimated Volume');
});

test('WorkoutDetailsScreen loads the muscles of a custom workout, which are needed for its calories', async () => {
  const app = await renderScreen('workoutDetails', { workoutId: 'legs' }, active);
  await app.see('BLOCK 1');
  const { sets = [] } = app.server.db.members
    .get('active-member')!
    .customWorkouts.find(({ id }) => id === 'legs')!;
  const muscles = () => appStore.getState().movementMuscleUtilizations;
  // The loading of the muscles has no visible sign on the page, so the test polls the store until
  // each movement of the workout has an entry.
  await expect.poll(() => sets.every((set) => muscles()?.has(set.movementId!))).toBe(true);
});

// The id stands for a workout that the page reports as unavailable, and the button there must lead
// back to the main page.
test('WorkoutDetailsScreen offers other workouts if this one is no longer available', async () => {
  const app = await renderScreen('workoutDetails', { workoutId: 'withdrawn' }, active);
  await app.see('Workout Unavailable');
  await app.tap('Browse workouts');
  await app.seePage('app');
});

// The two cases differ in what the page can show before the load: nothing at all, or a title
// without sets. In both, the retry has to bring up the blocks.
test.each([
  ['not in the store', undefined],
  ['only known from a list', Workout.make({ id: 'total-body-tempo', title: 'Total Body Tempo' })],
])('WorkoutDetailsScreen can retry a failed load if the workout is %s', async (_what, known) => {
  const prepare = (server: MockServer) => {
    server.fail(endpoints.workoutDetails, 400);
    // Without a known workout this stays undefined, so the store has no map of workouts at all.
    // Otherwise the map holds just the listed one.
    const workouts = known && new Map([[known.id!, known]]);
    appStore.replaceState({ ...appStore.getState(), workouts });
  };
  const app = await renderScreen(
    'workoutDetails',
    { workoutId: 'total-body-tempo' },
    { ...active, prepare },
  );
  await app.tap('Try Again');
  await app.see('BLOCK 1');
});

test('WorkoutDetailsScreen shows a bookmark immediately, and reverts it if the save fails', async () => {
  const app = await renderScreen('workoutDetails', { workoutId: 'sweat-equity' }, active);
  // Fails a single post, so the first tap on the bookmark is reverted and the second tap can
  // succeed.
  app.server.fail(endpoints.favorites, 400, 1, 'post');
  await app.tap('Save');
  await app.see('Failed to save workout');
  app.server.fail(endpoints.favorites, 400, Infinity, 'get'); // only the reload fails, not the save
  await app.tap('Save');
  await app.see('Workout saved');
  expect(app.server.db.members.get('active-member')!.favorites).toContainEqual({
    contentId: 'sweat-equity',
    type: 'workout',
  });
  // The label turns back to its first form only after the bookmark is removed, which closes the
  // circle of save and unsave.
  await app.tap('Unsave');
  await app.see('Workout unsaved');
  await app.see('Save');
});

test('WorkoutDetailsScreen doesn’t share a custom workout that fails the text moderation', async () => {
  const share = vi.fn<(data: ShareData) => Promise<void>>().mockResolvedValue();
  // The stub stands in for the browser's share dialog and is deleted after the test, so that later
  // tests don't find it on the shared navigator object.
  Object.assign(navigator, { share });
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'share'));
  const prepare = ({ db }: MockServer) => {
    const member = db.members.get('active-member')!;
    // Only the description of this one workout changes. It has to contain wording that the mock
    // moderation flags, or the share would go through.
    member.customWorkouts = member.customWorkouts.map((one) =>
      one.id === 'legs' ? { ...one, description: 'These darn squats' } : one,
    );
  };
  const app = await renderScreen('workoutDetails', { workoutId: 'legs' }, { ...active, prepare });
  await app.tap('Share');
  await app.see(/^Unable to share\. This doesn’t pass/);
  // The moderation comes before the link is made, so the share dialog must never have opened.
  expect(share).not.toHaveBeenCalled();
});

test('WorkoutDetailsScreen signs the member up for a class, and cancels the sign-up', async () => {
  const values = { workoutId: 'total-body-tempo', liveWorkoutId: 'live-total-body-tempo' };
  const app = await renderScreen('workoutDetails', values, { as: 'new-member' });
  const plans = () => app.server.db.members.get('new-member')!.plans.length;
  await app.tap('Sign Up');
  await app.see('Signed Up');
  expect(plans()).toBe(1);
  await app.tap('Signed Up');
  await app.see('Sign Up');
  expect(plans()).toBe(0);
  // The reply to the next sign-up is lost with status 504. The page must still end up signed up,
  // and the count of exactly one shows that no second plan was created.
  app.server.lose(endpoints.workoutSignups, 'post', 504);
  await app.tap('Sign Up');
  await app.see('Signed Up');
  expect(plans()).toBe(1);
});

test('WorkoutDetailsScreen shows an existing sign-up when the class is opened by URL', async () => {
  const values = { workoutId: 'total-body-tempo', liveWorkoutId: 'live-total-body-tempo' };
  const prepare = ({ db }: MockServer) => {
    const { signUp } = planned('new-member', values.workoutId, 0);
    // The session id is what ties the sign-up to this class. It equals the live id in the route,
    // so the page can recognize the sign-up although the URL carries no sign-up id.
    const studioLiveSessionId = values.liveWorkoutId;
    db.members.get('new-member')!.plans = [{ signUp: { ...signUp, studioLiveSessionId } }];
  };
  const app = await renderScreen('workoutDetails', values, { as: 'new-member', prepare });
  await app.see('Signed Up');
  // A 404 means that the sign-up is already gone, which is what the member wanted, so the page
  // must return to the state before it.
  app.server.fail(endpoints.workoutSignup, 404, 1, 'delete'); // canceled on another phone
  await app.tap('Signed Up');
  await app.see('Sign Up');
});

test('WorkoutDetailsScreen lets the member choose between the times of a class', async () => {
  const values = { workoutId: 'total-body-tempo', liveWorkoutId: 'live-total-body-tempo' };
  const prepare = ({ db }: MockServer) => {
    const first = db.catalogue.live.find(({ id }) => id === values.liveWorkoutId)!;
    const utcScheduledAt = parseDateTime('2031-05-04T12:00:00Z');
    // A second airing is a copy of the first with its own id, type and time. The time lies far in
    // the future so that the sign-up is still open.
    const again = { ...first, id: 'again', liveType: 'encore', utcScheduledAt } as const;
    Object.assign(db.catalogue, { live: [...db.catalogue.live, again] });
  };
  const app = await renderScreen('workoutDetails', values, { as: 'new-member', prepare });
  await app.tap('Encore • May 4');
  await app.see('Airing May 4, 2031');
  await app.tap('Sign Up');
  await app.see('Signed Up');
  const [plan] = app.server.db.members.get('new-member')!.plans;
  // The route named the first airing, so this proves that the sign-up follows the member's choice
  // and not the URL.
  expect(plan!.signUp.studioLiveSessionId).toBe('again');
});

test('WorkoutDetailsScreen keeps the scheduled duration when the member changes the level', async () => {
  const { signUp } = planned('active-member', 'three-strong-weeks-2', 1);
  // Builds the id of a variation, which contains both level and duration: 'beginner' gives
  // 'three-strong-weeks-2-level-beginner-duration-45'.
  const formOf = (level: string) => `three-strong-weeks-2-level-${level}-duration-45`;
  const prepare = ({ db }: MockServer) => {
    const plan = { signUp, programWorkoutId: formOf('advanced') };
    db.members.get('active-member')!.plans = [plan];
  };
  const values = {
    workoutId: signUp.workoutId!,
    programId: 'three-strong-weeks',
    programWorkoutId: formOf('advanced'),
    workoutSignupId: signUp.id,
    workoutNumber: 2,
  };
  const app = await renderScreen('workoutDetails', values, { ...active, prepare });
  await app.see('45 Min • Lower • Advanced • Get Stronger');
  // Sends the event that browsers fire when a page is hidden or shown again. The scheduled 45
  // minutes have to outlast it.
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  await app.tap('Level');
  await app.tap('Beginner');
  await app.see('45 Min • Lower • Beginner • Get Stronger');
  const [plan] = app.server.db.members.get('active-member')!.plans;
  // The new level must be saved in the plan on the server as well, with the duration part of the
  // id unchanged.
  expect(plan!.programWorkoutId).toBe(formOf('beginner'));
});

test('WorkoutDetailsScreen shows the data of the tapped tile while the workout can’t be loaded', async () => {
  const workoutId = 'morning-flow';
  const tile = Tile.make({ type: 'workout', workoutId, title: 'From the Tile', duration: 1_200 });
  // With the details request failing, the tile passed in `extra` is the source of the title, until
  // the retry loads the workout with its blocks.
  const prepare = (server: MockServer) => server.fail(endpoints.workoutDetails, 400);
  const values = { workoutId, extra: { tile } };
  const app = await renderScreen('workoutDetails', values, { ...active, prepare });
  await app.see('From the Tile');
  await app.tap('Try Again');
  expect(await app.see('BLOCK 1')).toBeDefined();
});
