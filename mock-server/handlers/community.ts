import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { CommunityStats } from '#models/social/communityStats.ts';
import type { MockDatabase } from '../data/database.ts';
import { momentAt } from '../data/days.ts';
import type { Member } from '../data/members/member.ts';
import { membersWithIds, userSeenBy } from './people.ts';

/** Returns how many members did something, and those of them that the viewer follows. */
export function communityStats(
  db: MockDatabase,
  viewer: Member,
  contentId: string,
  takesPart: (member: Member) => boolean,
  showsAll = false,
): CommunityStats {
  const followings = membersWithIds(db, viewer.followings).filter(takesPart);
  return CommunityStats.make({
    contentId,
    userId: viewer.userInfo.id,
    globalCount: [...db.members.values()].filter(takesPart).length,
    followingCount: followings.length,
    topFollowings: (showsAll ? followings : followings.slice(0, 3)).map((member) =>
      userSeenBy(viewer, member),
    ),
  });
}

/** True if the request asks for all followed members instead of the first ones. */
export const showsAllFollowings = (query: URLSearchParams): boolean =>
  query.get('showAllFollowings') === 'true';

/** Returns a function that checks if a member did such a workout within the last month. */
export const didRecently = (isIt: (history: WorkoutHistory) => boolean) => {
  const since = momentAt(-31);
  return ({ history }: Member): boolean =>
    history.some((one) => one.utcTimestamp >= since && isIt(one));
};
