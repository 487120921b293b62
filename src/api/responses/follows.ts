import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';

type Told = readonly [userId: string, isFollowed: boolean];

/**
 * Updates the ids of the members that the signed-in member follows. All lists and profiles use this
 * set.
 */
export function putFollows({ follows }: AppState, ...told: readonly Told[]): Partial<AppState> {
  const news = told.filter(([userId, isFollowed]) => follows.has(userId) !== isFollowed);
  if (news.length === 0) return {};
  const next = new Set(follows);
  for (const [userId, isFollowed] of news)
    if (isFollowed) next.add(userId);
    else next.delete(userId);
  return { follows: next };
}

function collect(json: unknown, told: Told[]): void {
  if (typeof json !== 'object' || json === null) return;
  const { userId, following, isFollowing = following } = json as Record<string, unknown>;
  if (typeof userId === 'string' && typeof isFollowing === 'boolean')
    told.push([userId, isFollowing]);
  for (const part of Object.values(json)) collect(part, told);
}

/** Finds members anywhere in a response, and updates whether the signed-in member follows them. */
export function followsToldBy(state: AppState, { response }: ApiSuccess): Partial<AppState> {
  const told: Told[] = [];
  collect(response.body, told);
  return putFollows(state, ...told);
}
