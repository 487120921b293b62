/*
 * Calls the mock server directly, without a network, and resolves relative addresses against the
 * page's origin.
 */
import type { LocalCloud } from './localCloud.ts';

/** Replaces `fetch` in tests: `vi.stubGlobal('fetch', fetchFrom(cloud))`. */
export const fetchFrom =
  (cloud: LocalCloud) =>
  (address: string, init: RequestInit = {}): Promise<Response> =>
    new Promise((resolve, reject) => {
      const { signal } = init;
      // Rejects even while the server is still hanging. A signal that was aborted earlier fires no
      // event, so the next line checks for that.
      signal?.addEventListener('abort', () => reject(signal.reason as Error));
      signal?.throwIfAborted();
      const answer = cloud.fetch(new Request(new URL(address, location.origin), init));
      Promise.resolve(answer).then(resolve, reject);
    });
