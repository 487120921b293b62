import { requestPermissionStatus } from '#host/permissions.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { socialTexts } from '#l10n/social.ts';
import { trainerLinkTexts } from '#l10n/trainerLink.ts';
import { showAppModal } from './showAppModal.tsx';

const answers = [commonTexts.ok, commonTexts.noThanks] as const;

/** What members read who have refused for good, and how they go to the phone's settings, or don't. */
const refusals = {
  camera: {
    title: accountTexts.grantCameraAccessTitle,
    message: accountTexts.grantCameraAccess,
    answers,
  },
  contacts: {
    title: socialTexts.grantContactsAccessTitle,
    message: socialTexts.grantContactsAccess,
    answers,
  },
  nearbyDevices: {
    title: trainerLinkTexts.grantLocalNetworkAccessTitle,
    message: trainerLinkTexts.grantLocalNetworkAccessAndroid,
    answers,
  },
  photos: {
    title: sharingTexts.noPhotosAccessTitle,
    message: sharingTexts.noPhotosAccessDescription,
    answers: [commonTexts.openSettings, commonTexts.cancel],
  },
} as const;

/**
 * Asks the member, and leads to the phone's settings if only they can still allow it. Nothing is granted
 * to a visit that is over by then.
 */
export async function requestPermission(
  permission: keyof typeof refusals,
  visit?: AbortSignal,
): Promise<boolean> {
  const status = await requestPermissionStatus(permission);
  if (status === 'permanentlyDenied' && !visit?.aborted) {
    const { title, message, answers: labels } = refusals[permission];
    const open = () => openPhoneSettings('app');
    const buttons = [{ label: labels[0], action: open }, { label: labels[1] }];
    await showAppModal<void>({ title, message, buttons }, visit);
  }
  return status === 'granted' && !visit?.aborted;
}
