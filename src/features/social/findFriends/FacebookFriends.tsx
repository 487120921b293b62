import { Loaded } from '#design/screen/Loaded.tsx';
import { PagedList } from '#design/screen/PagedList.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { usePages } from '#design/screen/usePages.ts';
import { useTask } from '#design/screen/useTask.ts';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { connectFacebook } from '#features/settings/connectedApps/facebook.ts';
import { socialTexts } from '#l10n/social.ts';
import { useVisit } from '#navigation/pageLife.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { MemberRow } from '../members/MemberRow.tsx';
import { ConnectCard } from './ConnectCard.tsx';
import { facebookFriendPages, maySeeFacebookFriends } from './friendRequests.ts';

function Friends() {
  const pages = usePages(facebookFriendPages, useMemberId());
  const friends = useFromStore((state) => state.facebookFriends);
  return (
    <PagedList
      pages={pages}
      items={friends}
      empty={
        <EmptyState
          title={socialTexts.sorryNoFacebookFriends}
          subtitle={socialTexts.noFacebookFriendsDescription}
        />
      }
    >
      {(user) => <MemberRow key={user.userId} user={user} context="facebook" />}
    </PagedList>
  );
}

interface FacebookFriendsProps {
  /** In place of those that stand on the page of friends. */
  readonly title?: string | undefined;
  readonly explanation?: string | undefined;
}

/** The members among the member's friends on Facebook, once that may tell us of them. */
export function FacebookFriends({
  title = socialTexts.connectToFacebook,
  explanation = socialTexts.facebookConnectionExplanation,
}: FacebookFriendsProps) {
  const userId = useMemberId();
  const visit = useVisit();
  const access = useLoad(maySeeFacebookFriends);
  const [asking, connect] = useTask(async () => {
    if (await connectFacebook(userId, visit, ['user_friends'])) access.reload();
  });
  return (
    <Loaded load={access} value={access.result}>
      {(isAllowed) =>
        isAllowed ? (
          <Friends />
        ) : (
          <ConnectCard
            title={title}
            explanation={explanation}
            busy={asking.busy}
            onConnect={() => void connect()}
          />
        )
      }
    </Loaded>
  );
}
