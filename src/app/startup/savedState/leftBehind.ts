import {
  preferenceNames,
  readPreference,
  removePreference,
  writePreference,
} from '#host/preferences.ts';
import type { AppState } from '#models/AppState.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { onSessionEnd } from '#store/session.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import type { FieldName } from './fields.ts';
import { fieldKinds } from './fields.ts';
import { readSaved } from './readable.ts';

// A page that is closed or killed can't wait for the database, nor look what other tabs have saved.
// What it had not yet saved stands apart until a page has it in its own state and saves it.

interface LeftField {
  readonly name: FieldName;
  /** The saves on which it builds: the last one that the page knew, and the one under way. */
  readonly saves: readonly string[];
  readonly text: string | undefined;
}

interface LeftBehind {
  readonly memberId: string | undefined;
  readonly fields: readonly LeftField[];
}

type Changes = { [Name in FieldName]?: unknown };

const PREFIX = 'left behind ';

/** What this page itself has left. While it lives, it needs none of that back. */
const own = new Set<string>();
/** What it has taken over from others. */
let taken: readonly string[] = [];

/** Fails if there is no room. */
export function leaveBehind(state: AppState, fields: readonly LeftField[]): void {
  const name = PREFIX + randomUuid();
  const left: LeftBehind = { memberId: selectSignedInMemberId(state), fields };
  writePreference(name, JSON.stringify(left));
  own.forEach(removePreference); // it has all that they had
  own.clear();
  own.add(name);
}

/** Nothing if another page has saved it meanwhile. */
function read(name: string): LeftBehind | undefined {
  try {
    return JSON.parse(readPreference(name) ?? '') as LeftBehind;
  } catch {
    return undefined;
  }
}

/** What another tab has saved since stays; a map gets the entries of both. */
const merge = (since: unknown, left: unknown): unknown =>
  since instanceof Map && left instanceof Map ? new Map([...since, ...left]) : since;

/** The fields that other pages have left changed. `saveOf` tells by which save the state has a field. */
export function takeLeftBehind(state: AppState, saveOf: (name: FieldName) => string): Changes {
  const changes: Changes = {};
  taken = preferenceNames(PREFIX).filter((name) => !own.has(name));
  for (const name of taken) {
    const left = read(name);
    if (left?.memberId !== selectSignedInMemberId(state)) continue;
    for (const { name: field, saves, text } of left?.fields ?? []) {
      const kind = fieldKinds.get(field);
      if (!kind) continue; // of another version of the app
      const value = text && readSaved(kind, text, reportCaughtError);
      const isNewest = !(field in changes) && saves.includes(saveOf(field));
      const since = field in changes ? changes[field] : state[field];
      changes[field] = isNewest ? value : merge(since, value);
    }
  }
  return changes;
}

/** What this page has in its state, to be forgotten once it has saved that. */
export function leftUntilNow() {
  const names = [...own, ...taken];
  return {
    forget: () => {
      for (const name of names) {
        removePreference(name);
        own.delete(name);
      }
    },
  };
}

onSessionEnd(() => preferenceNames(PREFIX).forEach(removePreference));
