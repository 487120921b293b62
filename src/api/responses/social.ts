import type { ApiSuccess } from '#models/api/messages.ts';
import { list } from '#models/kernel/collections.ts';
import { textAt } from '#models/kernel/json.ts';
import { StatisticTotals } from '#models/progress/statistics.ts';
import { Profile, RelationshipStats, User } from '#models/social/member.ts';
import { putLatest } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { putFollows } from './follows.ts';
import { page, pageUnder, putByCursor, withoutCursor, withoutNextCursor } from './pages.ts';
import { hasQuery, param, queryText, required, toInteger } from './parts.ts';
import { sparseList } from './readers.ts';
import type { AnswerReducer } from './rows.ts';
import { on, putUnder } from './rows.ts';

const userProfile: AnswerReducer = (state, { response }) => {
  const profile = Profile.read(response.body);
  const { userId, totalFollowers, totalFollowings } = profile;
  const totals = RelationshipStats.make({ totalFollowers, totalFollowings });
  return {
    userProfiles: putLatest(state.userProfiles, userId, profile),
    relationshipStats: putLatest(state.relationshipStats, userId, totals),
  };
};

/** The phone's contacts are searched in chunks, and each chunk in pages. */
const isFirstOfContacts = (answer: ApiSuccess): boolean =>
  withoutNextCursor(answer) && !toInteger(queryText(answer, 'chunk'));
const isFirstOfFacebook = (answer: ApiSuccess): boolean =>
  withoutNextCursor(answer) && !hasQuery(answer, 'isFetchingNextFacebookPage');

const userId = (user: User): string => user.userId;
const friendsByContact = page('contactsFriends', list(User), isFirstOfContacts, userId);
const friendsOnFacebook = page('facebookFriends', list(User), isFirstOfFacebook, userId);
const friendsByName = page('findFriendsSearchResults', list(User), withoutNextCursor, userId);

/** What the member searched by tells whose list the answer is. */
const findFriends: AnswerReducer = (state, answer) => {
  if (hasQuery(answer, 'email')) return friendsByContact(state, answer);
  if (hasQuery(answer, 'facebookId')) return friendsOnFacebook(state, answer);
  return friendsByName(state, answer);
};

const follow: AnswerReducer = (state, { request }) =>
  putFollows(state, [required(textAt(request.body, 'followingId'), 'followingId'), true]);

const isFollowed =
  (isSo: boolean): AnswerReducer =>
  (state, { request }) =>
    putFollows(state, [param(request, 'followingId'), isSo]);

/** Who is blocked is no longer followed, also once they are free again. */
const block: AnswerReducer = (state, { request }) =>
  putFollows(state, [required(textAt(request.body, 'blockedUserId'), 'blockedUserId'), false]);

/** Until their last page has come, none of those who are known may be seen again. */
const blocked: AnswerReducer = (state, answer) => {
  const received = sparseList(User).read(answer.response.body);
  return { blockedUsers: putByCursor(answer, received, state.blockedUsers, userId) };
};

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
  on(endpoints.following, isFollowed(true), 'get'),
  on(endpoints.following, isFollowed(false), 'delete'),
  on(
    endpoints.followsUser,
    pageUnder('followers', 'userId', sparseList(User), withoutCursor, userId),
    'get',
  ),
  on(endpoints.blockUser, blocked, 'get'),
  on(endpoints.blockUser, block, 'post'),
];
