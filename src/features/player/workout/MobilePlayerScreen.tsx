import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTask } from '#design/hooks/useTask.ts';
import { dialogsClosed } from '#design/layer/openDialog.ts';
import { showAppSnackBar } from '#design/layer/showAppSnackBar.ts';
import { VisuallyHiddenHeading } from '#design/text/VisuallyHiddenHeading.tsx';
import { useWholeScreen } from '#design/theme/useWholeScreen.ts';
import { HeartRateReadout } from '#features/devices/heartRate/HeartRateReadout.tsx';
import { heartRateRecord, recordHeartRate } from '#features/devices/heartRate/heartRateRecord.ts';
import { monitors } from '#features/devices/heartRate/monitors.ts';
import { playerTexts } from '#l10n/player.ts';
import type { AppState } from '#models/AppState.ts';
import type { HRMDevice } from '#models/devices/heartRateMonitor.ts';
import { useBackHandler, useInterruptionHandler } from '#navigation/backHandlers.ts';
import { useOnLeave } from '#navigation/pageContext.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore } from '#store/appStore.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { HeadsUpDisplay } from '../controls/HeadsUpDisplay.tsx';
import { useControls } from '../controls/useControls.ts';
import { PlayerLog } from '../PlayerLog.tsx';
import { loadWorkoutTimeline } from '../playerRequests.ts';
import { confirmEndWorkout } from '../session/endingDialogs.ts';
import { offerWorkoutResume } from '../session/offerWorkoutResume.ts';
import type { WorkoutOutcome, WorkoutSession } from '../session/WorkoutSession.ts';
import { startWorkoutSession } from '../session/WorkoutSession.ts';
import { syncFinishedWorkout } from '../upload/finishedWorkout.ts';
import { useMaintenanceWarning } from '../useMaintenanceWarning.ts';
import { workoutVideoTexts } from '../video/playVideo.ts';
import { BufferingIndicator, StreamingVideoView } from '../video/StreamingVideoView.tsx';
import { useTimelinePlayer } from '../video/useTimelinePlayer.ts';
import { useWatchMirror } from '../watch/useWatchMirror.ts';
import { continueAfterWorkout } from './afterWorkout.ts';
import { CaptionBar } from './Captions.tsx';
import { followSounds } from './followSounds.ts';
import css from './MobilePlayerScreen.module.css';
import { RestOverlay } from './RestOverlay.tsx';
import { TransportControls } from './TransportControls.tsx';
import { useClosedCaptions } from './useClosedCaptions.ts';
import { endProperties, startProperties } from './workoutProperties.ts';

const showLostMonitor = (device: HRMDevice | undefined): void =>
  showAppSnackBar([device?.name, playerTexts.connectionInterrupted].filter(Boolean).join(': '));

/** Plays a workout on the phone. */
export function MobilePlayerScreen({ extra, close }: PageProps<'mobilePlayer'>) {
  const { workout } = extra;
  const player = useTimelinePlayer();
  const controls = useControls(player);
  const isReady = useStoreSelector(player.state, ({ size }) => size !== undefined);
  const canHaveCaptions = useFeatureFlag('mobile_closed_caption');
  const captions = useClosedCaptions();
  const hasMonitors = useFeatureFlag('mobile_hrm_and_aw');
  const monitor = monitors.use(({ connected }) => connected?.name);
  const session = useRef<WorkoutSession>(undefined);
  const [isRunning, setRunning] = useState(false);
  useWholeScreen();
  useMaintenanceWarning();
  const watch = useWatchMirror(workout, player);
  const heartRateSource = monitor ?? (watch.isShown ? playerTexts.appleWatch : '');

  const [, proceed] = useTask((context, workoutActivityId: string) =>
    continueAfterWorkout(context, extra, workoutActivityId),
  );
  const start = useEffectEvent(() => {
    setRunning(true);
    logAnalyticsEvent(
      'startWorkout',
      selectFromStore((state) => startProperties(state, extra)),
    );
  });
  const finish = useEffectEvent(async ({ isKept, reason, elapsedDuration }: WorkoutOutcome) => {
    setRunning(false);
    const properties = (state: AppState) => ({
      ...startProperties(state, extra),
      ...endProperties(state, reason, elapsedDuration),
    });
    logAnalyticsEvent('endWorkout', selectFromStore(properties));
    player.pause();
    const workoutActivityId = selectFromStore((state) => state.ongoingWorkoutActivityId);
    if (!isKept || workoutActivityId === undefined) return close();
    const watched = await watch.finish();
    const { samples } = heartRateRecord.read();
    const synced = syncFinishedWorkout(workoutActivityId, samples, watched);
    if ((await synced.catch(reportCaughtError)) === false) return close();
    await proceed(workoutActivityId);
  });
  useEffect(() => {
    const newSession = startWorkoutSession({
      workout,
      player,
      onStarted: () => start(),
      onEnded: (outcome) => void finish(outcome),
    });
    session.current = newSession;
    const silence = followSounds(player);
    const stopRecord = recordHeartRate(showLostMonitor);
    return () => {
      silence();
      stopRecord();
      newSession.dispose();
    };
  }, [workout, player]);

  // End the session when the member leaves. The component is still mounted during the page
  // transition.
  useOnLeave(() => session.current?.dispose());

  const end = () => void confirmEndWorkout(session.current!);
  useBackHandler(end, isRunning);
  useInterruptionHandler(
    () => void dialogsClosed().then(offerWorkoutResume).catch(reportCaughtError),
    isRunning,
  );
  return (
    <main className={css.page} data-testid="mobile-player-screen">
      <VisuallyHiddenHeading>{workout.title}</VisuallyHiddenHeading>
      <StreamingVideoView
        player={player}
        load={() => loadWorkoutTimeline(workout)}
        texts={workoutVideoTexts}
        roundCorners
        onExit={isRunning ? end : close}
      />
      {!controls.areShown && (
        <>
          <RestOverlay player={player} />
          {canHaveCaptions && captions.areOn && <CaptionBar player={player} />}
        </>
      )}
      {isReady && (
        <>
          <TransportControls
            player={player}
            controls={controls}
            workout={workout}
            captions={captions}
            elapsedDuration={() => session.current!.elapsedDuration()}
            onEndWorkout={end}
          />
          <HeadsUpDisplay
            player={player}
            controls={controls}
            title={hasMonitors && controls.areShown ? heartRateSource : undefined}
          >
            {hasMonitors && <HeartRateReadout />}
          </HeadsUpDisplay>
        </>
      )}
      <PlayerLog player={player} />
      <BufferingIndicator player={player} />
    </main>
  );
}
