import { runTask } from '#design/hooks/runTask.ts';
import type { TaskContext } from '#design/hooks/taskContext.ts';
import { isArSupported } from '#host/ar.ts';
import { commonTexts } from '#l10n/common.ts';
import { placementTexts } from '#l10n/placement.ts';
import { featureFlagOnceKnown } from '#store/featureFlags.ts';

export const notSupported = [commonTexts.error, placementTexts.arNotSupported] as const;

/** Opens the AR view, or shows an error if the phone doesn't support it. */
export async function viewInRoom(
  context: TaskContext,
  page: 'arWexal' | 'arWexalSettings',
): Promise<void> {
  if (await isArSupported()) context.goTo(page, {});
  else await context.showAlert(...notSupported);
}

/** Opens the AR view from a link. Does nothing if the phone doesn't support it. */
export const openArExperience = () =>
  runTask(async (context) => {
    if ((await featureFlagOnceKnown('mobile_wexal_ar')) && (await isArSupported()))
      context.goTo('arWexalSettings', {});
  });
