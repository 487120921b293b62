import type { HostAnswers, NativeHost } from '#host/channel.ts';
import { unavailable } from '#host/channel.ts';

/** One native service, as far as it is played. */
export interface PlayedChannel {
  readonly name: string;
  readonly methods: Readonly<Record<string, (args: never) => unknown>>;
  /** Tells the channel's events to whoever listens, until the returned function is called. */
  readonly tell?: (listener: (event: unknown) => void) => () => void;
  /** Takes the app's answers to what the phone asks. */
  readonly ask?: (answers: HostAnswers) => void;
}

/**
 * The native side of a phone. What no channel plays is unavailable, as in a browser. In a test:
 *
 *     vi.stubGlobal('wexalHost', playPhone([healthStore()]));
 */
export function playPhone(channels: readonly PlayedChannel[]): NativeHost {
  const find = (name: string) => channels.find((channel) => channel.name === name);
  return {
    call: async (name, method, args) => {
      const play = find(name)?.methods[method];
      return play ? play(args as never) : unavailable;
    },
    answer: (name, answers) => find(name)?.ask?.(answers),
    listen: (name, listener) => find(name)?.tell?.(listener) ?? (() => {}),
  };
}
