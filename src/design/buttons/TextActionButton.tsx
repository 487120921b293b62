import type { TappableProps } from './Tappable.tsx';
import { Tappable } from './Tappable.tsx';
import css from './TextActionButton.module.css';

export type TextActionColor = 'gray' | 'green' | 'red' | 'white' | 'accent' | 'black';

interface TextActionButtonProps extends Pick<TappableProps, 'cta'> {
  readonly label: string;
  /** If undefined, the button is disabled. */
  readonly onTap?: (() => void) | undefined;
  readonly color?: TextActionColor | undefined;
  readonly minWidth?: number | undefined;
  readonly testKey?: string | undefined;
  /** For another text style. */
  readonly className?: string | undefined;
}

/** A button that consists of colored text only. */
export const TextActionButton = ({
  label,
  onTap,
  color = 'black',
  minWidth,
  testKey,
  cta,
  className = '',
}: TextActionButtonProps) => (
  <Tappable
    feedback="none"
    haptic
    onTap={onTap}
    testKey={testKey}
    cta={cta}
    className={`${css.action} ${css[color]} ${className}`}
    style={{ minWidth }}
  >
    {label}
  </Tappable>
);
