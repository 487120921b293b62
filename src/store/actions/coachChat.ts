import type { AppState } from '#models/AppState.ts';
import type { UnsentQuestion } from '#models/chat/chat.ts';
import { setEntry } from '../changes/maps.ts';

// The member's drafts and unsent questions to the coaches. They are deleted at log-out.

interface Draft {
  readonly coach: string;
  readonly text: string;
}

export const changeChatDraft = ({ chatDrafts }: AppState, { coach, text }: Draft) => ({
  chatDrafts: setEntry(chatDrafts, coach, text),
});

interface Unsent {
  readonly coach: string;
  readonly questions: readonly UnsentQuestion[];
}

export const keepUnsentQuestions = (
  { unsentQuestions }: AppState,
  { coach, questions }: Unsent,
) => ({
  unsentQuestions: setEntry(unsentQuestions, coach, questions),
});
