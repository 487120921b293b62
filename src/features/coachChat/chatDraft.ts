import type { AppState } from '#models/AppState.ts';
import { selectFromStore, storeActions, useFromStore } from '#store/appStore.ts';

// What the member has typed and not sent. It outlives the page, but not the session.

/** Longer ones are cut. */
export const MOST_LETTERS = 2_000;

export type CoachName = 'Ruvi' | 'Wexi';

const selectDraft =
  (coach: CoachName) =>
  ({ chatDrafts }: AppState): string =>
    chatDrafts?.get(coach) ?? '';

export const useChatDraft = (coach: CoachName): string => useFromStore(selectDraft(coach));

/** The same for whoever needs not know each letter. */
export const useHasChatDraft = (coach: CoachName): boolean =>
  useFromStore((state) => selectDraft(coach)(state) !== '');

export const changeChatDraft = (coach: CoachName, text: string): void =>
  storeActions().changeChatDraft({ coach, text });

/** Puts back what could not be sent, before what was typed since. */
export const putBackUnsent = (coach: CoachName, text: string): void =>
  changeChatDraft(coach, [text, selectFromStore(selectDraft(coach))].filter(Boolean).join('\n'));
