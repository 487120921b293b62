import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';
import type { User } from '#models/social/member.ts';
import { clears } from './fields.ts';
import { replaceFirst, replaceOrPutFirst, without } from '../changes/lists.ts';
import { changeEntry, putEntry } from '../changes/maps.ts';

interface FollowingChange {
  readonly status: 'following' | 'notFollowing' | 'blocked';
  readonly user: User;
  /** Whose followers and followings are on the screen, if not the signed-in member's. */
  readonly profileUserId?: string | undefined;
}

/** Shows at once that the member follows another one, no longer does, or has blocked them. */
export function setUserFollowingStatus(
  state: AppState,
  { status, user, profileUserId = '' }: FollowingChange,
): Partial<AppState> {
  const memberId = state.secureStorage.userInfo?.id;
  if (memberId === undefined) return {};
  const isUser = (one: User) => one.userId === user.userId;
  const followers = state.followers?.get(memberId) ?? [];
  const followings = state.followings?.get(memberId) ?? [];
  const otherBlocked = without(state.blockedUsers, isUser);

  if (status === 'blocked')
    return {
      followers: putEntry(state.followers, memberId, without(followers, isUser)),
      followings: putEntry(state.followings, memberId, without(followings, isUser)),
      blockedUsers: [...(otherBlocked ?? []), user],
    };

  const shown = change(user, { following: status === 'following' });
  const showIn = (lists: AppState['followers'], profileId: string) =>
    changeEntry(lists, profileId, (users) => replaceFirst(users, isUser, shown));
  const ownFollowings =
    status === 'following'
      ? putEntry(state.followings, memberId, replaceOrPutFirst(followings, isUser, shown))
      : changeEntry(state.followings, memberId, (users) => without(users, isUser));
  return {
    followers: showIn(showIn(state.followers, memberId), profileUserId),
    followings: showIn(ownFollowings, profileUserId),
    blockedUsers: otherBlocked,
  };
}

export const setProfileImageId = (_state: AppState, profileImageId: string | undefined) => ({
  profileImageId,
});

export const clearFindFriendsSearchResults = clears(
  'findFriendsSearchResults',
  'findFriendsSearchResultsCount',
);
export const clearFindFriendsByContactsResults = clears('contactsFriends');
export const clearFindFriendsFacebookResults = clears('facebookFriends');
