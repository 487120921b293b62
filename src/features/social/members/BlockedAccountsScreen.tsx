import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { usePages } from '#design/screen/usePages.ts';
import { useWhen } from '#design/screen/useWhen.ts';
import { socialTexts } from '#l10n/social.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { blockedPages } from './memberRequests.ts';
import { MemberRow } from './MemberRow.tsx';

/** Whom the member has blocked. It closes with the last of them. */
export function BlockedAccountsScreen({ close }: PageProps<'blockedAccounts'>) {
  const pages = usePages(blockedPages, useMemberId());
  const blocked = useFromStore((state) => state.blockedUsers) ?? [];
  const isOver = blocked.length === 0 && !pages.busy && pages.error === undefined;
  useWhen(isOver, close);
  return (
    <PageScaffold title={socialTexts.blockedAccounts}>
      <PagedList pages={pages} items={blocked} empty={null}>
        {(user) => <MemberRow key={user.userId} user={user} context="blocked" />}
      </PagedList>
    </PageScaffold>
  );
}
