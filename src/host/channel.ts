/**
 * What a phone's native shell puts into the page, as `window.wexalHost`; a browser has none. Each named
 * channel has its own methods, all of which stand in `standin/phone/nativeShell.md`. Secrets are handed
 * to this object alone, never to a window or frame that posts a message.
 */
export interface NativeHost {
  call(channel: string, method: string, args?: unknown): Promise<unknown>;
  /** Takes the app's answers to what the shell itself asks on a channel. */
  answer(channel: string, answers: HostAnswers): void;
  /** Hands on the channel's events until the returned function is called. */
  listen(channel: string, listener: (event: unknown) => void): () => void;
}

export type HostAnswers = Readonly<Record<string, () => Promise<unknown>>>;

declare global {
  interface Window {
    readonly wexalHost?: NativeHost;
  }
}

/** Whether this is the app of a phone, not a page in a browser. */
export const hasNativeShell = (): boolean => window.wexalHost !== undefined;

/** The code with which every call to a service fails that the shell lacks. */
const NO_SERVICE = 'channel-error';

const isLacking = (error: unknown): boolean =>
  (error as { readonly code?: unknown } | undefined)?.code === NO_SERVICE;

/** What a service answers that neither the shell nor the browser has. */
export const unavailable = Symbol('unavailable');
export type Unavailable = typeof unavailable;

/**
 * One native service. Each has a file of its own here, with typed functions over its channel, and
 * in them whatever the browser can do instead:
 * `export const isArSupported = () => channel.call<boolean>('isSupported');`
 */
export const hostChannel = (name: string) => ({
  call: async <T = unknown>(method: string, args?: unknown): Promise<T | Unavailable> => {
    if (!window.wexalHost) return unavailable;
    try {
      return (await window.wexalHost.call(name, method, args)) as T;
    } catch (error) {
      if (isLacking(error)) return unavailable;
      throw error;
    }
  },
  answer: (answers: HostAnswers): void => window.wexalHost?.answer(name, answers),
  /** A browser has no events: the listener is never called. */
  listen: (listener: (event: unknown) => void): (() => void) =>
    window.wexalHost?.listen(name, listener) ?? (() => {}),
});

/**
 * Hands on a channel's events until the returned function is called. One that can't be read is reported
 * and left out, as is one that says nothing.
 */
export const eventsOf =
  <T>(name: string, read: (event: unknown) => T | undefined) =>
  (listener: (event: T) => void): (() => void) =>
    hostChannel(name).listen((event) => {
      let value: T | undefined;
      try {
        value = read(event);
      } catch (error) {
        return reportError(error);
      }
      if (value !== undefined) listener(value);
    });
