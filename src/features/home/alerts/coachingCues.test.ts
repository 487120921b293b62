import { expect, test } from 'vitest';
import type { SetWithFeedbackMetadata } from '#models/activity/formFeedback.ts';
import type { WorkoutSetActivitiesUpload } from '#models/activity/setActivity.ts';
import type { WorkoutActivityData } from '#models/activity/workoutActivity.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { newAppState } from '#store/newAppState.ts';
import { selectSetsWithNewCoachingCuesCount } from './coachingCues.ts';

const film = (id: string, uploadType = 'Video') =>
  ({ id, files: [{ uploadType }] }) as unknown as WorkoutSetActivitiesUpload;
const cues = (setNumber: number, count = 1) =>
  ({ setNumber, formFeedbacks: Array(count).fill({}) }) as unknown as SetWithFeedbackMetadata;

test.each([
  { what: 'two films of one set count once', side: [cues(1), cues(1)], count: 1 },
  { what: 'a set without cues does not count', side: [cues(1, 0), cues(2)], count: 1 },
  {
    what: 'a film from the front has its own cues',
    side: [cues(1), cues(1)],
    front: cues(7),
    count: 2,
  },
  {
    what: 'nothing counts that was looked at',
    side: [cues(1), cues(2)],
    reviewed: ['set'],
    count: 0,
  },
])('$what', ({ side, front, reviewed = [], count }) => {
  const state = newAppState({
    workoutHistories: [{ id: 'latest' } as WorkoutHistory],
    workoutActivityData: new Map([
      ['latest', { workoutSetActivity: [{ id: 'set' }] } as unknown as WorkoutActivityData],
    ]),
    workoutSetActivitiesUploads: new Map([
      ['set', [film('0'), film('1', front && 'big.FrontVideo.mp4')]],
    ]),
    workoutSetActivitiesFormFeedbackMetadata: new Map(side.map((one, at) => [String(at), one])),
    workoutSetActivitiesFrontFormFeedbackMetadata: new Map(front && [['1', front]]),
    reviewedFeedbackBySetActivityId: reviewed,
  });
  expect(selectSetsWithNewCoachingCuesCount(state)).toBe(count);
});
