import type { HostAnswers } from './channel.ts';
import { hostChannel } from './channel.ts';

type TokenRequest = () => Promise<string | undefined>;

interface TokenAnswers extends HostAnswers {
  readonly getToken: TokenRequest;
  readonly refreshToken: TokenRequest;
}

interface WatchTokenAnswers extends HostAnswers {
  readonly getUserId: TokenRequest;
  readonly getToken: TokenRequest;
  readonly getRefreshToken: TokenRequest;
}

/**
 * Registers the functions that provide tokens to the native shell, its video player and the watch,
 * which send their own requests.
 */
export function handleTokenRequests(phone: TokenAnswers, watch: WatchTokenAnswers): void {
  hostChannel('com.wexal.mobile/auth').answer(phone);
  hostChannel('com.wexal.timelinePlayer/auth').answer(phone);
  hostChannel('com.wexal.mobile/watch_auth').answer(watch);
}
