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
  /** The list that it stands in, for analytics. */
  readonly context: FollowingPanelEventContext;
  readonly canBlock?: boolean | undefined;
  /** A small sign at the avatar. */
  readonly badge?: ReactNode;
  /** Where more is known of their looks than the user tells. */
  readonly face?: MemberFace | undefined;
  /** What they let everybody know. Their real name is for their profile to tell. */
  readonly facts?: readonly (string | undefined)[] | undefined;
  readonly canFollow?: boolean | undefined;
  /** Can't be looked at or followed from here. */
  readonly isNameOnly?: boolean | undefined;
}

const fromTabs: Readonly<Record<NavTab, EventBreadcrumbs>> = {
  home: { fromWhereTab: 'Home', fromWherePage: 'Home' },
  explore: { fromWhereTab: 'Explore' },
  workoutBuilder: { fromWhereTab: 'Custom', fromWherePage: 'Custom' },
  activity: { fromWhereTab: 'Activity' },
  settings: { fromWhereTab: 'Home', fromWherePage: 'Home' },
};

/** Another member in a list: to look at, and to follow. */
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
