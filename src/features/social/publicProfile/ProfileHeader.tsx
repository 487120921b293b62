import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { useSmallScreen } from '#design/measure/screenWidth.ts';
import type { Profile } from '#models/social/member.ts';
import { joinFirstAndLastName } from '#models/social/member.ts';
import css from './ProfileHeader.module.css';

interface ProfileHeaderProps {
  readonly userId: string;
  readonly profile: Profile | undefined;
}

/** Somebody's face and name. */
export function ProfileHeader({ userId, profile }: ProfileHeaderProps) {
  const size = useSmallScreen() ? 64 : 120;
  return (
    <div className={css.header}>
      <MemberAvatar member={profile ?? { userId }} size={size} />
      <h2 className={css.name}>
        {profile?.username || (profile && joinFirstAndLastName(profile))}
      </h2>
    </div>
  );
}
