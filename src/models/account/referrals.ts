/*
 * Describes referral data: the friends that were referred and the rewards with their status.
 * FriendbuyRewardsResponse pairs a total with a list of FriendbuyFriend, so FriendbuyFriend has to
 * be defined before it, while FriendbuyReward stands on its own.
 */
import { integer, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const FriendbuyRewardStatus = wireEnum('FriendbuyRewardStatus', {
  pending: 'pending',
  valid: 'valid',
  invalid: 'invalid',
});
export type FriendbuyRewardStatus = MemberOf<typeof FriendbuyRewardStatus>;

/**
 * The only field is optional, so a friend without an email address is still a valid entry. Code
 * that shows friends needs a text for that case.
 */
const friendbuyFriendFields = {
  friendEmail: optional(text),
};
export interface FriendbuyFriend extends Shape<typeof friendbuyFriendFields> {}
export const FriendbuyFriend = record<FriendbuyFriend>('FriendbuyFriend', friendbuyFriendFields);

const friendbuyRewardFields = {
  id: integer,
  status: FriendbuyRewardStatus,
};
export interface FriendbuyReward extends Shape<typeof friendbuyRewardFields> {}
export const FriendbuyReward = record<FriendbuyReward>('FriendbuyReward', friendbuyRewardFields);

/**
 * The total is a field of its own and isn't calculated from the list, so don't rely on it being
 * equal to the length of results.
 */
const friendbuyRewardsResponseFields = {
  totalResults: integer,
  results: list(FriendbuyFriend),
};
export interface FriendbuyRewardsResponse extends Shape<typeof friendbuyRewardsResponseFields> {}
export const FriendbuyRewardsResponse = record<FriendbuyRewardsResponse>(
  'FriendbuyRewardsResponse',
  friendbuyRewardsResponseFields,
);
