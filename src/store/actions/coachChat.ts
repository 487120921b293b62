import type { AppState } from '#models/AppState.ts';
import { UnsentQuestion } from '#models/chat/chat.ts';
import { without } from '../changes/lists.ts';
import { putEntry } from '../changes/maps.ts';

// The member's drafts and unsent questions to the coaches. They are deleted at log-out.

interface Draft {
  readonly coach: string;
  readonly text: string;
}

export const changeChatDraft = ({ chatDrafts }: AppState, { coach, text }: Draft) => ({
  chatDrafts: putEntry(chatDrafts, coach, text),
});

interface Unsent {
  readonly coach: string;
  readonly questions: readonly UnsentQuestion[];
  /** The questions to replace. Other unsent questions come from another tab and are kept. */
  readonly before?: readonly UnsentQuestion[];
}

export function keepUnsentQuestions(
  { unsentQuestions }: AppState,
  { coach, questions, before = [] }: Unsent,
) {
  const own = [...before, ...questions];
  const isOwn = (one: UnsentQuestion) => own.some((other) => UnsentQuestion.equals(one, other));
  const others = without(unsentQuestions?.get(coach) ?? [], isOwn);
  return { unsentQuestions: putEntry(unsentQuestions, coach, [...others, ...questions]) };
}
