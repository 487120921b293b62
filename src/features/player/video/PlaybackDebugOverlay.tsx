/*
 * Shows live playback figures over the video while a feature flag is on. The flag is checked in
 * the outer component, so the inner one, with its subscriptions to position and state, mounts only
 * when the flag is set.
 */
import { useFeatureFlag } from '#store/featureFlags.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import css from './StreamingVideoView.module.css';
import type { TimelinePlayer } from './TimelinePlayer.ts';
import { usePosition } from './useTimelinePlayer.ts';

function bufferedSeconds({ buffered, currentTime }: HTMLVideoElement): number {
  // Seeking can leave several separate ranges, so only the one around the current position counts.
  // With ranges 0–10 and 20–30, position 4 gives 6, and position 15 lies in a gap and gives 0.
  for (let index = 0; index < buffered.length; index++)
    if (buffered.start(index) <= currentTime && currentTime <= buffered.end(index))
      return buffered.end(index) - currentTime;
  return 0;
}

function Lines({ player }: { readonly player: TimelinePlayer }) {
  usePosition(player); // re-renders each second
  const state = useStoreSelector(player.state, ({ playbackState }) => playbackState);
  // These figures come straight from the element, which doesn't notify React, so they are only as
  // fresh as the last render.
  const { video } = player;
  const { droppedVideoFrames, totalVideoFrames } = video.getVideoPlaybackQuality();
  const lines = [
    `${state}, ${video.videoWidth} x ${video.videoHeight}`,
    `at ${video.currentTime.toFixed(1)} s of ${video.duration.toFixed(1)} s`,
    `${bufferedSeconds(video).toFixed(1)} s ahead`,
    `${droppedVideoFrames} of ${totalVideoFrames} frames dropped`,
  ];
  return <p className={css.debug}>{lines.join('\n')}</p>;
}

/** Shows developers the playback data of the browser. Hidden unless its feature flag is on. */
export const PlaybackDebugOverlay = ({ player }: { readonly player: TimelinePlayer }) =>
  useFeatureFlag('mobile_playback_debug_overlay') && <Lines player={player} />;
