/*
 * Loads the referrals of the signed-in member into the store and lists the friends' email
 * addresses from there. AsyncContent chooses between the loading state, the empty state and the
 * rows.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import { ListRow } from '#design/rows/ListRow.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { EmptyState } from '#design/text/EmptyState.tsx';
import { sharingTexts } from '#l10n/sharing.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import { loadReferrals } from './referralRequests.ts';

/** Lists the friends who have used the member's referral link. */
export function ReferralsListScreen() {
  const email = useFromStore((state) => selectSignedInMember(state)?.email);
  const friends = useFromStore((state) => state.invitedFriends);
  const load = useLoad(loadReferrals, email);
  // An empty array makes flatMap drop the entry, so " casey ", "" and undefined give just "casey".
  // While the store has no list, the result stays undefined, which differs from a loaded but empty
  // one.
  const emails = friends?.flatMap(({ friendEmail }) => friendEmail?.trim() || []);
  return (
    <PageScaffold title={sharingTexts.yourReferrals} edgeToEdge>
      <AsyncContent
        load={load}
        value={emails}
        empty={<EmptyState title={sharingTexts.noReferrals} />}
      >
        {(known) => known.map((one, index) => <ListRow key={index} size="small" title={one} />)}
      </AsyncContent>
    </PageScaffold>
  );
}
