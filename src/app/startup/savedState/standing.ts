import type { SecureStorage } from '#models/account/session.ts';
import { AppState } from '#models/AppState.ts';
import { actions } from '#store/actions/table.ts';
import type { AppAction } from '#store/appStore.ts';
import { selectOwnerId } from '#store/changes/member.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { newAppState } from '#store/newAppState.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import type { FieldName } from './fields.ts';
import type { Note, NoteTimes } from './notes.ts';
import { withNotes } from './notes.ts';
import { savedPart, takenOverField } from './parts.ts';

// Every tab has a state of its own, and the database one for all of them, field by field. Before a tab
// saves what it has changed, it takes over the fields that others have saved, and lets its own actions
// since its last save happen once more on top of them.

export const SESSION = 'secureStorage' satisfies FieldName;
const UNSAVED_SESSION: readonly FieldName[] = [SESSION];

/** The last save, whichever tab made it. */
export interface LastSave {
  readonly id: string;
  /** Stands for the database as long as it lasts. */
  readonly database: string;
  /** What closed pages had left, and the database has by now. */
  readonly notes: NoteTimes;
}

interface SavedEntry {
  /** The save that wrote it. */
  readonly save: string;
  /** Of its text. */
  readonly length: number;
}
export type SavedEntries = ReadonlyMap<FieldName, SavedEntry>;

/**
 * What a page knows of the database, and what the database lacks of the page. It changes only as a whole,
 * by the steps below. A save that fails is no step: all that it was to write is still to be saved.
 */
export interface Standing {
  /** The last save that the page knows of, its own or another tab's. */
  readonly last: LastSave | undefined;
  readonly entries: SavedEntries;
  /** The state as the database has it. What differs from it is still to be saved. */
  readonly saved: AppState;
  /** Fields to be written although they do not differ. */
  readonly overdue: ReadonlySet<FieldName>;
  /** What closed pages have left, and nobody has saved. */
  readonly notes: readonly Note[];
  /** What has changed the state of this page since. */
  readonly actions: readonly AppAction[];
}

/** A page that has not read anything yet. */
export const newStanding = (): Standing => ({
  last: undefined,
  entries: new Map(),
  saved: newAppState(),
  overdue: new Set(),
  notes: [],
  actions: [],
});

/**
 * The browser has lost the database, as after a full disk, and begun another one. All that the page has is to
 * be saved again.
 */
export const begunAnew = (state: AppState): Standing => ({
  ...newStanding(),
  saved: newAppState({ [SESSION]: state[SESSION] }),
  overdue: new Set(UNSAVED_SESSION),
});

/** A page at one moment. */
export interface Moment {
  readonly standing: Standing;
  readonly state: AppState;
}

export const sessionIn = (state: AppState): string => state[SESSION].launchDarklyUniqueId;

/** For another member everything is: the database may have more of the last one than this page knew. */
export const isUnsaved = ({ standing: { saved, overdue }, state }: Moment, name: FieldName) =>
  state[name] !== saved[name] || overdue.has(name) || selectOwnerId(state) !== selectOwnerId(saved);

/** Enough for all that a kill may bring back. */
const MOST_NOTES = 100;

/** On a disk that stays full they would go on for weeks, and each answer of the cloud holds its body. */
const MOST_ACTIONS = 500;
const isAnswer = ({ name }: AppAction): boolean => name === 'apiSuccess' || name === 'apiError';

/** What the cloud has said can be asked again, so that goes first. */
const withinLimit = (all: readonly AppAction[]): readonly AppAction[] =>
  all.length > MOST_ACTIONS ? all.toSpliced(Math.max(all.findIndex(isAnswer), 0), 1) : all;

export const acted = (standing: Standing, action: AppAction): Standing => ({
  ...standing,
  actions: withinLimit([...standing.actions, action]),
});

/** What others have saved since the page last looked. */
export interface News {
  readonly last: LastSave | undefined;
  readonly entries: SavedEntries;
  /** The values of the fields that have changed; `undefined` where there is none any more. */
  readonly values: ReadonlyMap<FieldName, unknown>;
  /** Those that did not read, at least in part. */
  readonly odd: readonly FieldName[];
  /** What closed pages have left. */
  readonly notes: readonly Note[];
}

/** The page goes on from what others have saved and left. */
export function takenOver(standing: Standing, news: News): Standing {
  const { last, entries, values, odd, notes } = news;
  const { saved } = standing;
  const session = (values.has(SESSION) ? values.get(SESSION) : saved[SESSION]) as
    | SecureStorage
    | undefined;
  // What the page knows of one member is nothing to the next.
  const isSameMember = session?.userInfo?.id === selectSignedInMemberId(saved);
  const changes = Array.from(values, ([name, value]) => [
    name,
    isSameMember ? takenOverField(name, value, saved[name]) : value,
  ]);
  const newest = new Map([...standing.notes, ...notes].map((note) => [note.page, note]));
  return {
    last,
    entries,
    saved: AppState.make({ ...saved, ...(Object.fromEntries(changes) as Partial<AppState>) }),
    // The random ids of a session that nobody has saved are to stay the same.
    overdue: new Set([
      ...standing.overdue,
      ...odd,
      ...(entries.has(SESSION) ? [] : UNSAVED_SESSION),
    ]),
    notes: [...newest.values()].filter(({ page, time }) => time > (last?.notes.get(page) ?? 0)),
    actions: standing.actions,
  };
}

/** The state that the page's own actions build on. */
const stateBefore = ({ saved, notes, last }: Standing): AppState =>
  withNotes(saved, notes, last?.id);

/**
 * Whether the member has logged out on another page, where somebody else may have signed in since. If the
 * page has left that session by itself, only somebody else takes its place.
 */
export function isLoggedOut({ standing, state }: Moment, next: Standing): boolean {
  const [before, after] = [stateBefore(standing), stateBefore(next)];
  const [member, nextMember] = [selectSignedInMemberId(before), selectSignedInMemberId(after)];
  if (member === undefined || member === nextMember) return false;
  const isStillThere = sessionIn(state) === sessionIn(before);
  return isStillThere || (nextMember !== undefined && selectSignedInMemberId(state) === undefined);
}

function repeat(state: AppState, { name, payload }: AppAction): AppState {
  const action = actions[name] as (state: AppState, payload: unknown) => Partial<AppState>;
  try {
    return { ...state, ...action(state, payload) };
  } catch (error) {
    reportCaughtError(error); // to another state it may not apply
    return state;
  }
}

/** The state that the page is to show. */
export const stateOf = (standing: Standing): AppState =>
  standing.actions.reduce(repeat, stateBefore(standing));

/** What the database has of closed pages once this page has saved its state. */
export const notesIn = ({ last, notes }: Standing): NoteTimes =>
  new Map(
    [...(last?.notes ?? []), ...notes.map(({ page, time }) => [page, time] as const)].slice(
      -MOST_NOTES,
    ),
  );

/**
 * The database has what the page had at that moment, but for what it had no room for, and a session that
 * can't be sealed here. These and whatever has happened since are left to the next save.
 */
export function written(
  { actions: done }: Standing,
  before: Moment,
  last: LastSave,
  contents: ReadonlyMap<FieldName, unknown>,
): Standing {
  const entries = new Map(before.standing.entries);
  for (const [name, content] of contents)
    if (content === undefined) entries.delete(name);
    else
      entries.set(name, {
        save: last.id,
        length: typeof content === 'string' ? content.length : 0,
      });
  const isSealed = !isUnsaved(before, SESSION) || contents.get(SESSION) !== undefined;
  const hadNoRoom = Array.from(contents.keys()).filter(
    (name) =>
      contents.get(name) === undefined && savedPart(before.state, name, 'usual') !== undefined,
  );
  return {
    last,
    entries,
    saved: before.state,
    overdue: new Set([...hadNoRoom, ...(isSealed ? [] : UNSAVED_SESSION)]),
    notes: [],
    actions: done.filter((action) => !before.standing.actions.includes(action)),
  };
}
