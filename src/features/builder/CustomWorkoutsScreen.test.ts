/*
 * Runs the custom workout and program screens against a mock server and checks what the member
 * sees, mostly by visible text. Many tests change the server's database or the store behind the
 * app's back, to imitate another phone, and then check that the screen catches up. The order
 * inside a test matters: the screen has to load the old data before the change, or there would be
 * nothing outdated to correct. Feature flags are overridden in the tests that need custom programs
 * on the screen.
 */
import { screen, within } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { openFromOutside } from '#design/layer/openDialog.ts';
import { noFilters } from '#features/filters/filters.ts';
import { changeFilters } from '#features/filters/filterState.ts';
import { notificationTapped } from '#features/notifications/taps.ts';
import { changeDraft, readDraft } from '#features/workoutDraft/currentDraft.ts';
import { toSets } from '#features/workoutDraft/draftSets.ts';
import { fillDraft } from '#features/workoutDraft/openDraft.ts';
import { Program } from '#models/catalogue/program.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { change } from '#models/kernel/record.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goTo, openHomeTab, reopen } from '#navigation/navigator.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { createSampleDatabase } from '../../../mock-server/data/database.ts';
import { renderScreen } from '../../../tests/renderScreen.tsx';
import { createProgram, openOwnProgram } from './programs/ownPrograms.ts';

test('ProgramBuilderScreen keeps an unfinished program as a draft, and lists it once when it is saved', async () => {
  const app = await renderScreen('workoutPicker', {}, { as: 'active-member' });
  app.back();
  void createProgram('Custom Workouts');
  await app.fill('Program Name', 'Mine');
  await app.tap('Create');
  await app.seePage('programBuilder');
  const drafts = () => selectFromStore((state) => state.draftUserPrograms) ?? [];
  for (const title of ['Legs', 'Garage Special']) {
    await app.tap('Add Workout');
    await app.tap(title);
    await app.see(`Delete: ${title}`);
  }
  expect(drafts()[0]!.workouts).toHaveLength(2);
  // Two workouts are not enough to save at the initial number per week.
  expect(await app.see('Save')).toBeDisabled();
  const perWeek = within(screen.getByRole('group', { name: 'Workouts Per Week' }));
  // A double click lowers the number by two steps. The two chosen workouts then reach into a
  // second week, and the program can be saved.
  await app.user.dblClick(perWeek.getByLabelText(/^Decrease/));
  await app.see('WEEK 2');
  await app.tap('Save');
  await app.seePage('notFound');
  // Saving has to move the program from the drafts to the finished programs. If it stayed in both,
  // the list would show it twice.
  expect(drafts()).toEqual([]);
  expect(selectFromStore((state) => state.userPrograms)).toMatchObject([
    { name: 'Mine', publishState: 'published' },
  ]);

  storeActions().setFeatureFlagOverrides(new Map([['mobile_custom_programs', true]]));
  openOwnProgram(selectFromStore((state) => state.userPrograms)![0]!, 'Custom Workouts');
  await app.see('Workout 2');
  await app.dontSee(/join program/i);
  await app.dontSee('Share');
  const about = [endpoints.programDetails, endpoints.programRecommendations];
  // The app requests no data about custom programs, because they exist only on the phone.
  expect(about.flatMap((one) => app.server.requests(one))).toEqual([]);

  await app.tap('Edit Your Program');
  // A name made only of a space counts as missing, so the prompt for a name appears.
  await app.fill('Program Name', ' ');
  await app.see('Name Your Program');
  await app.fill('Program Name', 'Ours');
  app.back();
  await app.see('Exit without saving?');
  // Cancelling the exit keeps the edited name, which the save below then stores.
  await app.tap('Cancel');
  await app.tap('Save');
  expect(selectFromStore((state) => state.userPrograms)![0]!.name).toBe('Ours');
});

test('CustomWorkoutsScreen lists an unsaved draft only if the member has changed it', async () => {
  const [legs] = createSampleDatabase().members.get('active-member')!.customWorkouts;
  const app = await renderScreen('app', {}, { as: 'active-member' });
  openHomeTab('workoutBuilder');
  const options = { howCreated: 'workoutGenerator' } as const;
  // Filling the draft from a saved workout changes nothing yet, so the screen must list only the
  // workout itself and no draft. The changed title below is what makes the draft appear as a row
  // of its own.
  await fillDraft(legs!, options);
  await app.see('Legs');
  await app.dontSee('Draft');
  changeDraft((draft) => change(draft, { title: 'Legs and More' }));
  await app.tap('Legs and More');
  await app.see('Refresh Movements');
});

test('CustomWorkoutsScreen removes a workout that was deleted on another phone when the member opens it', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  openHomeTab('workoutBuilder');
  await app.see('Legs');
  // The row is already on the screen when the workout disappears from the server, so the tap opens
  // a workout that only this phone still lists.
  app.server.db.members.get('active-member')!.customWorkouts = [];
  await app.tap('Legs');
  await app.see('This workout no longer exists');
  app.back();
  await app.see('Garage Special');
  await app.dontSee('Legs');
});

test('CustomWorkoutsScreen shows a workout from another phone when the member returns to the app', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  openHomeTab('workoutBuilder');
  await app.see('Legs');
  const member = app.server.db.members.get('active-member')!;
  member.customWorkouts = [change(member.customWorkouts[0]!, { id: 'new', title: 'Brand New' })];
  // Only the date is faked. Real timers keep running, so the waiting inside the helper calls still
  // works.
  vi.useFakeTimers({ toFake: ['Date'] });
  // A jump of 31 minutes makes the loaded list old enough to be reloaded, and the visibility event
  // stands for the member's return to the app.
  vi.setSystemTime(Date.now() + 31 * 60_000);
  document.dispatchEvent(new Event('visibilitychange'));
  await app.see('Brand New');
  await app.dontSee('Legs');
});

test('a duplicate has the sets that were saved on another phone', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  const member = app.server.db.members.get('active-member')!;
  const legs = member.customWorkouts.find(({ title }) => title === 'Legs')!;
  const body = [Workout.write(change(legs, { sets: undefined }))]; // lists can lack the sets
  app.server.reply(endpoints.userWorkouts, { body, headers: { 'pg-total': '1' } }, Infinity);
  // This request gives the phone the old sets before the server's copy is cut down to one. The
  // duplicate can therefore have one set only if the sets are fetched again when it is made.
  await apiRequest(endpoints.workoutDetails, { params: { workoutId: legs.id! } });
  member.customWorkouts = [change(legs, { sets: legs.sets!.slice(0, 1) })];
  openHomeTab('workoutBuilder');
  await app.tap('Utility Menu: Legs');
  await app.tap('Duplicate');
  await app.tap('Create');
  await app.seePage('workoutDraft');
  expect(toSets(readDraft())).toHaveLength(1);
});

test('CustomWorkoutsScreen shows a retry button instead of all workouts when a search fails', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  openHomeTab('workoutBuilder');
  await app.see('Legs');
  // The failure lasts until the server is reset below, so a repeated request can't hide the retry
  // button.
  app.server.fail(endpoints.workoutFilter, 500, Infinity);
  changeFilters('customWorkouts', { ...noFilters, saved: true });
  await app.see('Try Again');
  // A failed search must not look like a search without results, for which the screen falls back
  // to the full list.
  await app.dontSee('Legs');
  app.server.reset();
  await app.tap('Try Again');
  await app.dontSee('Try Again');
});

test('CustomWorkoutsScreen can delete an unfinished program without a name', async () => {
  const app = await renderScreen('app', {}, { as: 'active-member' });
  storeActions().setFeatureFlagOverrides(new Map([['mobile_custom_programs', true]]));
  // The empty name is the point of this test. The row shows "Name Your Program" instead, which is
  // why the menu below is found under that label.
  storeActions().addDraftUserProgram(
    Program.make({
      id: 'unnamed',
      name: '',
      description: '',
      weeks: 2,
      workoutsPerWeek: 3,
      publishState: 'draft',
      level: 'custom',
    }),
  );
  openHomeTab('workoutBuilder');
  await app.tap('Programs');
  await app.tap('Utility Menu: Name Your Program');
  await app.tap('Delete');
  await app.see('Delete program?');
  // Without a name the dialog leaves out the sentence that asks about the program, and the final
  // message calls it "Custom Program".
  await app.dontSee(/sure you want to delete/);
  await app.tap('Delete');
  await app.see('Custom Program was deleted!');
});

test('ProgramBuilderScreen lets the member return to unsaved changes after a notification', async () => {
  const app = await renderScreen('help', {}, { as: 'active-member' });
  const program = Program.make({
    id: 'own',
    name: 'Mine',
    description: 'Old',
    weeks: 2,
    workoutsPerWeek: 1,
    publishState: 'published',
    level: 'custom',
    workouts: [Workout.make({ id: 'first' }), Workout.make({ id: 'second' })],
  });
  storeActions().addUserProgram(program);
  // Edits the description without saving and then taps a notification. The app moves to its main
  // page at once and only then asks about the unsaved changes, so the question appears on top of
  // another page.
  const interrupt = async (description: string) => {
    goTo('programBuilder', { programId: 'own' });
    await app.fill('Description', description);
    notificationTapped({ type: 'routineReminderNotification' });
    await app.seePage('app');
    await app.see('Exit without saving?');
  };
  // Exit drops the changes, so the next call starts from the stored program again. Cancel leads
  // back to the builder with its edits.
  await interrupt('Dropped');
  await app.tap('Exit');
  await interrupt('New');
  await app.tap('Cancel');
  await app.seePage('programBuilder');
  // Kept so that the page can be reopened after saving, when its edits are no longer unsaved.
  const returned = currentStack();
  app.back();
  await app.see('Exit without saving?');
  await app.tap('Cancel');
  await app.tap('Save');
  await app.seePage('app');
  reopen(returned); // the browser's Forward
  await app.seePage('app');
  // Going forward to the finished editor must neither reopen it nor ask again, and the saved
  // description must survive.
  expect(selectFromStore((state) => state.userPrograms)).toMatchObject([{ description: 'New' }]);
  await app.dontSee('Exit without saving?');

  await interrupt('Outdated');
  void openFromOutside(() => goTo('help', {})); // as a second notification does
  await app.seePage('help');
  // The stored program is now newer than the edits that wait behind the dialog. Cancel must not
  // bring those edits back, because saving them would overwrite the newer description.
  storeActions().updateUserProgram(change(program, { description: 'Newer' }));
  app.back();
  await app.tap('Cancel');
  await app.dontSee('Custom Program');
});

test('ProgramBuilderScreen opens the custom workouts if the program was deleted', async () => {
  // No program has this id, so the builder has nothing to edit and has to leave by itself.
  const app = await renderScreen('programBuilder', { programId: 'gone' }, { as: 'active-member' });
  await app.seePage('app');
  expect(currentStack().tabs.current).toBe('workoutBuilder');
});
