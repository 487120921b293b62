/*
 * Ties a watch mirror to the lifetime of the component and passes its heart rates on to the shared
 * record. One effect creates the mirror and ends it when the setting, workout or player changes,
 * and another hands it the heart-rate zones. The ref gives that second effect and `finish` access
 * to the current mirror.
 */
import { useEffect, useRef, useState } from 'react';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { heartRateRecord } from '#features/devices/heartRate/heartRateRecord.ts';
import { monitors } from '#features/devices/heartRate/monitors.ts';
import { playerTexts } from '#l10n/player.ts';
import type { AppState } from '#models/AppState.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import type { MobileWorkoutInfo, WatchWorkoutInfo } from '#models/devices/watch.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import type { TimelinePlayer } from '../video/TimelinePlayer.ts';
import type { WatchMirror } from './mirrorOnWatch.ts';
import { mirrorOnWatch } from './mirrorOnWatch.ts';

/** Returns the phone's measurements of the workout that has just ended. */
function selectFinishedWorkout(state: AppState): MobileWorkoutInfo | undefined {
  const activity = state.workoutActivities?.get(state.ongoingWorkoutActivityId ?? '');
  // An activity without `complete` hasn't ended, so `finish` then leaves the watch alone.
  if (!activity?.complete) return undefined;
  const { skeleton, complete, calories } = activity;
  return {
    startTime: skeleton.beginTime,
    endTime: complete.endTime,
    duration: seconds(complete.totalDuration),
    caloriesBurned: calories?.caloriesBurned,
  };
}

interface OnWatch {
  readonly isShown: boolean;
  /**
   * Ends the workout on the watch. Returns the watch's measurements, or undefined if a heart-rate
   * monitor is connected.
   */
  readonly finish: () => Promise<WatchWorkoutInfo | undefined>;
}

/**
 * Shows the workout on the member's watch. No page has a setting for it yet. Developers turn it on
 * with `app.actions.setAppleWatchEnabled(true)`.
 */
export function useWatchMirror(workout: Workout, player: TimelinePlayer): OnWatch {
  const isEnabled = useFromStore((state) => state.enabledAppleWatch);
  const zones = useFromStore((state) => state.heartRateZones);
  const mirror = useRef<WatchMirror>(undefined);
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    if (!isEnabled) return;
    const { measured, lost } = heartRateRecord.actions;
    const newMirror = mirrorOnWatch({
      workout,
      player,
      onHeartRate: (value) => {
        // A connected monitor takes precedence. This is checked for each value, so the source can
        // change during the workout.
        if (!monitors.read().connected) measured(value);
      },
      onShown: () => setShown(true),
      onLost: () => {
        setShown(false);
        if (!monitors.read().connected) lost();
        showAppSnackBar(`${playerTexts.appleWatch}: ${playerTexts.connectionInterrupted}`);
      },
    });
    mirror.current = newMirror;
    // `end` doesn't call `onLost`, so `isShown` is reset here. After a successful `finish`, this
    // `end` has nothing left to do.
    return () => {
      mirror.current = undefined;
      setShown(false);
      void newMirror.end();
    };
  }, [isEnabled, workout, player]);
  // Must stay below the effect that creates the mirror, because effects run in order and the ref
  // has to be set. `isEnabled` is a dependency so that a mirror that is turned on later gets zones
  // that are already known.
  useEffect(() => mirror.current?.showZones(zones), [isEnabled, zones]);

  const finish = async () => {
    const finished = selectFromStore(selectFinishedWorkout);
    try {
      const measured = finished && (await mirror.current?.finish(finished));
      // The mirror is finished even if a monitor is connected, so that the workout ends on the
      // watch. Only its measurements are dropped.
      return monitors.read().connected ? undefined : measured;
    } catch {
      // A timeout of the watch ends here, so the caller can go on without its measurements.
      showAppSnackBar(playerTexts.failedToCollectHeartRateData);
      return undefined;
    }
  };
  return { isShown, finish };
}
