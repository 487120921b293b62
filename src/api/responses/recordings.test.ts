/*
 * Checks two rules for data about filmed sets: form feedback goes away together with the
 * recordings it belongs to, and triggered feedback is stored sorted. Both tests send the response
 * through `applyResponse` with the path parameters of the request, since these name the set
 * concerned.
 */
import { expect, test } from 'vitest';
import type { SetWithFeedbackMetadata } from '#models/activity/formFeedback.ts';
import type { WorkoutSetActivitiesUpload } from '#models/activity/setActivity.ts';
import type { AppState } from '#models/AppState.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { applyResponse } from './testing.ts';

test('deleted recordings also remove their feedback', () => {
  // The tested reducer looks at ids and keys alone, so empty objects can stand in for the
  // metadata. The metadata is stored by upload id: 'own' belongs to an upload of the deleted set,
  // and 'other' doesn't.
  const metadata = {} as SetWithFeedbackMetadata;
  const known = newAppState({
    workoutSetActivitiesUploads: new Map([['set', [{ id: 'own' } as WorkoutSetActivitiesUpload]]]),
    workoutSetActivitiesFormFeedbackMetadata: new Map([
      ['own', metadata],
      ['other', metadata],
    ]),
  });
  const params = { userId: 'me', workoutSetActivityId: 'set' };
  const exchange = { method: 'delete', params } as const;
  const state = applyResponse(known, endpoints.workoutSetActivitiesUploads, {}, exchange);
  expect(state.workoutSetActivitiesUploads).toEqual(new Map());
  expect([...(state.workoutSetActivitiesFormFeedbackMetadata?.keys() ?? [])]).toEqual(['other']);
});

test('triggered feedback is stored in the order of its use, and removed by an empty response', () => {
  const entry = (id: string, score: number, timeInMs?: number) => ({
    triggeredFeedback: {
      id,
      setActivityId: 'set',
      triggerId: id,
      feedback: '',
      repNumber: 1,
      repMetaData: timeInMs === undefined ? null : { timeInMs },
    },
    score,
  });
  // Entries with a time come first, the earliest leading, so 2,000 precedes 5,000. 'sure' has no
  // time and goes last despite the highest score.
  const body = [
    entry('sure', 0.9),
    entry('timed', 0.2, 5_000),
    entry('timed and sure', 0.5, 2_000),
  ];
  const params = { setActivityId: 'set' };
  const state = applyResponse(newAppState(), endpoints.triggeredFeedback, body, { params });
  const idsIn = ({ feedbackBySetActivityId }: AppState) =>
    feedbackBySetActivityId.get('set')?.map(({ triggeredFeedback }) => triggeredFeedback.id);
  expect(idsIn(state)).toEqual(['timed and sure', 'timed', 'sure']);
  // The empty list replaces the entry of the set, which stays in the map with no feedback.
  const takenBack = applyResponse(state, endpoints.triggeredFeedback, [], { params });
  expect(idsIn(takenBack)).toEqual([]);
});
