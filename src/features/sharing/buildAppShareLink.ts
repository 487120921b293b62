import { linkAddress } from '#api/hosts.ts';
import { encodeSegment } from '#api/request/requestUrl.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';

/**
 * The link with which others open the same place: `buildAppShareLink(['programDetails', programId])`.
 * Without a connection it is the fallback.
 */
export const buildAppShareLink = <Fallback extends string | undefined>(
  path: readonly string[],
  fallback: Fallback,
): string | Fallback =>
  hasNetworkConnection() ? linkAddress(`/${path.map(encodeSegment).join('/')}`) : fallback;
