/*
 * Serves profiles, the search for friends, and following and blocking. A follow is stored only as
 * an id in the followings of the member who follows; followers are worked out from the database
 * when needed. Blocking therefore has to change the sets of both members. Requests that change
 * something act on the signed-in member, while lists and profiles are about the owner in the
 * request.
 */
import { endpoints } from '#api/endpoints.ts';
import { textAt } from '#models/kernel/json.ts';
import { Profile, RelationshipStats, User } from '#models/social/member.ts';
import { sumOf } from '../data/lists.ts';
import type { Member } from '../data/members/member.ts';
import type { MockRequest, MockResponse } from './handler.ts';
import { errorResponse, handler, jsonResponse, noContent, notFound } from './handler.ts';
import { page } from './paging.ts';
import type { Item } from './people.ts';
import { followersOf, isBlockedBetween, membersWithIds, shows, userSeenBy } from './people.ts';

/**
 * Each user is prepared for the signed-in member, who may differ from the owner of the list.
 */
const pageOfUsers = (request: MockRequest, members: readonly Member[]): MockResponse =>
  page(
    request,
    User,
    members.map((member) => userSeenBy(request.member, member)),
  );

/**
 * Hidden details become undefined, but totals and dates of membership are shown to everyone. The
 * first workout is taken from the end of the history, which must therefore be sorted from newest
 * to oldest.
 */
function profileOf({ db, member: viewer, owner }: MockRequest): Profile {
  const { userInfo, history, social } = owner;
  // Members see their own profile in full, whatever their privacy settings say.
  const isShown = (item: Item) => owner === viewer || shows(owner, item, viewer);
  return Profile.make({
    userId: userInfo.id,
    username: userInfo.username,
    firstName: isShown('fullName') ? userInfo.firstName : undefined,
    lastName: isShown('fullName') ? userInfo.lastName : undefined,
    location: isShown('location') ? userInfo.location : undefined,
    gender: isShown('gender') ? userInfo.gender : undefined,
    dateOfBirth: isShown('age') ? userInfo.dateOfBirth : undefined,
    memberDate: userInfo.createdAt,
    firstWorkoutDate: history.at(-1)?.utcTimestamp,
    totalWorkouts: history.length,
    totalVolume: sumOf(history, ({ totalVolume }) => totalVolume),
    totalWork: sumOf(history, ({ totalWork }) => totalWork),
    totalFollowers: followersOf(db, owner).length,
    totalFollowings: owner.followings.size,
    facebookId: social.facebookId,
    following: viewer.followings.has(userInfo.id),
    approved: true,
  });
}

/** Finds members by name, by email addresses of contacts, or by the Facebook ids of friends. */
function findFriends(request: MockRequest): MockResponse {
  const { db, member, query } = request;
  // A search text of spaces becomes empty and counts as absent, so the email addresses and
  // Facebook ids are used instead.
  const text = query.get('searchText')?.toLowerCase().trim();
  const emails = new Set(query.getAll('email'));
  const facebookIds = new Set(query.getAll('facebookId'));
  const found = [...db.members.values()].filter((other) => {
    const { firstName = '', lastName = '', username = '', email = '' } = other.userInfo;
    // This comes before both kinds of search, so a block in either direction hides a member from
    // each of them.
    if (isBlockedBetween(member, other)) return false;
    // The names are joined, so a search for "ann lee" finds a first name Ann with the last name
    // Lee.
    const names = `${firstName} ${lastName} ${username}`.toLowerCase();
    // A search text takes precedence: email addresses and Facebook ids in the same request are
    // then ignored.
    if (text) return other !== member && names.includes(text);
    return emails.has(email) || facebookIds.has(other.social.facebookId ?? '');
  });
  return pageOfUsers(request, found);
}

export const socialHandlers = [
  handler(endpoints.userProfile, 'get', (request) => jsonResponse(Profile, profileOf(request))),
  handler(endpoints.userRelationshipStats, 'get', ({ db, owner }) => {
    const totalFollowers = followersOf(db, owner).length;
    const totalFollowings = owner.followings.size;
    return jsonResponse(
      RelationshipStats,
      RelationshipStats.make({ totalFollowers, totalFollowings }),
    );
  }),
  handler(endpoints.findFriends, 'get', findFriends),
  handler(endpoints.followings, 'get', (request) =>
    pageOfUsers(request, membersWithIds(request.db, request.owner.followings)),
  ),
  handler(endpoints.followsUser, 'get', (request) =>
    pageOfUsers(request, followersOf(request.db, request.owner)),
  ),
  handler(endpoints.followings, 'post', ({ db, member, body }) => {
    const id = textAt(body, 'followingId') ?? '';
    const other = db.members.get(id);
    if (!other) return errorResponse('Unknown member');
    // A block in either direction prevents following. The check needs the other member, so unknown
    // ids are rejected first.
    if (isBlockedBetween(member, other))
      return errorResponse('One of the members has blocked the other', 403);
    // Followings are a set, so following somebody twice changes nothing and succeeds again.
    member.followings.add(id);
    return noContent;
  }),
  handler(endpoints.following, 'get', ({ owner, params }) =>
    owner.followings.has(params['followingId']!) ? noContent : notFound,
  ),
  handler(endpoints.following, 'delete', ({ member, params }) => {
    // Also succeeds if the member wasn't followed.
    member.followings.delete(params['followingId']!);
    return noContent;
  }),
  handler(endpoints.blockUser, 'get', (request) =>
    pageOfUsers(request, membersWithIds(request.db, request.owner.blocked)),
  ),
  handler(endpoints.blockUser, 'post', ({ db, member, body }) => {
    const id = textAt(body, 'blockedUserId') ?? '';
    const other = db.members.get(id);
    if (!other) return errorResponse('Unknown member');
    // Blocking ends the follows in both directions. Without the last deletion, the blocked member
    // would still count as a follower.
    member.blocked.add(id);
    member.followings.delete(id);
    other.followings.delete(member.userInfo.id);
    return noContent;
  }),
  handler(endpoints.unblockUser, 'delete', ({ member, params }) => {
    // Only the block is lifted. The follows that it ended don't come back, so the members have to
    // follow each other again.
    member.blocked.delete(params['blockedUserId']!);
    return noContent;
  }),
];
