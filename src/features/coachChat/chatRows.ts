import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import type { ContentRecommendationsTile } from '#models/catalogue/tile.ts';
import { ChatMessage } from '#models/chat/chat.ts';
import { dayOf, startOfWeek } from '#models/kernel/calendarDay.ts';
import type { Conversation } from './conversation.ts';
import { hasFailed } from './conversation.ts';

export interface ChatRow {
  /** Stays the same when an answer comes, and when older messages do. */
  readonly key: string;
  readonly message: ChatMessage;
  /** The day that begins with this message. */
  readonly day: string | undefined;
  readonly startsTurn: boolean;
  readonly isPending: boolean;
  readonly isLatest: boolean;
  /** The question did not get through, or has no answer. */
  readonly hasFailed: boolean;
}

const awaited = ChatMessage.make({ source: 'assistant' });

const dayOfMessage = (message: ChatMessage | undefined) =>
  message?.timestamp === undefined ? undefined : dayOf(message.timestamp);
const nameOf = (message: ChatMessage) => message.id ?? `at ${message.timestamp}`;

/** The conversation as it is drawn, with the question that was just asked and the answer to come. */
export function chatRowsOf(conversation: Conversation): readonly ChatRow[] {
  const { messages = [], question } = conversation;
  const all = question ? [...messages, question, awaited] : messages;
  return all.map((message, at) => {
    const before = all[at - 1];
    const isAnswer = message.source === 'assistant' && before !== undefined;
    const day = dayOfMessage(message);
    return {
      key: isAnswer ? `after ${nameOf(before)}` : nameOf(message),
      message,
      day: day === dayOfMessage(before) ? undefined : day,
      startsTurn: before?.source !== 'user',
      isPending: message === awaited,
      isLatest: at === all.length - 1,
      hasFailed: hasFailed(conversation, message),
    };
  });
}

/** "Today", "Tuesday", "Friday, December 18": the nearer, the shorter. */
export function chatDayLabel(day: string, today: string): string {
  if (day === today) return commonTexts.today;
  if (day > startOfWeek(today)) return formatDate(day, 'EEEE');
  const isThisYear = day.slice(0, 4) === today.slice(0, 4);
  return formatDate(day, isThisYear ? 'EEEE, MMMM d' : 'EEEE, MMMM d y');
}

export type MessagePart =
  | { readonly kind: 'text'; readonly text: string }
  | { readonly kind: 'cards'; readonly tiles: readonly ContentRecommendationsTile[] }
  | { readonly kind: 'choices'; readonly options: readonly string[] };

/** All that a message of the coach shows, from top to bottom. Only the latest one asks something back. */
export function messageParts(message: ChatMessage, isLatest: boolean): readonly MessagePart[] {
  const { responses = [], prompts = [] } = message;
  const text = (said = ''): MessagePart[] => (said.trim() ? [{ kind: 'text', text: said }] : []);
  const answer = responses.flatMap(({ freeformText, contentRecommendations }) => {
    const tiles = contentRecommendations?.tiles?.filter(
      (one) => one.workoutTile ?? one.programTile,
    );
    const cards: MessagePart[] = tiles?.length ? [{ kind: 'cards', tiles }] : [];
    return [...text(freeformText?.text), ...cards];
  });
  if (!isLatest) return answer;
  const questions = prompts.flatMap(({ freeformText, quickResponse }): MessagePart[] => {
    const options = quickResponse?.options ?? [];
    return options.length > 0 ? [{ kind: 'choices', options }] : text(freeformText?.text);
  });
  return [...answer, ...questions];
}
