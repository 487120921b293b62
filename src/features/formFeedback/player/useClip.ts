import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { useTimelinePlayer } from '#features/player/video/useTimelinePlayer.ts';
import { appLifecycle, subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { subscribeToVideoFrames } from '#host/video.ts';
import { inMilliseconds, milliseconds } from '#models/kernel/dateTime.ts';
import { TimelineFull } from '#models/player/timeline.ts';
import { useOnLeave, usePageOnTop } from '#navigation/pageContext.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import type { CoachingCue } from '../coachingCues.ts';
import type { LoadedClip } from '../loadSetClipFeedback.ts';
import { initialClipState, joinReps, showFrame } from './clipMoment.ts';

/** Duration of the pause at a mistake, in milliseconds. */
const HOLD_MS = 3_000;

/**
 * The initial state of a clip. When the member switches to the other side, it is the state of the
 * previous clip.
 */
export interface ClipStart {
  readonly isPlaying: boolean;
  /** True if the first rep is repeated. */
  readonly isLooping: boolean;
}

/** Plays a clip in a loop, and returns the state of the current frame. */
export function useClip(clip: LoadedClip, cues: readonly CoachingCue[], start: ClipStart) {
  /** True if the member wants the video to play, even while it pauses for another reason. */
  const [shouldPlay, setShouldPlay] = useState(start.isPlaying);
  const player = useTimelinePlayer({ isDemoVideo: true, onRefused: () => setShouldPlay(false) });
  const [url] = useState(() => URL.createObjectURL(clip.video));
  useOnLeave(() => URL.revokeObjectURL(url), { afterAnimation: true });
  const [positionMs, setPosition] = useState(0);
  const [state, setState] = useState({ ...initialClipState, isLooping: start.isLooping });
  const [isHeld, setHeld] = useState(false);
  const [isDragged, setDragged] = useState(false);
  const durationMs = useStoreSelector(
    player.state,
    ({ duration }) => duration && inMilliseconds(duration),
  );
  const errorCode = useStoreSelector(player.state, (value) => value.errorCode);
  const { metadata } = clip;
  const reps = useMemo(
    () => (metadata ? joinReps(metadata.reps, durationMs ?? metadata.durationMs) : []),
    [metadata, durationMs],
  );

  useEffect(() => {
    void player.load(TimelineFull.make({ id: clip.uploadId, masterPlaylistUrl: url }));
  }, [player, clip, url]);

  const isRunning = usePageOnTop() && shouldPlay && !isHeld && !isDragged;
  useEffect(() => {
    const follow = () =>
      isRunning && appLifecycle() === 'resumed' ? player.play() : player.pause();
    follow();
    return subscribeToAppLifecycle(follow);
  }, [player, isRunning]);

  const show = useEffectEvent((position: number) => {
    const isPlaying = player.state.getState().pace !== 'paused';
    const {
      state: next,
      seekToMs,
      holds,
    } = showFrame(state, { reps, cues }, { positionMs: position, isPlaying });
    setPosition(position);
    setState(next);
    if (holds) {
      player.pause(); // immediately, so that the video doesn't run past the mistake
      setHeld(true);
    }
    if (seekToMs !== undefined) player.seekTo(milliseconds(seekToMs));
  });
  useEffect(
    () => subscribeToVideoFrames(player.video, (position) => show(inMilliseconds(position))),
    [player],
  );

  useEffect(() => {
    if (!isHeld) return;
    const timer = setTimeout(() => setHeld(false), HOLD_MS);
    return () => clearTimeout(timer);
  }, [isHeld]);

  const setPlaying = (isOn: boolean) => {
    setHeld(false);
    setShouldPlay(isOn);
  };
  return {
    ...state,
    player,
    reps,
    positionMs,
    durationMs: durationMs ?? 0,
    errorCode,
    /** True while the video pauses at a mistake. It continues by itself. */
    isHeld,
    isPlaying: shouldPlay && !isHeld,
    play: () => setPlaying(true),
    pause: () => setPlaying(false),
    /** Called with true while the member drags the timeline. */
    setDragged,
    /** Jumps to another position. Ends the repetition of a rep, and the pause at a mistake. */
    drag: (toMs: number) => {
      setHeld(false);
      setState((before) => ({ ...before, isLooping: false }));
      setPosition(toMs);
      player.seekTo(milliseconds(toMs));
    },
    setLooping: (isLooping: boolean) => setState((before) => ({ ...before, isLooping })),
  };
}

export type Clip = ReturnType<typeof useClip>;
