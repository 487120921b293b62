import type { MockChannel } from './mockHost.ts';

interface EventSource extends Required<Pick<MockChannel, 'tell'>> {
  /** Sends an event to all listeners. */
  readonly say: (event: unknown) => void;
}

/** Creates the events of a channel: `{ name, methods, tell: events.tell }`. */
export function eventSource(): EventSource {
  const listeners = new Set<(event: unknown) => void>();
  return {
    tell(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    say(event) {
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
