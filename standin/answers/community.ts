import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { CommunityStats } from '#models/social/communityStats.ts';
import { dayAfter, dayOfMoment, today } from '../worlds/days.ts';
import type { Member } from '../worlds/members/member.ts';
import type { World } from '../worlds/world.ts';
import { membersWithIds, userSeenBy } from './people.ts';

/** How many members did something, and whom of them the viewer follows. */
export function communityStats(
  world: World,
  viewer: Member,
  contentId: string,
  takesPart: (member: Member) => boolean,
): CommunityStats {
  const followings = membersWithIds(world, viewer.followings).filter(takesPart);
  return CommunityStats.make({
    contentId,
    userId: viewer.userInfo.id,
    globalCount: [...world.members.values()].filter(takesPart).length,
    followingCount: followings.length,
    topFollowings: followings.slice(0, 3).map((member) => userSeenBy(viewer, member)),
  });
}

/** Whether a member did it in the last weeks. */
export const didLately =
  (isIt: (history: WorkoutHistory) => boolean) =>
  ({ history }: Member): boolean => {
    const since = dayAfter(today(), -31);
    for (const one of history) {
      if (dayOfMoment(one.utcTimestamp) < since) return false;
      if (isIt(one)) return true;
    }
    return false;
  };
