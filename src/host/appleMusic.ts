import type { Unavailable } from './channel.ts';
import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/apple_music');

/**
 * Requests access to the member's Apple Music, and returns the member's token if Apple issues one.
 */
export const connectAppleMusic = (developerToken: string): Promise<string | null | Unavailable> =>
  channel.call<string | null>('connectAppleMusic', developerToken);
