/*
 * Turns the follow statistics in the store into two figures, each of which opens the connections
 * page at its own list through `intent`. It starts no load itself, so the page around it has to
 * see to the statistics.
 */
import { Tappable } from '#design/buttons/Tappable.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import { socialTexts } from '#l10n/social.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import css from './FollowCounts.module.css';

interface FollowCountsProps {
  /** The id of the person whose numbers are shown. */
  readonly userId: string;
}

/**
 * Shows how many people a person follows, and how many followers they have. A tap opens the lists.
 */
export function FollowCounts({ userId }: FollowCountsProps) {
  const isMe = useMemberId() === userId;
  const stats = useFromStore((state) => state.relationshipStats?.get(userId));
  // Missing statistics count as 0, so both figures show 0 until they arrive.
  const { totalFollowings = 0, totalFollowers = 0 } = stats ?? {};
  const counts = [
    {
      key: 'following',
      label: socialTexts.following,
      count: totalFollowings,
      intent: 'viewFollowing',
    },
    {
      key: 'followers',
      label: socialTexts.followers(totalFollowers),
      count: totalFollowers,
      intent: 'viewFollowers',
    },
  ] as const;
  // At 0, another person's figure can't be tapped, because the connections page leaves out their
  // empty lists. The member's own figure can, since both tabs are shown to them.
  return counts.map(({ key, label, count, intent }) => (
    <Tappable
      key={key}
      testKey={`e2e:${key}-button`}
      className={css.count}
      onTap={count || isMe ? () => goTo('socialConnections', { userId, intent }) : undefined}
    >
      <span className={css.figure}>{formatWholeNumber(count)}</span>
      <span className={css.label}>{label}</span>
    </Tappable>
  ));
}
