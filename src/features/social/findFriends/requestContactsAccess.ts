import { showAppModal } from '#design/layer/showAppModal.tsx';
import { requestPermissionStatus } from '#host/permissions.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { socialTexts } from '#l10n/social.ts';

/** Asks for the contacts, and leads to the phone's settings if only they can still allow it. */
export async function requestContactsAccess(visit: AbortSignal): Promise<boolean> {
  const status = await requestPermissionStatus('contacts');
  if (status === 'permanentlyDenied' && !visit.aborted)
    await showAppModal({
      title: socialTexts.grantContactsAccessTitle,
      message: socialTexts.grantContactsAccess,
      buttons: [
        { label: commonTexts.ok, action: () => openPhoneSettings('app') },
        { label: accountTexts.noThanks },
      ],
    });
  return status === 'granted';
}
