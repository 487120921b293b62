import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import type { Duration } from '#models/kernel/dateTime.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import { useOnLeave, usePageOnTop } from '#navigation/pageContext.ts';
import type { TimelinePlayer, TimelinePlayerSettings } from './TimelinePlayer.ts';
import { createTimelinePlayer } from './TimelinePlayer.ts';

/**
 * Creates a player that is disposed of with the component. It pauses when another page covers this
 * one.
 */
export function useTimelinePlayer(settings?: TimelinePlayerSettings): TimelinePlayer {
  const [player] = useState(() => createTimelinePlayer(settings));
  const isOnTop = usePageOnTop();
  useOnLeave(() => player.dispose(), { afterAnimation: true });
  useEffect(() => {
    if (!isOnTop) player.pause();
  }, [isOnTop, player]);
  return player;
}

/** Returns the position of the video, rounded down to a step. Re-renders once per step. */
export function usePosition({ video, position }: TimelinePlayer, step = seconds(1)): Duration {
  const follow = useCallback(
    (listener: () => void) => {
      const following = new AbortController();
      for (const name of ['timeupdate', 'seeking', 'ended'])
        video.addEventListener(name, listener, { signal: following.signal });
      return () => following.abort();
    },
    [video],
  );
  return useSyncExternalStore(follow, () => (Math.floor(position() / step) * step) as Duration);
}
