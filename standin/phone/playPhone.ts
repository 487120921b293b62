import type { HostAnswers, NativeHost } from '#host/channel.ts';
import { nextTask } from '#host/idle.ts';
import { inShell } from './shellList.ts';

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
 * The native side of a phone, which lacks what no channel plays. It refuses what the list of a shell
 * doesn't say, whether the app or a channel asks for it. In a test:
 *
 *     vi.stubGlobal('wexalHost', playPhone([healthStore()]));
 */
export function playPhone(channels: readonly PlayedChannel[]): NativeHost {
  const find = (name: string) => channels.find((channel) => channel.name === name);
  return {
    async call(name, method, args) {
      const play = find(name)?.methods[method];
      if (!play) throw Object.assign(new Error('No such service'), { code: 'channel-error' });
      const [entry] = inShell('call', name, method);
      if (!entry?.argument.accepts(args)) throw new TypeError(`No shell takes ${method} so`);
      const answer: unknown = await play(args as never);
      if (!entry.result.accepts(answer ?? null))
        throw new TypeError(`No shell answers ${method} so`);
      await nextTask(); // no phone answers at once
      return answer;
    },
    answer: (name, answers) => find(name)?.ask?.(answers),
    listen(name, listener) {
      const events = inShell('event', name);
      const hear = (event: unknown) => {
        if (events.some(({ result }) => result.accepts(event))) return listener(event);
        throw new TypeError(`No shell tells ${JSON.stringify(event)} on ${name}`);
      };
      return find(name)?.tell?.(hear) ?? (() => {});
    },
  };
}
