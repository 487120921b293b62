import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { CommunityStats } from '#models/social/communityStats.ts';
import { momentAt } from '../worlds/days.ts';
import type { Member } from '../worlds/members/member.ts';
import type { World } from '../worlds/world.ts';
import { membersWithIds, userSeenBy } from './people.ts';

/** How many members did something, and whom of them the viewer follows. */
export function communityStats(
  world: World,
  viewer: Member,
  contentId: string,
  takesPart: (member: Member) => boolean,
  showsAll = false,
): CommunityStats {
  const followings = membersWithIds(world, viewer.followings).filter(takesPart);
  return CommunityStats.make({
    contentId,
    userId: viewer.userInfo.id,
    globalCount: [...world.members.values()].filter(takesPart).length,
    followingCount: followings.length,
    topFollowings: (showsAll ? followings : followings.slice(0, 3)).map((member) =>
      userSeenBy(viewer, member),
    ),
  });
}

/** Whether a request wants to see more than the first faces. */
export const showsAllFollowings = (query: URLSearchParams): boolean =>
  query.get('showAllFollowings') === 'true';

/** Whether a member did it in the last weeks. */
export const didLately = (isIt: (history: WorkoutHistory) => boolean) => {
  const since = momentAt(-31);
  return ({ history }: Member): boolean =>
    history.some((one) => one.utcTimestamp >= since && isIt(one));
};
