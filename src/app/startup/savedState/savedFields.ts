import { openBox } from '#host/database.ts';
import { followPreference, writePreference } from '#host/preferences.ts';
import type { SealedText } from '#host/secureStorage.ts';
import { readSealedText } from '#host/secureStorage.ts';
import { onSessionEnd } from '#store/session.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import type { FieldName } from './fields.ts';

/** A field's value as JSON text. Only the session, which holds the member's tokens, is sealed. */
export type Content = string | SealedText;

interface Entry<C extends Content = Content> {
  /** The save that wrote it. */
  readonly save: string;
  readonly content: C;
}

export interface SavedFields {
  /** The last save, whichever tab made it. */
  readonly latest: string | undefined;
  readonly entries: ReadonlyMap<FieldName, Entry<string>>;
}

const LATEST = 'latest save';
const box = openBox('saved-state');
const unreadable = openBox('unreadable-state');

export const latestSave = async () => (await box.read([LATEST])).get(LATEST) as string | undefined;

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
  const latest = entries.get(LATEST) as string | undefined;
  entries.delete(LATEST);
  const fields = Array.from(
    entries as Map<FieldName, Entry>,
    async ([name, entry]) => [name, await unseal(entry)] as const,
  );
  return { latest, entries: new Map(await Promise.all(fields)) };
}

/** Writes all of the fields or none; one without content is removed. Then tells other tabs. */
export async function writeSavedFields(
  save: string,
  contents: ReadonlyMap<FieldName, Content | undefined>,
): Promise<void> {
  await box.write(
    new Map<string, unknown>([
      [LATEST, save],
      ...Array.from(contents, ([name, content]) => [name, content && { save, content }] as const),
    ]),
  );
  writePreference(LATEST, save);
}

export const followSavesOfOtherTabs = (listener: () => void): void =>
  followPreference(LATEST, listener);

/** Keeps a text that does not read until the member logs out. */
export const keepAside = (name: FieldName, { save, content }: Entry<string>): Promise<void> =>
  unreadable.write(new Map([[`${name} ${save}`, content]])).catch(reportCaughtError);

onSessionEnd(() => void unreadable.clear().catch(reportCaughtError));
