import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { requestPermission } from '#design/layer/requestPermission.ts';
import { Waiting } from '#design/screen/Loaded.tsx';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { useTask } from '#design/screen/useTask.ts';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { unavailable } from '#host/channel.ts';
import { mayReadContacts, readContactEmails } from '#host/contacts.ts';
import { socialTexts } from '#l10n/social.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { MemberRow } from '../members/MemberRow.tsx';
import { ConnectCard } from './ConnectCard.tsx';
import { findContacts } from './friendRequests.ts';

/** Lists the members among the phone's contacts. Asks for access to the contacts first. */
export function ContactsFriends() {
  const userId = useMemberId();
  const [emails, setEmails] = useState<readonly string[]>();
  const friends = useFromStore((state) => state.contactsFriends);
  const [search, find] = useTask((_here, some: readonly string[]) => findContacts(userId, some));
  const allowed = useLoad(mayReadContacts);
  const [asking, connect] = useTask(async (here) => {
    if (!(await requestPermission('contacts', here.left))) return;
    // Reading the contacts fails if the member closes the list without a selection.
    const some = await readContactEmails().catch(() => undefined);
    if (!some) return;
    if (some === unavailable) throw new Error('This phone shares no contacts');
    setEmails(some);
    await find(some);
  });
  const begin = useEffectEvent(() => void connect());
  useLayoutEffect(() => {
    if (allowed.result) begin();
  }, [allowed.result]);
  if (search.error !== undefined) return <LoadErrorPanel onRetry={() => void find(emails!)} />;
  if (!emails && (allowed.busy || (allowed.result && asking.busy))) return <Waiting />;
  if (!emails)
    return (
      <ConnectCard
        title={socialTexts.connectToContacts}
        explanation={socialTexts.contactsConnectionExplanation}
        busy={asking.busy}
        onConnect={() => void connect()}
      />
    );
  const others = friends?.filter((one) => one.userId !== userId) ?? [];
  if (search.busy && others.length === 0) return <Waiting />;
  return (
    <>
      <PullToRefresh loads={[{ ...search, reload: () => void find(emails) }]} />
      {others.map((user) => (
        <MemberRow key={user.userId} user={user} context="contacts" />
      ))}
      {others.length === 0 && (
        <EmptyState
          title={socialTexts.sorryNoContacts}
          subtitle={socialTexts.noContactsDescription}
        />
      )}
    </>
  );
}
