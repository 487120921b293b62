/*
 * Checks the store for the program, requests it if it is missing, then reads the store again to
 * decide between two outcomes. A published program opens on its details page, and anything else
 * leads to a modal that offers the program browser. The loaded program is never taken from the
 * response, so the flow depends on the request having put it into the store.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { runTask } from '#design/hooks/runTask.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { openExplore } from '#features/browse/openExplore.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { selectFromStore } from '#store/appStore.ts';
import { loadForLink } from './loadForLink.ts';

/** Explains that the program is no longer available. */
const explainProgramUnavailable = (context: TaskContext) =>
  context.showModal({
    title: detailsTexts.programUnavailable,
    message: detailsTexts.programUnavailableDescription,
    buttons: [{ label: detailsTexts.browsePrograms, action: () => openExplore('program') }],
  });

/** Opens a program from a link, if it is still available. */
export const openProgramFromLink = (programId: string, breadcrumbs: EventBreadcrumbs) =>
  runTask(async (context) => {
    // A function rather than a value, because the store must be read afresh after the load.
    const known = () => selectFromStore((state) => state.programs?.get(programId));
    const load = () => apiRequest(endpoints.programDetails, { params: { programId } });
    // A program that is already stored skips the request. If loadForLink returns nothing, the task
    // ends here without the modal.
    if (!known() && !(await loadForLink(context, load))) return;
    // A program that is still absent after the load has no publishState, so it also ends in the
    // modal.
    if (known()?.publishState === 'published')
      context.goTo('programDetails', {
        programId,
        fullScreenDialog: true,
        fromDynamicLink: true,
        extra: { breadcrumbs },
      });
    else await explainProgramUnavailable(context);
  });
