import { render, screen, waitFor } from '@testing-library/react';
import { userEvent } from '@testing-library/user-event';
import { beforeEach, expect, test, vi } from 'vitest';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { Dialogs } from '#design/layer/Dialogs.tsx';
import { signInWithPassword } from '#features/account/signIn.ts';
import { loadOwnAchievements } from '#features/achievements/achievementRequests.ts';
import { HeartRateValue } from '#models/activity/heartRate.ts';
import { now } from '#models/kernel/dateTime.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import type { TrackedEvent } from '#telemetry/analytics.ts';
import { trackedEvents } from '#telemetry/analytics.ts';
import { mockFetch } from '../../../../mock-server/mockFetch.ts';
import type { MockServer } from '../../../../mock-server/mockServer.ts';
import { createMockServer } from '../../../../mock-server/mockServer.ts';
import { heartRateDataOf, syncFinishedWorkout } from './finishedWorkout.ts';
import { finishWorkout, recordTestSet, startTestWorkout } from './testing.ts';

let server: MockServer;

beforeEach(async () => {
  server = createMockServer();
  vi.stubGlobal('fetch', mockFetch(server));
  await signInWithPassword('active-member@wexal.test', 'wexal-sample');
  render(<Dialogs />);
  startTestWorkout();
  recordTestSet('first');
  finishWorkout();
});

/** Makes the server return two achievements, one of them from this workout. */
function earn() {
  server.reply(endpoints.userAchievements, {
    body: ['done', 'another'].map((id) =>
      UserAchievement.write(
        UserAchievement.make({ achievementId: id, name: 'Early Bird', workoutActivityId: id }),
      ),
    ),
  });
  server.reply(endpoints.achievementStats, { body: { totalAchievements: 2 } });
}

test('syncFinishedWorkout loads the new achievements and logs those of this workout', async () => {
  const events: TrackedEvent[] = [];
  const close = trackedEvents.open((event) => events.push(event));
  await loadOwnAchievements('active-member');
  await apiRequest(endpoints.achievementStats, {
    params: { userId: 'active-member' },
    cache: true,
  });
  earn();
  expect(await syncFinishedWorkout('done', [])).toBe(true);
  close();
  expect(events.filter(({ event }) => event === 'achievementAchieved')).toMatchObject([
    { properties: { achievementId: 'done', achievementType: 'badge', totalAchievements: '2' } },
  ]);
});

test('syncFinishedWorkout lets the member retry or exit if the upload fails', async () => {
  server.fail(endpoints.workoutActivityComplete, 429, 2);
  const synced = syncFinishedWorkout('done', []);
  await userEvent.click(await screen.findByRole('button', { name: 'Retry' }));
  await userEvent.click(await screen.findByRole('button', { name: 'Exit' }));
  expect(await synced).toBe(false);
  expect(await syncFinishedWorkout('done', [])).toBe(true);
});

test('syncFinishedWorkout hides the spinner after an unexpected error', async () => {
  earn();
  const error = new TypeError('a bug in the app');
  vi.spyOn(trackedEvents, 'put').mockImplementation(({ event }) => {
    if (event === 'achievementAchieved') throw error;
  });
  await expect(syncFinishedWorkout('done', [])).rejects.toBe(error);
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
});

const beats = (...rates: readonly number[]) =>
  rates.map((heartRate) =>
    HeartRateValue.make({ timestamp: now(), heartRate, isStalled: heartRate === 7 }),
  );

test.each([
  { heartRates: beats(100, 0, 121, 7), figures: [100, 121, 110] },
  { heartRates: beats(0, 7), figures: undefined },
  { heartRates: [], figures: undefined },
])('heartRateDataOf ignores values without a signal: $figures', ({ heartRates, figures }) => {
  const data = heartRateDataOf('done', heartRates);
  expect(data && [data.minHeartRate, data.maxHeartRate, data.avgHeartRate]).toEqual(figures);
});
