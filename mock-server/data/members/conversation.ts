/*
 * Creates messages for the chat with the AI coach as JSON, and a long sample chat made of them.
 * `spoken` wraps a text as one response, `message` adds the sender, a random id and the time, and
 * `longChat` repeats a short list of questions and answers.
 */
import { randomUUID } from 'node:crypto';
import { dateTime } from '#models/kernel/codecs.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { minutes, now, plus } from '#models/kernel/dateTime.ts';
import type { Json, JsonObject } from '#models/kernel/json.ts';
import type { Chat } from './member.ts';

// Messages between a member and the AI coach, in the format of the API.

export const spoken = (text: string): JsonObject => ({ freeformText: { text } });

interface More {
  readonly prompts?: Json;
  readonly timestamp?: DateTime;
}

/**
 * Without `prompts`, the key is left out entirely, whereas null would be written. The default time
 * is taken anew for each call.
 */
export const message = (
  source: 'user' | 'assistant',
  responses: readonly JsonObject[],
  { prompts, timestamp = now() }: More = {},
): JsonObject => ({
  source,
  id: randomUUID(),
  timestamp: dateTime.write(timestamp),
  responses,
  ...(prompts !== undefined && { prompts }),
});

const talk: readonly (readonly [question: string, answer: string])[] = [
  ['How often should I train?', 'Three times a week is <b>plenty</b>. Two are a good start.'],
  ['My back is sore today', 'Then let it rest: walk, stretch, and lift again on the third day.'],
  ['Is it fine to train before breakfast?', 'It is, if you feel well. Drink something first.'],
  [
    'What does “eccentric” mean?',
    'The way back of a movement. The trainer can make it <b>heavier</b> than the way there.',
  ],
  ['Thanks!', 'Any time.'],
];
const EXCHANGES = 40;

/** Creates a chat with more messages than fit on one page. It expires tomorrow. */
export function longChat(userId: string): Chat {
  // Exchanges are 5 minutes apart, oldest first: the first one was 200 minutes ago, the last one
  // 5. A question and its answer have the same timestamp, so only their position in the array
  // tells which came first.
  const messages = Array.from({ length: EXCHANGES }, (_, index) => {
    const [question, answer] = talk[index % talk.length]!;
    const timestamp = plus(now(), minutes(5 * (index - EXCHANGES)));
    return [
      message('user', [spoken(question)], { timestamp }),
      message('assistant', [spoken(answer)], { timestamp }),
    ];
  }).flat();
  // `seen` equals the 80 messages, so the chat starts without unread ones.
  return {
    id: `chat-${userId}`,
    expiry: plus(now(), minutes(1_440)),
    version: EXCHANGES,
    messages,
    seen: messages.length,
  };
}
