import type { SealedText } from '#host/secureStorage.ts';
import { sealText } from '#host/secureStorage.ts';
import { SecureStorage } from '#models/account/session.ts';
import { AppState } from '#models/AppState.ts';
import { formatJson } from '#models/kernel/json.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectStartScreen } from '#navigation/redirects.ts';
import { appStore } from '#store/appStore.ts';
import { selectOwnerId } from '#store/changes/member.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { newAppState } from '#store/newAppState.ts';
import { endSession } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import type { FieldName } from './fields.ts';
import { fieldKinds } from './fields.ts';
import type { NoteTimes } from './notes.ts';
import { forgetNotes, leaveNote, notesUntilNow, withNotes } from './notes.ts';
import type { Extent } from './parts.ts';
import { fieldsOnThisPhoneAlone, savedPart } from './parts.ts';
import { readSaved } from './readable.ts';
import type { Content, SavedFields } from './savedFields.ts';
import { keepAside, readLastSave, readSavedFields, writeSavedFields } from './savedFields.ts';
import { prepareTexts, textOfField } from './texts.ts';
import { actionsUntilNow, repeatUnsavedActions } from './unsavedActions.ts';

// Every tab has a state of its own, and the database one for all of them, field by field. Before a tab
// saves what it has changed, it takes over the fields that others have saved, and lets its own actions
// since its last save happen once more on top of them.

const SESSION = 'secureStorage';
const MAX_LENGTH = 26_214_400;

const fieldsEqual = (name: FieldName, one: unknown, other: unknown): boolean =>
  one !== undefined && other !== undefined && fieldKinds.get(name)!.equals(one, other);

/** The state as this page last read or wrote it. What differs from it is still to be saved. */
let saved = newAppState();
/** Of the session that the database has: a note may have ended it meanwhile. */
let savedSession: string | undefined;
/** Fields to be written although they do not differ. */
const overdue = new Set<FieldName>();
/** The last save that this page knows of, its own or another tab's. */
let lastSave: string | undefined;
/** For each field that is saved, by which save, and the length of its text. */
const known = new Map<FieldName, { readonly save: string; readonly length: number }>();

const savedLength = (): number =>
  Array.from(known.values()).reduce((sum, { length }) => sum + length, 0);

/** The fields that this page does not know yet: at the start all, later those that other tabs save. */
function readNewFields({ entries }: SavedFields): Partial<AppState> {
  const changes: { [Name in FieldName]?: unknown } = {};
  for (const [name, kind] of fieldKinds) {
    const entry = entries.get(name);
    if (entry?.save === known.get(name)?.save) continue;
    changes[name] =
      entry &&
      readSaved(kind, entry.content, (failure) => {
        reportCaughtError(failure);
        overdue.add(name);
        if (name !== SESSION) void keepAside(name, entry);
      });
    if (entry) known.set(name, { save: entry.save, length: entry.content.length });
    else known.delete(name);
  }
  return changes as Partial<AppState>;
}

async function load(): Promise<void> {
  const found = await readSavedFields();
  const next = AppState.make({ ...saved, ...readNewFields(found) });
  const member = selectSignedInMemberId(saved);
  lastSave = found.last?.id;
  savedSession = next[SESSION].launchDarklyUniqueId;
  saved = withNotes(next, found.last);
  for (const name of fieldKinds.keys()) if (saved[name] !== next[name]) overdue.add(name);
  const isLoggedOut = member !== undefined && member !== selectSignedInMemberId(saved);
  if (isLoggedOut) {
    // In another tab, where somebody else may have signed in.
    actionsUntilNow().forget();
    endSession();
  }
  appStore.replaceState(repeatUnsavedActions(saved), fieldsEqual);
  if (isLoggedOut) goTo(selectStartScreen(), {}); // what is open was the old member's
}

/** Takes the saved state into the store. */
export async function restoreSavedState(): Promise<void> {
  const begun = performance.now();
  await load();
  if (!known.has(SESSION)) overdue.add(SESSION); // its random ids are to stay the same
  if (lastSave === undefined) return;
  logAnalyticsEvent('stateLoadedFromDisk', {
    size: String(savedLength()),
    deserializationTimeMs: String(Math.trunc(performance.now() - begun)),
  });
}

/** Takes over what other tabs have saved since this page last looked. */
export async function followOtherTabs(): Promise<void> {
  if ((await readLastSave())?.id !== lastSave) await load();
}

const isUnsaved = (state: AppState, name: FieldName): boolean =>
  state[name] !== saved[name] || overdue.has(name);

/** What a save writes. Whatever happens from then on is left to the next one. */
interface Snapshot {
  readonly state: AppState;
  readonly actions: ReturnType<typeof actionsUntilNow>;
  readonly notes: NoteTimes;
}

const takeSnapshot = (): Snapshot => ({
  state: appStore.getState(),
  actions: actionsUntilNow(),
  notes: notesUntilNow(),
});

interface SealedSession {
  readonly session: SecureStorage;
  readonly sealed: SealedText;
}

/** The session as it is to be saved; nothing if it has not changed, or can't be sealed here. */
async function sealSession(state: AppState): Promise<SealedSession | undefined> {
  if (!isUnsaved(state, SESSION)) return undefined;
  const session = state[SESSION];
  try {
    return { session, sealed: await sealText(formatJson(SecureStorage.write(session))) };
  } catch (error) {
    reportCaughtError(error);
    return undefined;
  }
}

/** Nothing stands for a field that is no longer saved. */
type Texts = ReadonlyMap<FieldName, string | undefined>;

function textsToSave(state: AppState, extent: Extent, names = [...fieldKinds.keys()]): Texts {
  const texts = new Map<FieldName, string | undefined>();
  for (const name of names) {
    if (name === SESSION || (extent === 'usual' && !isUnsaved(state, name))) continue;
    try {
      const part = savedPart(state, name, extent);
      texts.set(name, part === undefined ? undefined : textOfField(fieldKinds.get(name)!, part));
    } catch (error) {
      reportCaughtError(error); // a value that can't be written must not keep the others from it
    }
  }
  return texts;
}

/** How long all texts will be together once these are written. */
function lengthWith(texts: Texts): number {
  let length = savedLength();
  for (const [name, text] of texts) length += (text?.length ?? 0) - (known.get(name)?.length ?? 0);
  return length;
}

type Outcome = 'saved' | 'noRoom' | 'failed';

/** Writes all of it or nothing. What can't be written now is overdue. */
async function write(
  { state, actions, notes }: Snapshot,
  texts: Texts,
  session: SealedSession | undefined,
): Promise<Outcome> {
  const contents = new Map<FieldName, Content | undefined>(texts);
  if (session) contents.set(SESSION, session.sealed);
  if (contents.size === 0) return 'saved';
  const save = randomUuid();
  let outcome: Outcome = 'saved';
  try {
    await writeSavedFields({ id: save, notes }, contents);
    lastSave = save;
    if (session) savedSession = session.session.launchDarklyUniqueId;
    forgetNotes(notes);
    for (const [name, content] of contents) {
      overdue.delete(name);
      if (content === undefined) known.delete(name);
      else known.set(name, { save, length: texts.get(name)?.length ?? 0 });
    }
  } catch (error) {
    reportCaughtError(error);
    for (const name of contents.keys()) overdue.add(name);
    const isFull = error instanceof DOMException && error.name === 'QuotaExceededError';
    outcome = isFull ? 'noRoom' : 'failed';
  }
  actions.forget();
  saved = { ...state, [SESSION]: session?.session ?? saved[SESSION] };
  return outcome;
}

function* unsavedFields(state: AppState) {
  for (const [name, kind] of fieldKinds)
    if (isUnsaved(state, name)) yield [kind, savedPart(state, name, 'usual')] as const;
}

/** Saves what has changed, on top of what other tabs have saved. False if it could not. */
export async function saveChanges(): Promise<boolean> {
  await followOtherTabs();
  // What can't be written is told below.
  await prepareTexts(unsavedFields(appStore.getState())).catch(() => {});
  const snapshot = takeSnapshot();
  const { state } = snapshot;
  const session = await sealSession(state);
  const texts = textsToSave(state, 'usual');
  const length = lengthWith(texts);
  const outcome = length > MAX_LENGTH ? 'noRoom' : await write(snapshot, texts, session);
  if (outcome !== 'noRoom') return outcome === 'saved';
  logAnalyticsEvent('cachedStatePurged', { size: String(length) });
  return (await write(snapshot, textsToSave(state, 'smallest'), session)) === 'saved';
}

/**
 * Leaves a note of what no server has and this page has not yet saved, as of a log-out: it may have no
 * later turn.
 */
export function leaveUnsaved(): void {
  const state = appStore.getState();
  const texts = textsToSave(state, 'usual', fieldsOnThisPhoneAlone);
  if (texts.size === 0) return;
  const isOver = savedSession !== state[SESSION].launchDarklyUniqueId;
  leaveNote({
    memberId: selectOwnerId(state),
    save: lastSave,
    endedSession: isOver ? savedSession : undefined,
    fields: [...texts],
  });
}
