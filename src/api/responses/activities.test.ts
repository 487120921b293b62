import { expect, test } from 'vitest';
import type { WorkoutSetActivity } from '#models/activity/setActivity.ts';
import type { WorkoutActivity } from '#models/activity/workoutActivity.ts';
import { newAppState } from '#store/newAppState.ts';
import { endpoints } from '../endpoints.ts';
import { applyResponse } from './testing.ts';

const params = { userId: 'me', workoutActivityId: 'w' };
const upload = (id: string) => ({ method: 'post', params, body: { id } }) as const;

test('a successful upload marks its part of the workout as uploaded, whatever the response contains', () => {
  const set = (id: string, isUploaded = false) =>
    ({ id, workoutActivityId: 'w', isUploaded }) as WorkoutSetActivity;
  const recorded = {
    skeleton: { isUploaded: false },
    complete: { isUploaded: false },
    workoutSetActivities: [set('a'), set('b')],
  } as unknown as WorkoutActivity;
  const known = newAppState({ workoutActivities: new Map([['w', recorded]]) });

  const begun = applyResponse(known, endpoints.workoutActivitySkeleton, {}, upload('w'));
  const trained = applyResponse(begun, endpoints.workoutSetActivity, 'OK', upload('a'));
  const done = applyResponse(trained, endpoints.workoutActivityComplete, null, {
    method: 'put',
    params,
  });
  expect(done.workoutActivities?.get('w')).toEqual({
    skeleton: { isUploaded: true },
    complete: { isUploaded: true },
    workoutSetActivities: [set('b'), set('a', true)],
  });
});
