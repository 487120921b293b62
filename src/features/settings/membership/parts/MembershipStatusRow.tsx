/*
 * Renders the status line of a membership and styles it as active only for the state 'active'.
 */
import { membershipText } from '#l10n/records/membershipText.ts';
import type { Subscription } from '#models/account/membership.ts';
import css from './MembershipStatusRow.module.css';

interface MembershipStatusRowProps {
  readonly subscription: Subscription | undefined;
}

/** A line such as "● ACTIVE, CANCELS MAR 5". */
export const MembershipStatusRow = ({ subscription }: MembershipStatusRowProps) => {
  // A member without a subscription counts as inactive, so the test ID then ends in "inactive",
  // while membershipText receives the undefined subscription itself.
  const { state = 'inactive' } = subscription ?? {};
  return (
    <span
      className={`${css.row} ${state === 'active' ? css.active : ''}`}
      data-testid={`_ActiveStateWidget_${state}`}
    >
      {membershipText(subscription)}
    </span>
  );
};
