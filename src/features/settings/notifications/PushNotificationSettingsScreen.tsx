/*
 * Shows whether this phone may receive notifications and lets the member choose the categories.
 * loadStatus delivers the permission and the settings together: the permission decides about the
 * button and whether the switches work, and the settings fill the switches. Everything that may
 * change either of them ends in a reload of that status.
 */
import { useEffect, useEffectEvent } from 'react';
import { ApiStatusError, localResponse } from '#api/request/response.ts';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOnResume } from '#design/hooks/useOnResume.ts';
import { useTask } from '#design/hooks/useTask.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { deviceNotificationStatus } from '#features/devices/personalDevice.ts';
import { hasNativeShell } from '#host/channel.ts';
import { openPhoneSettings } from '#host/phoneSettings.ts';
import { pushClient } from '#host/push.ts';
import { commonTexts } from '#l10n/common.ts';
import { settingsTexts } from '#l10n/settings.ts';
import { NotificationSwitches } from './parts/NotificationSwitches.tsx';
import css from './PushNotificationSettingsScreen.module.css';

async function loadStatus() {
  // Undefined isn't a failure: the page then explains that notifications are sent elsewhere.
  if (!(await pushClient.isAvailable())) return undefined;
  const status = await deviceNotificationStatus();
  // Thrown instead of returned, because undefined would show the explanation for devices without
  // push. As an error with status 404 it ends the load as failed.
  if (status === undefined)
    throw new ApiStatusError(localResponse(404, 'This phone is not registered'));
  return status;
}

export function PushNotificationSettingsScreen() {
  const load = useLoad(loadStatus);
  // Used by the first question and by the button. After a grant, the reload brings the new
  // permissionGranted, which enables the switches and removes the button. After a refusal nothing
  // has changed, so the caller decides what follows.
  const askPermission = async () => {
    const isGranted = await pushClient.requestPermission();
    if (isGranted) load.reload();
    return isGranted;
  };
  // An effect event sees the current askPermission without being a dependency, so the effect below
  // can keep its empty list and doesn't ask again on each render.
  const askAtFirst = useEffectEvent(async () => {
    // Asks only where push exists and permission is missing. A refusal here stays without a
    // message, unlike one after a tap on the button.
    if ((await pushClient.isAvailable()) && !(await pushClient.hasPermission()))
      await askPermission();
  });
  useEffect(() => void askAtFirst(), []);
  const [, turnOn] = useTask(async (context) => {
    if (await askPermission()) return;
    // After the first refusal, phones and browsers no longer show the permission dialog.
    if (hasNativeShell()) await openPhoneSettings('app');
    else context.showSnackBar(settingsTexts.notificationsBlocked);
  });
  // The member may have changed the permission in the phone's settings before coming back, and
  // only a new load shows that.
  useOnResume(load.reload);
  return (
    <PageScaffold
      title={commonTexts.pushNotifications}
      testKey="e2e:push_notifications_screen"
      edgeToEdge
    >
      <AsyncContent
        load={load}
        value={load.result}
        empty={<p className={css.explanation}>{settingsTexts.notificationsElsewhere}</p>}
      >
        {({ permissionGranted, settings }) => (
          <>
            <div className={css.explanation}>
              <p>{settingsTexts.settingsRecommendations}</p>
              {!permissionGranted && (
                <AppButton
                  label={settingsTexts.turnOnNotifications}
                  size="medium"
                  cta={{ buttonText: settingsTexts.turnOnNotifications }}
                  onTap={turnOn}
                />
              )}
            </div>
            <NotificationSwitches
              loaded={settings}
              isPermitted={permissionGranted}
              reload={load.reload}
            />
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
