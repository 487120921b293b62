import type { CSSProperties } from 'react';
import { formatWholeNumber } from '#l10n/format.ts';
import css from './AvatarStack.module.css';
import type { MemberFace } from './MemberAvatar.tsx';
import { MemberAvatar } from './MemberAvatar.tsx';

interface AvatarStackProps {
  /** The first members of the group. Can be fewer than `count`. */
  readonly members: readonly MemberFace[];
  /** Number of members in the whole group. */
  readonly count: number;
  readonly size?: number | undefined;
  /** Maximum number of faces. The other members are shown as a number, such as "+3". */
  readonly max?: number | undefined;
  /**
   * Names of the members for screen readers. Undefined if the names are shown next to the stack.
   */
  readonly label?: string | undefined;
}

/** If there are more faces than this, they overlap more. */
const FEW = 5;

/**
 * Overlapping faces, followed by the number of the other members. By default, shows both faces of
 * two members, but only one face of a larger group.
 */
export function AvatarStack({
  members,
  count,
  size = 24,
  max = count > 2 ? 1 : 2,
  label,
}: AvatarStackProps) {
  const shown = members.slice(0, max);
  const others = count - shown.length;
  const overlap = shown.length > FEW ? 0.4 * size : 6;
  if (count === 0) return null;
  return (
    <span
      role={label ? 'img' : undefined}
      aria-label={label}
      className={css.stack}
      style={{ '--size': `${size}px`, '--overlap': `${overlap}px` } as CSSProperties}
    >
      {shown.map((member) => (
        <MemberAvatar key={member.userId} member={member} size={size} />
      ))}
      {others > 0 && (
        <span className={`${css.more} ${size < 27 ? 'textStyleRegular11' : 'textStyleMedium14'}`}>
          +{formatWholeNumber(others)}
        </span>
      )}
    </span>
  );
}
