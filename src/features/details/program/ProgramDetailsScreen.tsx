import { useLoad } from '#design/screen/useLoad.ts';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { commonTexts } from '#l10n/common.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { DetailsPage } from '../DetailsPage.tsx';
import { isGone } from '../isGone.ts';
import { tileView } from '../tileView.ts';
import { ProgramUnavailable } from './ProgramUnavailable.tsx';
import { loadProgram, loadProgramExtras } from './programRequests.ts';
import { programView } from './programView.ts';

/** Everything about a program, and the place to join it. */
export function ProgramDetailsScreen(props: PageProps<'programDetails'>) {
  const { programId, fromWhere, fromDynamicLink, extra } = props;
  useCatalogue('coaches');
  useCatalogue('goals');
  const load = useLoad(loadProgram, programId);
  const extras = useLoad(loadProgramExtras, useMemberId(), programId);
  const state = useFromStore((all) => all.programs?.get(programId)?.publishState);
  const view = useFromStore((all) => programView(all, programId) ?? tileView(all, extra?.tile));
  const isWithdrawn = fromDynamicLink && state !== undefined && state !== 'published';
  return (
    <DetailsPage
      view={view}
      load={load}
      extras={extras}
      origin={{ fromWhere, breadcrumbs: extra?.breadcrumbs, isLinked: fromDynamicLink }}
      place={commonTexts.programDetails}
      gone={(isGone(load) || isWithdrawn) && <ProgramUnavailable />}
    />
  );
}
