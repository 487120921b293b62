import { ApiStatusError, isNotFound } from '#api/request/response.ts';
import type { Load } from './useLoad.ts';

/** True if the server returned 404. Any other failure may be temporary. */
export const hasNotFoundError = ({ error }: Load): boolean =>
  error instanceof ApiStatusError && isNotFound(error.response);
