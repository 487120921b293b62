import type { ApiRequest } from '#models/api/messages.ts';
import { basePaths } from '../endpoints.ts';
import { serviceAddress } from '../hosts.ts';

/** Percent-encodes all but letters, digits and "-._~"; `encodeURIComponent` leaves some out. */
export const encodeSegment = (value: string): string =>
  encodeURIComponent(value).replace(
    /[!'()*]/g,
    (character) => `%${character.charCodeAt(0).toString(16).toUpperCase()}`,
  );

/** Why a request has no address: a browser takes such ids for steps in the path, encoded or not. */
export function refusalOf({ endpoint, params = {} }: ApiRequest): string | undefined {
  const names = Array.from(endpoint.path.matchAll(/\{(\w+)\}/g), ([, name]) => name!);
  const odd = names.find((name) => ['', '.', '..'].includes(params[name] ?? ''));
  return odd && `${endpoint.path} can't have ${JSON.stringify(params[odd])} as ${odd}`;
}

export function buildRequestUrl({ endpoint, params = {}, query = {} }: ApiRequest): string {
  const path = endpoint.path.replace(/\{(\w+)\}/g, (_, name: string) =>
    encodeSegment(params[name] ?? ''),
  );
  const search = new URLSearchParams();
  for (const [key, value] of Object.entries(query))
    if (value !== undefined)
      for (const one of Array.isArray(value) ? value : [value]) search.append(key, String(one));
  return serviceAddress(endpoint.service) + path + (search.size > 0 ? `?${search}` : '');
}

/** The same for requests that ask for the same. */
export const requestKey = (request: ApiRequest): string =>
  JSON.stringify([buildRequestUrl(request), request.headers, request.body]);

/** With its parameters' names, for logs: the real address may hold tokens and e-mail addresses. */
export const pathTemplate = ({ endpoint }: ApiRequest): string =>
  basePaths[endpoint.service] + endpoint.path;

export const requestName = (request: ApiRequest): string =>
  `${request.method.toUpperCase()} ${pathTemplate(request)}`;
