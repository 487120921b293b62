import { isQuotaError, openKeyValueStore } from '#host/database.ts';
import { withTimeout } from '#host/timeouts.ts';
import type { AppState } from '#models/AppState.ts';
import { randomUuid } from '#models/kernel/uuid.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import type { FieldName } from './fields.ts';
import { readFields, writeFields } from './fieldTexts.ts';

/** The row with the id of the live page. */
const PAGE = 'live page';
/** Stands for a saved value that is partly invalid, or that is being replaced. */
const UNKNOWN = Symbol('unknown');

/**
 * `overtaken` means that another page has become live, and `databaseLost` that the browser has
 * deleted all rows. The next save then writes all fields.
 */
export type SaveOutcome = 'saved' | 'noRoom' | 'failed' | 'overtaken' | 'databaseLost';

/** Adds a timeout, because some browsers' databases never respond. */
const fromDatabase = <T>(promise: Promise<T>): Promise<T> =>
  withTimeout(promise, 15_000, 'The database does not answer');

/**
 * Opens a database that contains these fields of the state. It remembers what is saved, and writes
 * only the differences.
 *
 * A page can be frozen, continue later, and try to save although another page is live by then. So
 * each page writes its id into the database when it starts, and can't save if it finds another id.
 */
export function openFieldDatabase(
  name: string,
  fields: readonly FieldName[],
  maxLength = Infinity,
) {
  const database = openKeyValueStore(name);
  /** Id of this page in the database. Undefined if the database is empty. */
  let page: string | undefined;
  /** The value of each field in the database. */
  const saved = new Map<FieldName, unknown>();
  /** The length of each field's JSON text, in characters. */
  const lengths = new Map<FieldName, number>();

  const unsavedFields = (state: AppState): readonly FieldName[] =>
    fields.filter((field) => state[field] !== saved.get(field));
  const totalLength = (): number => [...lengths.values()].reduce((sum, length) => sum + length, 0);

  function forget(): void {
    page = undefined;
    saved.clear();
    lengths.clear();
  }

  return {
    unsavedFields,
    totalLength,

    /** Reads all rows. From now on, pages that were live before can't save. */
    async read() {
      database.mark(PAGE, randomUuid()).catch(reportCaughtError);
      const rows = await fromDatabase(database.read());
      forget();
      page = rows.get(PAGE) as string | undefined; // the previous id if the disk is full
      const found = fields.filter((field) => rows.has(field));
      const texts = new Map(found.map((field) => [field, rows.get(field) as string]));
      const { fields: values, damaged } = readFields(texts);
      for (const [field, text] of texts) {
        saved.set(field, damaged.has(field) ? UNKNOWN : values[field]);
        lengths.set(field, text.length);
      }
      return { rows, values, damaged };
    },

    /** Saves the changed fields together with other rows, or nothing. */
    async save(
      state: AppState,
      otherRows: ReadonlyMap<string, unknown> | Promise<ReadonlyMap<string, unknown>>,
    ): Promise<SaveOutcome> {
      const texts = writeFields(state, unsavedFields(state));
      for (const [field, text] of texts) {
        saved.set(field, UNKNOWN);
        lengths.set(field, text?.length ?? 0);
      }
      try {
        if (totalLength() > maxLength)
          throw new DOMException('Too much data', 'QuotaExceededError');
        const id = page ?? randomUuid();
        const rows = new Map([[PAGE, id], ...texts, ...(await otherRows)]);
        if (await fromDatabase(database.write(rows, [PAGE, page]))) {
          page = id;
          for (const field of texts.keys()) saved.set(field, state[field]);
          return 'saved';
        }
        const found = await fromDatabase(database.read([PAGE]));
        if (found.get(PAGE) !== undefined) return 'overtaken';
        forget();
        return 'databaseLost';
      } catch (error) {
        reportCaughtError(error);
        return isQuotaError(error) ? 'noRoom' : 'failed';
      }
    },

    async clear(): Promise<void> {
      forget();
      await database.clear();
    },
  };
}
