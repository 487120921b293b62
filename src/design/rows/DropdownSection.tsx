import type { ReactNode } from 'react';
import { slugify } from '../testKey.ts';
import type { CollapsibleSectionProps } from './CollapsibleSection.tsx';
import { CollapsibleSection } from './CollapsibleSection.tsx';
import css from './DropdownSection.module.css';

interface DropdownSectionProps extends Omit<CollapsibleSectionProps, 'header' | 'testKey'> {
  readonly title: string;
  /** Shown after the title. */
  readonly badge?: ReactNode;
  /** Shown below the title, such as the selection in the section. */
  readonly subtitle?: ReactNode;
}

/** A collapsible section below a bar with its title. */
export const DropdownSection = ({
  title,
  badge,
  subtitle,
  className = '',
  ...section
}: DropdownSectionProps) => (
  <CollapsibleSection
    {...section}
    className={`${css.section} ${className}`}
    header={
      <span className={css.header}>
        <span className={css.title}>{title}</span>
        {badge}
        {subtitle && <span className={css.subtitle}>{subtitle}</span>}
      </span>
    }
    testKey={`e2e:${slugify(title)}-dropdown`}
  />
);
