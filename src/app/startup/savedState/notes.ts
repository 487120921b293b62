import {
  preferenceNames,
  readPreference,
  removePreference,
  writePreference,
} from '#host/preferences.ts';
import type { AppState } from '#models/AppState.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import {
  joinUnsentWork,
  joinWork,
  keepUnsentWork,
  selectOwnerId,
  withoutMember,
  workTakenUp,
} from '#store/changes/member.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import type { FieldName } from './fields.ts';
import { fieldKinds } from './fields.ts';
import { readSaved } from './readable.ts';
import { textOfField } from './texts.ts';

// A page that is closed or killed can't wait for the database. What it had not yet saved, and no server
// has, it leaves in a note, until another page has saved that. The browser brings notes to disk late:
// after a kill an old one may be back. So each save tells which notes the database has.

/** What a page has not saved. */
export interface Leftover {
  readonly memberId: string | undefined;
  /** The last save that the page knew. */
  readonly save: string | undefined;
  /** The session that the member had left, though the database still has it. */
  readonly endedSession: string | undefined;
  readonly fields: readonly (readonly [FieldName, text: string | undefined])[];
}

export interface Note extends Leftover {
  readonly page: string;
  readonly time: number;
  /** Whether the member has left the page. Else it is going to save by itself, unless it crashes. */
  readonly isLeft: boolean;
}

/** By page, the time of its last note. */
export type NoteTimes = ReadonlyMap<string, number>;

const PREFIX = 'left behind ';
const COPY = 'copy of own programs';

const thisPage = randomUuid();
const now = (): number => performance.timeOrigin + performance.now();

/** Stands for whatever this page has noted until now. */
export const thisPageUntilNow = (): readonly [string, number] => [thisPage, now()];

/** Nothing if another page has removed it meanwhile. */
function readNote(name: string): readonly Note[] {
  try {
    return [JSON.parse(readPreference(name) ?? '') as Note];
  } catch {
    return [];
  }
}

const allNotes = (): readonly Note[] => preferenceNames(PREFIX).flatMap(readNote);

/** What other pages have noted since these times. */
export const notesSince = (times: NoteTimes): readonly Note[] =>
  allNotes().filter(({ page, time }) => page !== thisPage && time > (times.get(page) ?? 0));

export const leftSince = (times: NoteTimes): readonly Note[] =>
  notesSince(times).filter(({ isLeft }) => isLeft);

export function forgetNotes(times: NoteTimes): void {
  for (const { page, time } of allNotes())
    if (time <= (times.get(page) ?? 0)) removePreference(PREFIX + page);
}

/** Takes the place of what this page has left or taken up before, if there is room. */
export function leaveNote(leftover: Leftover, isLeft: boolean, takenUp: NoteTimes): Note {
  const note: Note = { ...leftover, page: thisPage, time: now(), isLeft };
  if (writePreference(PREFIX + thisPage, JSON.stringify(note))) forgetNotes(takenUp);
  return note;
}

/**
 * A disk that was full can cost the whole database. The member's own programs are worth a second place,
 * where they are found if that begins anew.
 */
export function keepCopy(programs: AppState['unsentWork']): void {
  if (programs.size === 0) return removePreference(COPY);
  const copy: Note = {
    page: COPY,
    time: now(),
    isLeft: true,
    memberId: undefined,
    save: undefined,
    endedSession: undefined,
    fields: [['unsentWork', textOfField(fieldKinds.get('unsentWork')!, programs)]],
  };
  writePreference(COPY, JSON.stringify(copy));
}

export const readCopy = (): readonly Note[] => readNote(COPY);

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
  const unsentWork = isNewest
    ? (changes.unsentWork ?? state.unsentWork)
    : joinUnsentWork(state.unsentWork, changes.unsentWork);
  const owner = selectOwnerId(state);
  const next =
    memberId === owner
      ? { ...state, ...changes, ...(!isNewest && joinWork(state, changes)), unsentWork }
      : { ...state, unsentWork: keepUnsentWork(unsentWork, memberId, changes) };
  return { ...next, ...workTakenUp(next, owner) };
}

/** The state that this save has left, with what closed pages had noted. */
export const withNotes = (
  saved: AppState,
  notes: readonly Note[],
  save: string | undefined,
): AppState =>
  notes
    .toSorted((one, other) => one.time - other.time)
    .reduce((state, note, at) => takeUp(state, note, at === 0 && note.save === save), saved);
