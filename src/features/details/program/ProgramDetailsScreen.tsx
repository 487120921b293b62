/*
 * Gathers what the page of one program needs and hands it to `DetailsPage`. The program and its
 * extras load separately, while the content is derived from the store together with the form of
 * chosen adjustments. A change in the store or the form thus leads to a new view.
 */
import { hasNotFoundError } from '#design/hooks/hasNotFoundError.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useCatalogue } from '#features/catalogue/useCatalogue.ts';
import { useProgramForm } from '#features/programs/useProgramForm.ts';
import { commonTexts } from '#l10n/common.ts';
import type { PageProps } from '#navigation/routes.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { DetailsPage } from '../DetailsPage.tsx';
import { tileView } from '../tileView.ts';
import { useViewedReport } from '../useViewedReport.ts';
import css from './ProgramDetailsScreen.module.css';
import { loadProgram, loadProgramExtras } from './programRequests.ts';
import { ProgramUnavailable } from './ProgramUnavailable.tsx';
import { programView } from './programView.ts';

/** The details of a program, with a button to join it. */
export function ProgramDetailsScreen(props: PageProps<'programDetails'>) {
  const { programId, fromWhere, fromDynamicLink, extra } = props;
  // The result isn't used here: the strip of coaches reads them from the store.
  useCatalogue('coaches');
  const load = useLoad(loadProgram, programId);
  const extras = useLoad(loadProgramExtras, useMemberId(), programId);
  const program = useFromStore((state) => state.programs?.get(programId));
  const form = useProgramForm(programId);
  // Until the program is in the store, a tile passed along by the previous page can fill the view.
  const view = useFromStore(
    (state) => programView(state, programId, form) ?? tileView(state, extra?.tile),
  );
  // Applies only to visits through a link. A member who reaches an unpublished program in another
  // way still sees its page.
  const isWithdrawn =
    fromDynamicLink && program !== undefined && program.publishState !== 'published';
  const origin = { fromWhere, breadcrumbs: extra?.breadcrumbs, isLinked: fromDynamicLink };
  useViewedReport({ program }, origin);
  return (
    <DetailsPage
      className={css.page}
      view={view}
      heroTag={props.heroTag}
      load={load}
      extras={extras}
      origin={origin}
      place={commonTexts.programDetails}
      unavailable={(hasNotFoundError(load) || isWithdrawn) && <ProgramUnavailable />}
    />
  );
}
