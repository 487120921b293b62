import type { ComponentProps } from 'react';
import { lightImpactHaptic } from '#host/haptics.ts';
import { useKeptFocus } from '../focus/useKeptFocus.ts';
import type { CtaAnalytics } from './reportTap.ts';
import { reportTap } from './reportTap.ts';
import css from './Tappable.module.css';

export interface TappableProps extends Omit<ComponentProps<'button'>, 'onClick' | 'disabled'> {
  /** If undefined, the button is disabled. */
  readonly onTap?: (() => void) | undefined;
  /** The visual effect of a press. With 'none', define the effect in your own class. */
  readonly feedback?: 'dim' | 'scale' | 'ripple' | 'none' | undefined;
  /** True if the phone vibrates on a tap. Defaults to true for the effect 'scale'. */
  readonly haptic?: boolean | undefined;
  /** Reports each tap to analytics, except with the effect 'ripple'. */
  readonly cta?: CtaAnalytics | undefined;
  /** Name for screen readers, if the content isn't sufficient. */
  readonly label?: string | undefined;
  readonly testKey?: string | undefined;
}

/**
 * Makes any content tappable. It can't contain another button: place that one on top of it, as a
 * sibling.
 */
export function Tappable({
  onTap,
  feedback = 'dim',
  haptic = feedback === 'scale',
  cta,
  label,
  testKey,
  className = '',
  ...button
}: TappableProps) {
  const { isHeld, follow } = useKeptFocus();
  const isOff = !onTap && isHeld;
  const tap = () => {
    if (!onTap) return;
    if (haptic) lightImpactHaptic();
    if (cta && feedback !== 'ripple') reportTap(cta);
    onTap();
  };
  return (
    <button
      type="button"
      disabled={!onTap && !isHeld}
      aria-label={label}
      data-testid={testKey}
      className={`${css.tappable} ${css[feedback] ?? ''} ${isOff ? css.off : ''} ${className}`}
      {...button}
      aria-disabled={isOff || button['aria-disabled']}
      {...follow}
      onClick={tap}
    />
  );
}
