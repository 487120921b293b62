import type { LocalCloud } from './localCloud.ts';

/** For tests without a server: `vi.stubGlobal('fetch', fetchFrom(cloud))`. */
export const fetchFrom =
  (cloud: LocalCloud) =>
  async (address: string, init?: RequestInit): Promise<Response> =>
    cloud.fetch(new Request(new URL(address, location.origin), init));
