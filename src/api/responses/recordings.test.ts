import { expect, test } from 'vitest';
import type { SetWithFeedbackMetadata } from '#models/activity/formFeedback.ts';
import {
  WorkoutSetActivitiesUpload,
  WorkoutSetActivitiesUploadFile,
} from '#models/activity/setActivity.ts';
import { list } from '#models/kernel/collections.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { receive } from './testing.ts';

test('deleted recordings take their own feedback along', () => {
  const params = { userId: 'me', workoutSetActivityId: 'set' };
  const file = WorkoutSetActivitiesUploadFile.make({
    uploadId: 'full',
    uploadType: '',
    mimeType: '',
  });
  const upload = (id: string, isFull: boolean) =>
    WorkoutSetActivitiesUpload.make({
      id,
      userId: 'me',
      workoutSetActivityId: 'set',
      movementId: '',
      files: isFull ? [file] : [],
    });
  const body = list(WorkoutSetActivitiesUpload).write([
    upload('empty', false),
    upload('full', true),
  ]);
  const metadata = {} as SetWithFeedbackMetadata;
  const known = newAppState({
    workoutSetActivitiesFormFeedbackMetadata: new Map([
      ['full', metadata],
      ['other', metadata],
    ]),
  });
  const loaded = receive(known, endpoints.workoutSetActivitiesUploads, body, { params });
  expect(loaded.workoutSetActivitiesUploads?.get('set')).toEqual([upload('full', true)]);

  const exchange = { method: 'delete', params } as const;
  const state = receive(loaded, endpoints.workoutSetActivitiesUploads, {}, exchange);
  expect(state.workoutSetActivitiesUploads).toEqual(new Map());
  expect([...(state.workoutSetActivitiesFormFeedbackMetadata?.keys() ?? [])]).toEqual(['other']);
});

test('feedback is remembered in the order of its use, since its moment is not', () => {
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
  const body = [
    entry('sure', 0.9),
    entry('timed', 0.2, 5_000),
    entry('timed and sure', 0.5, 2_000),
  ];
  const { feedbackBySetActivityId } = receive(newAppState(), endpoints.triggeredFeedback, body);
  expect(
    feedbackBySetActivityId.get('set')!.map(({ triggeredFeedback }) => triggeredFeedback.id),
  ).toEqual(['timed and sure', 'timed', 'sure']);
});
