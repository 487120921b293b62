import type { CSSProperties } from 'react';
import { formatWholeNumber } from '#l10n/format.ts';
import css from './AvatarStack.module.css';
import type { MemberFace } from './MemberAvatar.tsx';
import { MemberAvatar } from './MemberAvatar.tsx';

interface AvatarStackProps {
  /** The first of them. */
  readonly members: readonly MemberFace[];
  /** How many there are in all. */
  readonly count: number;
  readonly size?: number | undefined;
  /** How many faces there is room for. */
  readonly most?: number | undefined;
  /** Who they are, unless it stands beside them. */
  readonly label?: string | undefined;
}

/** More stand closer. */
const FEW = 5;

/**
 * Faces, each partly behind the next one, and the number of the others. Unless there is room for more,
 * these are two, or one of many.
 */
export function AvatarStack({
  members,
  count,
  size = 24,
  most = count > 2 ? 1 : 2,
  label,
}: AvatarStackProps) {
  const shown = members.slice(0, most);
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
