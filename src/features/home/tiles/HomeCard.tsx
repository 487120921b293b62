import type { ReactNode } from 'react';
import { Tappable } from '#design/buttons/Tappable.tsx';
import css from './HomeCard.module.css';

interface HomeCardProps {
  /** Name for screen readers. */
  readonly label: string;
  readonly children: ReactNode;
  /**
   * Called when the member taps anywhere on the card. Undefined if the card contains its own
   * buttons.
   */
  readonly onTap?: (() => void) | undefined;
  readonly className?: string | undefined;
  readonly testKey?: string | undefined;
}

/** A card on the home page. */
export const HomeCard = ({ label, children, onTap, className = '', testKey }: HomeCardProps) => (
  <section aria-label={label} data-testid={testKey} className={`${css.card} ${className}`}>
    {children}
    {onTap && <Tappable feedback="none" haptic label={label} onTap={onTap} className={css.cover} />}
  </section>
);
