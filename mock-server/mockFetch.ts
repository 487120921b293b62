import type { MockServer } from './mockServer.ts';

/** Replaces `fetch` in tests: `vi.stubGlobal('fetch', mockFetch(server))`. */
export const mockFetch =
  (server: MockServer) =>
  (address: string, init: RequestInit = {}): Promise<Response> =>
    new Promise((resolve, reject) => {
      const { signal } = init;
      signal?.addEventListener('abort', () => reject(signal.reason as Error));
      signal?.throwIfAborted();
      const response = server.fetch(new Request(new URL(address, location.origin), init));
      Promise.resolve(response).then(resolve, reject);
    });
