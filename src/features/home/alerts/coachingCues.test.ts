/*
 * Tests the count of sets with new coaching cues and the repeated requests for videos that the
 * server doesn't have at first. The first group calls the selector on a handmade state. The others
 * run the whole app against the mock server and move the clock relative to the start of the latest
 * workout, since the age of the workout and the time since the last request decide whether videos
 * are requested again.
 */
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
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { loadLatestCoachingCues, selectSetsWithNewCoachingCuesCount } from './coachingCues.ts';

/**
 * The upload and its file share one ID, which is also the key of the cues in the maps below. The
 * cast allows the fields that these tests don't need to be left out.
 */
const upload = (id: string, uploadType = 'Video') =>
  ({
    id,
    files: [{ uploadId: id, uploadType, mimeType: 'video/mp4' }],
  }) as unknown as WorkoutSetActivitiesUpload;
/**
 * The selector looks only at the number of feedbacks, so empty objects will do. A count of 0 gives
 * a set without cues.
 */
const cues = (setNumber: number, count = 1) =>
  ({ setNumber, formFeedbacks: Array(count).fill({}) }) as unknown as SetWithFeedbackMetadata;

// Both videos belong to the same set activity, so the expected count is the number of distinct set
// numbers with cues. In the third case the second video takes its cues from the front camera,
// which gives the set numbers 1 and 7 and a count of 2. In the last case the activity is reviewed,
// so both of its videos drop out.
test.each([
  { what: 'counts a set with two videos once', side: [cues(1), cues(1)], count: 1 },
  { what: 'ignores sets without cues', side: [cues(1, 0), cues(2)], count: 1 },
  {
    what: 'uses the cues of the front camera for its videos',
    side: [cues(1), cues(1)],
    front: cues(7),
    count: 2,
  },
  {
    what: 'ignores sets that the member has reviewed',
    side: [cues(1), cues(2)],
    reviewed: ['set'],
    count: 0,
  },
])('selectSetsWithNewCoachingCuesCount: $what', ({ side, front, reviewed = [], count }) => {
  // The position in side is the upload ID: the first cues belong to video 0, the second to video
  // 1. Without front, the second upload falls back to the default type and the map of front cues
  // is empty.
  const state = newAppState({
    workoutHistories: [{ id: 'latest' } as WorkoutHistory],
    workoutActivityData: new Map([
      ['latest', { workoutSetActivity: [{ id: 'set' }] } as unknown as WorkoutActivityData],
    ]),
    workoutSetActivitiesUploads: new Map([
      ['set', [upload('0'), upload('1', front && 'big.FrontVideo.mp4')]],
    ]),
    workoutSetActivitiesFormFeedbackMetadata: new Map(
      side.map((one, index) => [String(index), one]),
    ),
    workoutSetActivitiesFrontFormFeedbackMetadata: new Map(front && [['1', front]]),
    reviewedFeedbackBySetActivityId: reviewed,
  });
  expect(selectSetsWithNewCoachingCuesCount(state)).toBe(count);
});

const as = 'beginner-member';

/** Sets the clock to some minutes after the start of the member's latest workout. */
function comeBack(after: number, { db }: MockServer): void {
  const { utcTimestamp: begunAt } = db.members.get(as)!.history[0]!;
  vi.setSystemTime(toDate(plus(begunAt, minutes(after))));
}

/**
 * Opens the home tab an hour after a workout. The mock server returns this response for the videos
 * of each set.
 */
async function openHomeAfterWorkout(body: Json) {
  // The clock and the reply are set up in the callback, so that they are in place for the requests
  // that the app makes on its way to the home tab.
  const prepare = (server: MockServer) => {
    comeBack(60, server);
    server.reply(endpoints.workoutSetActivitiesUploads, { body }, Infinity);
  };
  const app = await renderScreen('app', {}, { as, prepare });
  const asked = () => app.server.requests(endpoints.workoutSetActivitiesUploads).length;
  const known = () => selectFromStore((state) => state.workoutSetActivitiesUploads?.size);
  // Waits until the store has an entry for as many sets as were requested, so a test moves the
  // clock only after the first round has ended. The check for more than 0 is needed because an
  // empty map would match a count of 0 requests.
  await expect.poll(() => asked() > 0 && known() === asked()).toBe(true);
  return { app, asked };
}

// A video can be late in two ways: the server lists the upload without its files, or it doesn't
// list it at all. Neither may be taken as the final answer.
test.each<[string, Json]>([
  ['returns without files', [{ id: 'late', userId: '', workoutSetActivityId: '', movementId: '' }]],
  ['leaves out', []],
])(
  'HomeScreen shows the coaching cues of a late video, which the server first %s',
  async (_what, body) => {
    // After the reset the mock server no longer gives the reply set up above. Nothing reloads by
    // itself here: leaving the home tab and coming back, four hours after the first round, has to
    // trigger the new request.
    const { app } = await openHomeAfterWorkout(body);
    app.server.reset();
    comeBack(300, app.server);
    act(() => openHomeTab('explore'));
    act(() => openHomeTab('home'));
    await app.see(/set with coaching cues/i);
  },
);

test('loadLatestCoachingCues requests missing videos at most once an hour, for a day', async () => {
  const { app, asked } = await openHomeAfterWorkout([]);
  const sets = asked();
  // The second number is the total of rounds so far, including the one at 60 minutes. At 300
  // minutes the last round is four hours old, so a second one follows. At 330 only 30 minutes have
  // passed, so the total stays at 2. At 400 it is 100 minutes, which gives the third. At 2000
  // minutes the workout is more than a day (1440 minutes) old, so nothing more is requested.
  for (const [after, times] of [
    [300, 2],
    [330, 2],
    [400, 3],
    [2_000, 3],
  ] as const) {
    comeBack(after, app.server);
    await loadLatestCoachingCues();
    expect(asked()).toBe(times * sets);
  }
});
