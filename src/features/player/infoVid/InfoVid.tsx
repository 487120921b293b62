/*
 * Puts one short video on the screen and ties its player to the controls, the analytics and the
 * member's history. `StreamingVideoView` loads the timeline into the player. The rest follows the
 * store of that same player: the controls appear once the size of the picture is known, and the
 * completed state saves the video as watched and tells the parent. What comes next is left to the
 * parent, through the callbacks.
 */
import { SkipForward, StepBack } from 'lucide';
import { useCallback, useEffect } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { commonTexts } from '#l10n/common.ts';
import { playerTexts } from '#l10n/player.ts';
import type { InfoVidTile } from '#models/catalogue/infoVid.ts';
import { microseconds } from '#models/kernel/dateTime.ts';
import { useMemberId } from '#store/member.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { ControlsLayer, PlayerButton } from '../controls/ControlsLayer.tsx';
import { HeadsUpDisplay } from '../controls/HeadsUpDisplay.tsx';
import { useControls } from '../controls/useControls.ts';
import { PlayerLog } from '../PlayerLog.tsx';
import { loadInfoVidTimeline, saveInfoVidWatched } from '../playerRequests.ts';
import { useMaintenanceWarning } from '../useMaintenanceWarning.ts';
import { workoutVideoTexts } from '../video/playVideo.ts';
import { BufferingIndicator, StreamingVideoView } from '../video/StreamingVideoView.tsx';
import { useTimelinePlayer } from '../video/useTimelinePlayer.ts';
import css from './InfoVidPlayerScreen.module.css';

interface InfoVidProps {
  readonly video: InfoVidTile;
  /**
   * Goes into the analytics events only.
   */
  readonly fromWhere?: string | undefined;
  /**
   * Hides the restart and next buttons. The button that ends the video stays.
   */
  readonly showOnlyRewindButtons: boolean;
  /** Called when the video has played to the end. */
  readonly onCompleted: () => void;
  /** Undefined for the last video. */
  readonly onNext?: (() => void) | undefined;
  /**
   * Called by the button that ends the video, and also by the skip button when there is no
   * `onNext`.
   */
  readonly onEnd: () => void;
  /**
   * Called when the member leaves from a dialog of the film, for instance after a failed load.
   */
  readonly onLeave: () => void;
}

/** Plays one video, with controls. */
export function InfoVid({
  video: { infoVidId, title },
  fromWhere,
  showOnlyRewindButtons,
  onCompleted,
  onNext,
  onEnd,
  onLeave,
}: InfoVidProps) {
  const userId = useMemberId();
  // The player lives as long as this component, so a parent that wants a fresh one has to mount it
  // anew, as `InfoVidPlayerScreen` does with `key`.
  const player = useTimelinePlayer();
  const controls = useControls(player);
  // Until there is a size, the controls and the display aren't rendered, and only the view, the
  // log and the buffering indicator are there.
  const isReady = useStoreSelector(player.state, ({ size }) => size !== undefined);
  // Selects a boolean, so a second `ended` event, which leaves the state at completed, changes
  // nothing here.
  const isCompleted = useStoreSelector(
    player.state,
    ({ playbackState }) => playbackState === 'completed',
  );
  useMaintenanceWarning(player);

  // The callback is kept between renders because the lifecycle effect below depends on it: a new
  // one each time would end and renew that subscription. The timeline's id is read when the event
  // happens, since the timeline isn't loaded yet at the first render.
  const report = useCallback(
    (event: 'videoPlayed' | 'videoPaused') =>
      logAnalyticsEvent(event, {
        videoId: player.timeline()?.id,
        videoName: title,
        screenTitle: 'InfoVid Player',
        fromWhere,
      }),
    [player, title, fromWhere],
  );
  // This only reports, it doesn't touch the player. Each state other than `resumed` counts as a
  // pause.
  useEffect(
    () =>
      subscribeToAppLifecycle((state) =>
        report(state === 'resumed' ? 'videoPlayed' : 'videoPaused'),
      ),
    [report],
  );

  useEffectWhen(isCompleted, () => {
    // Nobody waits for the request, so a slow server doesn't hold up `onCompleted` and the next
    // video.
    void saveInfoVidWatched(userId, infoVidId);
    onCompleted();
  });

  const restart = () => {
    controls.stay();
    player.seekTo(microseconds(0));
  };
  return (
    <>
      <StreamingVideoView
        player={player}
        load={() => loadInfoVidTimeline(infoVidId)}
        texts={workoutVideoTexts}
        onLoaded={() => report('videoPlayed')}
        onExit={onLeave}
      />
      {isReady && (
        <>
          <ControlsLayer
            player={player}
            controls={controls}
            label={title}
            onPlay={() => report('videoPlayed')}
            onPause={() => report('videoPaused')}
          >
            <p className={css.caption}>{controls.isPaused ? commonTexts.paused : title}</p>
            {!showOnlyRewindButtons && (
              <>
                <PlayerButton
                  icon={StepBack}
                  label={playerTexts.restart}
                  place="first"
                  isNamed
                  onTap={restart}
                />
                <PlayerButton
                  icon={SkipForward}
                  label={onNext ? commonTexts.next : playerTexts.endVideo}
                  place="fifth"
                  isNamed
                  onTap={onNext ?? onEnd}
                />
              </>
            )}
            <AppButton
              label={playerTexts.endVideo}
              kind="secondary"
              minWidth={210}
              cta={{ buttonText: playerTexts.endVideo }}
              onTap={onEnd}
              className={css.end}
            />
          </ControlsLayer>
          <HeadsUpDisplay player={player} controls={controls} />
        </>
      )}
      <PlayerLog player={player} />
      <BufferingIndicator player={player} />
    </>
  );
}
