import { readPreference, removePreference, writePreference } from '#host/preferences.ts';
import { onSessionEnd } from '#store/session.ts';
import { sharedState } from '#store/sharedState.ts';

// What the member has typed and not sent. It outlives the page, but not the session.

/** Longer ones are cut. */
export const MOST_LETTERS = 2_000;

const NAME = 'chatDraft';
onSessionEnd(() => removePreference(NAME));

const draft = sharedState({} as { readonly text?: string }, {
  changed: (_state: object, text: string) => ({ text }),
});

const orSaved = (text: string | undefined) => text ?? readPreference(NAME) ?? '';

export const useChatDraft = (): string => orSaved(draft.use(({ text }) => text));

/** The same for whoever needs not know each letter. */
export const useHasChatDraft = (): boolean => draft.use(({ text }) => orSaved(text) !== '');

export function changeChatDraft(text: string): void {
  writePreference(NAME, text);
  draft.actions.changed(text);
}

/** Puts back what could not be sent, before what was typed since. */
export const returnToDraft = (text: string): void =>
  changeChatDraft([text, orSaved(draft.read().text)].filter(Boolean).join('\n'));
