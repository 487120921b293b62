import type { AppState } from '#models/AppState.ts';
import type { SocialPermission } from '#models/social/member.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import type { Relation } from '../members/useRelation.ts';

/** What a member may see of somebody's profile. */
export type ProfileAccess = 'all' | 'invitation' | 'private';

interface Viewed {
  readonly shown: ReadonlySet<SocialPermission>;
  readonly isMe: boolean;
  readonly relation: Relation;
}

export function profileAccess({ shown, isMe, relation }: Viewed): ProfileAccess {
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

/** The parts of a profile, from top to bottom: what somebody shows, and has. */
export function profileSections(state: AppState, userId: string): readonly ProfileSection[] {
  const shown = state.publicPermissions?.get(userId);
  const shows = (...items: readonly SocialPermission[]) => items.some((one) => shown?.has(one));
  const isMe = selectSignedInMemberId(state) === userId;
  const isRanked = isMe ? state.optedIntoLeaderboard : state.miniLeaderboards?.has(userId);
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
