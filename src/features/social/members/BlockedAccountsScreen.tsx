import { TapShield } from '#design/buttons/TapShield.tsx';
import { Loaded, Waiting } from '#design/screen/Loaded.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { useWhen } from '#design/screen/useWhen.ts';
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
  const isOver = blocked?.length === 0 && !load.busy;
  useWhen(isOver, close);
  return (
    <PageScaffold title={socialTexts.blockedAccounts}>
      <Loaded load={load} value={blocked} empty={<Waiting />}>
        {(known) => (
          <>
            {known.map((user) => (
              <MemberRow key={user.userId} user={user} context="blocked" />
            ))}
            <TapShield key={known.length} />
          </>
        )}
      </Loaded>
    </PageScaffold>
  );
}
