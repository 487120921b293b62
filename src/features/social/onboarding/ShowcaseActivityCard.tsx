/*
 * Loads the profile of one fixed showcase member and draws it as a sample activity card. The load
 * and the display meet in the store: only the error is taken from `useLoad`, while the member
 * comes from `userProfiles`.
 */
import { Heart } from 'lucide';
import { endpoints } from '#api/endpoints.ts';
import { showcaseMemberId } from '#api/hosts.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { RingedAvatar } from '#design/cards/RingedAvatar.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { Icon } from '#design/images/Icon.tsx';
import { socialTexts } from '#l10n/social.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './ShowcaseActivityCard.module.css';

const loadShowcaseMember = (userId: string) =>
  apiRequest(endpoints.userProfile, { params: { userId } });

interface ShowcaseActivityCardProps {
  /** Text after the name of the person. */
  readonly activity: string;
}

/** Shows an example from the feed of friends. Hidden if it fails to load. */
export function ShowcaseActivityCard({ activity }: ShowcaseActivityCardProps) {
  const { error } = useLoad(loadShowcaseMember, showcaseMemberId());
  const member = useFromStore((state) => state.userProfiles?.get(showcaseMemberId()));
  // An error hides the card only if the store has no profile to show. While the first load is
  // running there is no error yet, so the card appears without a name.
  if (error && !member) return null;
  // The smaller limit wins: a window of 400 by 800 pixels gives min(268, 248) = 248.
  return (
    <RingedAvatar member={member} size={Math.min(0.67 * innerWidth, 0.31 * innerHeight)}>
      <div className={css.card}>
        <span className={css.following}>{socialTexts.following}</span>
        <p className={css.activity}>
          <strong>{member?.username}</strong>
          {activity}
        </p>
        <span className={css.hearts}>
          <Icon of={Heart} size={28} />
          <Icon of={Heart} size={18} />
        </span>
      </div>
    </RingedAvatar>
  );
}
