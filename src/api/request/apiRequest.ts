import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import { endpoints } from '../endpoints.ts';
import { fetchThroughCache } from './cache.ts';
import { executeApiRequest } from './execute.ts';
import { presentLoad } from './load.ts';

/** A GET as a piece of data. */
export interface GetRequest extends Omit<ApiRequest, 'method' | 'body' | 'files'> {
  /**
   * An answer from the last minute will do, if the store still holds what it said. With `'renew'` only a new
   * one will, but it is kept for the others.
   */
  readonly cache?: boolean | 'renew';
}

type ParamsIn<Path> = Path extends `${string}{${infer Name}}${infer Rest}`
  ? Name | ParamsIn<Rest>
  : never;

type Given<Path, Names extends keyof (ApiRequest & GetRequest)> = Pick<
  ApiRequest & GetRequest,
  Names
> &
  ([ParamsIn<Path>] extends [never]
    ? { readonly params?: never }
    : { readonly params: Readonly<Record<ParamsIn<Path>, string>> });

/** Only an endpoint without parameters can be called without more. */
type Options<Path, Names extends keyof (ApiRequest & GetRequest)> = [ParamsIn<Path>] extends [never]
  ? [options?: Given<Path, Names>]
  : [options: Given<Path, Names>];

export function sendGet({ cache = false, ...rest }: GetRequest): Promise<ApiResponse> {
  const request: ApiRequest = { method: 'get', ...rest };
  const load = presentLoad();
  // Not the load's own: others may wait for it too.
  if (cache)
    return fetchThroughCache(request, {
      isReload: load?.isReload,
      isRenewal: cache === 'renew',
    });
  return executeApiRequest(request, load);
}

/** GET */
export const apiRequest = <Path extends string>(
  endpoint: Endpoint<Path>,
  ...[options]: Options<Path, 'query' | 'headers' | 'cache' | 'patienceSeconds'>
): Promise<ApiResponse> => sendGet({ endpoint, ...options });

/** POST, sent again while the server fails; but a repeated sign-up would find the address taken. */
export const apiPost = <Path extends string>(
  endpoint: Endpoint<Path>,
  ...[options]: Options<Path, 'query' | 'headers' | 'body' | 'files' | 'patienceSeconds'>
): Promise<ApiResponse> => {
  const retry = endpoint.path !== endpoints.signUp.path;
  return executeApiRequest({ method: 'post', endpoint, ...options }, { retry });
};

export const apiPut = <Path extends string>(
  endpoint: Endpoint<Path>,
  ...[options]: Options<Path, 'body'>
): Promise<ApiResponse> => executeApiRequest({ method: 'put', endpoint, ...options });

export const apiPatch = <Path extends string>(
  endpoint: Endpoint<Path>,
  ...[options]: Options<Path, 'body'>
): Promise<ApiResponse> => executeApiRequest({ method: 'patch', endpoint, ...options });

export const apiDelete = <Path extends string>(
  endpoint: Endpoint<Path>,
  ...[options]: Options<Path, 'query'>
): Promise<ApiResponse> => executeApiRequest({ method: 'delete', endpoint, ...options });
