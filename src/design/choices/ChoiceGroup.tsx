import type { ReactNode } from 'react';
import { createContext, useId } from 'react';
import css from './ChoiceGroup.module.css';

/** The name that the radio buttons of a group share. */
export const GroupName = createContext<string | undefined>(undefined);

interface ChoiceGroupProps {
  /** Name of the group for screen readers. */
  readonly label: string;
  readonly children: ReactNode;
  readonly className?: string | undefined;
}

/**
 * A group of choices. Only one of its radio buttons can be selected, and the arrow keys move
 * between them.
 */
export const ChoiceGroup = ({ label, children, className = '' }: ChoiceGroupProps) => (
  <GroupName value={useId()}>
    <fieldset aria-label={label} className={`${css.group} ${className}`}>
      {children}
    </fieldset>
  </GroupName>
);
