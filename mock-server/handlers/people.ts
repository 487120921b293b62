import type { Permissions } from '#models/social/member.ts';
import { User } from '#models/social/member.ts';
import type { MockDatabase } from '../data/database.ts';
import type { Member } from '../data/members/member.ts';

/** The data that members can show or hide. */
export type Item = Exclude<keyof Permissions, 'userId'>;

/** True if the viewer can see this data of the member. Blocked members see nothing. */
export const shows = (
  { permissions, blocked }: Member,
  item: Item,
  { userInfo }: Member,
): boolean => permissions?.[item] === 'public' && !blocked.has(userInfo.id);

/** True if one of the members has blocked the other. Neither can see the other then. */
export const isBlockedBetween = (one: Member, other: Member): boolean =>
  one.blocked.has(other.userInfo.id) || other.blocked.has(one.userInfo.id);

const shownName = (member: Member, viewer: Member) =>
  shows(member, 'fullName', viewer)
    ? { firstName: member.userInfo.firstName, lastName: member.userInfo.lastName }
    : {};

/** Returns the data of a member that the viewer can see. */
export const userSeenBy = (viewer: Member, member: Member): User =>
  User.make({
    userId: member.userInfo.id,
    username: member.userInfo.username ?? '',
    following: viewer.followings.has(member.userInfo.id),
    approved: true,
    facebookId: member.social.facebookId,
    createdAt: member.userInfo.createdAt,
    ...shownName(member, viewer),
  });

export const membersWithIds = (
  { members }: MockDatabase,
  ids: Iterable<string>,
): readonly Member[] =>
  Array.from(ids, (id) => members.get(id)).filter((member) => member !== undefined);

/** Finds the member with this email address or username. Both are unique. */
export const memberWith = (
  { members }: MockDatabase,
  field: 'email' | 'username',
  value?: string,
) =>
  [...members.values()].find(
    ({ userInfo }) => userInfo[field]?.toLowerCase() === value?.trim().toLowerCase(),
  );

export const followersOf = ({ members }: MockDatabase, { userInfo }: Member): readonly Member[] =>
  [...members.values()].filter(({ followings }) => followings.has(userInfo.id));
