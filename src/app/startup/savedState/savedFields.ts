import { openBox } from '#host/database.ts';
import { followPreference, readPreference, writePreference } from '#host/preferences.ts';
import type { SealedText } from '#host/secureStorage.ts';
import { readSealedText } from '#host/secureStorage.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { onSessionEnd } from '#store/session.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import type { FieldName } from './fields.ts';
import { fieldKinds } from './fields.ts';
import { readSaved } from './readable.ts';
import type { LastSave, News, SavedEntries } from './standing.ts';
import { SESSION } from './standing.ts';

/** A field's value as JSON text. Only the session, which holds the member's tokens, is sealed. */
export type Content = string | SealedText;

interface Entry<C extends Content = Content> {
  /** The save that wrote it. */
  readonly save: string;
  readonly content: C;
}

export interface SavedFields {
  readonly last: LastSave | undefined;
  readonly entries: ReadonlyMap<FieldName, Entry<string>>;
}

const LAST = 'last save';
const box = openBox('saved-state');
const unreadable = openBox('unreadable-state');

/** Earlier versions of the app, of which one may still be open, give their database no name. */
function lastSaveIn(entries: ReadonlyMap<string, unknown>): LastSave | undefined {
  const last = entries.get(LAST) as Omit<LastSave, 'database'> | undefined;
  return last && { database: 'unnamed', ...last };
}

export const readLastSave = async () => lastSaveIn(await box.read([LAST]));

export const tellOtherTabs = ({ id, database }: LastSave): unknown =>
  writePreference(LAST, `${database} ${id}`);

// A full disk costs the database alone. Who clears what the browser keeps of the app takes the preferences, too:
// then nothing is to come back from a page that is still open. So one that follows a lost database is named after it.

export function nextDatabase(): string {
  const lost = readPreference(LAST)?.split(' ')[0];
  return lost === undefined ? randomUuid() : `${lost}+`;
}

/** Whether the browser has lost a database, in whose place it has found another one or none. */
export const isLost = (database: string, found: string | undefined): boolean =>
  found === undefined
    ? readPreference(LAST) !== undefined
    : found !== database && found.startsWith(database);

/** A session that can't be unsealed is lost: the member signs in again. */
async function unseal({ save, content }: Entry): Promise<Entry<string>> {
  if (typeof content === 'string') return { save, content };
  const text = await readSealedText(content).catch((error: unknown) => {
    reportCaughtError(error);
    return '{}';
  });
  return { save, content: text };
}

export async function readSavedFields(): Promise<SavedFields> {
  const entries = await box.read();
  const last = lastSaveIn(entries);
  entries.delete(LAST);
  const fields = Array.from(
    entries as Map<FieldName, Entry>,
    async ([name, entry]) => [name, await unseal(entry)] as const,
  );
  return { last, entries: new Map(await Promise.all(fields)) };
}

/**
 * Writes all of the fields or none; one without content is removed. Then tells other tabs. False if one of them
 * has saved since the save before.
 */
export async function writeSavedFields(
  last: LastSave,
  contents: ReadonlyMap<FieldName, Content | undefined>,
  before: LastSave | undefined,
): Promise<boolean> {
  const isWritten = await box.write(
    new Map<string, unknown>([
      [LAST, last],
      ...Array.from(
        contents,
        ([name, content]) => [name, content && { save: last.id, content }] as const,
      ),
    ]),
    { name: LAST, isStill: (found) => (found as LastSave | undefined)?.id === before?.id },
  );
  if (isWritten) tellOtherTabs(last);
  return isWritten;
}

export const followSavesOfOtherTabs = (listener: () => void): void =>
  followPreference(LAST, listener);

/** Keeps a text that does not read until the member logs out. */
const keepAside = (name: FieldName, { save, content }: Entry<string>): Promise<unknown> =>
  unreadable.write(new Map([[`${name} ${save}`, content]])).catch(reportCaughtError);

onSessionEnd(() => void unreadable.clear().catch(reportCaughtError));

/** What a page does not know yet: at the start all fields, later those that other tabs save. */
export function readNews({ last, entries }: SavedFields, known: SavedEntries): Omit<News, 'notes'> {
  const values = new Map<FieldName, unknown>();
  const odd: FieldName[] = [];
  for (const [name, kind] of fieldKinds) {
    const entry = entries.get(name);
    if (entry?.save === known.get(name)?.save) continue;
    const value =
      entry &&
      readSaved(kind, entry.content, (failure) => {
        reportCaughtError(failure);
        odd.push(name);
        if (name !== SESSION) void keepAside(name, entry);
      });
    values.set(name, value);
  }
  const lengths = Array.from(
    entries,
    ([name, { save, content }]) => [name, { save, length: content.length }] as const,
  );
  return { last, entries: new Map(lengths), values, odd };
}
