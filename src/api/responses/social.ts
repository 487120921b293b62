import type { ApiSuccess } from '#models/api/messages.ts';
import type { AppState } from '#models/AppState.ts';
import { list } from '#models/kernel/collections.ts';
import { textAt } from '#models/kernel/json.ts';
import { change } from '#models/kernel/record.ts';
import { StatisticTotals } from '#models/progress/statistics.ts';
import type { CommunityStats } from '#models/social/communityStats.ts';
import type { LeaderboardMember } from '#models/social/leaderboard.ts';
import { Profile, RelationshipStats, User } from '#models/social/member.ts';
import { changeEntry, changeEveryEntry, putEntry } from '#store/changes/maps.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { endpoints } from '../endpoints.ts';
import { page, pageUnder, withoutCursor, withoutNextCursor } from './pages.ts';
import { isQueried, param, queryText, required, toInteger } from './parts.ts';
import { sparseList } from './readers.ts';
import type { AnswerReducer } from './rows.ts';
import { on, putUnder } from './rows.ts';

const userProfile: AnswerReducer = (state, { response }) => {
  const profile = Profile.read(response.body);
  const { userId, totalFollowers, totalFollowings } = profile;
  const totals = RelationshipStats.make({ totalFollowers, totalFollowings });
  return {
    userProfiles: putEntry(state.userProfiles, userId, profile),
    relationshipStats: putEntry(state.relationshipStats, userId, totals),
  };
};

/** The phone's contacts are searched in chunks, and each chunk in pages. */
const isFirstOfContacts = (answer: ApiSuccess): boolean =>
  withoutNextCursor(answer) && !toInteger(queryText(answer, 'chunk'));
const isFirstOfFacebook = (answer: ApiSuccess): boolean =>
  withoutNextCursor(answer) && !isQueried(answer, 'isFetchingNextFacebookPage');

const userId = (user: User): string => user.userId;
const friendsByContact = page('contactsFriends', list(User), isFirstOfContacts, userId);
const friendsOnFacebook = page('facebookFriends', list(User), isFirstOfFacebook, userId);
const friendsByName = page('findFriendsSearchResults', list(User), withoutNextCursor, userId);

/** What the member searched by tells whose list the answer is. */
const findFriends: AnswerReducer = (state, answer) => {
  if (isQueried(answer, 'email')) return friendsByContact(state, answer);
  if (isQueried(answer, 'facebookId')) return friendsOnFacebook(state, answer);
  return friendsByName(state, answer);
};

/** Shows in every list, but those of followings and followers, that the member follows somebody or not. */
export function applyFollowState(
  state: AppState,
  id: string,
  isFollowed: boolean,
): Partial<AppState> {
  const inUser = (one: User) => (one.userId === id ? change(one, { following: isFollowed }) : one);
  const inRanking = (members: readonly LeaderboardMember[]) =>
    members.map((one) => (one.userId === id ? change(one, { isFollowing: isFollowed }) : one));
  const inStats = (stats: CommunityStats) =>
    change(stats, { topFollowings: stats.topFollowings?.map(inUser) });
  const memberId = selectSignedInMemberId(state) ?? '';
  return {
    programsCommunityStats: changeEveryEntry(state.programsCommunityStats, inStats),
    workoutsCommunityStats: changeEveryEntry(state.workoutsCommunityStats, inStats),
    liveSignUpCommunityStats: changeEveryEntry(state.liveSignUpCommunityStats, inStats),
    liveParticipantsCommunityStats: changeEveryEntry(state.liveParticipantsCommunityStats, inStats),
    contactsFriends: state.contactsFriends?.map(inUser),
    facebookFriends: state.facebookFriends?.map(inUser),
    findFriendsSearchResults: state.findFriendsSearchResults?.map(inUser),
    reactionsUserFollowings: changeEntry(state.reactionsUserFollowings, id, inUser),
    userProfiles: changeEntry(state.userProfiles, id, (profile) =>
      change(profile, { following: isFollowed }),
    ),
    topLeaderboardMembers: changeEveryEntry(state.topLeaderboardMembers, inRanking),
    bottomLeaderboardMembers: changeEveryEntry(state.bottomLeaderboardMembers, inRanking),
    miniLeaderboards: changeEntry(state.miniLeaderboards, memberId, (rankings) =>
      changeEveryEntry(rankings, inRanking),
    ),
  };
}

const follow: AnswerReducer = (state, { request }) =>
  applyFollowState(state, required(textAt(request.body, 'followingId'), 'followingId'), true);

const isFollowed: AnswerReducer = (state, { request }) =>
  applyFollowState(state, param(request, 'followingId'), true);

const unfollow: AnswerReducer = (state, { request }) =>
  applyFollowState(state, param(request, 'followingId'), false);

export const socialRows = [
  on(endpoints.userProfile, userProfile),
  on(endpoints.statisticTotals, putUnder('statisticTotals', 'userId', StatisticTotals)),
  on(endpoints.userRelationshipStats, putUnder('relationshipStats', 'userId', RelationshipStats)),
  on(endpoints.findFriends, findFriends),
  on(
    endpoints.followings,
    pageUnder('followings', 'userId', sparseList(User), withoutCursor, userId),
    'get',
  ),
  on(endpoints.followings, follow, 'post'),
  on(endpoints.following, isFollowed, 'get'),
  on(endpoints.following, unfollow, 'delete'),
  on(
    endpoints.followsUser,
    pageUnder('followers', 'userId', sparseList(User), withoutCursor, userId),
    'get',
  ),
  on(endpoints.blockUser, page('blockedUsers', sparseList(User), withoutCursor, userId), 'get'),
];
