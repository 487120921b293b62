import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import type { Duration } from '#models/kernel/dateTime.ts';
import { seconds } from '#models/kernel/dateTime.ts';
import { useOnLeave, usePageOnTop } from '#navigation/pageLife.ts';
import type { TimelinePlayer, TimelinePlayerSettings } from './TimelinePlayer.ts';
import { createTimelinePlayer } from './TimelinePlayer.ts';

/** A player that lasts as long as the component, and pauses when another page covers it. */
export function useTimelinePlayer(settings?: TimelinePlayerSettings): TimelinePlayer {
  const [player] = useState(() => createTimelinePlayer(settings));
  const isOnTop = usePageOnTop();
  useOnLeave(() => player.dispose());
  useEffect(() => {
    if (!isOnTop) player.pause();
  }, [isOnTop, player]);
  return player;
}

/** Where the film stands, for what moves along with it: in steps, since each one draws anew. */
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
