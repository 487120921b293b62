import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { cursorPages } from '#api/request/paging.ts';

export const loadReactionMetrics = (userId: string, activityId: string) =>
  apiRequest(endpoints.reactionMetrics, { params: { userId, activityId } });

/** All reactions to an activity, or those of one type. */
export const reactionPages = (userId: string, activityId: string, type: string | undefined) =>
  cursorPages((headers) =>
    apiRequest(endpoints.reactions, { params: { userId, activityId }, query: { type }, headers }),
  );
