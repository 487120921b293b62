import { screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { selectFromStore } from '#store/appStore.ts';
import { openScreen } from '../../../tests/openScreen.tsx';
import { createProgram, openOwnProgram } from './programs/ownPrograms.ts';

test('a program is filled with own workouts, kept while it is unfinished, and listed once', async () => {
  const app = await openScreen('workoutPicker', {}, { as: 'active-member' });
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
  expect(await app.see('Save')).toBeDisabled();
  const perWeek = within(screen.getByRole('group', { name: 'Workouts Per Week' }));
  await app.user.dblClick(perWeek.getByLabelText(/^Decrease/));
  await app.see('WEEK 2');
  await app.tap('Save');
  await app.seePage('notFound');
  expect(drafts()).toEqual([]);
  expect(selectFromStore((state) => state.userPrograms)).toMatchObject([
    { name: 'Mine', publishState: 'published' },
  ]);

  openOwnProgram(selectFromStore((state) => state.userPrograms)![0]!, 'Custom Workouts');
  await app.see('Workout 2');
  expect(app.cloud.requests(endpoints.programDetails)).toEqual([]); // it has none of these
});

test('the page of a program that was deleted leads to the member’s own', async () => {
  const app = await openScreen('programBuilder', { programId: 'gone' }, { as: 'active-member' });
  await app.seePage('app');
  expect(currentStack().tabs.current).toBe('workoutBuilder');
});
