/*
 * Passes `fetch` calls directly to the mock server, without a network, and supports aborting them.
 */
import type { MockServer } from './mockServer.ts';

/** Replaces `fetch` in tests: `vi.stubGlobal('fetch', mockFetch(server))`. */
export const mockFetch =
  (server: MockServer) =>
  (url: string, init: RequestInit = {}): Promise<Response> =>
    new Promise((resolve, reject) => {
      const { signal } = init;
      signal?.addEventListener('abort', () => reject(signal.reason as Error));
      // Throwing here rejects the promise, so the server doesn't receive requests that were
      // already aborted.
      signal?.throwIfAborted();
      const response = server.fetch(new Request(new URL(url, location.origin), init));
      Promise.resolve(response).then(resolve, reject);
    });
