import type { ApiRequest } from '#models/api/messages.ts';
import { endpoints } from '../endpoints.ts';

/** True for requests that only read. Shop queries do, although they are POSTs. */
export const isReadRequest = ({ method, endpoint }: ApiRequest): boolean =>
  method === 'get' || endpoint === endpoints.shopifyGraphQL;
