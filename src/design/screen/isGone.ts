import { ApiStatusError, isNotFound } from '#api/request/answer.ts';
import type { Load } from './useLoad.ts';

/** Whether a server has said that there is no such thing. All other failures may pass. */
export const isGone = ({ error }: Load): boolean =>
  error instanceof ApiStatusError && isNotFound(error.response);
