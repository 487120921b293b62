import { preferenceNames, readPreference, removePreference } from '#host/preferences.ts';
import type { AppState } from '#models/AppState.ts';
import {
  clearMember,
  keepUnsentWork,
  restoreUnsentWork,
  selectOwnerId,
} from '#store/changes/member.ts';
import { newAppState } from '#store/newAppState.ts';
import type { FieldName } from './fields.ts';
import { fieldCodecs } from './fields.ts';
import { readFields } from './fieldTexts.ts';

// Reads the data of the previous version of the app. It saved each field in a row of the same
// database, and wrote a note when a page closed. One of its pages may still be open after the
// update and save again, so each start adds what it finds. Delete this file when no member has that
// version any more.

const LAST = 'last save';
const NOTES = 'left behind ';
const COPY = 'copy of own programs';

interface LastSave {
  readonly id: string;
  /** The time of each page's latest note that this save contains. */
  readonly notes: ReadonlyMap<string, number>;
}

interface Note {
  readonly page: string;
  readonly time: number;
  readonly memberId?: string;
  /** Id of the latest save that the page had made or read. */
  readonly save?: string;
  /** Id of the session from which the member had logged out. */
  readonly endedSession?: string;
  readonly fields: readonly (readonly [FieldName, text: string | null])[];
}

export const isEarlierRow = (row: string): boolean =>
  row === LAST || fieldCodecs.has(row as FieldName);

let notesFound: ReadonlyMap<string, string> = new Map();

function readNotes(last: LastSave | undefined): readonly Note[] {
  const names = [...preferenceNames(NOTES), ...(last ? [] : [COPY])];
  notesFound = new Map(names.map((name) => [name, readPreference(name) ?? '']));
  return [...notesFound.values()]
    .flatMap((text) => {
      try {
        return [JSON.parse(text) as Note];
      } catch {
        return []; // there is no note, or a crash has cut it off
      }
    })
    .filter(({ page, time }) => time > (last?.notes.get(page) ?? 0))
    .toSorted((a, b) => a.time - b.time);
}

/** Removes the notes that this page has read, unless they have changed since. */
export function deleteEarlierNotes(): void {
  for (const [name, text] of notesFound) if (readPreference(name) === text) removePreference(name);
  notesFound = new Map();
}

/** Returns all entries of both maps. The second map wins. */
const mergeMaps = <T>(
  a: ReadonlyMap<string, T> = new Map(),
  b: ReadonlyMap<string, T> = new Map(),
) => new Map([...a, ...b]);

/**
 * Adds the unsent work in `other` to the state. If both have the same workout or program, `state`
 * wins.
 */
export function mergeEarlierWork(state: AppState, other: AppState): AppState {
  const owner = selectOwnerId(state);
  const unsentWork = [...clearMember(other).unsentWork].reduce(
    (all, [memberId, work]) => keepUnsentWork(all, memberId, work),
    state.unsentWork,
  );
  return {
    ...state,
    unsentWork,
    ...restoreUnsentWork({ ...state, unsentWork }, owner),
    ...(owner === selectOwnerId(other) && {
      chatDrafts: mergeMaps(other.chatDrafts, state.chatDrafts),
      unsentQuestions: mergeMaps(other.unsentQuestions, state.unsentQuestions),
    }),
  };
}

/**
 * Returns the state from the saves and notes of the previous version. Undefined if there are none.
 */
export async function readEarlierState(
  rows: ReadonlyMap<string, unknown>,
  readContent: (content: never) => Promise<string>,
): Promise<AppState | undefined> {
  const last = rows.get(LAST) as LastSave | undefined;
  const notes = readNotes(last);
  if (!last && notes.length === 0) return undefined;
  const texts = new Map<FieldName, string>();
  for (const name of fieldCodecs.keys()) {
    const row = rows.get(name) as { readonly content: never } | undefined;
    if (row) texts.set(name, await readContent(row.content));
  }
  return notes.reduce(
    (previous, { memberId, save, endedSession, fields }, index) => {
      const isEnded = endedSession === previous.secureStorage.launchDarklyUniqueId;
      const state = isEnded ? clearMember(previous) : previous;
      const changes = readFields(new Map(fields)).fields;
      return index === 0 && save === last?.id && memberId === selectOwnerId(state)
        ? { ...state, ...changes }
        : mergeEarlierWork(state, newAppState({ ...changes, memberId }));
    },
    newAppState(readFields(texts).fields),
  );
}
