import { expect, test, vi } from 'vitest';
import { initialWatchFlags } from '#models/devices/watch.ts';
import { createMockHost } from '../../mock-server/phone/mockHost.ts';
import type { WatchEvent } from './watch.ts';
import { sendWatchWorkoutState, subscribeToWatch } from './watch.ts';

test('sendWatchWorkoutState sends all flags, and subscribeToWatch repeats the last heart rate while there is none', async () => {
  const updateWorkoutState = vi.fn<(args: readonly unknown[]) => void>();
  let emit: (event: unknown) => void = () => {};
  const subscribe = (listener: (event: unknown) => void) => {
    emit = listener;
    return () => {};
  };
  const name = 'com.wexal.mobile/watch_workout';
  vi.stubGlobal(
    'wexalHost',
    createMockHost([{ name, methods: { updateWorkoutState }, subscribe }]),
  );
  await sendWatchWorkoutState({ state: 'active', flags: { ...initialWatchFlags, paused: true } });
  const flags = [false, true, false, false, false, true, false, false];
  expect(updateWorkoutState).toHaveBeenCalledWith([[0, flags, null]]);

  const events: WatchEvent[] = [];
  subscribeToWatch((event) => events.push(event));
  for (const event of [
    ['updateHeartRate', 0],
    ['updateHeartRate', 120],
    ['updateHeartRate', 0],
  ])
    emit(event);
  emit(['nextMovement']);
  expect(events).toMatchObject([
    { value: { heartRate: 120, isStalled: false } },
    { value: { heartRate: 120, isStalled: true } },
    { kind: 'nextMovement' },
  ]);
});
