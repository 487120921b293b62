/*
 * Checks that the notice about health permissions appears on the first call, leads to the page for
 * Health Connect, and stays away on the second call.
 */
import { test, vi } from 'vitest';
import { requiredHealthPermissions } from '#features/devices/health/healthPermissions.ts';
import * as healthStore from '#host/healthStore.ts';
import { homeTexts } from '#l10n/home.ts';
import { renderScreen } from '../../../../tests/renderScreen.tsx';
import { noticeHealthConnectPermissions } from './noticeHealthConnectPermissions.ts';

test('noticeHealthConnectPermissions asks once about missing permissions, and opens their page', async () => {
  // Grants all but the first permission, because the notice is skipped if none or all are granted.
  vi.spyOn(healthStore, 'grantedHealthPermissions').mockResolvedValue(
    requiredHealthPermissions.slice(1),
  );
  const app = await renderScreen('help', {}, { as: 'active-member' });
  void noticeHealthConnectPermissions();
  await app.see(homeTexts.healthConnectNewPermissionTitle);
  await app.tap('Update');
  await app.seePage('connectToHealthConnect');
  await app.dontSee(homeTexts.healthConnectNewPermissionTitle);
  // Returns early, because the first call has stored that the notice was shown.
  await noticeHealthConnectPermissions();
  await app.dontSee(homeTexts.healthConnectNewPermissionTitle);
});
