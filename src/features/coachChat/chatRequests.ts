import { endpoints } from '#api/endpoints.ts';
import { readAnswer, succeeded } from '#api/request/answer.ts';
import { apiPost, apiRequest } from '#api/request/apiRequest.ts';
import { sparseList } from '#api/responses/readers.ts';
import { ChatMessage } from '#models/chat/chat.ts';
import { textAt } from '#models/kernel/json.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { ChatPage } from './conversation.ts';

const PAGE_SIZE = 50;

/** Of whom and which conversation a request speaks. */
interface ChatPlace {
  readonly userId: string;
  readonly sessionId: string;
}

/** Begins a conversation, or goes on with the last one. */
export async function startChatSession(userId: string): Promise<string> {
  const answer = await apiPost(endpoints.chatbotSessions, { params: { userId }, body: {} });
  const id = textAt(succeeded(answer).body, 'id');
  if (id === undefined) throw new Error('The conversation has no id');
  return id;
}

/** The newest messages, or those before a place that an earlier page has named. */
export async function loadChatMessages(place: ChatPlace, before?: string): Promise<ChatPage> {
  const headers = {
    'pg-cursor-limit': String(PAGE_SIZE),
    ...(before !== undefined && { 'pg-before': before }),
  };
  const request = apiRequest(endpoints.chatbotMessages, { params: { ...place }, headers });
  const answer = succeeded(await request);
  return {
    messages: readAnswer(answer, () => sparseList(ChatMessage).read(answer.body ?? [])),
    olderFrom: answer.headers['pg-before'],
  };
}

/** The tag proves that the member has seen what was said before. */
export function sendChatMessage(place: ChatPlace, text: string) {
  const etag = selectFromStore(({ chatEtag }) => chatEtag);
  return apiPost(endpoints.chatbotMessages, {
    params: { ...place },
    headers: etag === undefined ? {} : { 'If-Match': etag },
    body: { freeformText: { text } },
  });
}

export const saveSeenChatMessage = (place: ChatPlace, messageId: string) =>
  apiPost(endpoints.seenChatbotMessages, { params: { ...place, messageId } });

/** When the coach last learnt something, which their settings tell. */
export const loadChatbotInfo = () => apiRequest(endpoints.chatbotInfo);
