import type { TaskContext } from '#design/hooks/taskContext.ts';
import type { AppTracking } from '#host/appTracking.ts';
import { appTracking, requestAppTracking } from '#host/appTracking.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

function report(status: AppTracking): void {
  if (status === 'authorized') logAnalyticsEvent('appTrackingOptIn');
  if (status === 'denied') logAnalyticsEvent('appTrackingOptOut');
}

const showFacebookAppTrackingPrompt = (context: TaskContext) =>
  context.showModal({
    title: settingsTexts.connectWithFriends,
    message: settingsTexts.facebookAppTrackingUsage,
    buttons: [
      { label: settingsTexts.enableAppTracking, action: () => openPhoneSettings('app') },
      { label: commonTexts.notNow, action: () => logAnalyticsEvent('appTrackingOptOut') },
    ],
  });

/**
 * True if the member can continue to Facebook. For access to their friends, the phone must allow
 * tracking, or not support that permission.
 */
export async function mayAskFacebook(context: TaskContext, forFriends: boolean): Promise<boolean> {
  const known = await appTracking();
  if (known === 'authorized') report(known);
  if (known === 'authorized' || !forFriends) return true;
  const status = await requestAppTracking();
  report(status);
  if (status === 'authorized' || status === 'notSupported') return true;
  await showFacebookAppTrackingPrompt(context);
  return false;
}
