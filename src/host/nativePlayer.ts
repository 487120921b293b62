import { hostChannel } from './channel.ts';

/** Makes the native shell's video player adapt the quality of videos to the connection. */
export const adaptNativePlayer = () =>
  hostChannel('com.wexal.timelinePlayer/player').call('setAdaptivePlaybackEnabled', {
    isEnabled: true,
  });
