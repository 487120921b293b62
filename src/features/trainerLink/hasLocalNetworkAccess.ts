import { tell } from '#design/layer/showAppModal.tsx';
import { requestPermissionStatus } from '#host/permissions.ts';
import { trainerLinkTexts } from '#l10n/trainerLink.ts';

/** Asks for the devices around the phone, and says so if only the phone's settings can still allow it. */
export async function hasLocalNetworkAccess(): Promise<boolean> {
  const status = await requestPermissionStatus('nearbyDevices');
  if (status === 'permanentlyDenied')
    await tell(
      trainerLinkTexts.grantLocalNetworkAccessTitle,
      trainerLinkTexts.grantLocalNetworkAccessAndroid,
    );
  return status === 'granted';
}
