import type { ReactNode } from 'react';
import css from './TagChip.module.css';

interface TagChipProps {
  readonly text?: string | undefined;
  readonly icon?: ReactNode;
  /** Name for screen readers, if there is only an icon. */
  readonly label?: string | undefined;
  /** For other colors. */
  readonly className?: string | undefined;
  readonly testKey?: string | undefined;
}

/** A small label on a card, with a text, an icon or both. */
export const TagChip = ({ text, icon, label, className = '', testKey }: TagChipProps) => (
  <span
    className={`${css.chip} ${className}`}
    role={label ? 'img' : undefined}
    aria-label={label}
    data-testid={testKey}
  >
    {icon}
    {text}
  </span>
);
