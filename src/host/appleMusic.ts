import type { Unavailable } from './channel.ts';
import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/apple_music');

/** Asks the member on the phone. Gives the token by which others may play their music, if Apple gives one. */
export const connectAppleMusic = (developerToken: string): Promise<string | null | Unavailable> =>
  channel.call<string | null>('connectAppleMusic', developerToken);
