import { readPreference, removePreference, writePreference } from '#host/preferences.ts';
import { list } from '#models/kernel/collections.ts';
import { parseJson } from '#models/kernel/json.ts';
import { text } from '#models/kernel/kinds.ts';
import { onSessionEnd } from '#store/session.ts';

/** Keeps what is on its way to a coach, so that a reload does not lose it. */
export function unsentQuestions(coach: string) {
  const name = `unsentTo${coach}`;
  onSessionEnd(() => removePreference(name));
  return {
    read: () => list(text).read(parseJson(readPreference(name) ?? '[]')),
    keep(questions: readonly string[]): void {
      if (questions.length === 0) removePreference(name);
      else writePreference(name, JSON.stringify(questions));
    },
  };
}
