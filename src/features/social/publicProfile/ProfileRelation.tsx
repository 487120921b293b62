import { useNarrowScreen } from '#design/measure/screenWidth.ts';
import { socialTexts } from '#l10n/social.ts';
import type { User } from '#models/social/member.ts';
import { useMemberId } from '#store/member.ts';
import { FollowButton } from '../members/FollowButton.tsx';
import { FollowCounts } from '../members/FollowCounts.tsx';
import css from './ProfileRelation.module.css';

interface ProfileRelationProps {
  readonly user: User;
  /** True if the member can see the whole profile. */
  readonly isFriend: boolean;
}

/**
 * Invites the member to follow a person. For friends, shows their numbers of friends. Both cases
 * render the same button, so that it keeps the focus after a tap.
 */
export function ProfileRelation({ user, isFriend }: ProfileRelationProps) {
  const isMe = useMemberId() === user.userId;
  const friendsWidth = useNarrowScreen() ? 113 : 153;
  return (
    <div className={isFriend ? css.friend : css.stranger}>
      {isFriend && <FollowCounts userId={user.userId} />}
      {!isMe && (
        <FollowButton user={user} context="profile" width={isFriend ? friendsWidth : 195} />
      )}
      {!isFriend && socialTexts.followUserToSeeProgress}
    </div>
  );
}
