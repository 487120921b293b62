import type { Unavailable } from './channel.ts';
import { hostChannel } from './channel.ts';

const channel = hostChannel('com.wexal.mobile/apple_music');

/** Asks the member on the phone. Gives the token by which others may play their music. */
export const connectAppleMusic = (developerToken: string): Promise<string | Unavailable> =>
  channel.call<string>('connectAppleMusic', developerToken);
