import type { ReactElement } from 'react';
import { runTask } from '#design/hooks/runTask.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { usePagination } from '#design/hooks/usePagination.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { connectFacebook, selectFacebookToken } from '#features/connectedApps/facebook.ts';
import { socialTexts } from '#l10n/social.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { MemberRow } from '../members/MemberRow.tsx';
import { ConnectCard } from './ConnectCard.tsx';
import { facebookFriendPages, maySeeFacebookFriends } from './friendRequests.ts';

/**
 * Returns the state of the app's access to the member's Facebook friends, and a function that
 * requests access. It can be called repeatedly, because the app isn't notified when the member
 * closes the page of Facebook.
 */
export function useFacebookAccess() {
  const userId = useMemberId();
  const access = useLoad(maySeeFacebookFriends, useFromStore(selectFacebookToken));
  const connect = () =>
    void runTask((context) => connectFacebook(context, userId, ['user_friends']));
  return { access, connect };
}

/** Lists the members among the member's friends on Facebook. */
export function FacebookFriendList({ empty = null }: { readonly empty?: ReactElement | null }) {
  const pages = usePagination(facebookFriendPages, useMemberId());
  const friends = useFromStore((state) => state.facebookFriends);
  return (
    <>
      <PullToRefresh loads={[pages]} />
      <PagedList pages={pages} items={friends} empty={empty}>
        {(user) => <MemberRow key={user.userId} user={user} context="facebook" />}
      </PagedList>
    </>
  );
}

/** Shows the Facebook friends, or a button to connect Facebook. */
export function FacebookFriends() {
  const { access, connect } = useFacebookAccess();
  return (
    <AsyncContent load={access} value={access.result}>
      {(isAllowed) =>
        isAllowed ? (
          <FacebookFriendList
            empty={
              <EmptyState
                title={socialTexts.sorryNoFacebookFriends}
                subtitle={socialTexts.noFacebookFriendsDescription}
              />
            }
          />
        ) : (
          <ConnectCard
            title={socialTexts.connectToFacebook}
            explanation={socialTexts.facebookConnectionExplanation}
            onConnect={connect}
          />
        )
      }
    </AsyncContent>
  );
}
