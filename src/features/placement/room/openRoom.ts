import type { Here } from '#design/screen/here.ts';
import { runTask } from '#design/screen/runTask.ts';
import { isArSupported } from '#host/ar.ts';
import { commonTexts } from '#l10n/common.ts';
import { placementTexts } from '#l10n/placement.ts';
import { featureFlagOnceKnown } from '#store/featureFlags.ts';

export const notSupported = [commonTexts.error, placementTexts.arNotSupported] as const;

/** Shows the trainer in the member's own room, or says that this phone can't. */
export async function viewInRoom(here: Here, page: 'arWexal' | 'arWexalSettings'): Promise<void> {
  if (await isArSupported()) here.goTo(page, {});
  else await here.tell(...notSupported);
}

/** The same for a link that not every phone can follow. */
export const openArExperience = () =>
  runTask(async (here) => {
    if ((await featureFlagOnceKnown('mobile_wexal_ar')) && (await isArSupported()))
      here.goTo('arWexalSettings', {});
  });
