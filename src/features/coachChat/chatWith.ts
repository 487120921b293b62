import { ApiStatusError, bodyOf, localAnswer } from '#api/request/answer.ts';
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';
import type { LoadPage } from '#models/api/LoadPage.ts';
import type { ApiResponse } from '#models/api/messages.ts';
import type { UnsentQuestion } from '#models/chat/chat.ts';
import { ChatMessage } from '#models/chat/chat.ts';
import { now } from '#models/kernel/dateTime.ts';
import { change } from '#models/kernel/record.ts';
import { selectFromStore, storeActions } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { currentSession } from '#store/session.ts';
import { sessionQueue } from '#store/sessionQueue.ts';
import { sharedState } from '#store/sharedState.ts';
import type { CoachName } from './chatDraft.ts';
import { putBackUnsent } from './chatDraft.ts';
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
  unheardOf,
  unsentIn,
} from './conversation.ts';

/** What one coach does differently from the other. */
interface Coach {
  readonly name: CoachName;
  /** How many messages are read at once; else the cloud decides. */
  readonly pageSize?: number;
  /** How they are asked to answer. */
  readonly query: { readonly html?: '' };
  /** The cloud counts what the member has not read. */
  readonly countsUnread: boolean;
  /** Questions that did not get through return to the field. Else they stay in the conversation, to be asked again. */
  readonly returnsUnsent: boolean;
}

/**
 * 412: there is something that the member has to read first, or the conversation is over. 428: nobody
 * said what they have read. 404: the conversation is gone.
 */
const isOutdated = ({ statusCode }: ApiResponse) => [404, 412, 428].includes(statusCode);

const isRejection = (error: unknown) =>
  error instanceof ApiStatusError && error.response.statusCode === 422;

export type CoachChat = ReturnType<typeof chatWith>;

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
  /** Those of this tab, as the store knows them. */
  let unsent: readonly UnsentQuestion[] = [];
  chat.subscribe(() => {
    const [before, questions] = [unsent, unsentIn(chat.read())];
    unsent = questions;
    storeActions().keepUnsentQuestions({ coach: coach.name, before, questions });
  });
  const place = () => ({
    userId: selectFromStore(selectSignedInMemberId) ?? '',
    sessionId: chat.read().sessionId ?? '',
  });

  /** A list that was read before an answer came would take it away again. */
  const inTurn = sessionQueue();

  /** Tells the cloud what the member has read. */
  function markSeen(): void {
    const newest = chat.read().messages?.findLast(({ id }) => id !== undefined)?.id;
    if (coach.countsUnread && newest !== undefined) void saveSeenChatMessage(place(), newest);
  }

  /** The question did not get through. */
  function giveUp(text: string): void {
    if (!coach.returnsUnsent) return chat.actions.notSent();
    chat.actions.takenBack();
    putBackUnsent(coach.name, text);
  }

  async function readNewest(): Promise<void> {
    const { userId } = place();
    const opened = await startChatSession(userId);
    if (opened.expiry !== undefined && opened.expiry < now())
      throw new Error('The conversation was over before it began');
    const page = await loadChatMessages(
      { userId, sessionId: opened.sessionId },
      { size: coach.pageSize },
    );
    // After a reload: what was on its way, unless it has arrived.
    const isFirst = !chat.read().messages;
    if (isFirst) unsent = selectFromStore((state) => state.unsentQuestions?.get(coach.name)) ?? [];
    const lost = isFirst ? unheardOf(unsent, page.messages) : [];
    chat.actions.read({ ...opened, ...page, tag: page.tag ?? opened.tag });
    for (const { text } of lost) {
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
    inTurn(async () => {
      const { olderFrom: before } = chat.read();
      if (before === undefined) return undefined; // another conversation has begun meanwhile
      const page = await loadChatMessages(place(), { size: coach.pageSize, before });
      chat.actions.olderLoaded(page);
      return nextPage();
    });

  const send = (text: string) =>
    sendChatMessage(place(), { text, tag: chat.read().tag }, coach.query);

  async function findAnswer(text: string): Promise<ApiResponse | undefined> {
    if (!hasNetworkConnection()) throw new ApiStatusError(localAnswer(499, ''));
    const first = await send(text);
    if (!isOutdated(first)) return first;
    await readNewest();
    return chat.read().question && send(text); // else only its answer had got lost
  }

  /** Asks the coach, one question at a time. Throws if it does not get through. */
  async function ask(text: string): Promise<void> {
    if (chat.read().question) return;
    const session = currentSession();
    chat.actions.sent(text);
    try {
      const found = await inTurn(() => findAnswer(text));
      if (found) {
        const said = bodyOf(found, ChatMessage);
        const answer = change(said, { source: 'assistant', timestamp: now() });
        chat.actions.answered({ answer, tag: found.headers['etag'] });
      }
      markSeen();
    } catch (error) {
      if (session.aborted) return;
      if (!coach.returnsUnsent && isRejection(error)) return chat.actions.rejected();
      giveUp(text);
      throw error;
    }
  }

  return {
    use: (): Conversation => chat.use((state) => state),
    /**
     * The conversation of a member from its newest messages back. Another one, which has taken its place
     * while the page was open, has just been read.
     */
    pages:
      (_userId: string, restarts: number): LoadPage =>
      async () => {
        if (restarts === 0) await refresh();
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
