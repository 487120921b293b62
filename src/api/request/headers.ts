import type { Service } from '#models/api/endpoint.ts';
import type { ApiRequest } from '#models/api/messages.ts';
import { deviceId } from '#host/device.ts';
import { selectFromStore } from '#store/appStore.ts';
import { refreshIdTokenShared } from './renewToken.ts';
import { isTokenValid } from './token.ts';

const OWN_SERVICES: readonly Service[] = ['wexal', 'images'];

const isOwnService = ({ endpoint }: ApiRequest): boolean => OWN_SERVICES.includes(endpoint.service);

/** Whether the member's token goes along, and is renewed when the server refuses it. */
export const usesSessionToken = (request: ApiRequest): boolean =>
  isOwnService(request) && !request.endpoint.noAuth;

/** The headers that every call carries. Those that the caller chose win. */
export async function buildRequestHeaders(request: ApiRequest): Promise<Record<string, string>> {
  const { secureStorage, appDetails } = selectFromStore((state) => state);
  const headers: Record<string, string> = {
    'Time-Zone': Intl.DateTimeFormat().resolvedOptions().timeZone,
  };
  if (isOwnService(request)) {
    headers['DeviceId'] = deviceId();
    if (appDetails.version !== undefined) headers['AppVersion'] = appDetails.version;
  }
  if (usesSessionToken(request) && request.headers?.['Authorization'] === undefined) {
    const { token } = secureStorage;
    const current = isTokenValid(token) ? token : await refreshIdTokenShared();
    if (current !== undefined) headers['Authorization'] = `Bearer ${current}`;
  }
  return { ...headers, ...request.headers };
}
