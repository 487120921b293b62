import type { HostAnswers, NativeHost } from '#host/channel.ts';
import { nextTask } from '#host/idle.ts';
import { inShell } from './shellList.ts';

/** A simulated channel of the native shell. */
export interface MockChannel {
  readonly name: string;
  readonly methods: Readonly<Record<string, (args: never) => unknown>>;
  /** Subscribes to the events of the channel. Returns the function that unsubscribes. */
  readonly subscribe?: (listener: (event: unknown) => void) => () => void;
  /** Called with the handlers for requests from the phone to the app. */
  readonly setHandlers?: (answers: HostAnswers) => void;
}

/**
 * Simulates the native shell of a phone with the given channels. Throws if a call or an event
 * doesn't match `nativeShell.md`. In a test:
 *
 *     vi.stubGlobal('wexalHost', createMockHost([mockHealthStore()]));
 */
export function createMockHost(channels: readonly MockChannel[]): NativeHost {
  const find = (name: string) => channels.find((channel) => channel.name === name);
  return {
    async call(name, method, args) {
      const run = find(name)?.methods[method];
      if (!run) throw Object.assign(new Error('No such service'), { code: 'channel-error' });
      const [entry] = inShell('call', name, method);
      if (!entry?.argument.accepts(args))
        throw new TypeError(`The argument of ${method} differs from nativeShell.md`);
      const result: unknown = await run(args as never);
      if (!entry.result.accepts(result ?? null))
        throw new TypeError(`The result of ${method} differs from nativeShell.md`);
      await nextTask(); // like real phones, respond asynchronously
      return result;
    },
    answer: (name, answers) => find(name)?.setHandlers?.(answers),
    listen(name, listener) {
      const events = inShell('event', name);
      const handleEvent = (event: unknown) => {
        if (events.some(({ result }) => result.accepts(event))) return listener(event);
        throw new TypeError(
          `The event ${JSON.stringify(event)} on ${name} differs from nativeShell.md`,
        );
      };
      return find(name)?.subscribe?.(handleEvent) ?? (() => {});
    },
  };
}
