import type { CSSProperties, ReactNode } from 'react';
import { LoadingSpinner } from '../figures/LoadingSpinner.tsx';
import type { MemberFace } from './MemberAvatar.tsx';
import { MemberAvatar } from './MemberAvatar.tsx';
import css from './RingedAvatar.module.css';

interface RingedAvatarProps {
  /** Undefined while the member is loading. The rings then contain a spinner. */
  readonly member: MemberFace | undefined;
  /** Diameter of the outer ring in pixels. */
  readonly size: number;
  /** Shown on the lower edge of the avatar. */
  readonly children?: ReactNode;
}

/** A member's avatar with rings around it, for the middle of a page. */
export const RingedAvatar = ({ member, size, children }: RingedAvatarProps) => (
  <div className={css.picture} style={{ '--size': `${size}px` } as CSSProperties}>
    <div className={css.rings}>
      {member ? (
        <MemberAvatar member={member} size={0.475 * size} />
      ) : (
        <LoadingSpinner size={0.1 * size} />
      )}
    </div>
    {member && <div className={css.overlay}>{children}</div>}
  </div>
);
