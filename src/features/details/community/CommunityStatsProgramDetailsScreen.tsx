/*
 * Shows the friends who joined a program, by passing the program's name and community stats from
 * the store to CommunityPage.
 */
import { useLoad } from '#design/hooks/useLoad.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { loadProgramCommunity } from '../parts/communityStats.ts';
import { loadProgramOfWorkouts } from '../program/programRequests.ts';
import { CommunityPage } from './CommunityPage.tsx';

export function CommunityStatsProgramDetailsScreen({
  programId,
}: PageProps<'communityStatsProgramDetails'>) {
  // The result is unused because the title below is read from the store. Only the community
  // request is passed on as `load`, so this one has no part in the loading state of the list.
  useLoad(loadProgramOfWorkouts, programId);
  return (
    <CommunityPage
      title={useFromStore((state) => state.programs?.get(programId)?.name)}
      load={useLoad(loadProgramCommunity, useMemberId(), programId)}
      stats={useFromStore((state) => state.programsCommunityStats?.get(programId))}
      summary={detailsTexts.followingsJoinedThisProgram}
      context="communityProgram"
      testKey="community-stats-program-details-screen"
    />
  );
}
