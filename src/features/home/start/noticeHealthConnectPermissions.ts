import { showAppModal } from '#design/layer/showAppModal.tsx';
import {
  HEALTH_REFUSALS,
  isAmong,
  requiredHealthPermissions,
} from '#features/devices/health/healthPermissions.ts';
import { grantedHealthPermissions } from '#host/healthStore.ts';
import { readPreference, writePreference } from '#host/preferences.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import { goTo } from '#navigation/navigator.ts';

const HAS_NEW_PERMISSION = 'hasNewPermission2';

const offerUpdate = () =>
  showAppModal<void>({
    title: homeTexts.healthConnectNewPermissionTitle,
    message: homeTexts.healthConnectNewPermissionDescription,
    buttons: [
      { label: commonTexts.update, action: () => goTo('connectToHealthConnect', {}) },
      { label: commonTexts.close },
    ],
  });

/**
 * Explains once that new health permissions are available, if the member has granted only some of
 * them.
 */
export async function noticeHealthConnectPermissions(): Promise<void> {
  if (readPreference(HAS_NEW_PERMISSION) === 'false') return;
  writePreference(HAS_NEW_PERMISSION, 'false');
  // Lets the page for Health Connect request the permissions again.
  writePreference(HEALTH_REFUSALS, '0');
  const granted = await grantedHealthPermissions();
  if (granted.length === 0 || requiredHealthPermissions.every(isAmong(granted))) return;
  await offerUpdate();
}
