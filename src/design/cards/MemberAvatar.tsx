import { UserRound } from 'lucide';
import { endpoints } from '#api/endpoints.ts';
import { buildRequestUrl } from '#api/request/requestUrl.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { Icon } from '../images/Icon.tsx';
import { RemoteImage } from '../images/RemoteImage.tsx';
import { avatarColor, initialsOf } from './avatarFace.ts';
import css from './MemberAvatar.module.css';

/** The properties of a member that their avatar needs. All records of members have them. */
export interface MemberFace {
  readonly userId: string;
  readonly username?: string | undefined;
  readonly firstName?: string | undefined;
  readonly lastName?: string | undefined;
  readonly facebookId?: string | undefined;
  readonly avatarUrl?: string | undefined;
}

interface MemberAvatarProps {
  /** Defaults to the signed-in member. */
  readonly member?: MemberFace | undefined;
  /** Diameter in pixels. */
  readonly size: number;
  readonly className?: string | undefined;
}

const facebookPictureUrl = (id: string): string =>
  buildRequestUrl({
    method: 'get',
    endpoint: endpoints.facebookPicture,
    params: { id },
    query: { type: 'large' },
  });

/**
 * A member's photo, their Facebook photo or their initials. It is hidden from screen readers,
 * because the name is always next to it.
 */
export function MemberAvatar({ member, size, className = '' }: MemberAvatarProps) {
  const self = useFromStore(selectSignedInMember);
  const ownFacebookId = useFromStore((state) => state.socialSettings?.facebookId);
  const userId = member?.userId ?? self?.id;
  const facebookId = userId === self?.id ? ownFacebookId : member?.facebookId;
  const url = member?.avatarUrl ?? (facebookId && facebookPictureUrl(facebookId));
  const initials = initialsOf(member ?? self ?? {});
  return (
    <span
      aria-hidden
      data-testid={url ? undefined : `e2e:default-avatar-${userId}`}
      className={`${css.avatar} ${className}`}
      style={{
        width: size,
        height: size,
        background: avatarColor(userId),
        fontSize: `calc(${Math.max(size / 3, 12)} * var(--px))`,
      }}
    >
      <RemoteImage url={url} placeholder={initials || <Icon of={UserRound} size={size / 2} />} />
    </span>
  );
}
