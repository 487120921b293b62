import type { AppState } from '#models/AppState.ts';
import { UnsentQuestion } from '#models/chat/chat.ts';
import { without } from '../changes/lists.ts';
import { putEntry } from '../changes/maps.ts';

// What a member has written to a coach who doesn't have it yet. It ends with their session.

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
  /** What they take the place of. Others are another tab's. */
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
