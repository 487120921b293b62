import type { HeartRateValue } from '#models/activity/heartRate.ts';
import type { HRMDevice } from '#models/devices/heartRateMonitor.ts';
import { sharedState } from '#store/sharedState.ts';
import { followHeartRate } from './monitors.ts';

interface HeartRateRecord {
  /** All that was measured, also the moments in which the heart was not felt. */
  readonly samples: readonly HeartRateValue[];
  /** None after the monitor was lost. */
  readonly latest?: HeartRateValue | undefined;
}

const nothing: HeartRateRecord = { samples: [], latest: undefined };

/** The heart rates of the workout that is under way, whatever has measured them. */
export const heartRateRecord = sharedState(nothing, {
  begun: () => nothing,
  felt: ({ samples }, latest: HeartRateValue) => ({ samples: [...samples, latest], latest }),
  lost: () => ({ latest: undefined }),
});

/** Begins a new record, and adds to it until the returned function is called. */
export function recordHeartRate(onLost: (device: HRMDevice | undefined) => void): () => void {
  const { begun, felt, lost } = heartRateRecord.actions;
  begun();
  return followHeartRate({
    onValue: felt,
    onLost: (device) => {
      lost();
      onLost(device);
    },
  });
}
