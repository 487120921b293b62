import type { ReactNode } from 'react';
import css from './CircleActionButton.module.css';
import { Tappable } from './Tappable.tsx';

interface CircleActionButtonProps {
  readonly caption?: string | undefined;
  /** What a screen reader says in place of the caption. */
  readonly label?: string | undefined;
  /** Without it the button is disabled. */
  readonly onTap?: (() => void) | undefined;
  /** An icon. */
  readonly children: ReactNode;
  readonly testKey?: string | undefined;
  /** For another ground or border of the disc. */
  readonly className?: string | undefined;
}

/** A disc to tap, above its name: "Add Block". */
export const CircleActionButton = ({
  caption,
  label = caption,
  onTap,
  children,
  testKey,
  className = '',
}: CircleActionButtonProps) => (
  <span className={css.button}>
    <Tappable
      feedback="ripple"
      label={label}
      onTap={onTap}
      testKey={testKey}
      className={`${css.disc} ${className}`}
    >
      {children}
    </Tappable>
    {caption && (
      <span aria-hidden className={css.caption}>
        {caption}
      </span>
    )}
  </span>
);
