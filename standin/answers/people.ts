import { User } from '#models/social/member.ts';
import type { Member } from '../worlds/members/member.ts';
import type { World } from '../worlds/world.ts';

const shownName = ({ userInfo, permissions }: Member) =>
  permissions.fullName === 'public'
    ? { firstName: userInfo.firstName, lastName: userInfo.lastName }
    : {};

/** A member as another one sees them. */
export const userSeenBy = (viewer: Member, member: Member): User =>
  User.make({
    userId: member.userInfo.id,
    username: member.userInfo.username ?? '',
    following: viewer.followings.has(member.userInfo.id),
    approved: true,
    facebookId: member.social.facebookId,
    createdAt: member.userInfo.createdAt,
    ...shownName(member),
  });

export const membersWithIds = ({ members }: World, ids: Iterable<string>): readonly Member[] =>
  Array.from(ids, (id) => members.get(id)).filter((member) => member !== undefined);

export const followersOf = ({ members }: World, { userInfo }: Member): readonly Member[] =>
  [...members.values()].filter(({ followings }) => followings.has(userInfo.id));
