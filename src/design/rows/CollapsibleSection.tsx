import { ChevronDown } from 'lucide';
import type { FormEvent, ReactNode, ToggleEvent } from 'react';
import { useRef, useState } from 'react';
import { focusOn } from '../focus/focusOn.ts';
import { Icon } from '../images/Icon.tsx';
import css from './CollapsibleSection.module.css';

export interface CollapsibleSectionProps {
  readonly header: ReactNode;
  readonly children: ReactNode;
  /** The initial state. The section opens or closes when it changes. */
  readonly isOpen?: boolean | undefined;
  readonly onToggle?: ((isOpen: boolean) => void) | undefined;
  /** Only one section of the same group is open at a time. */
  readonly group?: string | undefined;
  /** Closes the section when the member selects one of the choices in it. */
  readonly hasOneChoice?: boolean | undefined;
  /** Position of the chevron. */
  readonly chevron?: 'leading' | 'trailing' | undefined;
  /** Test id of the header. */
  readonly testKey?: string | undefined;
  readonly className?: string | undefined;
}

/**
 * A header that shows and hides the content below it. The content first renders when the section is
 * opened.
 */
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
  const [isRendered, setRendered] = useState(isOpen);
  const reportedOpen = useRef(isOpen);
  const follow = ({ currentTarget: { open } }: ToggleEvent<HTMLDetailsElement>) => {
    if (open) setRendered(true);
    // The browser also sends an event for sections that are open from the start.
    if (open !== reportedOpen.current) onToggle?.(open);
    reportedOpen.current = open;
  };
  const closeAfterChoice = ({ currentTarget, target }: FormEvent<HTMLDetailsElement>) => {
    if ((target as Element).matches(':focus-visible')) return; // keep the section open while arrow keys move through the choices
    currentTarget.open = false;
    focusOn(currentTarget.querySelector('summary'));
  };
  return (
    <details
      open={isOpen}
      name={group}
      onToggle={follow}
      onChange={hasOneChoice ? closeAfterChoice : undefined}
      className={`${css.section} ${className}`}
    >
      <summary className={`${css.header} ${css[chevron]}`} data-testid={testKey}>
        <span className={css.title}>{header}</span>
        <Icon of={ChevronDown} className={css.chevron} />
      </summary>
      <div className={css.body}>{isRendered && children}</div>
    </details>
  );
}
