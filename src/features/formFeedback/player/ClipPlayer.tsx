/*
 * Plays a clip and arranges everything around it: the drawing over the video, the timeline, the
 * controls, the figures of the set and the sheet with tips. `useClip` owns the playback state and
 * the current cue, and the parts below receive it from there. This component itself keeps just the
 * introduction, the expanded sheet and the list of cues. Choosing another view or retrying a
 * failed video is left to the parent through callbacks.
 */
import { Pause, Play, Repeat1 } from 'lucide';
import type { CSSProperties } from 'react';
import { useState } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { CircleActionButton } from '#design/buttons/CircleActionButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { PlayerVideo } from '#features/player/video/StreamingVideoView.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { playerTexts } from '#l10n/player.ts';
import { trainerLinkTexts } from '#l10n/trainerLink.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import type { LoadedClip, RecordedClipSet } from '../loadSetClipFeedback.ts';
import css from './ClipPlayer.module.css';
import { clipProperties } from './clipProperties.ts';
import { ClipTimeline } from './ClipTimeline.tsx';
import { CueSheet } from './CueSheet.tsx';
import { CuesIntroduction } from './CuesIntroduction.tsx';
import { FormOverlay } from './FormOverlay.tsx';
import { SetFigures } from './SetFigures.tsx';
import type { ClipStart } from './useClip.ts';
import { useClip } from './useClip.ts';

const viewTexts = { front: formFeedbackTexts.front, side: playerTexts.side };

interface ClipPlayerProps {
  readonly set: RecordedClipSet;
  readonly clip: LoadedClip;
  /**
   * Playback state to begin with, such as the one taken over from the previous clip.
   */
  readonly start: ClipStart;
  /**
   * True if the introduction to the cues isn't needed. It is read on the first render, and later
   * changes have no effect.
   */
  readonly isIntroduced: boolean;
  readonly fromWhere: string | undefined;
  /**
   * Passes the current playback state along, so that the other view continues in the same way. A
   * held video counts as playing, because it would have gone on by itself.
   */
  readonly onClipChosen: (clip: LoadedClip, start: ClipStart) => void;
  /** Called when the member retries a video that can't be played. */
  readonly onRetry: () => void;
}

/** Plays one clip of a set with its coaching cues. */
export function ClipPlayer(props: ClipPlayerProps) {
  const { set, clip: shown, start, isIntroduced, fromWhere, onClipChosen, onRetry } = props;
  const { clips, coachingCues, movement } = set;
  // While this is true, the player is inert, so taps and focus reach the introduction alone.
  const [needsIntroduction, setNeedsIntroduction] = useState(!isIntroduced);
  const [isExpanded, setExpanded] = useState(false);
  // Only the clip from the front has overlays.
  const [cues] = useState(() =>
    shown.view === 'front'
      ? coachingCues
      : coachingCues.map((cue) => ({ ...cue, overlay: undefined })),
  );
  // The clip starts paused behind the introduction, even if `start` asks for playback. `onDone`
  // starts it later.
  const clip = useClip(shown, cues, {
    ...start,
    isPlaying: start.isPlaying && !needsIntroduction,
  });
  const { cue, player, isPlaying, isHeld, isLooping, positionMs, durationMs, errorCode } = clip;
  // The size is unknown until the video has loaded, so a portrait ratio of 3 to 4 reserves the
  // space. A video of 720 by 1,280 pixels then changes it to 0.5625.
  const ratio = useStoreSelector(player.state, ({ size }) =>
    size ? size.width / size.height : 3 / 4,
  );
  // Derived instead of stored, because the cue can disappear during playback while `isExpanded` is
  // still true. The sheet counts as closed without a cue.
  const isOpen = isExpanded && cue !== undefined;

  /** Opens or closes the tips. While they are open, the video stays at the mistake. */
  const turnSheet = () => {
    if (!cue) return; // the cue has disappeared during the swipe
    setExpanded(!isOpen);
    // `isOpen` is still the value from before the turn here, so this is true when the sheet opens
    // for a cue with an overlay.
    const isShown = !isOpen && cue.overlay !== undefined;
    // Opening repeats the rep, provided that reps are known, and closing ends the repetition. A
    // cue without an overlay leaves the member's own choice of looping as it is.
    if (cue.overlay) clip.setLooping(isShown && clip.reps.length > 0);
    // Playback runs during reading only if there is an overlay to show. Opening a cue without one
    // pauses the video, and so does closing the sheet in either case.
    if (isShown) clip.play();
    else clip.pause();
    // Counts the opening, not the closing.
    if (!isOpen) logAnalyticsEvent('formTipsViewed', clipProperties(set, fromWhere));
  };
  return (
    <div className={`${css.player} ${isOpen ? css.reading : ''}`}>
      {needsIntroduction && (
        <CuesIntroduction
          onDone={() => {
            // Removes the introduction and makes the player usable again. Playback must be started
            // explicitly, since the clip was created paused.
            setNeedsIntroduction(false);
            clip.play();
          }}
        />
      )}
      <div inert={needsIntroduction} className={css.parts}>
        <div className={css.stage}>
          <div className={css.video}>
            <div className={css.picture} style={{ '--ratio': ratio } as CSSProperties}>
              <PlayerVideo player={player} />
              {cue?.overlay && (
                <FormOverlay overlay={cue.overlay} positionMs={positionMs} isHeld={isHeld} />
              )}
            </div>
            {durationMs === 0 && !errorCode && <LoadingSpinner size={32} delayed />}
            {errorCode && (
              <div role="alert" className={css.failure}>
                <p>{commonTexts.apiCallFailed}</p>
                <AppButton label={commonTexts.tryAgain} size="medium" onTap={onRetry} />
              </div>
            )}
            {clips.length > 1 && !isOpen && (
              <div className={css.views}>
                <SegmentedSelector
                  label={formFeedbackTexts.playClips}
                  items={clips}
                  selected={shown}
                  onSelected={(chosen) =>
                    onClipChosen(chosen, { isPlaying: isPlaying || isHeld, isLooping })
                  }
                  textOf={({ view }) => viewTexts[view]}
                />
              </div>
            )}
          </div>
        </div>
        <ClipTimeline clip={clip} cues={cues} />
        <div className={css.controls}>
          <CircleActionButton
            label={isPlaying ? commonTexts.pause : commonTexts.play}
            onTap={isPlaying ? clip.pause : clip.play}
          >
            <Icon of={isPlaying ? Pause : Play} />
          </CircleActionButton>
          {clip.reps.length > 0 && (
            <Tappable
              label={formFeedbackTexts.repeatRep}
              aria-pressed={isLooping}
              onTap={() => clip.setLooping(!isLooping)}
              className={`${css.loop} ${isLooping ? css.on : ''}`}
            >
              <Icon of={Repeat1} size={16} />
              {isLooping ? trainerLinkTexts.rep : commonTexts.off}
            </Tappable>
          )}
        </div>
        <div className={css.foot}>
          <SetFigures set={set} clip={clip} />
          <CueSheet cue={cue} movement={movement} isExpanded={isOpen} onTurned={turnSheet} />
        </div>
      </div>
    </div>
  );
}
