import { ChevronDown } from 'lucide';
import type { FormEvent, ReactNode, ToggleEvent } from 'react';
import { useRef, useState } from 'react';
import { focusOn } from '../focus/focusOn.ts';
import { Icon } from '../images/Icon.tsx';
import css from './CollapsibleSection.module.css';

export interface CollapsibleSectionProps {
  readonly header: ReactNode;
  readonly children: ReactNode;
  /** How it stands at first, and again whenever this changes. */
  readonly isOpen?: boolean | undefined;
  readonly onToggle?: ((isOpen: boolean) => void) | undefined;
  /** Of the sections with the same group only one is open. */
  readonly group?: string | undefined;
  /** A tap on one of the choices inside says all, and folds it. */
  readonly hasOneChoice?: boolean | undefined;
  /** Where the chevron stands. */
  readonly chevron?: 'leading' | 'trailing' | undefined;
  /** Of the header. */
  readonly testKey?: string | undefined;
  readonly className?: string | undefined;
}

/** A header that unfolds what belongs to it. That is drawn once it is wanted. */
export function CollapsibleSection({
  header,
  children,
  isOpen = false,
  onToggle,
  group,
  hasOneChoice = false,
  chevron = 'trailing',
  testKey,
  className = '',
}: CollapsibleSectionProps) {
  const [isDrawn, setDrawn] = useState(isOpen);
  const told = useRef(isOpen);
  const follow = ({ currentTarget: { open } }: ToggleEvent<HTMLDetailsElement>) => {
    if (open) setDrawn(true);
    // The browser also tells of sections that are open from the start.
    if (open !== told.current) onToggle?.(open);
    told.current = open;
  };
  const fold = ({ currentTarget, target }: FormEvent<HTMLDetailsElement>) => {
    if ((target as Element).matches(':focus-visible')) return; // arrow keys go through all of them
    currentTarget.open = false;
    focusOn(currentTarget.querySelector('summary'));
  };
  return (
    <details
      open={isOpen}
      name={group}
      onToggle={follow}
      onChange={hasOneChoice ? fold : undefined}
      className={`${css.section} ${className}`}
    >
      <summary className={`${css.header} ${css[chevron]}`} data-testid={testKey}>
        <span className={css.title}>{header}</span>
        <Icon of={ChevronDown} className={css.chevron} />
      </summary>
      <div className={css.body}>{isDrawn && children}</div>
    </details>
  );
}
