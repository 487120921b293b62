const MOST = 1_000;

/**
 * Buffers items in order until there is a receiver. An item is dropped if a later one makes it
 * `outdated`.
 */
export function createBufferedChannel<T>(outdated: (one: T, next: T) => boolean = () => false) {
  const waiting: T[] = [];
  const keep = (item: T): void => {
    const index = waiting.findIndex((one) => outdated(one, item));
    if (index >= 0) waiting.splice(index, 1);
    if (waiting.length < MOST) waiting.push(item);
  };
  let take = keep;
  return {
    put: (item: T): void => take(item),
    /**
     * Passes the buffered items to the receiver, then each new one, until the returned function is
     * called.
     */
    open(receive: (item: T) => void): () => void {
      while (waiting.length > 0) receive(waiting.shift()!);
      take = receive;
      return () => {
        if (take === receive) take = keep;
      };
    },
    empty: (): void => void waiting.splice(0),
  };
}
