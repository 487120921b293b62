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

/** The shell, its video player and the watch send requests of their own. */
export function answerTokenQuestions(phone: TokenAnswers, watch: WatchTokenAnswers): void {
  hostChannel('com.wexal.mobile/auth').answer(phone);
  hostChannel('com.wexal.timelinePlayer/auth').answer(phone);
  hostChannel('com.wexal.mobile/watch_auth').answer(watch);
}
