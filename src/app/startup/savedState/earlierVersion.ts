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

// The version of the app before this one saved its data in the same database, in a row for each field, and left notes
// of closed pages. After the update one of its pages may still be open and save again. So each start takes over what
// it finds of that version. This file can be deleted when no member has that version any more.

const LAST = 'last save';
const NOTES = 'left behind ';
const COPY = 'copy of own programs';

interface LastSave {
  readonly id: string;
  /** By page, the time of the last note that this save contains. */
  readonly notes: ReadonlyMap<string, number>;
}

interface Note {
  readonly page: string;
  readonly time: number;
  readonly memberId?: string;
  /** The id of the last save that the page knew. */
  readonly save?: string;
  /** The session that the member had left. */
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
        return []; // there is none, or a crash has cut it off
      }
    })
    .filter(({ page, time }) => time > (last?.notes.get(page) ?? 0))
    .toSorted((a, b) => a.time - b.time);
}

/** Removes the notes that this page has taken over, unless they have changed since. */
export function deleteEarlierNotes(): void {
  for (const [name, text] of notesFound) if (readPreference(name) === text) removePreference(name);
  notesFound = new Map();
}

/** All entries of both maps. The second map wins. */
const mergeMaps = <T>(
  a: ReadonlyMap<string, T> = new Map(),
  b: ReadonlyMap<string, T> = new Map(),
) => new Map([...a, ...b]);

/** Adds the work that only the other state has. Of the same workout or program, the version in `state` stays. */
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

/** Returns the state that the earlier version has saved and noted. Undefined if there is none. */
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
