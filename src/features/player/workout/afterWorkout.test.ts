import { act } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { runTask } from '#design/hooks/runTask.ts';
import { loadProgram } from '#features/details/program/programRequests.ts';
import { notificationTapped } from '#features/notifications/taps.ts';
import type { AppState } from '#models/AppState.ts';
import { Workout } from '#models/catalogue/workout.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { newAppState } from '#store/newAppState.ts';
import { createSampleDatabase } from '../../../../mock-server/data/database.ts';
import { renderScreen, waitUntil } from '../../../../tests/renderScreen.tsx';
import { continueAfterWorkout, selectProgramToJoin, withoutArticle } from './afterWorkout.ts';

test.each([
  ['a workout from the middle of a program', {}, 2, true],
  ['the last workout', {}, 3, false],
  ['a workout of a member who is in a program', { enrolledInProgram: true }, 2, false],
  [
    'a workout of a member who has turned offers off',
    { userSettings: { joinProgramPromptEnabled: false } },
    2,
    false,
  ],
])(
  'selectProgramToJoin decides if the program is offered after %s',
  (_which, known, workoutNumber, isOffered) => {
    const programs = new Map([['p', { programWorkouts: [{}, {}, {}] }]]);
    const state = newAppState({ programs, ...known } as unknown as Partial<AppState>);
    const workout = Workout.make({ id: 'w', programId: 'p', workoutNumber });
    expect(selectProgramToJoin(state, workout) !== undefined).toBe(isOffered);
  },
);

test.each([
  ['The ULTRA Strength', 'ULTRA Strength'],
  ['An Easy Start', 'Easy Start'],
  ['Another A Day', 'Another A Day'],
])('withoutArticle of "%s" is "%s"', (name, spoken) => {
  expect(withoutArticle(name)).toBe(spoken);
});

test('continueAfterWorkout opens the schedule after the member has joined the program', async () => {
  const program = createSampleDatabase().catalogue.programs[0]!;
  const app = await renderScreen('app', {}, { as: 'new-member' });
  await loadProgram(program.id);
  const workout = Workout.make({ id: 'w', programId: program.id, workoutNumber: 1 });
  const isDone = runTask((context) => continueAfterWorkout(context, { workout }, 'done'));
  await app.see(/^Workout 1 of \d+ completed!/);
  const history = () => document.querySelector('#tab-activity main');
  await waitUntil(() => expect(history()).not.toBeNull()); // the hidden tabs render later
  history()!.scrollTop = 1_000;
  await app.tap('Do not show me again.');
  app.server.fail(endpoints.adjustmentSettings, 400, 1, 'put');
  await app.tap('Join');
  await isDone;
  await app.seePage('cadence');
  await app.see('Failed to update. Please try again.'); // the member has joined the program, but without adjustments
  expect(history()!.scrollTop).toBe(0); // shows the new workout
  expect(app.server.requests(endpoints.programSubscriptions)).toMatchObject([
    { body: { programId: program.id } },
  ]);
  expect(app.server.requests(endpoints.userSettings, 'post').at(-1)).toMatchObject({
    body: { joinProgramPromptEnabled: false },
  });
});

test('continueAfterWorkout keeps its offer open while the member reads a notification', async () => {
  const program = createSampleDatabase().catalogue.programs[0]!;
  const app = await renderScreen('app', {}, { as: 'new-member' });
  await loadProgram(program.id);
  const workout = Workout.make({
    id: 'w',
    type: 'custom',
    programId: program.id,
    workoutNumber: 1,
  });
  act(() => goTo('help', {}));
  const isDone = runTask((context) => continueAfterWorkout(context, { workout }, 'done'));
  await app.see(/^Workout 1 of \d+ completed!/);
  act(() => notificationTapped({ type: 'newFollowNotification' }));
  await app.see('No Followers Yet');
  act(app.back);
  await app.tap('Not Now');
  await isDone;
  expect(currentStack()).toMatchObject({ pages: [{ name: 'app' }], tabs: { current: 'activity' } });
});
