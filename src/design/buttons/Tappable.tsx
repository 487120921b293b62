import type { ComponentProps } from 'react';
import { lightImpactHaptic } from '#host/haptics.ts';
import { useKeptFocus } from '../focus/useKeptFocus.ts';
import type { CtaAnalytics } from './reportTap.ts';
import { reportTap } from './reportTap.ts';
import css from './Tappable.module.css';

export interface TappableProps extends Omit<ComponentProps<'button'>, 'onClick' | 'disabled'> {
  /** Without it the button is disabled. */
  readonly onTap?: (() => void) | undefined;
  /** How it answers the finger; with 'none' its own class does. */
  readonly feedback?: 'dim' | 'scale' | 'ripple' | 'none' | undefined;
  /** Whether the phone answers the tap; what scales always does. */
  readonly haptic?: boolean | undefined;
  /** Reports each tap, except with a ripple. */
  readonly cta?: CtaAnalytics | undefined;
  /** What a screen reader says, unless the content tells it. */
  readonly label?: string | undefined;
  readonly testKey?: string | undefined;
}

/** Makes anything tappable. Another button inside it must be laid over it instead, as its neighbour. */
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
