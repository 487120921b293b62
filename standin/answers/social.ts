/*
 * Answers requests about profiles, friends, followers and blocked members. The relationships are
 * sets of member ids, `followings` and `blocked`, kept on each member, and the handlers change
 * them in place. Reading handlers start from the owner in the path, while writing handlers change
 * the sender's sets. Members in lists pass through `userSeenBy`, so what a list shows depends on
 * who asks.
 */
import { endpoints } from '#api/endpoints.ts';
import { textAt } from '#models/kernel/json.ts';
import { Profile, RelationshipStats, User } from '#models/social/member.ts';
import { sumOf } from '../worlds/lists.ts';
import type { Member } from '../worlds/members/member.ts';
import { page } from './paging.ts';
import type { Item } from './people.ts';
import { followersOf, isApart, membersWithIds, shows, userSeenBy } from './people.ts';
import type { Answer, Call } from './row.ts';
import { answer, done, notFound, refused, say } from './row.ts';

/**
 * The viewer is the sender, even when the list belongs to somebody else: a page of another
 * member's followers shows what the sender may see of each.
 */
const pageOfUsers = (call: Call, members: readonly Member[]): Answer =>
  page(
    call,
    User,
    members.map((member) => userSeenBy(call.member, member)),
  );

function profileOf({ world, member: viewer, owner }: Call): Profile {
  const { userInfo, history, social } = owner;
  // Owners see their whole profile. For others, each item is decided separately, so a profile can
  // show the location and hide the age.
  const isShown = (item: Item) => owner === viewer || shows(owner, item, viewer);
  // Hidden items become undefined instead of causing a refusal. The first workout is read from the
  // end of `history`, which therefore has to be sorted from newest to oldest; an empty history
  // gives no date and totals of zero workouts.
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
    totalFollowers: followersOf(world, owner).length,
    totalFollowings: owner.followings.size,
    facebookId: social.facebookId,
    following: viewer.followings.has(userInfo.id),
    approved: true,
  });
}

/** Finds members by name, by email addresses of contacts, or by the Facebook ids of friends. */
function findFriends(call: Call): Answer {
  const { world, member, query } = call;
  // A search text of only spaces is trimmed to nothing, and then the emails and Facebook ids
  // decide.
  const text = query.get('searchText')?.toLowerCase().trim();
  const emails = new Set(query.getAll('email'));
  const facebookIds = new Set(query.getAll('facebookId'));
  const found = [...world.members.values()].filter((other) => {
    const { firstName = '', lastName = '', username = '', email = '' } = other.userInfo;
    // Comes before both kinds of search, so that members who are apart can't be found by email or
    // Facebook id either.
    if (isApart(member, other)) return false;
    // Joining the names with spaces lets "ann lee" match across first and last name. The match can
    // be anywhere, so "ann" also finds "Joanna".
    const names = `${firstName} ${lastName} ${username}`.toLowerCase();
    if (text) return other !== member && names.includes(text);
    // An exact match, case included. Without emails and ids in the query, both sets are empty and
    // nobody is found.
    return emails.has(email) || facebookIds.has(other.social.facebookId ?? '');
  });
  return pageOfUsers(call, found);
}

export const socialAnswers = [
  answer(endpoints.userProfile, 'get', (call) => say(Profile, profileOf(call))),
  answer(endpoints.userRelationshipStats, 'get', ({ world, owner }) => {
    const totalFollowers = followersOf(world, owner).length;
    const totalFollowings = owner.followings.size;
    return say(RelationshipStats, RelationshipStats.make({ totalFollowers, totalFollowings }));
  }),
  answer(endpoints.findFriends, 'get', findFriends),
  answer(endpoints.followings, 'get', (call) =>
    pageOfUsers(call, membersWithIds(call.world, call.owner.followings)),
  ),
  answer(endpoints.followsUser, 'get', (call) =>
    pageOfUsers(call, followersOf(call.world, call.owner)),
  ),
  answer(endpoints.followings, 'post', ({ world, member, body }) => {
    const id = textAt(body, 'followingId') ?? '';
    const other = world.members.get(id);
    if (!other) return refused('Unknown member');
    if (isApart(member, other)) return refused('One of the members has blocked the other', 403);
    // Following somebody twice changes nothing, since `followings` is a set.
    member.followings.add(id);
    return done;
  }),
  answer(endpoints.following, 'get', ({ owner, params }) =>
    owner.followings.has(params['followingId']!) ? done : notFound,
  ),
  answer(endpoints.following, 'delete', ({ member, params }) => {
    // Answers 204 even if the sender didn't follow that member.
    member.followings.delete(params['followingId']!);
    return done;
  }),
  answer(endpoints.blockUser, 'get', (call) =>
    pageOfUsers(call, membersWithIds(call.world, call.owner.blocked)),
  ),
  answer(endpoints.blockUser, 'post', ({ world, member, body }) => {
    const id = textAt(body, 'blockedUserId') ?? '';
    const other = world.members.get(id);
    if (!other) return refused('Unknown member');
    member.blocked.add(id);
    // Blocking ends the following in both directions. Without these two lines, members who have
    // blocked each other would remain in each other's lists of followings.
    member.followings.delete(id);
    other.followings.delete(member.userInfo.id);
    return done;
  }),
  answer(endpoints.unblockUser, 'delete', ({ member, params }) => {
    // Lifts only the block. The followings that blocking removed don't come back, so both members
    // have to follow again.
    member.blocked.delete(params['blockedUserId']!);
    return done;
  }),
];
