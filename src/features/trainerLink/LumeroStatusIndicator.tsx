import type { LumeroLinkStatus } from './ConnectionStatusIcon.tsx';
import { ConnectionStatusIcon } from './ConnectionStatusIcon.tsx';
import css from './LumeroStatusIndicator.module.css';

function lookOf(status: LumeroLinkStatus): string | undefined {
  if (status === 'connected') return '';
  return status === 'connectionFailure' || status === 'failed' ? css.unlinked : css.searching;
}

/** A ring that is animated during the search for the trainer, and closed afterwards. */
export const LumeroStatusIndicator = ({ status }: { readonly status: LumeroLinkStatus }) => (
  <span className={`${css.indicator} ${lookOf(status)}`}>
    <ConnectionStatusIcon status={status} />
  </span>
);
