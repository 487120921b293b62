import type { HostAnswers } from './channel.ts';
import { hostChannel } from './channel.ts';

type Question = () => Promise<string | undefined>;

interface TokenAnswers extends HostAnswers {
  readonly getToken: Question;
  readonly refreshToken: Question;
}

interface WatchTokenAnswers extends HostAnswers {
  readonly getUserId: Question;
  readonly getToken: Question;
  readonly getRefreshToken: Question;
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
