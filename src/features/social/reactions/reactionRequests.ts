import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { cursorPages } from '#api/request/pagination.ts';
import type { AppState } from '#models/AppState.ts';
import { ReactionType } from '#models/social/feed.ts';

export const loadReactionMetrics = (userId: string, activityId: string) =>
  apiRequest(endpoints.reactionMetrics, { params: { userId, activityId } });

const wireText = (type: ReactionType) => ReactionType.write(type) as string;

/** Loads all reactions to an activity, or those of one type. */
export const reactionPages = (userId: string, activityId: string, type: ReactionType | undefined) =>
  cursorPages((headers) =>
    apiRequest(endpoints.reactions, {
      params: { userId, activityId },
      query: { type: type && wireText(type) },
      headers,
    }),
  );

/**
 * Selects the loaded reactions. For one type, uses the list of all reactions until its own has
 * loaded.
 */
export const selectReactions =
  (activityId: string, type: ReactionType | undefined) =>
  ({ allReactions, reactionsByType }: AppState) => {
    const all = allReactions?.get(activityId);
    if (type === undefined) return all;
    const ofType = reactionsByType?.get(activityId)?.get(wireText(type));
    return ofType ?? all?.filter(({ reactionType }) => reactionType === type);
  };
