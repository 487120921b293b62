import { readPreference, removePreference, writePreference } from '#host/preferences.ts';
import type { JsonObject } from '#models/kernel/json.ts';
import { formatJson, parseJson, textAt } from '#models/kernel/json.ts';
import { selectFromStore } from './appStore.ts';
import { selectSignedInMember } from './member.ts';
import { onSessionEnd } from './session.ts';

// What a new member has typed, from when their account is asked for until it is complete. It outlives
// the page, else a reload would let them in without a name, and without their consent to the terms.

const NAME = 'unfinishedSignUp';

export const keepUnfinishedSignUp = (answers: JsonObject): void =>
  writePreference(NAME, formatJson(answers));

export const forgetUnfinishedSignUp = (): void => removePreference(NAME);
onSessionEnd(forgetUnfinishedSignUp);

/** The answers of the member who is signed in, if their account still lacks some. */
export function unfinishedSignUp(): JsonObject | undefined {
  const saved = readPreference(NAME);
  const answers = saved === undefined ? undefined : (parseJson(saved) as JsonObject);
  const member = selectFromStore(selectSignedInMember);
  return member && textAt(answers, 'email') === member.email ? answers : undefined;
}
