/*
 * Logs the tap on the share button and then, through runWhenOnline, starts a task that shares a
 * link to the program's details page.
 */
import { runTask } from '#design/hooks/runTask.ts';
import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { buildAppShareLink } from '#features/sharing/buildAppShareLink.ts';
import { shareContentLink } from '#features/sharing/shareContentLink.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { Program } from '#models/catalogue/program.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Opens the share dialog for a program. */
export function shareProgram({ id, name }: Program): void {
  // The member may cancel the dialog. "Content Shared" is only logged after sharing.
  logAnalyticsEvent('buttonTapped', { buttonText: commonTexts.share });
  // The tap is logged before this call and outside the callback, so that event doesn't depend on
  // whether the callback runs. The task's promise is dropped on purpose, as the caller doesn't
  // wait for the outcome.
  runWhenOnline(
    () =>
      void runTask((context) =>
        shareContentLink(context, {
          link: buildAppShareLink(['programDetails', id], ''),
          title: name,
          place: commonTexts.programDetails,
          engagement: 'programShared',
          success: detailsTexts.programHasBeenShared,
          failure: detailsTexts.failedToShareProgram,
        }),
      ),
  );
}
