/*
 * Runs the builder's draft screen against a mock server and checks what the member sees, what the
 * draft in the store contains and what the server has stored. Tests usually open a sample workout
 * with openSaved, change the draft through the page or directly with changeDraft, and then save.
 * Many of them make the server fail, delay or lose a response first, because the main concern is
 * that a save neither creates a workout twice nor overwrites changes from another phone. Such
 * faults have to be set up before the tap that triggers the request.
 */
import { act } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runTask } from '#design/hooks/runTask.ts';
import { openFromOutside } from '#design/layer/openDialog.ts';
import { notificationTapped } from '#features/notifications/taps.ts';
import {
  changeDraft,
  dropDraft,
  readDraft,
  replaceDraft,
} from '#features/workoutDraft/currentDraft.ts';
import { addBlockItems, setBlockSetCount } from '#features/workoutDraft/draft.ts';
import { openDraft } from '#features/workoutDraft/openDraft.ts';
import { BlockItemData } from '#models/builder/draft.ts';
import { restMovement } from '#models/catalogue/movementValues.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { change } from '#models/kernel/record.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { appStore, selectFromStore } from '#store/appStore.ts';
import { createSampleDatabase } from '../../../mock-server/data/database.ts';
import type { MockServer } from '../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';

/**
 * The tests depend on details of these two samples: the first has a block 2 with a warm-up, the
 * second has a Glute Kickback as the first of two movements in block 1. They also serve as the
 * expected values when a test checks that the server's workout stayed as it was.
 */
const [workout, legs] = createSampleDatabase().members.get('active-member')!.customWorkouts;

/**
 * Opens a workout of the member as the draft. prepare is handed to renderScreen, for tests whose
 * server must differ before the draft is opened. After the draft screen closes, the tests expect
 * the page notFound.
 */
async function openSaved(saved = workout, prepare = (_server: MockServer) => {}) {
  const app = await renderScreen('workoutPicker', {}, { as: 'active-member', prepare });
  await runTask((context) =>
    openDraft(context, { howCreated: 'custom', workout: saved, isInPlace: true }),
  );
  return app;
}

test('WorkoutDraftScreen asks before closing with changes, and saves once even if the new list fails to load', async () => {
  const app = await openSaved();
  await app.see('BLOCK 1');
  // An unchanged draft has nothing to save, so the button is missing until the name is edited.
  await app.dontSee('Save');
  await app.tap('Edit');
  await app.fill('Workout Name', 'Legs and More');
  await app.tap('Done');
  app.back();
  await app.see('Exit without saving?');
  await app.tap('Cancel');
  // Loading the list keeps failing from here on, while the put still works. The save must be
  // reported as a success all the same, and must not be sent again because of the list.
  app.server.fail(endpoints.userWorkouts, 500, Infinity, 'get');
  await app.tap('Save');
  await app.see('Your workout has been updated');
  await app.seePage('notFound');
  expect(app.server.requests(endpoints.userWorkout, 'put')).toHaveLength(1);
  const { customWorkouts } = app.server.db.members.get('active-member')!;
  // Updating a workout must keep the day on which it was published.
  expect(dayOf(customWorkouts[0]!.publishedAt!)).toBe(dayOf(workout!.publishedAt!));
});

test('WorkoutDraftScreen creates a workout: the member names it, adds movements, edits one and saves', async () => {
  const app = await renderScreen('workoutDraft', {}, { as: 'active-member' });
  await app.tap('Edit');
  await app.fill('Workout Name', 'Arm day shit');
  await app.see(/Profanities are not allowed in workout names/);
  await app.fill('Workout Name', 'Leg Day');
  await app.tap('Done');

  await app.tap('Add Move');
  await app.tap('Select');
  await app.fill('Search', 'squat');
  await app.tap('Select: Goblet Squat');
  await app.tap('Add');
  // Leaves the picker and returns to the draft, which now has its first block.
  app.back();
  await app.see('BLOCK 1');
  await app.tap('Goblet Squat');
  await app.see('Remove');
  await app.tap('Add Warm-Up Set');
  await app.tap('OK');
  await app.tap('Update');
  await app.see('Warm-up + 3 sets');

  // Refuses the first attempt only. The draft has to survive the error, so that the second tap on
  // Save can send the same workout.
  app.server.fail(endpoints.userWorkouts, 400, 1, 'post');
  await app.tap('Save');
  await app.tap('OK');
  expect(readDraft().title).toBe('Leg Day');
  await app.tap('Save');
  await app.see(/Your workout has been created!/);
  const { customWorkouts } = app.server.db.members.get('active-member')!;
  expect(customWorkouts[0]).toMatchObject({ title: 'Leg Day', createdSource: 'workoutBuilder' });
  // One warm-up set followed by the three regular ones, matching the "Warm-up + 3 sets" on the
  // page.
  expect(customWorkouts[0]!.sets!.map(({ warmUp }) => warmUp)).toEqual([true, false, false, false]);
  await app.tap('Share');
  await app.see('Link copied!');
  await app.see('OK');
  await app.dontSee('Not Now');
  await app.see('Share'); // the member can share again
  // Opening the details by the id from the server shows that the new workout is treated as the
  // member's own.
  goTo('workoutDetails', { workoutId: customWorkouts[0]!.id! });
  await app.see('Edit Your Workout');
});

test('WorkoutDraftScreen keeps the sets of a block with a warm-up if their number is saved unchanged', async () => {
  const app = await openSaved();
  const before = readDraft().blocks;
  // Checks the precondition: without a warm-up in the second block, the test would pass without
  // proving anything.
  expect(before[1]!.blockItems!.map((item) => item.startWithWarmUp)).toContain(true);
  await app.see('Warm-up + 3 sets');
  await app.tap('Utility Menu: BLOCK 2');
  await app.tap('Change Set Number');
  await app.tap('Save');
  // Compares identity, not content. Saving the same number must leave the very same array in the
  // draft, so it can't have been rebuilt without the warm-up.
  expect(readDraft().blocks).toBe(before);
});

test('WorkoutDraftScreen keeps rests of different lengths until the member chooses a new length', async () => {
  const app = await openSaved();
  // Three different lengths, which a single chosen length can't express. Tapping Update without
  // choosing one must not flatten them to, say, 30, 30, 30.
  const rest = BlockItemData.make({ id: 'rest', movement: restMovement, duration: [30, 60, 90] });
  changeDraft((draft) => addBlockItems(draft, 0, [rest]));
  await app.tap('Rest');
  await app.tap('Update');
  expect(readDraft().blocks[0]!.blockItems).toContainEqual(rest);
});

test('WorkoutDraftScreen announces the new position of a movement that is moved with the arrow keys', async () => {
  const app = await openSaved(legs);
  (await app.see('Utility Menu: Glute Kickback')).focus();
  await userEvent.keyboard('{ArrowDown}');
  // Screen readers announce changes in an output element without moving the focus there, so the
  // tag matters as much as the text.
  expect((await app.see('Block 1, 2 of 2')).tagName).toBe('OUTPUT');
  // The focus has to be on the moved movement again before the next key press, or the second arrow
  // key would go elsewhere. It may arrive after a later render, hence the polling.
  await expect
    .poll(() => document.activeElement?.getAttribute('aria-label'))
    .toBe('Utility Menu: Glute Kickback');
  // The movement was last in block 1, so the next step down takes it into block 2, where it
  // becomes the first of now four.
  await userEvent.keyboard('{ArrowDown}');
  await app.see('Block 2, 1 of 4');
});

test('WorkoutDraftScreen ignores outdated duration estimates', async () => {
  const app = await openSaved();
  await app.see('BLOCK 1');
  // Delays only the first estimate, so the answer for 9 sets arrives after the one for 1 set.
  app.server.slow(endpoints.durationEstimate, 300, 1);
  changeDraft((draft) => setBlockSetCount(draft, 0, 9));
  changeDraft((draft) => setBlockSetCount(draft, 0, 1));
  const answers = () => app.server.requests(endpoints.durationEstimate);
  await expect.poll(() => answers()).toHaveLength(2);
  // Waits for the second, faster answer to reach the draft.
  await expect.poll(() => readDraft().duration).not.toBe(workout!.duration);
  const { duration } = readDraft();
  // Longer than the delay of 300, so the outdated answer has arrived by now and would have
  // replaced the duration.
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(readDraft().duration).toBe(duration);
  // Second case: the draft is dropped while an estimate for it is under way. The late answer must
  // not bring a draft back into the store.
  changeDraft((draft) => setBlockSetCount(draft, 0, 5));
  dropDraft();
  await expect.poll(() => answers()).toHaveLength(3);
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(selectFromStore((state) => state.draftWorkout)).toBeUndefined();
});

test('WorkoutDraftScreen estimates the duration of a workout that was changed offline when the phone is online', async () => {
  const app = await openSaved();
  await app.see(/\d+ Min/);
  app.setOnline(false);
  changeDraft((draft) => setBlockSetCount(draft, 0, 9));
  // The old duration no longer fits 9 sets, and offline there is no new one, so no minutes are
  // shown.
  await app.dontSee(/\d+ Min/);
  app.setOnline(true);
  // Stricter than the pattern above: "0 Min" would not count as an estimate.
  await app.see(/[1-9]\d* Min/);
});

test('WorkoutDraftScreen keeps a movement that was removed from the catalogue', async () => {
  const [first, ...others] = workout!.sets!;
  // The first set refers to a movement the server doesn't know. The same workout is put on the
  // server below, so that the save finds no conflict and the unknown movement is the only special
  // thing.
  const withdrawn = {
    ...workout!,
    sets: [{ ...first!, movementId: 'gone', setGroup: 9 }, ...others],
  };
  const prepare = (server: MockServer) => {
    server.db.members.get('active-member')!.customWorkouts = [withdrawn];
    server.fail(endpoints.movement, 404, Infinity);
  };
  const app = await openSaved(withdrawn, prepare);
  await app.see('Unknown Movement');
  changeDraft((draft) => change(draft, { title: 'Changed' }));
  await app.tap('Save');
  await app.see('Your workout has been updated');
  // The quotes make sure that the whole id is found in the request, not a word that happens to
  // contain it.
  const [sent] = app.server.requests(endpoints.userWorkout, 'put');
  expect(JSON.stringify(sent)).toContain('"gone"');
});

// The columns are what happened on the other phone, the member's answer, the page it leads to and
// the titles on the server afterwards. A new copy comes first in the list. It is called "Mine
// (copy)" only where the other phone has used the name "Mine" too.
test.each([
  ['changed', 'Replace', 'notFound', ['Mine']],
  ['changed', 'Save as Copy', 'customWorkoutConfirmation', ['Mine', 'Theirs']],
  ['given the same new name', 'Save as Copy', 'customWorkoutConfirmation', ['Mine (copy)', 'Mine']],
  ['deleted', 'Save as New', 'customWorkoutConfirmation', ['Mine']],
  ['deleted', 'Cancel', 'workoutDraft', []],
] as const)(
  'WorkoutDraftScreen offers a choice if the workout was %s on another phone: %s',
  async (what, choice, leadsTo, titles) => {
    const app = await openSaved();
    const member = app.server.db.members.get('active-member')!;
    const title = what === 'changed' ? 'Theirs' : 'Mine';
    // The description differs as well, so there is a conflict even in the row where both phones
    // chose the same title.
    const theirs = change(workout!, { title, description: 'Of another phone' });
    member.customWorkouts = what === 'deleted' ? [] : [theirs];
    changeDraft((draft) => change(draft, { title: 'Mine' }));
    await app.tap('Save');
    await app.tap(choice);
    await app.seePage(leadsTo);
    expect(member.customWorkouts.map((one) => one.title)).toEqual(titles);
  },
);

test('WorkoutDraftScreen can delete a workout that was already deleted on another phone', async () => {
  const app = await openSaved();
  const ownIds = () => selectFromStore(({ userWorkouts }) => userWorkouts?.map(({ id }) => id));
  // The server still lists the workout, but as archived, and the app has to treat that like a
  // deletion.
  const gone = change(workout!, { publishState: 'archived' });
  app.server.db.members.get('active-member')!.customWorkouts = [gone];
  changeDraft((draft) => change(draft, { title: 'Mine' }));
  await app.tap('Save');
  await app.see('Workout Was Deleted');
  // The failed save also has to take the workout out of the list in the store. A list that isn't
  // loaded counts as not containing it.
  expect(ownIds() ?? []).not.toContain(gone.id);
  await app.tap('Cancel');
  // A 404 for the deletion means the goal is already reached, so the page closes as after a normal
  // deletion.
  app.server.fail(endpoints.userWorkout, 404, 1, 'delete');
  await app.tap('Delete Workout');
  await app.tap('Delete');
  await app.seePage('notFound');
});

// The rows differ in the draft that is saved the second time: the one captured during the first
// save leads to one request, the one from before it to two.
test.each([
  ['once if the response to the first try was lost', true, 1],
  ['twice if the member creates two identical copies', false, 2],
])('WorkoutDraftScreen creates a new workout %s', async (_what, isSecondTry, count) => {
  const app = await openSaved();
  await app.see('BLOCK 1');
  const asNew = { id: undefined, title: 'New', assetId: undefined, parentWorkout: undefined };
  changeDraft((draft) => change(draft, asNew));
  const unsent = readDraft();
  let sent = unsent;
  // Catches the draft while it is being saved, at a point where otherWorkoutIds is set. That state
  // is what a member would be left with if the response never came.
  const stop = appStore.subscribe(() => readDraft().otherWorkoutIds && (sent = readDraft()));
  await app.tap('Save');
  await app.seePage('customWorkoutConfirmation');
  stop();
  app.back();
  // With otherWorkoutIds the app can recognise the workout from the first try. Without them, an
  // identical draft is a deliberate second copy.
  replaceDraft(isSecondTry ? sent : unsent);
  goTo('workoutDraft', {});
  await app.tap('Save');
  await app.seePage('customWorkoutConfirmation');
  expect(app.server.requests(endpoints.userWorkouts, 'post')).toHaveLength(count);
});

test('WorkoutDraftScreen creates a second copy with the same name even if the server refuses it at first', async () => {
  // The app doesn't know the first workout yet.
  const app = await openSaved(workout, (server) =>
    server.fail(endpoints.userWorkouts, 500, 1, 'get'),
  );
  // Without an id the draft is saved as a new workout, although its title is still that of the
  // existing one.
  changeDraft((draft) => change(draft, { id: undefined }));
  app.server.fail(endpoints.userWorkouts, 400, 1, 'post');
  await app.tap('Save');
  await app.tap('OK');
  await app.tap('Save');
  await app.seePage('customWorkoutConfirmation');
  const { customWorkouts } = app.server.db.members.get('active-member')!;
  // The original and the copy. A count of 1 would mean that the second try took the original for
  // its own earlier result.
  expect(customWorkouts.filter(({ title }) => title === workout!.title)).toHaveLength(2);
});

test('WorkoutDraftScreen doesn’t mistake other workouts for a new one that the server refuses at first', async () => {
  const app = await openSaved();
  const member = app.server.db.members.get('active-member')!;
  // The first one comes from another phone. The last one isn't on the first page of the list.
  const others = Array.from({ length: 60 }, (_, index) =>
    change(legs!, { id: `other-${index}`, title: index % 59 === 0 ? 'New' : 'Legs' }),
  );
  member.customWorkouts = others;
  changeDraft((draft) => change(draft, { id: undefined, title: 'New' }));
  app.server.fail(endpoints.userWorkouts, 400, 1, 'post');
  await app.tap('Save');
  await app.tap('OK');
  // The member scrolls through the list.
  await apiRequest(endpoints.userWorkouts, { headers: { 'pg-offset': '50' } });
  await app.tap('Save');
  await app.seePage('customWorkoutConfirmation');
  // The new workout is at index 0, and the 60 others must follow unchanged.
  expect(member.customWorkouts.slice(1)).toEqual(others);
});

test('WorkoutDraftScreen creates a copy of a changed workout once if its response is lost', async () => {
  const app = await openSaved();
  const member = app.server.db.members.get('active-member')!;
  member.customWorkouts = [change(workout!, { title: 'Theirs' })];
  changeDraft((draft) => change(draft, { title: 'Mine' }));
  // The server creates the copy, but the app gets a 504 and can't know that.
  app.server.lose(endpoints.userWorkouts, 'post', 504);
  await app.tap('Save');
  await app.tap('Save as Copy');
  await app.tap('OK');
  app.server.fail(endpoints.userWorkouts, 400, 1, 'get'); // the app can't look for the copy
  await app.tap('Save');
  await app.tap('OK');
  // The third save can load the list again, finds the copy and doesn't create another.
  await app.tap('Save');
  await app.seePage('customWorkoutConfirmation');
  expect(member.customWorkouts.map((one) => one.title)).toEqual(['Mine', 'Theirs']);
});

test('WorkoutDraftScreen can replace a new workout whose response was lost if the member has changed it since', async () => {
  const app = await openSaved();
  const howCreated = 'workoutGenerator';
  // The source workoutGenerator matters because the test needs the Refresh Movements button
  // further down.
  changeDraft((draft) => change(draft, { id: undefined, title: 'New', howCreated }));
  app.server.lose(endpoints.userWorkouts, 'post', 504);
  await app.tap('Save');
  await app.tap('OK');
  await app.tap('Refresh Movements');
  // The refresh has given the draft another parent workout. The draft must still remember the
  // workout whose response was lost.
  await expect.poll(() => readDraft().parentWorkout!.createdSource).toBe('workoutGenerator');
  changeDraft((draft) => change(draft, { title: 'Newer' }));
  await app.tap('Save');
  await app.tap('Replace');
  // The confirmation appears even though a workout was replaced, because the draft had no id
  // before the save.
  await app.seePage('customWorkoutConfirmation');
  const { customWorkouts } = app.server.db.members.get('active-member')!;
  const titles = customWorkouts.map(({ title }) => title);
  // One title only: "New" was overwritten, not left beside "Newer".
  expect(titles.filter((title) => title?.startsWith('New'))).toEqual(['Newer']);
});

test('WorkoutDraftScreen continues with the replaced workout if the replacement fails', async () => {
  const app = await openSaved();
  changeDraft((draft) => change(draft, { id: undefined, title: 'New' }));
  app.server.lose(endpoints.userWorkouts, 'post');
  await app.tap('Save');
  await app.tap('OK');
  changeDraft((draft) => change(draft, { title: 'Newer' }));
  // Fails twice: once right after Replace and once for the save that follows it.
  app.server.fail(endpoints.userWorkout, 400, 2, 'put');
  await app.tap('Save');
  await app.tap('Replace');
  await app.tap('OK');
  await app.tap('Save');
  await app.tap('OK'); // the question doesn't appear again
  await app.tap('Delete Workout');
  await app.tap('Delete');
  await app.seePage('notFound');
  const { customWorkouts } = app.server.db.members.get('active-member')!;
  // The draft began as a copy of this workout, so the deletion must hit the replaced one and not
  // this one.
  expect(customWorkouts[0]).toEqual(workout); // the copied workout stays
});

test('WorkoutDraftScreen saves again without a question if only the response to the first save was lost', async () => {
  const app = await openSaved();
  // Spells out dropSet as false where the sample leaves it out. The two forms mean the same and
  // must not be taken for a change from another phone.
  const sets = workout!.sets!.map((set) => change(set, { dropSet: set.dropSet ?? false }));
  app.server.db.members.get('active-member')!.customWorkouts = [
    change(workout!, { title: 'Mine', sets }),
  ];
  // The server adds an image to a new workout.
  changeDraft((draft) => change(draft, { title: 'Mine', assetId: undefined }));
  await app.tap('Save');
  await app.see('Your workout has been updated');
});

test('WorkoutDraftScreen keeps a draft that a notification has opened during the save', async () => {
  const app = await openSaved();
  changeDraft((draft) => change(draft, { title: 'First' }));
  // Holds back the response until respond is called, so the notification arrives in the middle of
  // the save.
  const respond = app.server.hold(endpoints.userWorkout);
  await app.tap('Save');
  act(() => notificationTapped({ type: 'createCustomWorkoutNotification' }));
  await app.fill('Workout Name', 'Second');
  await app.tap('Create');
  await app.tap('Discard');
  await expect.poll(() => readDraft().title).toBe('Second');
  respond();
  const member = app.server.db.members.get('active-member')!;
  await expect.poll(() => member.customWorkouts[0]!.title).toBe('First');
  await app.dontSee('Discard');
  // The end of the first save must neither close nor drop the draft that has taken its place.
  expect(readDraft().title).toBe('Second');
});

test('WorkoutDraftScreen closes a question about the draft when the member opens another one', async () => {
  const app = await openSaved();
  app.server.db.members.get('active-member')!.customWorkouts = [];
  changeDraft((draft) => change(draft, { title: 'First' }));
  await app.tap('Save');
  await app.see('Workout Was Deleted');
  act(() => void openFromOutside(() => goTo('help', {}))); // as a notification does
  // Not awaited yet, because openDraft is waiting for the answer to its question about the unsaved
  // changes. Awaiting it before the tap on Discard would block the test.
  const opened = runTask((context) => openDraft(context, { howCreated: 'custom', workout: legs }));
  await app.tap('Discard');
  await opened;
  await app.see('Glute Kickback');
  await app.dontSee('Workout Was Deleted');
});

test('WorkoutDraftScreen moves unsaved changes to a copy, and asks before they are lost', async () => {
  const app = await openSaved();
  await app.see('BLOCK 1');
  changeDraft((draft) => setBlockSetCount(draft, 0, 9));
  await app.tap('Duplicate Workout');
  // Deliberately the name of the original, which must not make the app confuse the two.
  await app.fill('Workout Name', workout!.title!);
  await app.tap('Create');
  // The draft is now an unsaved copy, so the actions for saved workouts disappear.
  await app.dontSee('Duplicate Workout');
  app.back();
  await app.see('Exit without saving?');
  await app.tap('Cancel');
  await app.tap('Save');
  await app.seePage('customWorkoutConfirmation');
  const [copy, original] = app.server.db.members.get('active-member')!.customWorkouts;
  expect(original).toEqual(workout);
  // The copy has received the 9 sets of the first block, while the original kept its own number.
  expect(copy!.sets!.length).toBeGreaterThan(workout!.sets!.length);
});

test('WorkoutDraftScreen is opened only once', async () => {
  const app = await openSaved();
  goTo('help', {});
  await runTask((context) => openDraft(context, { howCreated: 'freeLift', workout: legs }));
  await app.seePage('workoutDraft');
  // The second draft went to the page that was already open; another one on top of the help page
  // would give a longer stack.
  expect(currentStack().pages).toHaveLength(2);
});

test('WorkoutDraftScreen still shows an unchanged workout when the member returns through many pages', async () => {
  const app = await openSaved();
  await app.see('BLOCK 1');
  // Puts 20 pages on top of the draft, enough for the screen to be removed from the document while
  // its page stays on the stack.
  for (let count = 0; count < 10; count++) {
    act(() => goTo('help', {}));
    act(() => goTo('legal', {}));
  }
  await app.see('Legal');
  while (currentStack().pages.at(-1)!.name !== 'workoutDraft') act(app.back);
  // This button needs the saved workout in the draft, so it shows that the draft wasn't dropped
  // when its screen was removed.
  await app.see('Duplicate Workout');
});
