import { endpoints } from '#api/endpoints.ts';
import { readAnswer, succeeded } from '#api/request/answer.ts';
import { apiDelete, apiPost, apiPut, apiRequest } from '#api/request/apiRequest.ts';
import { sparseList } from '#api/responses/readers.ts';
import { ChatMessage } from '#models/chat/chat.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { textAt } from '#models/kernel/json.ts';
import type { ChatPage, ChatSession } from './conversation.ts';

/** Of whom and which conversation a request speaks. */
interface ChatPlace {
  readonly userId: string;
  readonly sessionId: string;
}

/** Begins a conversation, or goes on with the last one. */
export async function startChatSession(userId: string): Promise<ChatSession> {
  const answer = await apiPost(endpoints.chatbotSessions, { params: { userId }, body: {} });
  const { body, headers } = succeeded(answer);
  const sessionId = textAt(body, 'id');
  if (sessionId === undefined) throw new Error('The conversation has no id');
  const expiry = parseDateTime(textAt(body, 'expiry') ?? '');
  return { sessionId, expiry, tag: headers['etag'] };
}

interface PageWish {
  /** How many; else the cloud decides. */
  readonly size?: number | undefined;
  /** A place that an earlier page has named. */
  readonly before?: string | undefined;
}

/** The newest messages, or those before a place. */
export async function loadChatMessages(
  place: ChatPlace,
  { size, before }: PageWish,
): Promise<ChatPage> {
  const headers = {
    ...(size !== undefined && { 'pg-cursor-limit': String(size) }),
    ...(before !== undefined && { 'pg-before': before }),
  };
  const request = apiRequest(endpoints.chatbotMessages, { params: { ...place }, headers });
  const answer = succeeded(await request);
  return {
    messages: readAnswer(answer, () => sparseList(ChatMessage).read(answer.body ?? [])),
    olderFrom: answer.headers['pg-before'],
    tag: answer.headers['etag'],
  };
}

interface Question {
  readonly text: string;
  /** Of what the member has read. */
  readonly tag: string | undefined;
}

export const sendChatMessage = (
  place: ChatPlace,
  { text, tag }: Question,
  query: { readonly html?: '' },
) =>
  apiPost(endpoints.chatbotMessages, {
    params: { ...place },
    query,
    headers: tag === undefined ? {} : { 'If-Match': tag },
    body: { freeformText: { text } },
  });

export const saveSeenChatMessage = (place: ChatPlace, messageId: string) =>
  apiPost(endpoints.seenChatbotMessages, { params: { ...place, messageId } });

/** What the member thinks of an answer; nothing takes it back. */
export function saveReaction(place: ChatPlace, messageId: string, reaction: string | undefined) {
  const params = { ...place, messageId };
  if (reaction === undefined) return apiDelete(endpoints.chatbotMessageReaction, { params });
  return apiPut(endpoints.chatbotMessageReaction, { params, body: { reaction } });
}

/** How much the member has not read yet. */
export const loadUnreadMessages = (userId: string) =>
  apiRequest(endpoints.chatbotSessions, { params: { userId } });

/** When the coach last learnt something, which their settings tell. */
export const loadChatbotInfo = () => apiRequest(endpoints.chatbotInfo);
