import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';

/** Opens the camera that watches the member's form, or first what they have to agree to. */
export function openComputerVisionFlow(): void {
  if (selectFromStore((state) => state.hasAcceptedTermsAndConditionsForCV))
    goTo('computerVision', { showConnectionError: false });
  else goTo('cvConsentPane', {});
}
