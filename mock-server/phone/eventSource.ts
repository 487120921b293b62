import type { MockChannel } from './mockHost.ts';

interface EventSource extends Required<Pick<MockChannel, 'subscribe'>> {
  /** Sends an event to all listeners. */
  readonly emit: (event: unknown) => void;
}

/** Creates the events of a channel: `{ name, methods, subscribe: events.subscribe }`. */
export function eventSource(): EventSource {
  const listeners = new Set<(event: unknown) => void>();
  return {
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    emit(event) {
      for (const listener of listeners) listener(event);
    },
  };
}

/** Creates a channel that only has events. */
export const eventChannel = (name: string): MockChannel & EventSource => ({
  name,
  methods: {},
  ...eventSource(),
});
