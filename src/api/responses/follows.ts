import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';

type FollowStatus = readonly [userId: string, isFollowed: boolean];

/**
 * Updates the ids of the members that the signed-in member follows. All lists and profiles use this
 * set.
 */
export function putFollows(
  { follows }: AppState,
  ...received: readonly FollowStatus[]
): Partial<AppState> {
  const changed = received.filter(([userId, isFollowed]) => follows.has(userId) !== isFollowed);
  if (changed.length === 0) return {};
  const next = new Set(follows);
  for (const [userId, isFollowed] of changed)
    if (isFollowed) next.add(userId);
    else next.delete(userId);
  return { follows: next };
}

function collect(json: unknown, received: FollowStatus[]): void {
  if (typeof json !== 'object' || json === null) return;
  const { userId, following, isFollowing = following } = json as Record<string, unknown>;
  if (typeof userId === 'string' && typeof isFollowing === 'boolean')
    received.push([userId, isFollowing]);
  for (const part of Object.values(json)) collect(part, received);
}

/** Finds members anywhere in a response, and updates whether the signed-in member follows them. */
export function updateFollows(state: AppState, { response }: ApiSuccess): Partial<AppState> {
  const received: FollowStatus[] = [];
  collect(response.body, received);
  return putFollows(state, ...received);
}
