import type { LumeroLinkStatus } from './ConnectionStatusIcon.tsx';
import { ConnectionStatusIcon } from './ConnectionStatusIcon.tsx';
import css from './LumeroStatusIndicator.module.css';

function lookOf(status: LumeroLinkStatus): string | undefined {
  if (status === 'connected') return '';
  return status === 'connectionFailure' || status === 'failed' ? css.unlinked : css.searching;
}

/** A ring that sends out waves while the phone looks for the trainer, and closes once it knows. */
export const LumeroStatusIndicator = ({ status }: { readonly status: LumeroLinkStatus }) => (
  <span className={`${css.indicator} ${lookOf(status)}`}>
    <ConnectionStatusIcon status={status} />
  </span>
);
