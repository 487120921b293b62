/*
 * Holds the rules for what a profile shows. `profileAccess` decides on the page as a whole, and
 * `profileSections` picks the sections from the permissions and data in the store. Both only
 * compute from their arguments.
 */
import type { AppState } from '#models/AppState.ts';
import type { SocialPermission } from '#models/social/member.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import type { Relation } from '../members/useRelation.ts';

/** The parts of a person's profile that the member may see. */
export type ProfileAccess = 'all' | 'invitation' | 'private';

interface Viewed {
  readonly shown: ReadonlySet<SocialPermission>;
  readonly isMe: boolean;
  readonly relation: Relation;
}

export function profileAccess({ shown, isMe, relation }: Viewed): ProfileAccess {
  // Comes before the check of `isMe`, so members with a hidden profile get 'private' for their own
  // page too.
  if (!shown.has('publicProfile') || relation === 'blocked') return 'private';
  return isMe || relation === 'following' ? 'all' : 'invitation';
}

export type ProfileSection =
  | 'recentActivity'
  | 'streak'
  | 'strengthScore'
  | 'achievements'
  | 'leaderboard'
  | 'totals';

/** Returns the visible parts of a profile that have data, from top to bottom. */
export function profileSections(state: AppState, userId: string): readonly ProfileSection[] {
  const shown = state.publicPermissions?.get(userId);
  // One of the items is enough. Without loaded permissions, the answer is false.
  const shows = (...items: readonly SocialPermission[]) => items.some((one) => shown?.has(one));
  const isMe = selectSignedInMemberId(state) === userId;
  // For the member, having opted in is enough, even without a rank. Others need a loaded mini
  // leaderboard.
  const isRanked = isMe ? state.optedIntoLeaderboard : state.miniLeaderboards?.has(userId);
  // The order of the keys is the order on the page, since `Object.entries` keeps it.
  const sections: Readonly<Record<ProfileSection, boolean | undefined>> = {
    recentActivity: shows('activity') && Boolean(state.activities?.get(userId)?.length),
    streak: shows('workoutCalendar', 'streak'),
    strengthScore: shows('strengthScore'),
    achievements: shows('achievements') && Boolean(state.userAchievements?.get(userId)?.length),
    leaderboard: shows('leaderboard') && isRanked,
    totals:
      shows('movements', 'programs', 'workouts', 'volume') && state.statisticTotals?.has(userId),
  };
  return Object.entries(sections).flatMap(([name, isThere]) =>
    isThere ? [name as ProfileSection] : [],
  );
}
