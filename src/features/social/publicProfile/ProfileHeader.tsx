/*
 * Draws the top of a profile, with an avatar size that depends on the screen width.
 */
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { useSmallScreen } from '#design/measure/screenWidth.ts';
import type { User } from '#models/social/member.ts';
import { joinFirstAndLastName } from '#models/social/member.ts';
import css from './ProfileHeader.module.css';

/** Shows the avatar and the name of a person. */
export function ProfileHeader({ user }: { readonly user: User }) {
  const size = useSmallScreen() ? 64 : 120;
  // With `||`, an empty username also falls back to the joined name. If that is empty too, there
  // is no heading.
  const name = user.username || joinFirstAndLastName(user);
  return (
    <div className={css.header}>
      <MemberAvatar member={user} size={size} />
      {name && <h2 className={css.name}>{name}</h2>}
    </div>
  );
}
