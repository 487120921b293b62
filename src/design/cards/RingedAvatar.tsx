import type { CSSProperties, ReactNode } from 'react';
import { LoadingSpinner } from '../figures/LoadingSpinner.tsx';
import type { MemberFace } from './MemberAvatar.tsx';
import { MemberAvatar } from './MemberAvatar.tsx';
import css from './RingedAvatar.module.css';

interface RingedAvatarProps {
  /** Until it is known, the rings stand around a spinner. */
  readonly member: MemberFace | undefined;
  /** Of the outer ring. */
  readonly size: number;
  /** Hangs over the lower edge of the face. */
  readonly children?: ReactNode;
}

/** A member in the middle of a page. */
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
