import { showAppModal } from '#design/layer/showAppModal.tsx';
import { requestPermissionStatus } from '#host/permissions.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';

/** Asks for the camera, and says so if only the phone's settings can still allow it. */
export async function requestCameraPermission(): Promise<boolean> {
  const status = await requestPermissionStatus('camera');
  if (status === 'permanentlyDenied')
    await showAppModal<void>({
      title: accountTexts.grantCameraAccessTitle,
      message: accountTexts.grantCameraAccess,
      buttons: [
        { label: commonTexts.ok, action: () => openPhoneSettings('app') },
        { label: accountTexts.noThanks },
      ],
    });
  return status === 'granted';
}
