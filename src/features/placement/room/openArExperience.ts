import { isArSupported } from '#host/ar.ts';
import { goTo } from '#navigation/navigator.ts';
import { isFeatureFlagOn } from '#store/featureFlags.ts';

/** Shows the trainer in the member's own room, on phones that can. */
export async function openArExperience(): Promise<void> {
  if (isFeatureFlagOn('mobile_wexal_ar') && (await isArSupported())) goTo('arWexalSettings', {});
}
