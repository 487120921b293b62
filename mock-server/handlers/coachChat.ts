/*
 * These handlers run a chat between a member and a scripted coach, and keep its whole state in the
 * `chat` field of the member. Opening a session creates the chat or picks up the existing one, and
 * the message routes then look it up by its id. A client must send back the tag from an earlier
 * response when it posts, and each accepted post changes that tag. `replyTo` supplies the content
 * of the answers, while this code handles paging, expiry, unread counts and reactions.
 */
import { randomUUID } from 'node:crypto';
import { endpoints } from '#api/endpoints.ts';
import { ChatSession } from '#models/chat/chat.ts';
import { dateTime } from '#models/kernel/codecs.ts';
import { now, plus, seconds } from '#models/kernel/dateTime.ts';
import type { Json } from '#models/kernel/json.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import { message, spoken } from '../data/members/conversation.ts';
import type { Chat, Member } from '../data/members/member.ts';
import { replyTo } from './coachReplies.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { errorResponse, handler, jsonResponse, noContent, notFound } from './handler.ts';

/**
 * Half an hour, counted from the start of the chat and again from each accepted message.
 */
const LIFETIME = seconds(1_800);
const USUAL_SIZE = 50;

const quickResponses: Json = [
  {
    quickResponse: {
      options: ['Find me a workout', 'Suggest a program', 'Build a workout for today'],
    },
  },
];

/**
 * Replaces the member's previous chat, so requests with the old session id get "not found" from
 * then on. The greeting counts as unread, because `seen` starts at 0.
 */
function begin(member: Member): Chat {
  const name = member.userInfo.firstName ?? 'there';
  const greeting = message('assistant', [spoken(`Hi ${name}! What are we training today?`)], {
    prompts: quickResponses,
  });
  const chat = {
    id: randomUUID(),
    expiry: plus(now(), LIFETIME),
    version: 1,
    messages: [greeting],
    seen: 0,
  };
  member.chat = chat;
  return chat;
}

/**
 * Returns the version of the chat. It changes with each message, so that outdated clients can't
 * write.
 */
const etagOf = ({ id, version }: Chat): string => `"${id.slice(0, 8)}-${version}"`;
const tagged = (chat: Chat, answered: MockResponse): MockResponse => ({
  ...answered,
  headers: { ...answered.headers, etag: etagOf(chat) },
});

/**
 * Wraps a handler so that it runs only if the owner has a chat and the id in the path belongs to
 * it.
 */
const about =
  (answerAbout: (chat: Chat, request: MockRequest) => MockResponse) => (request: MockRequest) => {
    const { chat } = request.owner;
    if (!chat || chat.id !== request.params['sessionId']) return notFound;
    return answerAbout(chat, request);
  };

/**
 * Returns the newest messages, oldest first. The header "pg-before" requests older ones. The app
 * loads the messages of the second coach without a page size. They don't include the greeting of
 * the first coach.
 */
function listMessages(chat: Chat, { headers }: MockRequest): MockResponse {
  // The page size header doubles as the sign of the first coach. A greeting is dropped only if the
  // chat really starts with an assistant message, so a chat that starts with a question stays
  // complete.
  const isFirstCoach = headers.has('pg-cursor-limit');
  const isGreeted = chat.messages[0]?.['source'] === 'assistant';
  const messages = isFirstCoach || !isGreeted ? chat.messages : chat.messages.slice(1);
  const size = Number(headers.get('pg-cursor-limit') ?? USUAL_SIZE);
  // The cursor is an index into the list, and its message is excluded. With 120 messages and a
  // size of 50, the first page is 70 to 119 and sends "pg-before: 70". The next one is 20 to 69,
  // and the last one is 0 to 19 without the header.
  const end = Number(headers.get('pg-before') ?? messages.length);
  const start = Math.max(0, end - size);
  return tagged(chat, {
    body: messages.slice(start, end),
    headers: start > 0 ? { 'pg-before': String(start) } : {},
  });
}

function post(chat: Chat, request: MockRequest): MockResponse {
  const { headers, body } = request;
  const tag = headers.get('If-Match');
  if (tag === null) return errorResponse('The If-Match header is missing', 428);
  if (tag !== etagOf(chat) || chat.expiry < now())
    return errorResponse('The chat has changed. Load the new messages first.', 412);
  const text = textAt(isJsonObject(body) ? body['freeformText'] : undefined, 'text') ?? '';
  if (text.trim() === '' || /\bdarn\b/i.test(text))
    return errorResponse('The message is empty or inappropriate', 422);
  // The replies must be made before the question is added to the chat. `replyTo` looks up the last
  // user message to find earlier requirements, and would otherwise find this same text.
  const replies = replyTo(text, chat, request);
  const answered = message('assistant', replies, { prompts: quickResponses });
  chat.messages.push(message('user', [spoken(text)]), answered);
  // Question and answer together raise the version by one, so a tag ending in "-1" is followed by
  // one ending in "-2".
  chat.version += 1;
  const expiry = plus(now(), LIFETIME);
  // The expiry only moves forward, so a chat that already lasts longer isn't cut short.
  if (chat.expiry < expiry) chat.expiry = expiry;
  return tagged(chat, { body: answered });
}

/**
 * Serves both setting and removing a reaction: without a reaction text in the body, it becomes
 * null. The version stays the same, so the client's tag remains valid for its next message.
 */
const react = (chat: Chat, { params, body }: MockRequest): MockResponse => {
  const reaction = textAt(body, 'reaction') ?? null;
  chat.messages = chat.messages.map((one) =>
    one['id'] === params['messageId'] ? { ...one, reaction } : one,
  );
  return noContent;
};

export const coachChatHandlers = [
  handler(endpoints.chatbotSessions, 'get', ({ owner }) => {
    const chat = owner.chat ?? begin(owner);
    const unread = chat.messages.length - chat.seen;
    const session = ChatSession.make({
      id: chat.id,
      hasUnreadMessages: unread > 0,
      unreadMessagesCount: unread,
    });
    return tagged(chat, jsonResponse(ChatSession, session));
  }),
  handler(endpoints.chatbotSessions, 'post', ({ member }) => {
    const chat = member.chat && member.chat.expiry > now() ? member.chat : begin(member);
    return tagged(chat, { body: { id: chat.id, expiry: dateTime.write(chat.expiry) } });
  }),
  handler(endpoints.chatbotMessages, 'get', about(listMessages)),
  handler(endpoints.chatbotMessages, 'post', about(post)),
  handler(
    endpoints.seenChatbotMessages,
    'post',
    about((chat, { params }) => {
      const index = chat.messages.findIndex(({ id }) => id === params['messageId']);
      // `seen` counts the messages up to and including this one: the third message has index 2 and
      // gives 3. An unknown id has index -1 and gives 0, so the maximum leaves the count as it
      // was, as it does for an older message.
      chat.seen = Math.max(chat.seen, index + 1);
      return noContent;
    }),
  ),
  handler(endpoints.chatbotMessageReaction, 'put', about(react)),
  handler(endpoints.chatbotMessageReaction, 'delete', about(react)),
  handler(endpoints.chatbotInfo, 'get', () => ({ body: { commitTime: '2026-01-05T09:00:00Z' } })),
];
