/*
 * Stores responses about the member's subscription, orders and referrals. Most rows replace one
 * field of the state with what a reader returns, while the rewards fill two fields from one
 * response.
 */
import { Order, Subscriber, Subscription } from '#models/account/membership.ts';
import { FriendbuyRewardsResponse } from '#models/account/referrals.ts';
import { list } from '#models/kernel/collections.ts';
import { endpoints } from '../endpoints.ts';
import { ifPresent, mapped, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, replace } from './rows.ts';

/** Returns the active subscription, or the last one if none is active. */
const currentSubscription = mapped(
  ifPresent(list(Subscription)),
  (all) => all?.find(({ state }) => state === 'active') ?? all?.at(-1),
);

const rewards: ResponseReducer = (_state, { response }) => {
  // Has to come before the read: a null body yields no changes, so referrals stored earlier stay.
  if (response.body === null) return {};
  const { totalResults, results } = FriendbuyRewardsResponse.read(response.body);
  return { successfulReferrals: totalResults, invitedFriends: results };
};

/**
 * Two endpoints fill `subscriber`, so the response that arrives last wins.
 */
export const membershipRows = [
  on(endpoints.subscriberInfo, replace('subscriber', Subscriber)),
  on(endpoints.receiveInvoice, replace('subscriber', ifPresent(Subscriber))),
  on(endpoints.subscriptions, replace('subscription', currentSubscription)),
  on(endpoints.orders, replace('orders', sparseList(Order))),
  on(endpoints.friendbuyRewards, rewards),
];
