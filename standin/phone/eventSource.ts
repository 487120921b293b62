import type { PlayedChannel } from './playPhone.ts';

export interface EventSource extends Required<Pick<PlayedChannel, 'tell'>> {
  /** Tells an event to all who listen. */
  readonly say: (event: unknown) => void;
}

/** What a channel says by itself: `{ name, methods, tell: events.tell }`. */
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

/** A channel that can't be called. */
export const eventChannel = (name: string): PlayedChannel & EventSource => ({
  name,
  methods: {},
  ...eventSource(),
});
