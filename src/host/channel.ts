/**
 * The object that a phone's native shell adds to the page as `window.wexalHost`. Browsers don't
 * have it. Each native service has a named channel with its own methods, which are documented in
 * `mock-server/phone/nativeShell.md`. Pass secrets only to this object, never to `postMessage`.
 */
export interface NativeHost {
  call(channel: string, method: string, args?: unknown): Promise<unknown>;
  /** Registers functions that the native shell can call on a channel. */
  answer(channel: string, answers: HostAnswers): void;
  /** Calls the listener for each event of a channel until the returned function is called. */
  listen(channel: string, listener: (event: unknown) => void): () => void;
}

export type HostAnswers = Readonly<Record<string, () => Promise<unknown>>>;

declare global {
  interface Window {
    readonly wexalHost?: NativeHost;
  }
}

/** True if the app runs on a phone, in the native shell. False in a browser. */
export const hasNativeShell = (): boolean => window.wexalHost !== undefined;

/** The error code of calls to a service that the native shell doesn't have. */
const NO_SERVICE = 'channel-error';

const isServiceMissing = (error: unknown): boolean =>
  (error as { readonly code?: unknown } | undefined)?.code === NO_SERVICE;

/** The result of calls to a service that isn't available, for example in a browser. */
export const unavailable = Symbol('unavailable');
export type Unavailable = typeof unavailable;

/**
 * Returns functions to communicate with a native service. Each service has its own file in this
 * folder, with typed functions and with fallbacks for browsers:
 * `export const isArSupported = () => channel.call<boolean>('isSupported');`
 */
export const hostChannel = (name: string) => ({
  call: async <T = unknown>(method: string, args?: unknown): Promise<T | Unavailable> => {
    if (!window.wexalHost) return unavailable;
    try {
      return (await window.wexalHost.call(name, method, args)) as T;
    } catch (error) {
      if (isServiceMissing(error)) return unavailable;
      throw error;
    }
  },
  answer: (answers: HostAnswers): void => window.wexalHost?.answer(name, answers),
  /** Calls the listener for each event of the service. In browsers, there are no events. */
  listen: (listener: (event: unknown) => void): (() => void) =>
    window.wexalHost?.listen(name, listener) ?? (() => {}),
});

/**
 * Returns a function that subscribes to a channel's events. Skips events for which `read` returns
 * undefined. Events that can't be parsed are reported and skipped, too.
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
