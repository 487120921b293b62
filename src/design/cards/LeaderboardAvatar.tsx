import { formatWholeNumber } from '#l10n/format.ts';
import css from './LeaderboardMemberRow.module.css';
import type { MemberFace } from './MemberAvatar.tsx';
import { MemberAvatar } from './MemberAvatar.tsx';

interface LeaderboardAvatarProps {
  readonly member: MemberFace;
  /** 0 for members without a rank. */
  readonly rank: number;
}

/** A member's avatar with their rank on a leaderboard. */
export const LeaderboardAvatar = ({ member, rank }: LeaderboardAvatarProps) => (
  <span className={css.avatar}>
    <MemberAvatar member={member} size={48} />
    {rank > 0 && (
      <span className={`${css.rank} ${rank > 9 ? css.long : ''}`}>{formatWholeNumber(rank)}</span>
    )}
  </span>
);
