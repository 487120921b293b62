import { usePagination } from '#design/hooks/usePagination.ts';
import { PagedList } from '#design/screen/PagedList.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { PullToRefresh } from '#design/screen/PullToRefresh.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { summariesTexts } from '#l10n/summaries.ts';
import { useFromStore } from '#store/appStore.ts';
import { classMemberPages } from '../summaryRequests.ts';
import { WorkoutMemberRow } from './WorkoutMemberRow.tsx';
import css from './WorkoutMembers.module.css';

interface WorkoutMembersScreenProps {
  readonly liveSessionId: string;
  /** "You", or the name of the member whose workout it was. Undefined if the name isn't loaded. */
  readonly ownerName: string | undefined;
}

/** The members who took part in a live class. */
export function WorkoutMembersScreen({ liveSessionId, ownerName }: WorkoutMembersScreenProps) {
  const pages = usePagination(classMemberPages, liveSessionId);
  const members = useFromStore((state) => state.liveWorkoutsMembers?.get(liveSessionId));
  const total = useFromStore((state) => state.liveWorkoutsMembersTotals?.get(liveSessionId)) ?? 0;
  // The server's total doesn't include the signed-in member.
  const others = ownerName === summariesTexts.you ? total : total - 1;
  return (
    <PageScaffold title={summariesTexts.stayConnected} edgeToEdge>
      <PullToRefresh loads={[pages]} />
      {ownerName !== undefined && total > 0 && (
        <p className={css.count}>{summariesTexts.workedOutWithAthletes(ownerName, others)}</p>
      )}
      <PagedList pages={pages} items={members} empty={<NotFoundMessage />}>
        {(member) => <WorkoutMemberRow key={member.userId} member={member} />}
      </PagedList>
    </PageScaffold>
  );
}
