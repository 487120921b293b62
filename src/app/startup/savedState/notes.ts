import {
  preferenceNames,
  readPreference,
  removePreference,
  writePreference,
} from '#host/preferences.ts';
import type { AppState } from '#models/AppState.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { joinWork, keepUnsentWork, selectOwnerId, withoutMember } from '#store/changes/member.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import type { FieldName } from './fields.ts';
import { fieldKinds } from './fields.ts';
import { readSaved } from './readable.ts';
import type { LastSave } from './savedFields.ts';

// A page that is closed or killed can't wait for the database. What it had not yet saved, and no server
// has, it leaves in a note, until another page has saved that. The browser brings notes to disk late:
// after a kill an old one may be back. So each save tells which notes the database has.

interface Note {
  readonly page: string;
  readonly time: number;
  readonly memberId: string | undefined;
  /** The last save that the page knew. */
  readonly save: string | undefined;
  /** The session that the member had left, though the database still has it. */
  readonly endedSession: string | undefined;
  readonly fields: readonly (readonly [FieldName, text: string | undefined])[];
}

/** By page, the time of its last note. */
export type NoteTimes = ReadonlyMap<string, number>;

const PREFIX = 'left behind ';
/** Enough for all that a kill may bring back. */
const MOST = 100;

const thisPage = randomUuid();
const now = (): number => performance.timeOrigin + performance.now();

/** What this page has taken up, or others have saved. */
let known: NoteTimes = new Map();

/** Nothing if another page has removed it meanwhile. */
function readNote(name: string): readonly Note[] {
  try {
    return [JSON.parse(readPreference(name) ?? '') as Note];
  } catch {
    return [];
  }
}

const allNotes = (): readonly Note[] => preferenceNames(PREFIX).flatMap(readNote);

export function forgetNotes(times: NoteTimes): void {
  for (const { page, time } of allNotes())
    if (time <= (times.get(page) ?? 0)) removePreference(PREFIX + page);
}

/** Takes the place of what this page has left or taken up before, if there is room. */
export function leaveNote(left: Omit<Note, 'page' | 'time'>): void {
  const note: Note = { ...left, page: thisPage, time: now() };
  if (writePreference(PREFIX + thisPage, JSON.stringify(note))) forgetNotes(known);
}

/** The notes whose content this page has in its state, to be forgotten once it has saved that. */
export const notesUntilNow = (): NoteTimes =>
  new Map([...[...known].slice(-MOST), [thisPage, now()]]);

/** Where others have made changes too, the member keeps the workouts and drafts of both. */
function takeUp(before: AppState, note: Note, isNewest: boolean): AppState {
  const { memberId, endedSession, fields } = note;
  const isOver = endedSession === before.secureStorage.launchDarklyUniqueId;
  const state = isOver ? withoutMember(before) : before;
  const changes: Partial<AppState> = Object.fromEntries(
    fields.map(([name, text]) => {
      const kind = fieldKinds.get(name); // none if it is of another version of the app
      return [name, kind && text ? readSaved(kind, text, reportCaughtError) : undefined];
    }),
  );
  if (memberId !== selectOwnerId(state))
    return { ...state, unsentWork: keepUnsentWork(state.unsentWork, memberId, changes) };
  return { ...state, ...changes, ...(!isNewest && joinWork(state, changes)) };
}

/** The saved state with what other pages have left since. */
export function withNotes(state: AppState, last: LastSave | undefined): AppState {
  forgetNotes(last?.notes ?? new Map());
  const notes = allNotes()
    .filter(({ page }) => page !== thisPage)
    .toSorted((one, other) => one.time - other.time);
  known = new Map([
    ...(last?.notes ?? []),
    ...notes.map(({ page, time }) => [page, time] as const),
  ]);
  return notes.reduce(
    (before, note, at) => takeUp(before, note, at === 0 && note.save === last?.id),
    state,
  );
}
