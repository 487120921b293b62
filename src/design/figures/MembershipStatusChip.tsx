/*
 * Turns a membership status into a chip with a dot and a localized text, with an extra style only
 * while the status is `active`.
 */
import { membershipStatusText } from '#l10n/records/membershipText.ts';
import type { MembershipStatus } from '#models/account/membership.ts';
import css from './MembershipStatusChip.module.css';
import { TagChip } from './TagChip.tsx';

export const MembershipStatusChip = ({ status }: { readonly status: MembershipStatus }) => (
  <TagChip
    icon={<span className={css.dot} />}
    text={membershipStatusText(status)}
    className={`${css.chip} ${status === 'active' ? css.active : ''}`}
  />
);
