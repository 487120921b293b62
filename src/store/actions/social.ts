import type { AppState } from '#models/AppState.ts';
import type { User } from '#models/social/member.ts';
import { removeWhere, replaceOrPrepend } from '../changes/lists.ts';
import { setEntryAsLatest, updateEntry } from '../changes/maps.ts';
import { selectSignedInMemberId } from '../member.ts';
import { clears } from './fields.ts';

interface FollowingChange {
  readonly status: 'following' | 'notFollowing' | 'blocked';
  readonly user: User;
}

/**
 * Updates the lists of followed and blocked people. People who are no longer followed stay in the
 * list until it is loaded again. The current status is in `follows`.
 */
export function setUserFollowingStatus(
  state: AppState,
  { status, user }: FollowingChange,
): Partial<AppState> {
  const memberId = selectSignedInMemberId(state);
  if (memberId === undefined) return {};
  const isUser = (candidate: User) => candidate.userId === user.userId;
  const blockedUsers = removeWhere(state.blockedUsers, isUser);
  if (status === 'notFollowing') return { blockedUsers };
  const { followers, followings } = state;
  if (status === 'following') {
    const users = replaceOrPrepend(followings?.get(memberId), isUser, user);
    return { blockedUsers, followings: setEntryAsLatest(followings, memberId, users) };
  }
  const others = (lists: AppState['followers']) =>
    updateEntry(lists, memberId, (users) => removeWhere(users, isUser));
  return {
    followers: others(followers),
    followings: others(followings),
    blockedUsers: [...(blockedUsers ?? []), user],
  };
}

/** Updates the list of blocked people after some were unblocked on another device. */
export const removeBlockedUsers = ({ blockedUsers }: AppState, userIds: readonly string[]) => ({
  blockedUsers: removeWhere(blockedUsers, ({ userId }) => userIds.includes(userId)),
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
