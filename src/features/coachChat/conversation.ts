import { ChatMessage, ChatbotResponse, FreeformText } from '#models/chat/chat.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { now } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';

/** What the member and a coach have said to each other, the oldest first. */
export interface Conversation {
  readonly sessionId?: string | undefined;
  /** When the coach forgets it, and begins another. */
  readonly expiry?: DateTime | undefined;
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
}

/** The conversation that the cloud goes on with. */
export interface ChatSession {
  readonly sessionId: string;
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
export const unsentIn = (state: Conversation): readonly string[] =>
  [...(state.messages ?? []).filter((one) => hasFailed(state, one)), state.question].flatMap(
    (one) => (one && textOf(one)) ?? [],
  );

export const olderLoaded = ({ messages = [] }: Conversation, page: ChatPage) => ({
  messages: [...page.messages, ...messages],
  olderFrom: page.olderFrom,
});

export const sent = (_state: Conversation, text: string) => ({ question: questionOf(text) });

/** The conversation may have been read again meanwhile, with this answer in it. */
export function answered({ messages = [], question }: Conversation, answer: ChatMessage) {
  const isThere = messages.some(({ id }) => id !== undefined && id === answer.id);
  const exchange = question ? [question, answer] : [answer];
  return { messages: isThere ? messages : [...messages, ...exchange], question: undefined };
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
  return { ...answered(state, apology), failed: withFailed(state, apology) };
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
  const { messages = [], question, expiry, restarts = 0 } = state;
  const isRejected = (one?: ChatMessage) => one?.source === 'assistant' && hasFailed(state, one);
  const unheard = messages.filter(
    (one, at) => hasFailed(state, one) || isRejected(messages[at + 1]),
  );
  const heard = messages.filter((one) => !unheard.includes(one));

  const ids = heard.map(({ id }) => id);
  const isKnown = ({ id }: ChatMessage) => id !== undefined && ids.includes(id);
  const firstKnown = newest.findIndex(isKnown);
  const overlap = ids.indexOf(newest[firstKnown]?.id) - firstKnown;
  const older = firstKnown < 0 ? [] : heard.slice(0, Math.max(overlap, 0));
  const news = newest.slice(newest.findLastIndex(isKnown) + 1);
  const asked = news.findIndex(
    (one) => question && one.source === 'user' && textOf(one) === textOf(question),
  );
  const isAnswered = asked >= 0 && news.slice(asked).some(({ source }) => source === 'assistant');
  const isNew =
    (expiry !== undefined && expiry !== session.expiry) || (heard.length > 0 && firstKnown < 0);
  return {
    ...session,
    restarts: isNew ? restarts + 1 : restarts,
    messages: [...older, ...newest, ...unheard],
    olderFrom: older.length > 0 ? state.olderFrom : olderFrom,
    question: isAnswered ? undefined : question,
  };
}
