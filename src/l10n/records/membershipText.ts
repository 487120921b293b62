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

/** What the server may call by a new name is no membership yet. */
export const membershipStatusText = (status: MembershipStatus): string =>
  STATUS_LABELS[status] ?? commonTexts.inactive;

/** In these states nobody is told of a cancellation, though one may be scheduled. */
const WITHOUT_CANCELLATION: readonly MembershipStatus[] = ['canceled', 'incomplete', 'trialing'];

/** "Active, Cancels Mar 5". Who has no subscription counts as inactive. */
export function membershipText(subscription: Subscription | undefined): string {
  const { state = 'inactive', cancelScheduledAt } = subscription ?? {};
  const label = membershipStatusText(state);
  if (cancelScheduledAt === undefined || WITHOUT_CANCELLATION.includes(state)) return label;
  return `${label}, ${shopTexts.cancels} ${formatDate(cancelScheduledAt, 'MMM d')}`;
}
