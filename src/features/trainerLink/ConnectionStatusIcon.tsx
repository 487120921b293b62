/*
 * Picks one of three icons for the link status and renders it: a check mark, a cross for both
 * kinds of failure, or the trainer for the rest.
 */
import type { IconNode } from 'lucide';
import { Check, X } from 'lucide';
import { Icon } from '#design/images/Icon.tsx';
import css from './ConnectionStatusIcon.module.css';

/** Progress of the connection to the trainer. */
export type LumeroLinkStatus =
  | 'idle'
  | 'searching'
  | 'notFound'
  | 'connecting'
  | 'connected'
  | 'connectionFailure'
  | 'failed';

/** Icon of the trainer, with two raised arms. */
const trainer: IconNode = [
  ['path', { d: 'M9 8h6v13H9z' }],
  ['path', { d: 'M9 10 4 3M15 10l5-7' }],
];

function iconOf(status: LumeroLinkStatus): IconNode {
  if (status === 'connected') return Check;
  return status === 'connectionFailure' || status === 'failed' ? X : trainer;
}

export function ConnectionStatusIcon({ status }: { readonly status: LumeroLinkStatus }) {
  const icon = iconOf(status);
  // The key is the icon's own data, so React builds a new span when the icon changes, but keeps it
  // from `searching` to `connecting`.
  return (
    <span key={JSON.stringify(icon)} className={css.icon}>
      <Icon of={icon} size={32} />
    </span>
  );
}
