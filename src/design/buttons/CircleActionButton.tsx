import type { ReactNode } from 'react';
import css from './CircleActionButton.module.css';
import { Tappable } from './Tappable.tsx';

interface CircleActionButtonProps {
  readonly caption?: string | undefined;
  /** Name for screen readers, if it differs from the caption. */
  readonly label?: string | undefined;
  /** If undefined, the button is disabled. */
  readonly onTap?: (() => void) | undefined;
  /** An icon. */
  readonly children: ReactNode;
  readonly testKey?: string | undefined;
  /** For another background or border of the circle. */
  readonly className?: string | undefined;
}

/** A round button with a caption, such as "Add Block". */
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
