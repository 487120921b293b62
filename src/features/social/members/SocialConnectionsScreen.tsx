/*
 * Shows whom a person follows and who follows them as two tabs, with a link to the blocked
 * accounts on the member's own page. The screen loads the statistics and hands that one load to
 * both lists, so that a pull refreshes the pages and the counts in the tab names together. The
 * lists render what the store holds, while `usePagination` gets their pages.
 */
import { UserRoundPlus } from 'lucide';
import { useState } from 'react';
import { HeaderAction } from '#design/buttons/HeaderAction.tsx';
import { TabsView } from '#design/choices/TabsView.tsx';
import type { Load } from '#design/hooks/useLoad.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import { Icon } from '#design/images/Icon.tsx';
import { ListRow } from '#design/rows/ListRow.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import { socialTexts } from '#l10n/social.ts';
import type { User } from '#models/social/member.ts';
import { goTo } from '#navigation/navigator.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { loadRelationshipStats } from '../activity/activityRequests.ts';
import { followerPages, followingPages, loadBlocked } from './memberRequests.ts';
import { MemberRow } from './MemberRow.tsx';

interface ListProps {
  /** The id of the person whose friends are listed. */
  readonly userId: string;
  /** The result of `useLoad(loadRelationshipStats, …)`. */
  readonly stats: Load;
}

/**
 * Hides the members who were unfollowed before the list opened. Members who are unfollowed in the
 * list stay until it closes, so that they can be followed again.
 */
function useWithoutUnfollowed(known: readonly User[] | undefined): readonly User[] | undefined {
  const follows = useFromStore((state) => state.follows);
  // Taken once, when the list opens: whoever is in `known` but not in `follows` at that moment. If
  // the store has no list yet, this stays undefined and nothing is hidden until the list is opened
  // anew.
  const [unfollowed] = useState(() => known?.filter(({ userId }) => !follows.has(userId)));
  // Say A and B are known and only A is followed on opening: B is hidden. Unfollowing A later
  // keeps A in place, and following B brings B back. `includes` compares objects, not ids, so a
  // person whom a reload replaces with a new object is shown again as well.
  return unfollowed
    ? known?.filter((one) => !unfollowed.includes(one) || follows.has(one.userId))
    : known;
}

/**
 * Only the member's own list is filtered, because `follows` holds the people whom the member
 * follows and says nothing about another person's list.
 */
function Followings({ userId, stats }: ListProps) {
  const pages = usePagination(followingPages, userId);
  const known = useFromStore((state) => state.followings?.get(userId));
  const members = useWithoutUnfollowed(known);
  const isMe = useMemberId() === userId;
  return (
    <>
      <PullToRefresh loads={[pages, stats]} />
      <PagedList
        pages={pages}
        items={isMe ? members : known}
        empty={
          <EmptyState
            title={socialTexts.emptyFollowingsTitle}
            subtitle={socialTexts.emptyFollowingsDescription}
          />
        }
      >
        {(user) => <MemberRow key={user.userId} user={user} context="following" />}
      </PagedList>
    </>
  );
}

/**
 * Shows the store's list unfiltered, so someone who is no longer in it vanishes at once. Unlike
 * the followings, these rows have the menu to block.
 */
function Followers({ userId, stats }: ListProps) {
  const pages = usePagination(followerPages, userId);
  const followers = useFromStore((state) => state.followers?.get(userId));
  return (
    <>
      <PullToRefresh loads={[pages, stats]} />
      <PagedList
        pages={pages}
        items={followers}
        empty={
          <EmptyState
            title={socialTexts.emptyFollowersTitle}
            subtitle={socialTexts.emptyFollowersDescription}
          />
        }
      >
        {(user) => <MemberRow key={user.userId} user={user} context="followers" canBlock />}
      </PagedList>
    </>
  );
}

/**
 * Renders from the store and ignores the state of the load: a list that is already known shows the
 * link at once, and the link goes away when the last person is unblocked.
 */
function BlockedAccountsLink({ userId }: Pick<ListProps, 'userId'>) {
  useLoad(loadBlocked, userId);
  const hasBlocked = useFromStore((state) => Boolean(state.blockedUsers?.length));
  if (!hasBlocked) return null;
  return <ListRow title={socialTexts.blockedAccounts} onTap={() => goTo('blockedAccounts', {})} />;
}

/** Lists the people whom a person follows, and their followers. */
export function SocialConnectionsScreen({ userId, intent }: PageProps<'socialConnections'>) {
  const me = useMemberId();
  const ownerId = userId ?? me;
  const isMe = ownerId === me;
  const list = { userId: ownerId, stats: useLoad(loadRelationshipStats, ownerId) };
  const counts = useFromStore((state) => state.relationshipStats?.get(ownerId));
  const { totalFollowings = 0, totalFollowers = 0 } = counts ?? {};
  // Until the statistics arrive, a tab has its label alone instead of a misleading 0.
  const counted = (count: number, label: string) =>
    counts ? `${formatWholeNumber(count)} ${label}` : label;
  // On another person's page a tab with a count of 0 is dropped, so `tabs` may end up with no
  // entries.
  const tabs = [
    {
      name: counted(totalFollowings, socialTexts.following),
      isShown: totalFollowings > 0 || isMe,
      isInitial: intent === 'viewFollowing',
      page: <Followings {...list} />,
    },
    {
      name: counted(totalFollowers, socialTexts.followers(totalFollowers)),
      isShown: totalFollowers > 0 || isMe,
      isInitial: intent === 'viewFollowers',
      page: <Followers {...list} />,
    },
  ].filter(({ isShown }) => isShown);
  // The member's own tabs don't wait for the statistics. Another person's do, since the zeros used
  // until then would drop both tabs. If the intent is absent or its tab was dropped, `findIndex`
  // gives -1 and `Math.max` makes it 0: with 0 followings and 5 followers, `viewFollowing` opens
  // the followers.
  return (
    <PageScaffold
      title={socialTexts.friends}
      rightActions={
        <HeaderAction label={socialTexts.addFriend} onTap={() => goTo('findFriends', {})}>
          <Icon of={UserRoundPlus} />
        </HeaderAction>
      }
    >
      <AsyncContent
        load={list.stats}
        value={isMe ? tabs : counts && tabs}
        empty={<NotFoundMessage />}
      >
        {(known) => (
          <TabsView
            spacing="around"
            initialIndex={Math.max(
              known.findIndex(({ isInitial }) => isInitial),
              0,
            )}
            tabs={known}
          />
        )}
      </AsyncContent>
      {isMe && <BlockedAccountsLink userId={me} />}
    </PageScaffold>
  );
}
