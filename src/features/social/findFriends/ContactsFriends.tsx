/*
 * Goes from permission to e-mail addresses to members: `connect` asks for access, reads the
 * addresses, keeps them in `emails` and awaits `find`, which sends them to the server. The members
 * shown come from `contactsFriends` in the store, not from the result of `find`. If access was
 * already granted, `connect` starts by itself; otherwise it waits for a tap on the card.
 */
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { requestPermission } from '#design/layer/requestPermission.ts';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { LoadErrorPanel } from '#design/screen/LoadErrorPanel.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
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
  const [search, find] = useTask((_context, some: readonly string[]) => findContacts(userId, some));
  const allowed = useLoad(mayReadContacts);
  const [asking, connect] = useTask(async (context) => {
    if (!(await requestPermission('contacts', context.signal))) return;
    // Reading the contacts fails if the member closes the list without a selection.
    const some = await readContactEmails().catch(() => undefined);
    if (!some) return;
    if (some === unavailable) throw new Error('This phone does not support contacts');
    setEmails(some);
    await find(some);
  });
  // Lets the effect call the latest `connect` without listing it as a dependency, so the effect
  // runs when the permission is known and not on every render.
  const begin = useEffectEvent(() => void connect());
  // A layout effect runs before the browser paints, so the spinner can take over before the card
  // flashes up.
  useLayoutEffect(() => {
    if (allowed.result) begin();
  }, [allowed.result]);
  // `emails` is set here, because `connect` stores the addresses before it starts the first
  // search.
  if (search.error !== undefined) return <LoadErrorPanel onRetry={() => void find(emails!)} />;
  if (!emails && (allowed.busy || (allowed.result && asking.busy))) return <PageSpinner />;
  if (!emails)
    return (
      <ConnectCard
        title={socialTexts.connectToContacts}
        explanation={socialTexts.contactsConnectionExplanation}
        busy={asking.busy}
        onConnect={() => void connect()}
      />
    );
  // Members can be among their own contacts, so they are left out of the list.
  const others = friends?.filter((one) => one.userId !== userId) ?? [];
  // Members found earlier stay visible during a new search.
  if (search.busy && others.length === 0) return <PageSpinner />;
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
