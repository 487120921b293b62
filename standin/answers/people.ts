import type { Permissions } from '#models/social/member.ts';
import { User } from '#models/social/member.ts';
import type { Member } from '../worlds/members/member.ts';
import type { World } from '../worlds/world.ts';

/** What members can show or hide. */
export type Item = Exclude<keyof Permissions, 'userId'>;

/** Whether another one may see it: somebody blocked sees nothing. */
export const shows = (
  { permissions, blocked }: Member,
  item: Item,
  { userInfo }: Member,
): boolean => permissions?.[item] === 'public' && !blocked.has(userInfo.id);

/** Whether one of them has blocked the other: then neither meets the other. */
export const isApart = (one: Member, other: Member): boolean =>
  one.blocked.has(other.userInfo.id) || other.blocked.has(one.userInfo.id);

const shownName = (member: Member, viewer: Member) =>
  shows(member, 'fullName', viewer)
    ? { firstName: member.userInfo.firstName, lastName: member.userInfo.lastName }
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
    ...shownName(member, viewer),
  });

export const membersWithIds = ({ members }: World, ids: Iterable<string>): readonly Member[] =>
  Array.from(ids, (id) => members.get(id)).filter((member) => member !== undefined);

/** Whose address or username it is: both are given once only. */
export const memberWith = ({ members }: World, field: 'email' | 'username', value?: string) =>
  [...members.values()].find(
    ({ userInfo }) => userInfo[field]?.toLowerCase() === value?.trim().toLowerCase(),
  );

export const followersOf = ({ members }: World, { userInfo }: Member): readonly Member[] =>
  [...members.values()].filter(({ followings }) => followings.has(userInfo.id));
