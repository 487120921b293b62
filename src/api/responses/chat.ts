/*
 * Keeps the etag of the chat, the unread messages and the build date of the chatbot in the state.
 * Loading the sessions updates the etag and the unread messages together, and marking messages as
 * seen resets the unread messages without reading the response.
 */
import { ChatSession } from '#models/chat/chat.ts';
import { dateTime } from '#models/kernel/codecs.ts';
import { isJsonObject, textAt } from '#models/kernel/json.ts';
import { endpoints } from '../endpoints.ts';
import { sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { combineReducers, on } from './rows.ts';

const etag: ResponseReducer = (state, { response }) => ({
  chatEtag: response.headers['etag'] ?? state.chatEtag,
});

/** Stores the number of unread messages in the newest session, which comes first. */
const unreadMessages: ResponseReducer = (_state, { response: { body } }) => {
  // The body can be one session or a list. Without a body or a session, the result is `false` and
  // 0.
  const session = isJsonObject(body)
    ? ChatSession.read(body)
    : sparseList(ChatSession).read(body ?? [])[0];
  return {
    hasUnreadMessages: session?.hasUnreadMessages ?? false,
    unreadMessagesCount: session?.unreadMessagesCount ?? 0,
  };
};

/**
 * A response without `commitTime` keeps the stored date.
 */
const buildInfo: ResponseReducer = (_state, { response }) => {
  const commitTime = textAt(response.body, 'commitTime');
  return commitTime === undefined ? {} : { chatbotCommitDate: dateTime.read(commitTime) };
};

export const chatRows = [
  on(endpoints.chatbotMessages, etag),
  on(endpoints.chatbotSessions, combineReducers(etag, unreadMessages)),
  on(endpoints.seenChatbotMessages, () => ({ hasUnreadMessages: false, unreadMessagesCount: 0 })),
  on(endpoints.chatbotInfo, buildInfo),
];
