import { HeartRateValue } from '#models/activity/heartRate.ts';
import type { HRMDevice } from '#models/devices/heartRateMonitor.ts';
import { now } from '#models/kernel/dateTime.ts';
import { selectFromStore } from '#store/appStore.ts';
import { createSharedStore } from '#store/sharedState.ts';
import { selectInterruptedWorkout } from '#store/workoutActivities.ts';
import { subscribeToHeartRate } from './monitors.ts';

interface HeartRateRecord {
  /** All measurements, including those without a signal. */
  readonly samples: readonly HeartRateValue[];
  /** Undefined after the connection to the monitor was lost. */
  readonly latest?: HeartRateValue | undefined;
}

const nothing: HeartRateRecord = { samples: [], latest: undefined };

/** The heart rates of the current workout, from a monitor or a watch. */
export const heartRateRecord = createSharedStore(nothing, {
  started: () => nothing,
  measured: ({ samples }, latest: HeartRateValue) => ({ samples: [...samples, latest], latest }),
  lost: () => ({ latest: undefined }),
});

/**
 * Adds measurements to the record until the returned function is called. Starts a new record,
 * unless an interrupted workout can continue.
 */
export function recordHeartRate(onLost: (device: HRMDevice | undefined) => void): () => void {
  const { started, measured, lost } = heartRateRecord.actions;
  if (!selectFromStore(selectInterruptedWorkout)) started();
  const stop = subscribeToHeartRate({
    onValue: measured,
    onLost: (device) => {
      lost();
      onLost(device);
    },
  });
  return () => {
    stop();
    // The workout may continue much later. The last heart rate must not count until then.
    if (heartRateRecord.read().latest)
      measured(HeartRateValue.make({ timestamp: now(), heartRate: 0, isStalled: true }));
  };
}
