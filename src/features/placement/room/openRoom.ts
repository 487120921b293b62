import { tell } from '#design/layer/showAppModal.tsx';
import { isArSupported } from '#host/ar.ts';
import { commonTexts } from '#l10n/common.ts';
import { placementTexts } from '#l10n/placement.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goTo } from '#navigation/navigator.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';

export const tellNotSupported = () => tell(commonTexts.error, placementTexts.arNotSupported);

/** Shows the trainer in the member's own room, or says that this phone can't. */
export async function viewInRoom(page: 'arWexal' | 'arWexalSettings'): Promise<void> {
  const openedFrom = currentStack().pages.at(-1);
  const isSupported = await isArSupported();
  if (currentStack().pages.at(-1) !== openedFrom) return;
  if (isSupported) goTo(page, {});
  else await tellNotSupported();
}

/** The same for a link that not every phone can follow. */
export async function openArExperience(): Promise<void> {
  if (isFeatureFlagOn('mobile_wexal_ar') && (await isArSupported())) goTo('arWexalSettings', {});
}
