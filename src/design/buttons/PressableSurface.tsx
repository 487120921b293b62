import css from './PressableSurface.module.css';
import type { TappableProps } from './Tappable.tsx';
import { Tappable } from './Tappable.tsx';

interface PressableSurfaceProps extends TappableProps {
  /** Lets its content reach the sides. */
  readonly fullBleed?: boolean | undefined;
}

/** A raised card of any content. Without an action it only shows it. */
export function PressableSurface({
  fullBleed = false,
  className = '',
  ...button
}: PressableSurfaceProps) {
  const looks = `${css.surface} ${fullBleed ? '' : css.padded} ${className}`;
  if (!button.onTap) return <div className={looks}>{button.children}</div>;
  return <Tappable feedback="scale" {...button} className={looks} />;
}
