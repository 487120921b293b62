import type { SealedText } from '#host/secureStorage.ts';
import { sealText } from '#host/secureStorage.ts';
import { AppState } from '#models/AppState.ts';
import { SecureStorage } from '#models/account/session.ts';
import { formatJson } from '#models/kernel/json.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { appStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { endSession } from '#store/session.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import type { Extent } from './parts.ts';
import { savedPart } from './parts.ts';
import { readSaved } from './readable.ts';
import type { Content, FieldName, SavedFields } from './savedFields.ts';
import { keepAside, latestSave, readSavedFields, writeSavedFields } from './savedFields.ts';
import { textOfField } from './texts.ts';
import { forgetUnsavedActions, repeatUnsavedActions } from './unsavedActions.ts';

const SESSION = 'secureStorage';
const MAX_LENGTH = 26_214_400;

const fields = AppState.fields.map(({ name, kind }) => ({ name: name as FieldName, kind }));
const kinds = new Map(fields.map(({ name, kind }) => [name, kind]));

const fieldsEqual = (name: FieldName, one: unknown, other: unknown): boolean =>
  one !== undefined && other !== undefined && kinds.get(name)!.equals(one, other);

/** The state as this page last read or wrote it. What differs from it is still to be saved. */
let saved = AppState.make(appStore.getState());
/** Fields to be written although they do not differ. */
const overdue = new Set<FieldName>();
/** The last save that this page knows of, its own or another tab's. */
let latest: string | undefined;
/** For each field that is saved, by which save, and the length of its text. */
const known = new Map<FieldName, { readonly save: string; readonly length: number }>();

const savedLength = (): number =>
  Array.from(known.values()).reduce((sum, { length }) => sum + length, 0);

/** The fields that this page does not know yet: at the start all, later those that other tabs save. */
function readNewFields({ entries }: SavedFields): Partial<AppState> {
  const changes: { [Name in FieldName]?: unknown } = {};
  for (const { name, kind } of fields) {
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
  const before = latest;
  const found = await readSavedFields();
  if (latest !== before) return load(); // this page has saved meanwhile: what was found is old
  const next = AppState.make({ ...saved, ...readNewFields(found) });
  const member = selectSignedInMemberId(saved);
  if (member !== undefined && member !== selectSignedInMemberId(next)) {
    // Another tab has logged the member out.
    forgetUnsavedActions();
    endSession();
  }
  saved = next;
  latest = found.latest;
  appStore.replaceState(repeatUnsavedActions(saved), fieldsEqual);
}

/** Takes the saved state into the store. What has happened before it came happens again on top. */
export async function restoreSavedState(): Promise<void> {
  const begun = performance.now();
  await load();
  if (!known.has(SESSION)) overdue.add(SESSION); // its random ids are to stay the same
  if (latest === undefined) return;
  logAnalyticsEvent('stateLoadedFromDisk', {
    size: String(savedLength()),
    deserializationTimeMs: String(Math.trunc(performance.now() - begun)),
  });
}

/** Takes over what other tabs have saved since this page last looked. */
export async function followOtherTabs(): Promise<void> {
  if ((await latestSave()) !== latest) await load();
}

function textsToSave(state: AppState, extent: Extent): Map<FieldName, string | undefined> {
  const texts = new Map<FieldName, string | undefined>();
  for (const { name, kind } of fields) {
    if (name === SESSION) continue;
    if (extent === 'usual' && state[name] === saved[name] && !overdue.has(name)) continue;
    const part = savedPart(state, name, extent);
    texts.set(name, part === undefined ? undefined : textOfField(kind, part));
  }
  return texts;
}

/** How long all texts will be together once these are written. */
function lengthWith(texts: ReadonlyMap<FieldName, string | undefined>): number {
  let length = savedLength();
  for (const [name, text] of texts) length += (text?.length ?? 0) - (known.get(name)?.length ?? 0);
  return length;
}

/** The session as it is to be saved; nothing if it has not changed. */
async function sealSession(): Promise<SealedText | undefined> {
  const { secureStorage } = appStore.getState();
  if (secureStorage === saved.secureStorage && !overdue.has(SESSION)) return undefined;
  const sealed = await sealText(formatJson(SecureStorage.write(secureStorage)));
  return secureStorage === appStore.getState().secureStorage ? sealed : sealSession();
}

function saveSmallest(length: number): Promise<void> {
  logAnalyticsEvent('cachedStatePurged', { size: String(length) });
  return saveChanges('smallest');
}

/** Writes what has changed, in one transaction. What can't be written now is written next time. */
export async function saveChanges(extent: Extent = 'usual'): Promise<void> {
  const session = await sealSession().catch(reportCaughtError);
  // From here to the writing there is no pause: a page that is closing has no later turn.
  const state = appStore.getState();
  const texts = textsToSave(state, extent);
  const length = lengthWith(texts);
  if (length > MAX_LENGTH && extent === 'usual') return saveSmallest(length);
  const contents = new Map<FieldName, Content | undefined>(texts);
  if (session) contents.set(SESSION, session);
  if (contents.size === 0) return;
  const save = randomUuid();
  saved = state;
  overdue.clear();
  forgetUnsavedActions();
  try {
    await writeSavedFields(save, contents);
  } catch (error) {
    reportCaughtError(error);
    for (const name of contents.keys()) overdue.add(name);
    const isFull = error instanceof DOMException && error.name === 'QuotaExceededError';
    return isFull && extent === 'usual' ? saveSmallest(length) : undefined;
  }
  latest = save;
  for (const [name, content] of contents)
    if (content === undefined) known.delete(name);
    else known.set(name, { save, length: texts.get(name)?.length ?? 0 });
}
