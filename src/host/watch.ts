import { HeartRateValue } from '#models/activity/heartRate.ts';
import {
  MobileSummaryMessage,
  WatchProgressBarItemMessage,
  WatchStateFlagsMessage,
  WatchStateMessage,
  WatchStateReplyMessage,
  WatchSummaryMessage,
} from '#models/devices/nativeWatch.ts';
import type {
  MobileWorkoutInfo,
  WatchWorkoutInfo,
  WatchWorkoutProgressBarItem,
  WorkoutWatchWrappedStateData,
} from '#models/devices/watch.ts';
import { bool, integer } from '#models/kernel/codecs.ts';
import { list } from '#models/kernel/collections.ts';
import { now, seconds } from '#models/kernel/dateTime.ts';
import { eventsOf, hostChannel } from './channel.ts';

// A watch can show and control the workout on the phone. Without a watch, these calls do nothing.

const WORKOUT = 'com.wexal.mobile/watch_workout';
const workout = hostChannel(WORKOUT);
const UTILITIES = 'com.wexal.mobile/watch_utilities';
const utilities = hostChannel(UTILITIES);

const stateMessage = ({ flags, ...data }: WorkoutWatchWrappedStateData) =>
  WatchStateMessage.make({ ...data, flags: WatchStateFlagsMessage.make(flags) });

export const isWatchPaired = async (): Promise<boolean> =>
  (await utilities.call('isPaired')) === true;
export const isWatchReachable = async (): Promise<boolean> =>
  (await utilities.call('isReachable')) === true;
/** True if the watch is being used by a workout on the trainer. */
export const isWatchBusyByTrainer = async (): Promise<boolean> =>
  (await workout.call('isBusyByTrainer')) === true;

/**
 * Calls the listener when the watch becomes reachable or unreachable, until the returned function
 * is called.
 */
export function subscribeToWatchReachability(listener: (isReachable: boolean) => void): () => void {
  const read = (event: unknown) => bool.read((event as readonly unknown[])[1]);
  const stop = eventsOf(UTILITIES, read)(listener);
  void utilities.call('subscribeReachability');
  return () => {
    stop();
    void utilities.call('unsubscribeReachability');
  };
}

export const startWatchWorkout = () => workout.call('startWatchWorkout');
export const sendWatchWorkoutState = (data: WorkoutWatchWrappedStateData) =>
  workout.call('updateWorkoutState', [WatchStateMessage.write(stateMessage(data))]);
export const setWatchWorkoutName = (name: string) => workout.call('setWorkoutName', [name]);
export const setWatchMovementName = (name: string) =>
  workout.call('setWorkoutMovementName', [name]);
export const setWatchHeartRateZones = (boundaries: readonly number[]) =>
  workout.call('setHeartRateZones', [boundaries]);
/** Notifies the watch that the member has started a movement that is measured by time. */
export const notifyWatchOfStart = () => workout.call('sendDurationMovementNotification');
export const notifyWatchOfSecondsLeft = (seconds: number) =>
  workout.call('sendDurationMovementSecondsLeftNotification', [seconds]);
export const setWatchProgressBar = (items: readonly WatchWorkoutProgressBarItem[]) =>
  workout.call('setProgressBar', [
    list(WatchProgressBarItemMessage).write(
      items.map((item) => WatchProgressBarItemMessage.make(item)),
    ),
  ]);

/** Removes the workout from the watch. */
export const clearWatch = () =>
  Promise.all([
    setWatchProgressBar([]),
    workout.call('setProgressBarTitle', ['']),
    workout.call('setProgressBarSubtitle', ['']),
    setWatchMovementName(''),
  ]);

export type WatchEvent =
  | { readonly kind: 'previousMovement' | 'nextMovement' | 'pause' | 'resume' | 'stop' }
  | { readonly kind: 'heartRate'; readonly value: HeartRateValue }
  | { readonly kind: 'summary'; readonly summary: WatchWorkoutInfo };

function readSummary(event: unknown): WatchWorkoutInfo {
  const { maxHeartRate, avgHeartRate, minHeartRate, caloriesBurned } =
    WatchSummaryMessage.read(event);
  if (maxHeartRate === undefined || avgHeartRate === undefined || minHeartRate === undefined)
    throw new Error('The summary of the watch has no heart rates');
  return { maxHeartRate, avgHeartRate, minHeartRate, caloriesBurned };
}

/**
 * Calls the listener for each input and measurement of the watch, until the returned function is
 * called.
 */
export function subscribeToWatch(listener: (event: WatchEvent) => void): () => void {
  let lastRate: number | undefined;
  const read = (event: unknown): WatchEvent | undefined => {
    const [name, argument] = event as readonly [string, unknown];
    if (name === 'sendWatchWorkoutSummary')
      return { kind: 'summary', summary: readSummary(argument) };
    if (name !== 'updateHeartRate') return { kind: name } as WatchEvent;
    // The watch sends 0 while it detects no heartbeat. Repeat the last heart rate then.
    const measured = integer.read(argument);
    lastRate = measured || lastRate;
    if (lastRate === undefined) return undefined;
    const reading = { timestamp: now(), heartRate: lastRate, isStalled: measured === 0 };
    return { kind: 'heartRate', value: HeartRateValue.make(reading) };
  };
  return eventsOf(WORKOUT, read)(listener);
}

interface WatchAnswers {
  readonly state: () => WorkoutWatchWrappedStateData | undefined;
  readonly summary: () => Promise<MobileWorkoutInfo>;
}

/** Registers the functions that provide the state and the summary of the workout to the watch. */
export const answerWatch = ({ state, summary }: WatchAnswers): void =>
  workout.answer({
    getWorkoutState: async () => {
      const data = state();
      const flags =
        data && WatchStateFlagsMessage.make({ ...data.flags, setInProgress: undefined });
      const reply = data && WatchStateMessage.make({ ...data, flags });
      return WatchStateReplyMessage.write(WatchStateReplyMessage.make({ state: reply }));
    },
    getMobileWorkoutSummary: async () => {
      const { duration, ...info } = await summary();
      const whole = Math.trunc(duration / seconds(1));
      return MobileSummaryMessage.write(MobileSummaryMessage.make({ ...info, duration: whole }));
    },
  });
