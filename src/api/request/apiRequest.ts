import type { Endpoint } from '#models/api/endpoint.ts';
import type { ApiRequest, ApiResponse } from '#models/api/messages.ts';
import { executeApiRequest } from './execute.ts';

type ParamsIn<Path> = Path extends `${string}{${infer Name}}${infer Rest}`
  ? Name | ParamsIn<Rest>
  : never;

type Given<Path, Names extends keyof ApiRequest> = Pick<ApiRequest, Names> &
  ([ParamsIn<Path>] extends [never]
    ? { readonly params?: never }
    : { readonly params: Readonly<Record<ParamsIn<Path>, string>> });

/** Only an endpoint without parameters can be called without more. */
type Options<Path, Names extends keyof ApiRequest> = [ParamsIn<Path>] extends [never]
  ? [options?: Given<Path, Names>]
  : [options: Given<Path, Names>];

/** GET */
export const apiRequest = <Path extends string>(
  endpoint: Endpoint<Path>,
  ...[options]: Options<Path, 'query' | 'headers'>
): Promise<ApiResponse> => executeApiRequest({ method: 'get', endpoint, ...options });

/** POST, sent again while the server fails. */
export const apiPost = <Path extends string>(
  endpoint: Endpoint<Path>,
  ...[options]: Options<Path, 'query' | 'headers' | 'body' | 'files'>
): Promise<ApiResponse> =>
  executeApiRequest({ method: 'post', endpoint, ...options }, { retry: true });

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
