import type { Endpoint } from '#models/api/endpoint.ts';
import type { Method } from '#models/api/messages.ts';
import type { Json } from '#models/kernel/json.ts';
import type { Member, World } from '../worlds/world.ts';

/** A request as the cloud sees it. */
export interface Call {
  readonly world: World;
  /** Who sent it; endpoints that need no token have nobody. */
  readonly member: Member;
  readonly params: Readonly<Record<string, string>>;
  readonly query: URLSearchParams;
  readonly headers: Headers;
  readonly body: Json;
}

export interface Answer {
  readonly status?: number;
  readonly body?: Json;
  readonly headers?: Readonly<Record<string, string>>;
}

export interface AnswerRow {
  readonly endpoint: Endpoint;
  readonly method: Method;
  readonly answer: (call: Call) => Answer;
}

/** `answer(endpoints.userInfo, 'get', ({ member }) => ({ body: UserInfo.write(member.userInfo) }))` */
export const answer = (
  endpoint: Endpoint,
  method: Method,
  reply: (call: Call) => Answer,
): AnswerRow => ({ endpoint, method, answer: reply });
