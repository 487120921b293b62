import { ChatMessage, ChatbotResponse, FreeformText } from '#models/chat/chat.ts';
import { now } from '#models/kernel/dateTime.ts';

/** What the member and the coach have said to each other, the oldest first. */
export interface Conversation {
  readonly sessionId?: string | undefined;
  readonly messages?: readonly ChatMessage[] | undefined;
  /** Where the messages before these begin; without it there are none. */
  readonly olderFrom?: string | undefined;
  /** What the coach has yet to answer. */
  readonly question?: ChatMessage | undefined;
}

/** Some of its messages, as the cloud tells them. */
export type ChatPage = Required<Pick<Conversation, 'messages' | 'olderFrom'>>;

const textOf = ({ responses }: ChatMessage) => responses?.[0]?.freeformText?.text;

export const opened = (_state: Conversation, page: ChatPage & { readonly sessionId: string }) =>
  page;

export const olderLoaded = ({ messages = [] }: Conversation, page: ChatPage) => ({
  messages: [...(page.messages ?? []), ...messages],
  olderFrom: page.olderFrom,
});

export const sent = (_state: Conversation, text: string) => ({
  question: ChatMessage.make({
    source: 'user',
    timestamp: now(),
    responses: [ChatbotResponse.make({ freeformText: FreeformText.make({ text }) })],
  }),
});

/** The conversation may have been opened anew meanwhile, with this answer in it. */
export function answered({ messages = [], question }: Conversation, answer: ChatMessage) {
  const isThere = messages.some(({ id }) => id !== undefined && id === answer.id);
  const exchange = question ? [question, answer] : [answer];
  return { messages: isThere ? messages : [...messages, ...exchange], question: undefined };
}

export const refused = () => ({ question: undefined });

/**
 * The newest messages were read again, since there were some that the member had not seen. Among them may
 * be the very question that was being asked, if only its answer was lost on the way.
 */
export function renewed(state: Conversation, { messages: newest = [], olderFrom }: ChatPage) {
  const { messages = [], question } = state;
  const ids = messages.map(({ id }) => id);
  const isKnown = ({ id }: ChatMessage) => id !== undefined && ids.includes(id);
  const firstKnown = newest.findIndex(isKnown);
  const overlap = ids.indexOf(newest[firstKnown]?.id) - firstKnown;
  const older = firstKnown < 0 ? [] : messages.slice(0, Math.max(overlap, 0));
  const news = newest.slice(newest.findLastIndex(isKnown) + 1);
  const asked = news.findIndex(
    (one) => question && one.source === 'user' && textOf(one) === textOf(question),
  );
  const isAnswered = asked >= 0 && news.slice(asked).some(({ source }) => source === 'assistant');
  return {
    messages: [...older, ...newest],
    olderFrom: older.length > 0 ? state.olderFrom : olderFrom,
    question: isAnswered ? undefined : question,
  };
}
