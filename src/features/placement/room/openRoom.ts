import type { Here } from '#design/screen/here.ts';
import { runTask } from '#design/screen/runTask.ts';
import { isArSupported } from '#host/ar.ts';
import { commonTexts } from '#l10n/common.ts';
import { placementTexts } from '#l10n/placement.ts';
import { featureFlagOnceKnown } from '#store/featureFlags.ts';

export const notSupported = [commonTexts.error, placementTexts.arNotSupported] as const;

/** Opens the AR view, or shows an error if the phone doesn't support it. */
export async function viewInRoom(here: Here, page: 'arWexal' | 'arWexalSettings'): Promise<void> {
  if (await isArSupported()) here.goTo(page, {});
  else await here.tell(...notSupported);
}

/** Opens the AR view from a link. Does nothing if the phone doesn't support it. */
export const openArExperience = () =>
  runTask(async (here) => {
    if ((await featureFlagOnceKnown('mobile_wexal_ar')) && (await isArSupported()))
      here.goTo('arWexalSettings', {});
  });
