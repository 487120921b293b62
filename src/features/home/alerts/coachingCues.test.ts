import { act } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import type { SetWithFeedbackMetadata } from '#models/activity/formFeedback.ts';
import type { WorkoutSetActivitiesUpload } from '#models/activity/setActivity.ts';
import type { WorkoutActivityData } from '#models/activity/workoutActivity.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { minutes, plus, toDate } from '#models/kernel/dateTime.ts';
import type { Json } from '#models/kernel/json.ts';
import { openHomeTab } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { newAppState } from '#store/newAppState.ts';
import type { LocalCloud } from '../../../../standin/localCloud.ts';
import { openScreen } from '../../../../tests/openScreen.tsx';
import { loadLatestCoachingCues, selectSetsWithNewCoachingCuesCount } from './coachingCues.ts';

const film = (id: string, uploadType = 'Video') =>
  ({
    id,
    files: [{ uploadId: id, uploadType, mimeType: 'video/mp4' }],
  }) as unknown as WorkoutSetActivitiesUpload;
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

const as = 'beginner-member';

/** Some minutes after the beginning of the member's latest workout. */
function comeBack(after: number, { world }: LocalCloud): void {
  const { utcTimestamp: begunAt } = world.members.get(as)!.history[0]!;
  vi.setSystemTime(toDate(plus(begunAt, minutes(after))));
}

/** At home soon after a workout, while the cloud says this of the films of each set. */
async function openHomeAfterWorkout(body: Json) {
  const given = (cloud: LocalCloud) => {
    comeBack(60, cloud);
    cloud.reply(endpoints.workoutSetActivitiesUploads, { body }, Infinity);
  };
  const app = await openScreen('app', {}, { as, given });
  const asked = () => app.cloud.requests(endpoints.workoutSetActivitiesUploads).length;
  const known = () => selectFromStore((state) => state.workoutSetActivitiesUploads?.size);
  await expect.poll(() => asked() > 0 && known() === asked()).toBe(true);
  return { app, asked };
}

test.each<[string, Json]>([
  [
    'names without its files',
    [{ id: 'late', userId: '', workoutSetActivityId: '', movementId: '' }],
  ],
  ['does not name yet', []],
])('cues to a film that the cloud %s are told of once it has arrived', async (_what, body) => {
  const { app } = await openHomeAfterWorkout(body);
  app.cloud.reset();
  comeBack(300, app.cloud);
  act(() => openHomeTab('explore'));
  act(() => openHomeTab('home'));
  await app.see(/set with coaching cues/i);
});

test('later on, sets that nobody has filmed are asked about once an hour, for a day', async () => {
  const { app, asked } = await openHomeAfterWorkout([]);
  const sets = asked();
  for (const [after, times] of [
    [300, 2],
    [330, 2],
    [400, 3],
    [2_000, 3],
  ] as const) {
    comeBack(after, app.cloud);
    await loadLatestCoachingCues();
    expect(asked()).toBe(times * sets);
  }
});
