/*
 * Simulates two channels of a watch, with separate event sources for workout data and
 * reachability. Data from the app is recorded in shown, and timers send events back: a heart rate
 * each second after the start of a workout, then a summary once the app reports a saved one.
 * setHandlers must have been called before that, because the exchange first asks the app for its
 * own summary through answers.
 */
import type { HostAnswers } from '#host/channel.ts';
import { eventSource } from './eventSource.ts';
import type { MockChannel } from './mockHost.ts';

type State = readonly [state: number, flags: readonly boolean[], ...rest: unknown[]];

const LAST_WORKOUT_SAVED = 3;

/**
 * Simulates a watch. It measures the heart rate, and exchanges summaries at the end of a workout.
 */
export function watch() {
  const shown: Record<string, unknown> = {};
  const events = eventSource();
  const reach = eventSource();
  const emit = (...event: readonly [name: string, value?: unknown]): void => events.emit(event);
  let answers: HostAnswers = {};
  let beat: ReturnType<typeof setInterval> | undefined;
  let isReachable = true;
  const show =
    (name: string) =>
    ([value]: readonly unknown[]): void => {
      shown[name] = value;
    };

  async function swapSummaries(): Promise<void> {
    shown['summary'] = await answers['getMobileWorkoutSummary']!();
    setTimeout(() => emit('sendWatchWorkoutSummary', [150, 120, 90, 210.5]));
  }
  const workout: MockChannel = {
    name: 'com.wexal.mobile/watch_workout',
    methods: {
      isBusyByTrainer: () => false,
      startWatchWorkout: () => {
        // A second start would otherwise leave the first timer running, with nothing left to stop
        // it.
        clearInterval(beat);
        beat = setInterval(() => emit('updateHeartRate', 118), 1_000);
      },
      updateWorkoutState: ([state]: readonly [State]) => {
        shown['state'] = state;
        const [activity, flags] = state;
        // Activity 0 keeps the heart rate running; any other value stops it, even if no workout
        // was saved.
        if (activity === 0) return;
        clearInterval(beat);
        // With flags [false, false, false, true], the exchange starts in a later task, so
        // updateWorkoutState returns before the app is asked.
        if (flags[LAST_WORKOUT_SAVED]) setTimeout(() => void swapSummaries());
      },
      setWorkoutName: show('workout'),
      setWorkoutMovementName: show('movement'),
      setProgressBar: show('progress'),
      setHeartRateZones: show('zones'),
    },
    subscribe: events.subscribe,
    setHandlers: (given) => (answers = given),
  };
  const utilities: MockChannel = {
    name: 'com.wexal.mobile/watch_utilities',
    methods: { isPaired: () => true, isReachable: () => isReachable },
    subscribe: reach.subscribe,
  };
  return {
    channels: [workout, utilities],
    /** The workout data that the watch displays. */
    shown,
    emit,
    comeIntoReach(value: boolean): void {
      // Set before the event, so that a listener that calls isReachable gets the new value.
      isReachable = value;
      reach.emit(['updateReachabilityStatus', value]);
    },
  };
}
