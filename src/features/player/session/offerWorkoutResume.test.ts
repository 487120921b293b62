import { act } from '@testing-library/react';
import { expect, test } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { openFromOutside } from '#design/layer/openDialog.ts';
import { interruptWorkout } from '#features/player/upload/testing.ts';
import type { MobilePlayerExtra } from '#models/navigation/extras.ts';
import { goTo } from '#navigation/navigator.ts';
import { appStore, selectFromStore } from '#store/appStore.ts';
import { groupBy } from '../../../../mock-server/data/lists.ts';
import { createMockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { startProperties } from '../workout/workoutProperties.ts';
import { offerWorkoutResume } from './offerWorkoutResume.ts';

const { catalogue } = createMockServer().db;
const [begun, other] = [
  ...groupBy(catalogue.programWorkouts, ({ workoutId }) => workoutId).values(),
].find((forms) => forms.length > 1)!;

test.each([
  ['in the same variation', 0, begun!.id],
  ['without its variation if the server has deleted that', 1, undefined],
])('offerWorkoutResume opens a workout %s', async (_how, failures, programWorkoutId) => {
  const { workoutId } = begun!;
  const app = await renderScreen(
    'workoutDetails',
    { workoutId: 'push-day' },
    {
      as: 'active-member',
      prepare: (server) => {
        if (failures > 0) server.fail(endpoints.programWorkoutAsWorkout, 404, failures);
        const seen = { ...catalogue.workout(workoutId)!, programWorkoutId: other!.id };
        appStore.replaceState({ ...appStore.getState(), workouts: new Map([[workoutId, seen]]) });
        interruptWorkout(workoutId, { programWorkoutId: begun!.id, workoutNumber: 3 });
      },
    },
  );
  void offerWorkoutResume();
  await app.tap('Continue');
  const { values } = await app.seePage('mobilePlayer');
  const extra = values['extra'] as MobilePlayerExtra;
  expect(extra.workout).toMatchObject({ programWorkoutId, workoutNumber: 3 });
  const reported = selectFromStore((state) => startProperties(state, extra));
  expect(reported).toMatchObject({ fromWhereTab: 'Home', fromWherePage: 'Home' });
});

test('the question about an interrupted workout stays until the member answers it', async () => {
  const app = await renderScreen(
    'workoutDetails',
    { workoutId: 'push-day' },
    { as: 'active-member', prepare: () => interruptWorkout('unknown') },
  );
  void offerWorkoutResume();
  await app.see('Resume Workout');
  act(() => interruptWorkout('unknown')); // the position changes
  app.setOnline(false);
  await app.tap('Continue');
  await app.tap('Got it');
  await app.see('Resume Workout');
});

test('offerWorkoutResume asks only once if a notification has hidden the first question', async () => {
  const prepare = () => interruptWorkout('unknown');
  const app = await renderScreen('help', {}, { as: 'active-member', prepare });
  void offerWorkoutResume();
  await app.see('Resume Workout');
  act(() => void openFromOutside(() => goTo('referral', {})));
  await app.dontSee('Resume Workout');
  void offerWorkoutResume(); // the member starts another workout
  await app.tap('Delete');
  await app.dontSee('Resume Workout');
  act(app.back);
  await app.seePage('help');
  await app.dontSee('Resume Workout');
});
