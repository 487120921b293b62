import type { ReactNode } from 'react';
import { useRef, useState } from 'react';
import { basicTexts } from '#l10n/basic.ts';
import { LoadingSpinner } from '../figures/LoadingSpinner.tsx';
import css from './AppButton.module.css';
import type { CtaAnalytics } from './reportTap.ts';
import { Tappable } from './Tappable.tsx';

export type AppButtonKind = 'primary' | 'accent' | 'alert' | 'secondary' | 'transparent' | 'text';
export type AppButtonSize = 'xSmall' | 'small' | 'medium' | 'large';

const spinnerSizes = { xSmall: 16, small: 16, medium: 20, large: 24 };
/** Sizes of the spinner in buttons with `children` instead of a label, in pixels. */
const contentSpinnerSizes = { xSmall: 16, small: 20, medium: 24, large: 28 };
/**
 * Time after the end of the progress in which a tap is ignored, because it would run the action
 * again.
 */
const LATE_TAP_MS = 500;

interface AppButtonProps {
  readonly label: string;
  /**
   * The item that the button acts on, for screen readers. Needed if several rows have the same
   * button.
   */
  readonly about?: string | undefined;
  /** If undefined, the button is disabled. */
  readonly onTap?: (() => void) | undefined;
  readonly kind?: AppButtonKind | undefined;
  readonly size?: AppButtonSize | undefined;
  readonly loading?: boolean | undefined;
  /** Minimum width in pixels. Replaces the default of the size. */
  readonly minWidth?: number | undefined;
  readonly fullWidth?: boolean | undefined;
  readonly upperCase?: boolean | undefined;
  readonly leadingIcon?: ReactNode;
  readonly trailingIcon?: ReactNode;
  /** Shown instead of the label, which screen readers still read. */
  readonly children?: ReactNode;
  /** Makes the button round, for an icon instead of a label. */
  readonly round?: boolean | undefined;
  /**
   * Fills the button within eight seconds, and then calls `onTap`, unless the member has tapped
   * before.
   */
  readonly progressFill?: boolean | undefined;
  readonly cta?: CtaAnalytics | undefined;
  /** Defaults to an id made from the label. */
  readonly testKey?: string | undefined;
  readonly className?: string | undefined;
}

const buttonTestKey = (label: string): string =>
  `e2e:${label.toLowerCase().replace(/[\s\d]+/g, '-')}-button`;

export function AppButton({
  label,
  about,
  onTap,
  kind = 'primary',
  size = 'large',
  loading = false,
  minWidth,
  fullWidth = false,
  upperCase = true,
  leadingIcon,
  trailingIcon,
  children,
  round = false,
  progressFill = false,
  cta,
  testKey = buttonTestKey(label),
  className = '',
}: AppButtonProps) {
  const [filling, setFilling] = useState(progressFill);
  const filledAt = useRef(-Infinity);
  const act = () => {
    if (loading || performance.now() - filledAt.current < LATE_TAP_MS) return;
    setFilling(false);
    onTap?.();
  };
  const actAutomatically = () => {
    act();
    filledAt.current = performance.now();
  };
  const spoken = about === undefined ? label : `${label}: ${about}`;
  const looks = [css.button, css[kind], css[size], className];
  if (loading) looks.push(css.loading);
  if (fullWidth) looks.push(css.fullWidth);
  if (upperCase) looks.push(css.upperCase);
  if (round) looks.push(css.round);
  return (
    <Tappable
      feedback="none"
      haptic={!loading}
      onTap={onTap || loading ? act : undefined}
      cta={loading ? undefined : cta}
      label={loading ? basicTexts.loading : children || about ? spoken : undefined}
      aria-disabled={loading || undefined}
      testKey={testKey}
      className={looks.join(' ')}
      style={{ minWidth }}
    >
      {filling && <span className={css.progress} onAnimationEnd={actAutomatically} />}
      <span className={css.content}>
        {children ?? (
          <>
            {leadingIcon}
            <span>{label}</span>
            {trailingIcon}
          </>
        )}
      </span>
      {loading && (
        <span className={css.spinner}>
          <LoadingSpinner size={(children ? contentSpinnerSizes : spinnerSizes)[size]} />
        </span>
      )}
    </Tappable>
  );
}
