import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { isWithin, now, seconds } from '#models/kernel/dateTime.ts';
import { currentSession, onSessionEnd } from '#store/session.ts';
import { localAnswer } from './answer.ts';
import type { ScreensLoad } from './load.ts';
import { requestKey } from './requestUrl.ts';

/** Whoever asks later is not left waiting for a connection that may be dead, nor told how it was then. */
const LONGEST_SHARED = seconds(3);

/** A question without an answer yet, and how many wait for it. */
interface Question {
  readonly answer: Promise<ApiResponse>;
  readonly end: AbortController;
  readonly askedAt: DateTime;
  waiting: number;
}

const shared = new Map<string, Question>();

/** All without an answer, also those that are no longer shared. */
const underWay = new Set<AbortController>();

/** Fails them as if the connection were lost: the log-out would wait in the queue of a hundred questions. */
export const endQuestions = (): void => underWay.forEach((end) => end.abort());

/** Something changes: whoever asks from now on gets an answer that can tell of it. */
export const stopSharing = (): void => shared.clear();
onSessionEnd(stopSharing);

type Send = (signal: AbortSignal) => Promise<ApiResponse>;

function begin(key: string, send: Send): Question {
  const end = new AbortController();
  const question = { answer: send(end.signal), end, askedAt: now(), waiting: 0 };
  underWay.add(end);
  const close = (): void => {
    underWay.delete(end);
    if (shared.get(key) === question) shared.delete(key);
  };
  end.signal.addEventListener('abort', close);
  void question.answer.finally(close);
  shared.set(key, question);
  return question;
}

/** Sends a question once for all who ask it at about the same time. It ends when nobody wants it any longer. */
export async function shareQuestion(
  request: ApiRequest,
  { signal = currentSession(), isReload = false }: Partial<ScreensLoad>,
  send: Send,
): Promise<ApiResponse> {
  if (signal.aborted) return localAnswer(499, '');
  const key = requestKey(request);
  const present = shared.get(key);
  const isShared = present && !isReload && isWithin(LONGEST_SHARED, present.askedAt);
  const question = isShared ? present : begin(key, send);
  question.waiting += 1;
  const leave = (): void => {
    question.waiting -= 1;
    if (question.waiting === 0) question.end.abort(signal.reason);
  };
  signal.addEventListener('abort', leave);
  const response = await question.answer;
  signal.removeEventListener('abort', leave);
  return signal.aborted ? localAnswer(499, '') : response;
}
