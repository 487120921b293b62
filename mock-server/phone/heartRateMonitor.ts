import { eventSource } from './eventSource.ts';
import type { MockChannel } from './mockHost.ts';

type Emit = (event: readonly [name: string, value?: unknown]) => void;

const monitors = [
  ['chest-strap', 'Pulse Strap 9'],
  ['wristband', 'Beat Band'],
];

/** Returns a heart rate that rises and falls again within four minutes. */
const beatsAfter = (seconds: number): number =>
  Math.round(115 - 45 * Math.cos((seconds / 120) * Math.PI));

/** Simulates two heart-rate monitors. The member wears the one that is connected. */
export function mockHeartRateMonitor(): MockChannel & { readonly emit: Emit } {
  const { subscribe, ...events } = eventSource();
  const emit: Emit = events.emit;
  let beat: ReturnType<typeof setInterval> | undefined;
  let seconds = 0;
  const rest = () => clearInterval(beat);
  return {
    name: 'com.wexal.mobile/heart_rate_monitor',
    methods: {
      checkBleAvailable: () => [2],
      startScanning: () => monitors.forEach((one) => emit(['onDeviceDiscovered', one])),
      stopScanning: () => {},
      connectToDevice: () => {},
      disconnect: rest,
      subscribeHeartRate: () => {
        rest();
        beat = setInterval(() => emit(['onNewHeartRate', beatsAfter(seconds++)]), 1_000);
      },
      unsubscribeHeartRate: rest,
    },
    subscribe,
    emit,
  };
}
