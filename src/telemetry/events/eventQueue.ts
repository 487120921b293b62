/** Named texts: events or batches by their ids. */
export type Texts = ReadonlyMap<string, string>;

export interface StoredBatch {
  readonly id: string;
  readonly text: string;
}

/** Where the events of one service wait until the server has them: first singly, then in batches. */
export interface EventQueue {
  /** Keeps these events too, and tells how many wait singly. */
  add(events: Texts): Promise<number>;
  /** Puts a batch in the place of all that wait singly. Both happen or nothing. */
  pack(makeBatch: (events: readonly string[]) => StoredBatch | undefined): Promise<void>;
  batchIds(): Promise<readonly string[]>;
  readBatch(id: string): Promise<string | undefined>;
  removeBatch(id: string): Promise<void>;
  /** Puts a changed text in the place of each batch, all at once, and gives the batches as they were. */
  changeBatches(change: (text: string) => string): Promise<Texts>;
  /** Does nothing while another tab, which shares the queue, is still at it. */
  unlessBusy(task: () => Promise<void>): Promise<unknown>;
}

const byId = ([one]: readonly [string, string], [other]: readonly [string, string]): number =>
  one < other ? -1 : 1;

/** For events that can't be written to disk: they last as long as the page. */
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
    unlessBusy: (task) => task(),
  };
}
