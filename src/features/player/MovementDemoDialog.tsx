/*
 * Shows the demo video of one movement in a dialog, with its name, its muscles and simple
 * controls. The dialog component creates the player and shares it with the video view, the
 * controls, the slider and the buffering indicator, so they all act on the same playback.
 * `StreamingVideoView` loads the timeline, and the controls and the slider wait until the size of
 * the video is known. Starts and pauses are logged through `report`, whether they come from
 * loading, a tap or the app's lifecycle.
 */
import { X } from 'lucide';
import { useCallback, useEffect } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { openDialog } from '#design/layer/openDialog.ts';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { LoadingLogotype } from '#design/motion/LoadingLogotype.tsx';
import { hasNetworkConnection } from '#host/connectivity.ts';
import { lightImpactHaptic } from '#host/haptics.ts';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { commonTexts } from '#l10n/common.ts';
import { useFromStore } from '#store/appStore.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { ControlsLayer } from './controls/ControlsLayer.tsx';
import { ScrubSlider } from './controls/ScrubSlider.tsx';
import { useControls } from './controls/useControls.ts';
import css from './MovementDemoDialog.module.css';
import { loadDemoTimeline } from './playerRequests.ts';
import { demoVideoTexts } from './video/playVideo.ts';
import { BufferingIndicator, StreamingVideoView } from './video/StreamingVideoView.tsx';
import { useTimelinePlayer } from './video/useTimelinePlayer.ts';

interface MovementDemo {
  readonly id: string;
  readonly name: string;
  /** Title of the page that opens the dialog, for analytics. */
  readonly screenTitle: string;
}

interface MovementDemoDialogProps {
  readonly movement: MovementDemo;
  readonly close: () => void;
}

function MovementDemoDialog({ movement, close }: MovementDemoDialogProps) {
  const { id, name, screenTitle } = movement;
  const player = useTimelinePlayer({ isDemoVideo: true });
  const controls = useControls(player);
  // The size is undefined until the video's metadata arrives, and until then there is nothing to
  // control.
  const isReady = useStoreSelector(player.state, ({ size }) => size !== undefined);
  // Undefined if the store has no muscle data or none for this movement. The muscle map is then
  // left out, and the rest of the dialog works without it.
  const muscles = useFromStore((state) => state.movementMuscleUtilizations?.get(id));
  // Keeps its identity while the player, the name and the title stay the same, so the lifecycle
  // effect below doesn't subscribe again on each render.
  const report = useCallback(
    (event: 'videoPlayed' | 'videoPaused') => {
      // Read at the time of the event, because the timeline is loaded after the first render.
      // Without a timeline there is no video ID, and nothing is logged.
      const videoId = player.timeline()?.id;
      if (videoId !== undefined)
        logAnalyticsEvent(event, { videoId, videoName: name, screenTitle });
    },
    [player, name, screenTitle],
  );
  // The value returned by the subscription serves as the cleanup of the effect.
  useEffect(
    () =>
      subscribeToAppLifecycle((state) => {
        if (state === 'resumed') player.play();
        report(state === 'resumed' ? 'videoPlayed' : 'videoPaused');
      }),
    [player, report],
  );
  // Only gives feedback and logs the event. `ControlsLayer` itself starts or pauses the player, so
  // doing it here too would repeat the command.
  const answerTap = (event: 'videoPlayed' | 'videoPaused') => {
    lightImpactHaptic();
    report(event);
  };
  return (
    <div className={css.content}>
      <Tappable
        haptic
        label={commonTexts.close}
        cta={{ buttonText: 'Close Movement Demo' }}
        onTap={close}
        className={css.close}
      >
        <Icon of={X} />
      </Tappable>
      <div className={css.card} data-testid="e2e:movement-demo-dialog-video-player">
        <StreamingVideoView
          player={player}
          load={() => loadDemoTimeline(movement)}
          texts={demoVideoTexts}
          placeholder={<LoadingLogotype />}
          onLoaded={() => report('videoPlayed')}
          onExit={close}
        />
        {isReady && (
          <ControlsLayer
            player={player}
            controls={controls}
            label={name}
            isShort
            onPlay={() => answerTap('videoPlayed')}
            onPause={() => answerTap('videoPaused')}
          />
        )}
        <div className={css.foot}>
          <div className={css.about}>
            <h2 className={css.name}>{name}</h2>
            {muscles && (
              <div className={css.muscles} data-testid="e2e:movement-demo-dialog-muscle-view">
                <MuscleMapPair muscles={muscles} />
              </div>
            )}
          </div>
          {isReady && <ScrubSlider player={player} controls={controls} />}
        </div>
        <BufferingIndicator player={player} />
      </div>
    </div>
  );
}

/** Opens a dialog with a looping video that demonstrates a movement. */
export async function openMovementDemoDialog(movement: MovementDemo): Promise<void> {
  // Checked before the dialog opens, so an offline member gets an explanation and not a video that
  // can't load.
  if (!hasNetworkConnection()) {
    await showAlert(commonTexts.noInternetConnection, commonTexts.offlineTryAgain);
    return;
  }
  // Waiting for the result lets callers continue after the dialog has ended.
  await openDialog(
    ({ close }) => <MovementDemoDialog movement={movement} close={() => close()} />,
    { label: movement.name, className: css.dialog, closesForLinks: true },
  ).result;
}
