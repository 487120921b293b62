/*
 * Draws the button that changes the member's relation to one person, with an optional menu to
 * block them. The current relation comes from `useRelation` and picks an entry of `states`, which
 * holds the label, the analytics text and the relation that a tap asks for. The button and the
 * menu both hand their target relation to the same `choose`.
 */
import { Ellipsis } from 'lucide';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { TapShield } from '#design/buttons/TapShield.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { ActionMenu } from '#design/layer/ActionMenu.tsx';
import { commonTexts } from '#l10n/common.ts';
import { listedName } from '#l10n/memberFacts.ts';
import { socialTexts } from '#l10n/social.ts';
import type { User } from '#models/social/member.ts';
import type { FollowingPanelEventContext } from '#models/telemetry/eventNames.ts';
import css from './FollowButton.module.css';
import type { Relation } from './useRelation.ts';
import { useRelation } from './useRelation.ts';

interface FollowButtonProps {
  readonly user: User;
  /** The location of the button, for analytics. */
  readonly context: FollowingPanelEventContext;
  /** Adds a menu to block the person. */
  readonly canBlock?: boolean | undefined;
  /** Width in pixels. */
  readonly width?: number | undefined;
}

/**
 * Keyed by the current relation. For `following`, the label names the state while `action` names
 * what a tap does; elsewhere the two are the same. Unblocking leads to `notFollowing`, so a follow
 * from before the block does not come back.
 */
const states: Readonly<Record<Relation, { label: string; action: string; next: Relation }>> = {
  following: {
    label: socialTexts.following,
    action: socialTexts.unfollow,
    next: 'notFollowing',
  },
  notFollowing: { label: socialTexts.follow, action: socialTexts.follow, next: 'following' },
  blocked: { label: socialTexts.unblock, action: socialTexts.unblock, next: 'notFollowing' },
};

/** Follows, unfollows or unblocks a person. */
export function FollowButton({ user, context, canBlock = false, width = 89 }: FollowButtonProps) {
  const [relation, choose, isBusy] = useRelation(user);
  const { label, action, next } = states[relation];
  const isBlocked = relation === 'blocked';
  // From `blocked`, the target `notFollowing` results in an unblock. From the other two relations
  // the item blocks at once, without an unfollow first.
  const block = {
    label: isBlocked ? socialTexts.unblockUser : socialTexts.blockUser,
    action: () => void choose(isBlocked ? 'notFollowing' : 'blocked'),
    isDestructive: !isBlocked,
  };
  return (
    <span className={css.panel}>
      <AppButton
        size="xSmall"
        kind={relation === 'following' ? 'primary' : 'secondary'}
        label={label}
        about={listedName(user)}
        loading={isBusy}
        minWidth={width}
        cta={{ buttonText: action, extraProperties: { eventContext: context } }}
        onTap={() => void choose(next)}
      />
      {canBlock && (
        <ActionMenu
          items={[block]}
          label={`${commonTexts.utilityMenu}: ${listedName(user)}`}
          className={css.more}
        >
          <Icon of={Ellipsis} size={20} />
        </ActionMenu>
      )}
      {/* Covers the end of a row, or a whole profile, whose content changes with the relation. */}
      <TapShield key={relation} />
    </span>
  );
}
