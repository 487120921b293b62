import type { IconNode } from 'lucide';
import type { CSSProperties } from 'react';
import { Icon } from '../images/Icon.tsx';
import css from './CircleIconBadge.module.css';

interface CircleIconBadgeProps {
  readonly icon: IconNode;
  readonly color: string;
  /** Defaults to a pale tint of the icon's color. */
  readonly background?: string | undefined;
  /** Diameter in pixels. */
  readonly size?: number | undefined;
  /** Name for screen readers. Leave it out if the text beside the icon is enough. */
  readonly label?: string | undefined;
}

/** An icon in a circle, which marks something as done or connected. */
export const CircleIconBadge = ({
  icon,
  color,
  background,
  size = 24,
  label,
}: CircleIconBadgeProps) => (
  <span className={css.badge} style={{ width: size, color, '--fill': background } as CSSProperties}>
    <Icon of={icon} size={(size * 2) / 3} label={label} />
  </span>
);
