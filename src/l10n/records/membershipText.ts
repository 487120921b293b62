import type { MembershipStatus, Subscription } from '#models/account/membership.ts';
import { commonTexts } from '../common.ts';
import { formatDate } from '../format.ts';
import { shopTexts } from '../shop.ts';

const STATUS_LABELS: Readonly<Record<MembershipStatus, string>> = {
  active: commonTexts.active,
  pastDue: commonTexts.inactive,
  inactive: commonTexts.inactive,
  unpaid: commonTexts.inactive,
  paused: commonTexts.paused,
  incomplete: commonTexts.inactive,
  canceled: commonTexts.canceled,
  scheduledForPause: commonTexts.scheduledForPause,
  trialing: commonTexts.trial,
};

/** Returns the label of a status. Unknown ones count as inactive. */
export const membershipStatusText = (status: MembershipStatus): string =>
  STATUS_LABELS[status] ?? commonTexts.inactive;

/** States in which a scheduled cancellation isn't shown. */
const WITHOUT_CANCELLATION: readonly MembershipStatus[] = ['canceled', 'incomplete', 'trialing'];

/**
 * Returns a text such as "Active, Cancels Mar 5". Without a subscription, the membership is
 * inactive.
 */
export function membershipText(subscription: Subscription | undefined): string {
  const { state = 'inactive', cancelScheduledAt } = subscription ?? {};
  const label = membershipStatusText(state);
  if (cancelScheduledAt === undefined || WITHOUT_CANCELLATION.includes(state)) return label;
  return `${label}, ${shopTexts.cancels} ${formatDate(cancelScheduledAt, 'MMM d')}`;
}
