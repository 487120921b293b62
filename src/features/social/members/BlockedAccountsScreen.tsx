/*
 * Shows the blocked people from the store while a load brings that list up to date. Each row can
 * unblock its person, which shortens the list in the store, and the emptied list closes the page.
 */
import { TapShield } from '#design/buttons/TapShield.tsx';
import { useEffectWhen } from '#design/hooks/useEffectWhen.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AsyncContent, PageSpinner } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { socialTexts } from '#l10n/social.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { loadBlocked } from './memberRequests.ts';
import { MemberRow } from './MemberRow.tsx';

/** Lists the people whom the member has blocked. Closes when the list is empty. */
export function BlockedAccountsScreen({ close }: PageProps<'blockedAccounts'>) {
  const load = useLoad(loadBlocked, useMemberId());
  const blocked = useFromStore((state) => state.blockedUsers);
  // An undefined list is not an empty one, so the page stays open until a list is known. A running
  // load may still fill an empty list, so closing waits for it too.
  const isOver = blocked?.length === 0 && !load.busy;
  useEffectWhen(isOver, close);
  return (
    <PageScaffold title={socialTexts.blockedAccounts}>
      <AsyncContent load={load} value={blocked} empty={<PageSpinner />}>
        {(known) => (
          <>
            {known.map((user) => (
              <MemberRow key={user.userId} user={user} context="blocked" />
            ))}
            <TapShield key={known.length} />
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
