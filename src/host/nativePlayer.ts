import { hostChannel } from './channel.ts';

/** The shell's video player fits its films to the connection. Pages play theirs themselves. */
export const adaptNativePlayer = () =>
  hostChannel('com.wexal.timelinePlayer/player').call('setAdaptivePlaybackEnabled', {
    isEnabled: true,
  });
