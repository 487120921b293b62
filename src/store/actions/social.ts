import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';
import type { User } from '#models/social/member.ts';
import { replaceFirst, replaceOrPutFirst, without } from '../changes/lists.ts';
import { changeEntry, changeEveryEntry, putEntry } from '../changes/maps.ts';
import { clears } from './fields.ts';

interface FollowingChange {
  readonly status: 'following' | 'notFollowing' | 'blocked';
  readonly user: User;
}

/** Shows wherever the other member stands that the signed-in one follows them, or has blocked them. */
export function setUserFollowingStatus(
  state: AppState,
  { status, user }: FollowingChange,
): Partial<AppState> {
  const memberId = state.secureStorage.userInfo?.id;
  if (memberId === undefined) return {};
  const isUser = (one: User) => one.userId === user.userId;
  const otherBlocked = without(state.blockedUsers, isUser);
  const shown = change(user, { following: status === 'following' });
  const showIn = (lists: AppState['followers']) =>
    changeEveryEntry(lists, (users) => replaceFirst(users, isUser, shown));
  const followers = showIn(state.followers);
  const followings = showIn(state.followings);
  const others = (lists: AppState['followers']) =>
    changeEntry(lists, memberId, (users) => without(users, isUser));
  return {
    followers: status === 'blocked' ? others(followers) : followers,
    followings:
      status === 'following'
        ? putEntry(
            followings,
            memberId,
            replaceOrPutFirst(followings?.get(memberId), isUser, shown),
          )
        : others(followings),
    blockedUsers: status === 'blocked' ? [...(otherBlocked ?? []), user] : otherBlocked,
    userProfiles: changeEntry(state.userProfiles, user.userId, (profile) =>
      change(profile, { following: shown.following }),
    ),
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
