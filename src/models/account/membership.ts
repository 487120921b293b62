/*
 * Describes billing data: the subscriber, the plan, the subscription and an order. A Subscription
 * refers to its subscriber by id only, but embeds the plan as a whole record, so SubscriptionPlan
 * must be defined before it. Its state goes through MembershipStatus, which maps the names used in
 * code to the strings in the data.
 */
import { bool, dateTime, integer, real, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

/**
 * The names on the left are for code, the strings on the right for the data. They differ in two
 * cases: pastDue stands for 'past_due' and scheduledForPause for 'scheduled_for_pause', so
 * comparing a state with the raw string fails for these.
 */
export const MembershipStatus = wireEnum('MembershipStatus', {
  active: 'active',
  pastDue: 'past_due',
  inactive: 'inactive',
  unpaid: 'unpaid',
  paused: 'paused',
  incomplete: 'incomplete',
  canceled: 'canceled',
  scheduledForPause: 'scheduled_for_pause',
  trialing: 'trialing',
});
export type MembershipStatus = MemberOf<typeof MembershipStatus>;

const subscriberFields = {
  id: text,
  createdAt: optional(dateTime),
  userId: text,
  externalCustomerId: optional(text),
  externalTaxStatus: optional(text),
  email: text,
  receiveInvoices: bool,
  cusTypeId: optional(text),
  planTypeId: optional(text),
  emailVerified: bool,
  createdFromDeviceId: optional(text),
  hasPaymentMethod: bool,
  paymentMethodStatus: optional(text),
  commitmentMonths: optional(integer),
};
export interface Subscriber extends Shape<typeof subscriberFields> {}
export const Subscriber = record<Subscriber>('Subscriber', subscriberFields);

/**
 * The price is a real number, and the record names no currency for it. Price, interval and period
 * are all optional, so a plan can lack them and still be valid.
 */
const subscriptionPlanFields = {
  id: text,
  name: text,
  billingInterval: optional(text),
  billingPeriod: optional(integer),
  pricePerUnit: optional(real),
  prepaid: bool,
  prepaidMessage: optional(text),
  externalPlanId: optional(text),
  planTypeId: text,
  paymentMethodRequired: bool,
  createdAt: optional(dateTime),
  updatedAt: optional(dateTime),
  taxable: optional(bool),
};
export interface SubscriptionPlan extends Shape<typeof subscriptionPlanFields> {}
export const SubscriptionPlan = record<SubscriptionPlan>(
  'SubscriptionPlan',
  subscriptionPlanFields,
);

/**
 * The plan and all dates are optional, whatever the state is. An active subscription without a
 * plan or an end date is a valid record, so code has to handle undefined for each.
 */
const subscriptionFields = {
  id: text,
  subscriberID: text,
  createdAt: optional(dateTime),
  updatedAt: optional(dateTime),
  /** The time at which a scheduled cancellation takes effect. */
  cancelScheduledAt: optional(dateTime),
  state: MembershipStatus,
  externalSubscriptionID: optional(text),
  externalSubscriptionScheduleID: optional(text),
  startDate: optional(dateTime),
  endDate: optional(dateTime),
  currentStartDate: optional(dateTime),
  currentEndDate: optional(dateTime),
  plan: optional(SubscriptionPlan),
};
export interface Subscription extends Shape<typeof subscriptionFields> {}
export const Subscription = record<Subscription>('Subscription', subscriptionFields);

/**
 * The status is plain text, not a MembershipStatus, so the type doesn't limit its values.
 */
const orderFields = {
  id: text,
  orderId: text,
  status: text,
  postalCode: text,
};
export interface Order extends Shape<typeof orderFields> {}
export const Order = record<Order>('Order', orderFields);
