import type { IconNode } from 'lucide';
import type { CSSProperties } from 'react';
import { Icon } from '../images/Icon.tsx';
import css from './CircleIconBadge.module.css';

interface CircleIconBadgeProps {
  readonly icon: IconNode;
  readonly color: string;
  /** A breath of the icon's colour, unless given. */
  readonly background?: string | undefined;
  /** Across, in pixels. */
  readonly size?: number | undefined;
  /** What it says; without it, the words beside it say all. */
  readonly label?: string | undefined;
}

/** An icon on a disc: a mark for something done or connected. */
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
