/*
 * Keeps profiles, connections between members, search results and blocked members up to date.
 * Lists of members grow page by page and are matched by user id. Actions such as following or
 * blocking take the affected member from the request, not from the answer, and pass the id with
 * the new status to `putFollows`. `socialRows` separates reading from acting on the same endpoint
 * by method.
 */
import type { ApiSuccess } from '#models/api/messages.ts';
import { list } from '#models/kernel/collections.ts';
import { textAt } from '#models/kernel/json.ts';
import { StatisticTotals } from '#models/progress/statistics.ts';
import { Profile, RelationshipStats, User } from '#models/social/member.ts';
import { mergeAppendingNew } from '#store/changes/lists.ts';
import { setEntryAsLatest } from '#store/changes/maps.ts';
import { endpoints } from '../endpoints.ts';
import { putFollows } from './follows.ts';
import { appendPage, isFirstPage } from './pages.ts';
import { hasQuery, pathParam, queryParam, requireValue, toInteger } from './parts.ts';
import { sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, putUnder } from './rows.ts';

/**
 * A profile also contains the totals of followers and followings, so one response updates both
 * maps under the same user id.
 */
const userProfile: ResponseReducer = (state, { response }) => {
  const profile = Profile.read(response.body);
  const { userId, totalFollowers, totalFollowings } = profile;
  const totals = RelationshipStats.make({ totalFollowers, totalFollowings });
  return {
    userProfiles: setEntryAsLatest(state.userProfiles, userId, profile),
    relationshipStats: setEntryAsLatest(state.relationshipStats, userId, totals),
  };
};

const userId = (user: User): string => user.userId;

/** Returns the field for the search results, which depends on the search parameters. */
function friendsField(exchange: ApiSuccess) {
  // The email parameter is checked first, so it decides if both parameters are present.
  if (hasQuery(exchange, 'email')) return 'contactsFriends';
  return hasQuery(exchange, 'facebookId') ? 'facebookFriends' : 'findFriendsSearchResults';
}

/**
 * Stores a page of search results. Contacts and Facebook friends are searched in chunks, each with
 * several pages.
 */
const findFriends: ResponseReducer = (state, exchange) => {
  const field = friendsField(exchange);
  // Each chunk starts again at its first page, so the page alone doesn't show whether a new search
  // has begun. A missing chunk or chunk 0 counts as the first one. Chunk 1 with its first page is
  // a later chunk, and its results are added to the known ones.
  const isLaterChunk =
    toInteger(queryParam(exchange, 'chunk')) || hasQuery(exchange, 'isFetchingNextFacebookPage');
  // Only the first page of the first chunk starts with an empty list. Otherwise the results of the
  // previous search would remain.
  const known = isFirstPage(exchange) && !isLaterChunk ? [] : state[field];
  const received = list(User).read(exchange.response.body);
  return { [field]: mergeAppendingNew(received, known, userId) };
};

/**
 * Creates the reducer for one direction of the connections. The lists are kept per member, under
 * the user id from the path, so a page for one member is appended to that member's list and not to
 * another's.
 */
const connections =
  (field: 'followers' | 'followings'): ResponseReducer =>
  (state, exchange) => {
    const id = pathParam(exchange.request, 'userId');
    const received = sparseList(User).read(exchange.response.body);
    const all = appendPage(exchange, received, state[field]?.get(id), userId);
    return { [field]: setEntryAsLatest(state[field], id, all) };
  };

/**
 * A new follow names the member in the request body, whereas `isFollowed` below finds the id in
 * the path.
 */
const follow: ResponseReducer = (state, { request }) =>
  putFollows(state, [requireValue(textAt(request.body, 'followingId'), 'followingId'), true]);

/**
 * The success of the request is the information: a successful get means that the member is
 * followed, a successful delete that this has ended. The answer's body isn't read.
 */
const isFollowed =
  (isSo: boolean): ResponseReducer =>
  (state, { request }) =>
    putFollows(state, [pathParam(request, 'followingId'), isSo]);

/** Removes a blocked member from the followed ones. Unblocking doesn't restore that. */
const block: ResponseReducer = (state, { request }) =>
  putFollows(state, [requireValue(textAt(request.body, 'blockedUserId'), 'blockedUserId'), false]);

/** Only adds people: `loadBlocked` removes those who were unblocked on another device. */
const blocked: ResponseReducer = (state, exchange) => {
  const received = sparseList(User).read(exchange.response.body);
  return { blockedUsers: mergeAppendingNew(received, state.blockedUsers, userId) };
};

/**
 * The methods keep the rows of an endpoint apart. For example, a get of `blockUser` reads the list
 * of blocked members, but a post changes the followed ones.
 */
export const socialRows = [
  on(endpoints.userProfile, userProfile),
  on(endpoints.statisticTotals, putUnder('statisticTotals', 'userId', StatisticTotals)),
  on(endpoints.userRelationshipStats, putUnder('relationshipStats', 'userId', RelationshipStats)),
  on(endpoints.findFriends, findFriends),
  on(endpoints.followings, connections('followings'), 'get'),
  on(endpoints.followings, follow, 'post'),
  on(endpoints.following, isFollowed(true), 'get'),
  on(endpoints.following, isFollowed(false), 'delete'),
  on(endpoints.followsUser, connections('followers'), 'get'),
  on(endpoints.blockUser, blocked, 'get'),
  on(endpoints.blockUser, block, 'post'),
];
