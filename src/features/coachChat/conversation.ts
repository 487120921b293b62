import { ChatMessage, ChatbotResponse, FreeformText, UnsentQuestion } from '#models/chat/chat.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { now } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';

/** What the member and a coach have said to each other, the oldest first. */
export interface Conversation {
  readonly sessionId?: string | undefined;
  /** When the coach forgets it, and begins another. */
  readonly expiry?: DateTime | undefined;
  /** Proves to the cloud that the member has everything that was said so far. */
  readonly tag?: string | undefined;
  /** How often another one has taken its place, or so much was new that nothing known was left. */
  readonly restarts?: number;
  readonly messages?: readonly ChatMessage[] | undefined;
  /** Where the messages before these begin; without it there are none. */
  readonly olderFrom?: string | undefined;
  /** What the coach has yet to answer. */
  readonly question?: ChatMessage | undefined;
  /** The ids of questions that did not get through, and of answers that could not be given. */
  readonly failed?: readonly string[];
}

/** Some of its messages, as the cloud tells them. */
export interface ChatPage {
  readonly messages: readonly ChatMessage[];
  readonly olderFrom: string | undefined;
  readonly tag: string | undefined;
}

/** The conversation that the cloud goes on with. */
export interface ChatSession {
  readonly sessionId: string;
  readonly tag: string | undefined;
  readonly expiry: DateTime | undefined;
}

export const textOf = ({ responses }: ChatMessage): string | undefined =>
  responses?.[0]?.freeformText?.text;

const questionOf = (text: string): ChatMessage =>
  ChatMessage.make({
    id: crypto.randomUUID(),
    source: 'user',
    timestamp: now(),
    responses: [ChatbotResponse.make({ freeformText: FreeformText.make({ text }) })],
  });

export const hasFailed = ({ failed = [] }: Conversation, { id }: ChatMessage): boolean =>
  id !== undefined && failed.includes(id);

/** Everything that the member has asked and the cloud has not confirmed. */
export function unsentIn(state: Conversation): readonly UnsentQuestion[] {
  const { messages = [], question } = state;
  let after: string | undefined;
  return [...messages, ...(question ? [question] : [])].flatMap((one) => {
    const text = textOf(one);
    if (text !== undefined && (one === question || hasFailed(state, one)))
      return [UnsentQuestion.make({ text, after })];
    if (one.source === 'assistant' && !hasFailed(state, one)) after = one.id;
    return [];
  });
}

/** Those of them that the newest messages lack. Each message can be only one of them. */
export function unheardOf(
  unsent: readonly UnsentQuestion[],
  newest: readonly ChatMessage[],
): readonly UnsentQuestion[] {
  const heard = new Set<ChatMessage>();
  return unsent.filter(({ text, after }) => {
    const last = after === undefined ? -1 : newest.findIndex(({ id }) => id === after);
    if (after !== undefined && last < 0) return true; // too long ago to tell
    const itself = newest
      .slice(last + 1)
      .find((one) => one.source === 'user' && textOf(one) === text && !heard.has(one));
    if (itself) heard.add(itself);
    return !itself;
  });
}

export const olderLoaded = ({ messages = [] }: Conversation, page: ChatPage) => ({
  messages: [...page.messages, ...messages],
  olderFrom: page.olderFrom,
});

export const sent = (_state: Conversation, text: string) => ({ question: questionOf(text) });

/** The conversation may have been read again meanwhile, with this answer in it. */
export function answered(
  { messages = [], question, tag: known }: Conversation,
  { answer, tag = known }: { readonly answer: ChatMessage; readonly tag?: string | undefined },
) {
  const isThere = messages.some(({ id }) => id !== undefined && id === answer.id);
  const exchange = question ? [question, answer] : [answer];
  return { messages: isThere ? messages : [...messages, ...exchange], question: undefined, tag };
}

/** The question is taken back, as if nobody had asked. */
export const takenBack = () => ({ question: undefined });

const withFailed = ({ failed = [] }: Conversation, { id = '' }: ChatMessage) => [...failed, id];

/** The question stays, to be asked again. */
export const notSent = (state: Conversation) =>
  state.question
    ? {
        messages: [...(state.messages ?? []), state.question],
        failed: withFailed(state, state.question),
        question: undefined,
      }
    : {};

/** The coach has no answer to such a question. */
export function rejected(state: Conversation) {
  const apology = ChatMessage.make({ id: crypto.randomUUID(), source: 'assistant' });
  return { ...answered(state, { answer: apology }), failed: withFailed(state, apology) };
}

export const removed = ({ messages = [] }: Conversation, messageId: string) => ({
  messages: messages.filter(({ id }) => id !== messageId),
});

interface Reaction {
  readonly messageId: string;
  readonly reaction: string | undefined;
}

export const reacted = ({ messages = [] }: Conversation, { messageId, reaction }: Reaction) => ({
  messages: messages.map((one) => (one.id === messageId ? change(one, { reaction }) : one)),
});

/**
 * The newest messages were read, at first or again. Among them may be the very question that is being
 * asked, if only its answer was lost on the way. What the cloud never heard stays at the end.
 */
export function read(state: Conversation, page: ChatPage & ChatSession) {
  const { messages: newest, olderFrom, ...session } = page;
  const { messages = [], question, sessionId, restarts = 0 } = state;
  const isRejected = (one?: ChatMessage) => one?.source === 'assistant' && hasFailed(state, one);
  const unheard = messages.filter(
    (one, at) => hasFailed(state, one) || isRejected(messages[at + 1]),
  );
  const heard = messages.filter((one) => !unheard.includes(one));

  const ids = heard.map(({ id }) => id);
  const isKnown = ({ id }: ChatMessage) => id !== undefined && ids.includes(id);
  const firstKnown = newest.findIndex(isKnown);
  const overlap = ids.indexOf(newest[firstKnown]?.id) - firstKnown;
  const isAnother =
    (sessionId !== undefined && sessionId !== session.sessionId) ||
    (heard.length > 0 && firstKnown < 0);
  const older = isAnother ? [] : heard.slice(0, Math.max(overlap, 0));
  // The phone has named a question before the cloud did. What stands before its answer is the same one.
  const named = newest.map((one, at) => {
    const next = newest[at + 1];
    const before = next && isKnown(next) ? heard[ids.indexOf(next.id) - 1] : undefined;
    return one.source === 'user' && before?.source === 'user' ? before : one;
  });
  const news = newest.slice(newest.findLastIndex(isKnown) + 1);
  const asked = news.findIndex(
    (one) => question && one.source === 'user' && textOf(one) === textOf(question),
  );
  const isAnswered = asked >= 0 && news.slice(asked).some(({ source }) => source === 'assistant');
  return {
    ...session,
    restarts: isAnother ? restarts + 1 : restarts,
    messages: [...older, ...named, ...unheard],
    olderFrom: older.length > 0 ? state.olderFrom : olderFrom,
    question: isAnswered ? undefined : question,
  };
}
