import type { AppState } from '#models/AppState.ts';
import type { User } from '#models/social/member.ts';
import { replaceOrPutFirst, without } from '../changes/lists.ts';
import { changeEntry, putLatest } from '../changes/maps.ts';
import { selectSignedInMemberId } from '../member.ts';
import { clears } from './fields.ts';

interface FollowingChange {
  readonly status: 'following' | 'notFollowing' | 'blocked';
  readonly user: User;
}

/**
 * Keeps the lists of whom the member follows and has blocked. Whoever is no longer followed stays where they
 * stand until the list is loaded again; `follows` tells what holds.
 */
export function setUserFollowingStatus(
  state: AppState,
  { status, user }: FollowingChange,
): Partial<AppState> {
  const memberId = selectSignedInMemberId(state);
  if (memberId === undefined) return {};
  const isUser = (one: User) => one.userId === user.userId;
  const blockedUsers = without(state.blockedUsers, isUser);
  if (status === 'notFollowing') return { blockedUsers };
  const { followers, followings } = state;
  if (status === 'following') {
    const users = replaceOrPutFirst(followings?.get(memberId), isUser, user);
    return { blockedUsers, followings: putLatest(followings, memberId, users) };
  }
  const others = (lists: AppState['followers']) =>
    changeEntry(lists, memberId, (users) => without(users, isUser));
  return {
    followers: others(followers),
    followings: others(followings),
    blockedUsers: [...(blockedUsers ?? []), user],
  };
}

/** Removes people who were unblocked on another device. */
export const removeBlockedUsers = ({ blockedUsers }: AppState, userIds: readonly string[]) => ({
  blockedUsers: without(blockedUsers, ({ userId }) => userIds.includes(userId)),
});

export const setProfileImageId = (_state: AppState, profileImageId: string | undefined) => ({
  profileImageId,
});

export const clearFindFriendsSearchResults = clears(
  'findFriendsSearchResults',
  'findFriendsSearchResultsCount',
);
export const clearFindFriendsByContactsResults = clears('contactsFriends');
export const clearFindFriendsFacebookResults = clears('facebookFriends');
