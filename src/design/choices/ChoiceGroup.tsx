import type { ReactNode } from 'react';
import { createContext, useId } from 'react';
import css from './ChoiceGroup.module.css';

/** What makes one question of several radio buttons. */
export const GroupName = createContext<string | undefined>(undefined);

interface ChoiceGroupProps {
  /** What is to be chosen, for a screen reader. */
  readonly label: string;
  readonly children: ReactNode;
  readonly className?: string | undefined;
}

/** Holds choices together: of radio buttons one is chosen, and the arrow keys lead through them. */
export const ChoiceGroup = ({ label, children, className = '' }: ChoiceGroupProps) => (
  <GroupName value={useId()}>
    <fieldset aria-label={label} className={`${css.group} ${className}`}>
      {children}
    </fieldset>
  </GroupName>
);
