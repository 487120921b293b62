import { requestPermissionStatus } from '#host/permissions.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { accountTexts } from '#l10n/account.ts';
import { commonTexts } from '#l10n/common.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import { socialTexts } from '#l10n/social.ts';
import { trainerLinkTexts } from '#l10n/trainerLink.ts';
import { showAppModal } from './showAppModal.tsx';

const answers = [commonTexts.ok, commonTexts.noThanks] as const;

/**
 * Texts for members who have permanently denied a permission. The first button opens the phone's
 * settings.
 */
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
 * Requests a permission. If only the phone's settings can still grant it, offers to open them.
 * Returns false if the signal has been aborted in the meantime.
 */
export async function requestPermission(
  permission: keyof typeof refusals,
  signal?: AbortSignal,
): Promise<boolean> {
  const status = await requestPermissionStatus(permission);
  if (status === 'permanentlyDenied' && !signal?.aborted) {
    const { title, message, answers: labels } = refusals[permission];
    const open = () => openPhoneSettings('app');
    const buttons = [{ label: labels[0], action: open }, { label: labels[1] }];
    await showAppModal<void>({ title, message, buttons }, signal);
  }
  return status === 'granted' && !signal?.aborted;
}
