import { runWhenOnline } from '#design/layer/runWhenOnline.ts';
import { runTask } from '#design/screen/runTask.ts';
import { buildAppShareLink } from '#features/sharing/buildAppShareLink.ts';
import { shareContentLink } from '#features/sharing/shareContentLink.ts';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { Program } from '#models/catalogue/program.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Lets the member send a program to others. */
export function shareProgram({ id, name }: Program): void {
  // Not all who begin go through with it: "Content Shared" tells who did.
  logAnalyticsEvent('buttonTapped', { buttonText: commonTexts.share });
  runWhenOnline(
    () =>
      void runTask((here) =>
        shareContentLink(here, {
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
