import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { useSmallScreen } from '#design/measure/screenWidth.ts';
import type { User } from '#models/social/member.ts';
import { joinFirstAndLastName } from '#models/social/member.ts';
import css from './ProfileHeader.module.css';

/** Somebody's face and name. */
export function ProfileHeader({ user }: { readonly user: User }) {
  const size = useSmallScreen() ? 64 : 120;
  return (
    <div className={css.header}>
      <MemberAvatar member={user} size={size} />
      <h2 className={css.name}>{user.username || joinFirstAndLastName(user)}</h2>
    </div>
  );
}
