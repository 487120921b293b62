/** JSON strings of events or batches, by id. */
type Texts = ReadonlyMap<string, string>;

export interface StoredBatch {
  readonly id: string;
  readonly text: string;
}

/** Stores the events of one service until they are sent: first one by one, then in batches. */
export interface EventQueue {
  /** Adds events. Returns the number of events that aren't in a batch yet. */
  add(events: Texts): Promise<number>;
  /** Replaces all single events with a batch, in one transaction. */
  pack(makeBatch: (events: readonly string[]) => StoredBatch | undefined): Promise<void>;
  batchIds(): Promise<readonly string[]>;
  readBatch(id: string): Promise<string | undefined>;
  removeBatch(id: string): Promise<void>;
  /** Changes the text of each batch, in one transaction. Returns the previous texts. */
  changeBatches(change: (text: string) => string): Promise<Texts>;
}

const byId = ([one]: readonly [string, string], [other]: readonly [string, string]): number =>
  one < other ? -1 : 1;

/**
 * Creates a queue for events that can't be saved on the phone. They are lost when the page closes.
 */
export function memoryQueue(): EventQueue {
  const events = new Map<string, string>();
  const batches = new Map<string, string>();

  return {
    async add(added) {
      for (const [id, text] of added) events.set(id, text);
      return events.size;
    },
    async pack(makeBatch) {
      if (events.size === 0) return;
      const batch = makeBatch(Array.from([...events].toSorted(byId), ([, text]) => text));
      events.clear();
      if (batch) batches.set(batch.id, batch.text);
    },
    batchIds: async () => [...batches.keys()],
    readBatch: async (id) => batches.get(id),
    removeBatch: async (id) => void batches.delete(id),
    async changeBatches(change) {
      const before = new Map(batches);
      for (const [id, text] of before) batches.set(id, change(text));
      return before;
    },
  };
}
