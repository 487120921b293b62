/*
 * Keeps the watch in step with the player for one workout. A loop waits until the watch is
 * reachable, starts the workout there, connects the player's state and sections to watch calls and
 * the watch's events to the player, and undoes these subscriptions when the connection drops.
 * `isShown`, `flags` and `zones` are shared by the inner functions and outlive an interruption, so
 * a watch that comes back gets the latest values. The abort controller is used once, so an ended
 * mirror can't be started again.
 */
import { showAlert } from '#design/layer/showAppModal.tsx';
import { sleep } from '#host/timeouts.ts';
import type { WatchEvent } from '#host/watch.ts';
import {
  answerWatch,
  clearWatch,
  isWatchBusyByTrainer,
  isWatchPaired,
  isWatchReachable,
  notifyWatchOfSecondsLeft,
  notifyWatchOfStart,
  sendWatchWorkoutState,
  setWatchHeartRateZones,
  setWatchMovementName,
  setWatchProgressBar,
  setWatchWorkoutName,
  startWatchWorkout,
  subscribeToWatch,
  subscribeToWatchReachability,
} from '#host/watch.ts';
import { playerTexts } from '#l10n/player.ts';
import type { HeartRateValue, HeartRateZones } from '#models/activity/heartRate.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { MobileWorkoutInfo, WatchWorkoutInfo } from '#models/devices/watch.ts';
import { initialWatchFlags } from '#models/devices/watch.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { subscribeToCountdown } from '../video/subscribeToCountdown.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';
import { nextChapter, previousChapter } from '../workout/chapters.ts';
import { swapSummaries } from './swapSummaries.ts';
import { watchProgressBar } from './watchProgressBar.ts';

const log = namedLogger('AW_CONTROLLER');
const RETRY_MS = 5_000;
const RESEND_MS = 5_000;

/** Resolves when the watch becomes reachable, or unreachable if `expected` is false. */
const whenReachable = (expected: boolean, signal: AbortSignal): Promise<void> =>
  new Promise((resolve) => {
    const check = (isReachable: boolean) => {
      if (isReachable === expected) end();
    };
    const stop = subscribeToWatchReachability(check);
    const end = () => {
      stop();
      resolve();
    };
    // An abort resolves the promise instead of rejecting it, so callers must check
    // `signal.aborted` after waiting.
    signal.addEventListener('abort', end);
    // A signal that is already aborted doesn't fire the event again. Otherwise, the current state
    // is queried, because the watch may already be in the expected state.
    if (signal.aborted) end();
    else isWatchReachable().then(check, reportCaughtError);
  });

async function startWatchApp(signal: AbortSignal): Promise<void> {
  // A failed start is tried again after 5 seconds, without a limit on attempts, until the signal
  // is aborted.
  while (!signal.aborted) {
    try {
      await startWatchWorkout();
      return;
    } catch {
      await sleep(RETRY_MS, signal);
    }
  }
}

interface MirrorOptions {
  readonly workout: Workout;
  readonly player: TimelinePlayer;
  readonly onHeartRate: (value: HeartRateValue) => void;
  readonly onShown: () => void;
  /** Called when the watch becomes unreachable. */
  readonly onLost: () => void;
}

export type WatchMirror = ReturnType<typeof mirrorOnWatch>;

/**
 * Shows a workout on the member's watch until `end` or `finish` is called. The watch controls the
 * player and measures the heart rate. After an interruption, it continues.
 */
export function mirrorOnWatch({ workout, player, onHeartRate, onShown, onLost }: MirrorOptions) {
  const controller = new AbortController();
  let isShown = false;
  let zones: HeartRateZones | undefined;
  // `workoutHasNoMovements` is true both when the sets are undefined and when the list is empty.
  const initialFlags = { ...initialWatchFlags, workoutHasNoMovements: !workout.sets?.length };
  let flags = initialFlags;
  // Filled by `show` and emptied by `hide`.
  const stops: (() => void)[] = [];

  // For calls that nobody waits for. A failure is reported and doesn't interrupt the player's
  // callbacks.
  const send = (call: Promise<unknown>): void => void call.catch(reportCaughtError);
  // A function, not an object, so that each answer to the watch has the values of that moment.
  const state = () => ({
    state: isShown ? ('active' as const) : ('inactive' as const),
    flags,
    pauseDuration: isShown && flags.paused ? 0 : undefined,
  });
  // Changes are kept even while the workout isn't shown, but only sent while it is. Without an
  // argument, the call just sends the current state again.
  function change(changes: Partial<typeof flags> = {}): void {
    flags = { ...flags, ...changes };
    if (isShown) send(sendWatchWorkoutState(state()));
  }
  // Without an argument, or with undefined, this sends the last known zones again. Zones that
  // arrive before the watch is ready are kept until `show` sends them.
  function showZones(known = zones): void {
    zones = known;
    if (isShown && zones) send(setWatchHeartRateZones(zones.heartRateZoneBoundaries));
  }

  function handleEvent(event: WatchEvent): void {
    const sections = player.timeline()?.sections;
    if (event.kind === 'heartRate') onHeartRate(event.value);
    else if (event.kind === 'pause') player.pause();
    else if (event.kind === 'resume') player.play();
    else if (event.kind === 'previousMovement')
      player.seekTo(previousChapter(sections, player.position()));
    else if (event.kind === 'nextMovement') {
      // Undefined if there is no next chapter. The player then stays where it is.
      const start = nextChapter(sections, player.position());
      if (start !== undefined) player.seekTo(start);
    }
  }

  function show(): void {
    // Must come first, because `change` and `showZones` send nothing while this is false.
    isShown = true;
    const followPace = () => change({ paused: player.state.getState().pace === 'paused' });
    followPace();
    send(setWatchWorkoutName(workout.title ?? ''));
    showZones();
    // Until the workout ends, a request for the summary is rejected. `swapSummaries` registers the
    // answer with the real measurements.
    answerWatch({
      state,
      summary: () => Promise.reject(new Error('The workout has not ended yet')),
    });
    // Read once per `show`. If the player has no timeline at this moment, no progress bar is sent.
    const blocks = player.timeline()?.sections?.filter(({ name }) => name === 'progressBlock');
    // The timer passes no changes, so it repeats the whole state every 5 seconds.
    const resending = setInterval(change, RESEND_MS);
    stops.push(
      subscribeToWatch(handleEvent),
      player.state.subscribe(followPace),
      player.followSection('durationGoal', (effort) => change({ setInProgress: Boolean(effort) })),
      player.followSection('sectionTitle', (part) => send(setWatchMovementName(part?.title ?? ''))),
      player.followSection('progressBlock', (block) => {
        if (block && blocks) send(setWatchProgressBar(watchProgressBar(blocks, block)));
      }),
      player.followSection('startSound', (mark) => mark && send(notifyWatchOfStart())),
      subscribeToCountdown(player, (secondsLeft) => send(notifyWatchOfSecondsLeft(secondsLeft))),
      () => clearInterval(resending),
    );
  }
  function hide(): void {
    isShown = false;
    // `splice(0)` empties the list while returning its items, so each subscription is stopped once
    // and a second `hide` does nothing.
    for (const stop of stops.splice(0)) stop();
  }

  async function run(signal: AbortSignal): Promise<void> {
    while (!signal.aborted && (await isWatchPaired())) {
      // Asks only a reachable watch, and a failed query counts as not busy. If a trainer uses the
      // watch, the loop ends after the alert, so the mirror doesn't try again.
      if ((await isWatchReachable()) && (await isWatchBusyByTrainer().catch(() => false))) {
        const { appleWatchIsOccupiedByTrainer: title } = playerTexts;
        return showAlert(title, playerTexts.appleWatchIsOccupiedByTrainerDescription);
      }
      await startWatchApp(signal);
      await whenReachable(true, signal);
      // `end` may have been called during the wait. Without this check, the workout would be shown
      // after its end, with subscriptions that nothing stops.
      if (signal.aborted) return;
      show();
      onShown();
      await whenReachable(false, signal);
      if (signal.aborted) return;
      log.debug('Not reachable, handle interruption');
      hide();
      onLost();
      // Without this wait, the loop would go straight back to starting the workout while the watch
      // is out of reach.
      await whenReachable(true, signal);
      log.debug('Reachable again, start workout');
    }
  }
  void run(controller.signal).catch(reportCaughtError);

  async function end(lastFlags = initialFlags): Promise<void> {
    log.debug('End workout');
    // Remembered before `hide` resets it. A second call finds false and returns early, so an `end`
    // after `finish` doesn't overwrite the last flags.
    const wasShown = isShown;
    controller.abort();
    hide();
    if (!wasShown) return;
    // Set after `hide`, so the final state is sent as inactive, together with these flags.
    flags = lastFlags;
    await clearWatch();
    await sendWatchWorkoutState(state());
  }

  return {
    showZones,
    /** Ends the workout on the watch when the member leaves. */
    end: () => end(),
    /**
     * Ends the workout on the watch, and returns its measurements. Returns undefined if the watch
     * doesn't show the workout.
     */
    async finish(info: MobileWorkoutInfo): Promise<WatchWorkoutInfo | undefined> {
      if (!isShown) return undefined;
      log.debug('Finish workout');
      const lastFlags = { ...flags, atLeastOneSetCompleted: true, lastWorkoutSaved: true };
      log.debug('Finished workout. Starting sync process');
      // Wait for the request of the watch before the end is sent, because the watch may respond
      // immediately.
      const [measured] = await Promise.all([swapSummaries(info), end(lastFlags)]);
      return measured;
    },
  };
}
