import type { ReactNode } from 'react';
import { reportTap } from '#design/buttons/reportTap.ts';
import type { MemberFace } from '#design/cards/MemberAvatar.tsx';
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { listedName } from '#l10n/memberFacts.ts';
import type { NavTab } from '#models/navigation/choices.ts';
import type { User } from '#models/social/member.ts';
import type { FollowingPanelEventContext } from '#models/telemetry/eventNames.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { useMemberId } from '#store/member.ts';
import { FollowButton } from './FollowButton.tsx';
import css from './MemberRow.module.css';

interface MemberRowProps {
  readonly user: User;
  /** The list that contains the row, for analytics. */
  readonly context: FollowingPanelEventContext;
  readonly canBlock?: boolean | undefined;
  /** A small icon on the avatar. */
  readonly badge?: ReactNode;
  /** Data for the avatar, if there is more than in `user`. */
  readonly face?: MemberFace | undefined;
  /** Public facts about the person. Their real name is only on their profile. */
  readonly facts?: readonly (string | undefined)[] | undefined;
  readonly canFollow?: boolean | undefined;
  /** Shows the person without a link to their profile and without a follow button. */
  readonly isNameOnly?: boolean | undefined;
}

const fromTabs: Readonly<Record<NavTab, EventBreadcrumbs>> = {
  home: { fromWhereTab: 'Home', fromWherePage: 'Home' },
  explore: { fromWhereTab: 'Explore' },
  workoutBuilder: { fromWhereTab: 'Custom', fromWherePage: 'Custom' },
  activity: { fromWhereTab: 'Activity' },
  settings: { fromWhereTab: 'Home', fromWherePage: 'Home' },
};

/** A person in a list. A tap opens their profile. */
export function MemberRow({
  user,
  context,
  canBlock,
  badge,
  face = user,
  facts,
  isNameOnly = false,
  canFollow = !isNameOnly,
}: MemberRowProps) {
  const { userId, username } = user;
  const isMe = useMemberId() === userId;
  const open = () => {
    reportTap({ buttonText: username, extraProperties: { eventContext: context } });
    const breadcrumbs = fromTabs[currentStack().tabs.current];
    goTo('publicProfile', { userId, extra: { breadcrumbs, member: user } });
  };
  return (
    <ListRow
      title={listedName(user)}
      isTitleWrapping
      facts={facts}
      leading={
        <span className={css.face}>
          <MemberAvatar member={face} size={48} />
          {badge && <span className={css.badge}>{badge}</span>}
        </span>
      }
      trailing={
        canFollow && !isMe ? (
          <FollowButton user={user} context={context} canBlock={canBlock} />
        ) : null
      }
      onTap={isNameOnly ? undefined : open}
    />
  );
}
