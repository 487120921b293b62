import { ApiStatusError, bodyOf, localAnswer } from '#api/request/answer.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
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
  saveReaction,
  saveSeenChatMessage,
  sendChatMessage,
  startChatSession,
} from './chatRequests.ts';
import type { Conversation } from './conversation.ts';
import {
  answered,
  notSent,
  olderLoaded,
  reacted,
  read,
  rejected,
  removed,
  sent,
  takenBack,
  textOf,
  unsentIn,
} from './conversation.ts';
import { unsentQuestions } from './unsentQuestions.ts';

/** What one coach does differently from the other. */
interface Coach {
  /** The preference that keeps what is on its way. */
  readonly name: string;
  /** How many messages are read at once; else the cloud decides. */
  readonly pageSize?: number;
  /** How they are asked to answer. */
  readonly query: { readonly html?: '' };
  /** The cloud counts what the member has not read. */
  readonly countsUnread: boolean;
  /** Takes questions that did not get through. Without it they stay in the conversation, to be asked again. */
  readonly onNotSent?: (text: string) => void;
}

/**
 * 412: there is something that the member has to read first, or the conversation is over. 428: nobody
 * said what they have read. 404: the conversation is gone.
 */
const isOutdated = ({ statusCode }: ApiResponse) => [404, 412, 428].includes(statusCode);

const isRejection = (error: unknown) =>
  error instanceof ApiStatusError && error.response.statusCode === 422;

/** The conversation with a coach, which outlives its page, but not the member's session. */
export function chatWith(coach: Coach) {
  const chat = sharedState({} as Conversation, {
    read,
    olderLoaded,
    sent,
    answered,
    takenBack,
    notSent,
    rejected,
    removed,
    reacted,
  });
  const unsent = unsentQuestions(coach.name);
  chat.subscribe(() => unsent.keep(unsentIn(chat.read())));
  const place = () => ({
    userId: selectFromStore(selectSignedInMemberId) ?? '',
    sessionId: chat.read().sessionId ?? '',
  });

  let last: Promise<unknown> = Promise.resolve();
  /** One after the other: a list that was read before an answer came would take it away again. */
  function inTurn<T>(task: (session: AbortSignal) => Promise<T>): Promise<T> {
    const session = currentSession();
    const begin = () => {
      session.throwIfAborted();
      return task(session);
    };
    const run = last.then(begin);
    last = run.catch(() => {});
    return run;
  }

  /** Tells the cloud what the member has read. */
  function markSeen(): void {
    const newest = chat.read().messages?.findLast(({ id }) => id !== undefined)?.id;
    if (coach.countsUnread && newest !== undefined) void saveSeenChatMessage(place(), newest);
  }

  /** The question did not get through. */
  function giveUp(text: string): void {
    if (!coach.onNotSent) return chat.actions.notSent();
    chat.actions.takenBack();
    coach.onNotSent(text);
  }

  async function readNewest(session: AbortSignal): Promise<void> {
    const { userId } = place();
    const opened = await startChatSession(userId);
    if (opened.expiry !== undefined && opened.expiry < now())
      throw new Error('The conversation was over before it began');
    session.throwIfAborted();
    const page = await loadChatMessages(
      { userId, sessionId: opened.sessionId },
      { size: coach.pageSize },
    );
    session.throwIfAborted();
    // After a reload: what was on its way, unless it has arrived.
    const heard = page.messages.findLast(({ source }) => source === 'user');
    const lost = chat.read().messages ? [] : unsent.read();
    chat.actions.read({ ...opened, ...page });
    for (const text of lost.filter((one) => !heard || one !== textOf(heard))) {
      chat.actions.sent(text);
      giveUp(text);
    }
    markSeen();
  }

  /** What is known stays if that fails. */
  const refresh = (): Promise<void> =>
    inTurn(readNewest).catch((error: unknown) => {
      if (!chat.read().messages) throw error;
      reportNonServerError(error);
    });

  const nextPage = () => (chat.read().olderFrom === undefined ? undefined : olderMessages);

  const olderMessages: LoadPage = () =>
    inTurn(async (session) => {
      const { olderFrom: before } = chat.read();
      if (before === undefined) return undefined; // another conversation has begun meanwhile
      const page = await loadChatMessages(place(), { size: coach.pageSize, before });
      session.throwIfAborted();
      chat.actions.olderLoaded(page);
      return nextPage();
    });

  async function findAnswer(text: string, session: AbortSignal): Promise<ChatMessage | undefined> {
    if (!hasNetworkConnection()) throw new ApiStatusError(localAnswer(499, ''));
    const first = await sendChatMessage(place(), text, coach.query);
    session.throwIfAborted();
    if (!isOutdated(first)) return bodyOf(first, ChatMessage);
    await readNewest(session);
    if (!chat.read().question) return undefined; // only its answer had got lost
    const second = await sendChatMessage(place(), text, coach.query);
    return bodyOf(second, ChatMessage);
  }

  /** Asks the coach, one question at a time. Throws if it does not get through. */
  async function ask(text: string): Promise<void> {
    if (chat.read().question) return;
    const session = currentSession();
    chat.actions.sent(text);
    try {
      const answer = await inTurn(() => findAnswer(text, session));
      if (session.aborted) return;
      if (answer) chat.actions.answered(change(answer, { source: 'assistant', timestamp: now() }));
      markSeen();
    } catch (error) {
      if (session.aborted) return;
      if (!coach.onNotSent && isRejection(error)) return chat.actions.rejected();
      giveUp(text);
      throw error;
    }
  }

  return {
    use: (): Conversation => chat.use((state) => state),
    /** The conversation from its newest messages back: of which member, and after how many restarts. */
    pages:
      (_userId: string, _restarts?: number): LoadPage =>
      async () => {
        await refresh();
        return nextPage();
      },
    refresh,
    markSeen,
    ask,

    async askAgain(question: ChatMessage): Promise<void> {
      if (chat.read().question) return;
      chat.actions.removed(question.id ?? '');
      await ask(textOf(question) ?? '');
    },

    /** The member's opinion stays, whether the cloud hears of it or not. */
    react(messageId: string, reaction: string | undefined): void {
      chat.actions.reacted({ messageId, reaction });
      void saveReaction(place(), messageId, reaction);
    },
  };
}
