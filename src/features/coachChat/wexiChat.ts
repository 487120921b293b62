import { ApiStatusError, bodyOf } from '#api/request/answer.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import { ChatMessage } from '#models/chat/chat.ts';
import { now } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { currentSession } from '#store/session.ts';
import { sharedState } from '#store/sharedState.ts';
import {
  loadChatMessages,
  saveSeenChatMessage,
  sendChatMessage,
  startChatSession,
} from './chatRequests.ts';
import type { Conversation } from './conversation.ts';
import { answered, olderLoaded, opened, refused, renewed, sent } from './conversation.ts';
import { returnToDraft } from './chatDraft.ts';

const chat = sharedState({} as Conversation, {
  opened,
  olderLoaded,
  sent,
  answered,
  refused,
  renewed,
});
export const useWexiChat = (): Conversation => chat.use((state) => state);

const place = () => ({
  userId: selectFromStore(selectSignedInMemberId) ?? '',
  sessionId: chat.read().sessionId ?? '',
});

/** Tells the cloud what the member has read. */
export function markSeen(): void {
  const newest = chat.read().messages?.findLast(({ id }) => id !== undefined)?.id;
  if (newest !== undefined) void saveSeenChatMessage(place(), newest);
}

const nextPage = () => (chat.read().olderFrom === undefined ? undefined : olderMessages);

const olderMessages: LoadPage = async () => {
  chat.actions.olderLoaded(await loadChatMessages(place(), chat.read().olderFrom));
  return nextPage();
};

/** The conversation from its newest messages back, in pages. */
export const wexiMessages =
  (userId: string): LoadPage =>
  async () => {
    const sessionId = await startChatSession(userId);
    const page = await loadChatMessages({ userId, sessionId });
    chat.actions.opened({ sessionId, ...page });
    markSeen();
    return nextPage();
  };

/** 412: there is something that the member has to read first. 428: nobody said what they have read. */
const isOutdated = ({ statusCode }: ApiResponse) => statusCode === 412 || statusCode === 428;

/** Nothing more can be said in this conversation: it has to be opened anew. */
export const isOver = (error: unknown): boolean =>
  error instanceof ApiStatusError &&
  (isOutdated(error.response) || error.response.statusCode === 404);

async function findAnswer(text: string): Promise<ChatMessage | undefined> {
  const first = await sendChatMessage(place(), text);
  if (!isOutdated(first)) return bodyOf(first, ChatMessage);
  chat.actions.renewed(await loadChatMessages(place()));
  if (!chat.read().question) return undefined;
  return bodyOf(await sendChatMessage(place(), text), ChatMessage);
}

/** Asks the coach. If that fails, it throws, and the question is in the member's draft again. */
export async function askWexi(text: string): Promise<void> {
  const session = currentSession();
  chat.actions.sent(text);
  try {
    const answer = await findAnswer(text);
    if (session.aborted) return;
    if (answer) chat.actions.answered(change(answer, { source: 'assistant', timestamp: now() }));
    markSeen();
  } catch (error) {
    if (session.aborted) return;
    chat.actions.refused();
    returnToDraft(text);
    throw error;
  }
}
