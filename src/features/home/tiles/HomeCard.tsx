import type { ReactNode } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import css from './HomeCard.module.css';

interface HomeCardProps {
  /** What a screen reader calls it. */
  readonly label: string;
  readonly children: ReactNode;
  /** Where a tap anywhere on it leads; without it, what it holds can be tapped. */
  readonly onTap?: (() => void) | undefined;
  readonly className?: string | undefined;
  readonly testKey?: string | undefined;
}

/** A part of the home tab that leads to a page of its own. */
export const HomeCard = ({ label, children, onTap, className = '', testKey }: HomeCardProps) => (
  <section aria-label={label} data-testid={testKey} className={`${css.card} ${className}`}>
    {children}
    {onTap && <Tappable feedback="none" haptic label={label} onTap={onTap} className={css.cover} />}
  </section>
);
