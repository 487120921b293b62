import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';

/** Opens the form camera, or the consent page if the member hasn't agreed yet. */
export function openComputerVisionFlow(): void {
  if (selectFromStore((state) => state.hasAcceptedTermsAndConditionsForCV))
    goTo('computerVision', { showConnectionError: false });
  else goTo('cvConsentPane', {});
}
