import { tell } from '#design/layer/showAppModal.tsx';
import { requestPermissionStatus } from '#host/permissions.ts';
import { accountTexts } from '#l10n/account.ts';

/** Asks for the camera, and says so if only the phone's settings can still allow it. */
export async function requestCameraPermission(): Promise<boolean> {
  const status = await requestPermissionStatus('camera');
  if (status === 'permanentlyDenied')
    await tell(accountTexts.grantCameraAccessTitle, accountTexts.grantCameraAccess);
  return status === 'granted';
}
