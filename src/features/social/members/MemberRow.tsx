import type { ReactNode } from 'react';
import { reportTap } from '#design/buttons/reportTap.ts';
import { MemberAvatar } from '#design/cards/MemberAvatar.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import type { NavTab } from '#models/navigation/choices.ts';
import type { User } from '#models/social/member.ts';
import { joinFirstAndLastName } from '#models/social/member.ts';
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
}

const fromTabs: Readonly<Record<NavTab, EventBreadcrumbs>> = {
  home: { fromWhereTab: 'Home', fromWherePage: 'Home' },
  explore: { fromWhereTab: 'Explore' },
  workoutBuilder: { fromWhereTab: 'Custom', fromWherePage: 'Custom' },
  activity: { fromWhereTab: 'Activity' },
  settings: { fromWhereTab: 'Home', fromWherePage: 'Home' },
};

/** Another member in a list: to look at, and to follow. */
export function MemberRow({ user, context, canBlock, badge }: MemberRowProps) {
  const { userId, username } = user;
  const isMe = useMemberId() === userId;
  const open = () => {
    reportTap({ buttonText: username, extraProperties: { eventContext: context } });
    const breadcrumbs = fromTabs[currentStack().tabs.current];
    goTo('publicProfile', { userId, extra: { breadcrumbs } });
  };
  return (
    <ListRow
      title={username}
      facts={[joinFirstAndLastName(user)]}
      leading={
        <span className={css.face}>
          <MemberAvatar member={user} size={48} />
          {badge && <span className={css.badge}>{badge}</span>}
        </span>
      }
      trailing={isMe ? null : <FollowButton user={user} context={context} canBlock={canBlock} />}
      onTap={open}
    />
  );
}
