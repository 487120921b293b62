/*
 * Keeps the events of each service in two stores of one database: single events, and the batches
 * that they are packed into. Each method awaits the shared open function and then works in a
 * single transaction, so that a page that closes midway leaves either the old or the new state.
 */
import { openDatabase } from '#host/database.ts';
import type { EventQueue } from './eventQueue.ts';

const eventStore = (service: string): string => `EventService.EventQueue.${service}`;
const batchStore = (service: string): string => `EventService.BatchQueue.${service}`;

/** Opens the queues of these services in the browser's database. */
export function databaseQueues(services: readonly string[]): (service: string) => EventQueue {
  const stores = services.flatMap((service) => [eventStore(service), batchStore(service)]);
  const open = openDatabase('EventService', stores);
  // Open the database before the first event: a page that closes early can't wait for it.
  open().catch(() => {}); // the next call tries again

  return (service) => {
    const [events, batches] = [eventStore(service), batchStore(service)];
    return {
      async add(added) {
        const transaction = (await open()).transaction(events, 'readwrite');
        const writing = Array.from(added, ([id, text]) => transaction.store.put(text, id));
        // Requested after the writes in the same transaction, so it includes them. An id that
        // exists already is overwritten and not counted twice.
        const counting = transaction.store.count();
        transaction.commit(); // a closing page may end before the automatic commit
        const [count] = await Promise.all([counting, transaction.done, ...writing]);
        return count;
      },
      async pack(makeBatch) {
        const transaction = (await open()).transaction([events, batches], 'readwrite');
        const single = transaction.objectStore(events);
        const texts = (await single.getAll()) as string[];
        // This must stay synchronous: a transaction without pending requests commits by itself.
        // Without a batch, the single events are cleared nevertheless.
        const batch = texts.length === 0 ? undefined : makeBatch(texts);
        await Promise.all([
          batch && transaction.objectStore(batches).put(batch.text, batch.id),
          single.clear(),
          transaction.done,
        ]);
      },
      batchIds: async () => (await (await open()).getAllKeys(batches)) as string[],
      readBatch: async (id) => (await (await open()).get(batches, id)) as string | undefined,
      removeBatch: async (id) => (await open()).delete(batches, id),
      async changeBatches(change) {
        // Reading and writing share a transaction, so a removal can't fall between them and be
        // undone by the put.
        const { store, done } = (await open()).transaction(batches, 'readwrite');
        const [ids, texts] = await Promise.all([store.getAllKeys(), store.getAll()]);
        const before = new Map(ids.map((id, index) => [id as string, texts[index] as string]));
        await Promise.all([
          ...Array.from(before, ([id, text]) => store.put(change(text), id)),
          done,
        ]);
        return before;
      },
    };
  };
}
