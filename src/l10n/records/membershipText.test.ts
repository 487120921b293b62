import { expect, test } from 'vitest';
import type { MembershipStatus } from '#models/account/membership.ts';
import { Subscription } from '#models/account/membership.ts';
import { parseDateTime } from '#models/kernel/dateTime.ts';
import { membershipText } from './membershipText.ts';

test.each<[MembershipStatus, string]>([
  ['active', 'Active, Cancels Mar 4'],
  ['pastDue', 'Inactive, Cancels Mar 4'],
  ['trialing', 'Trial'],
  ['canceled', 'Canceled'],
])('membershipText of a subscription that is %s and ends on March 4 is "%s"', (state, text) => {
  const cancelScheduledAt = parseDateTime('2024-03-05T02:00:00Z');
  const subscription = Subscription.make({ id: 's', subscriberID: 'm', state, cancelScheduledAt });
  expect(membershipText(subscription)).toBe(text);
});

test('membershipText without a subscription is "Inactive"', () => {
  expect(membershipText(undefined)).toBe('Inactive');
});
