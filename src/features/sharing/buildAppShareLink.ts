import { appLinkUrl } from '#api/hosts.ts';
import { encodeSegment } from '#api/request/requestUrl.ts';
import { hasNetworkConnection } from '#host/connectivity.ts';

/**
 * Creates a link that opens a page of the app: `buildAppShareLink(['programDetails', programId])`.
 * Returns the fallback if there is no connection.
 */
export const buildAppShareLink = <Fallback extends string | undefined>(
  path: readonly string[],
  fallback: Fallback,
): string | Fallback =>
  hasNetworkConnection() ? appLinkUrl(`/${path.map(encodeSegment).join('/')}`) : fallback;
