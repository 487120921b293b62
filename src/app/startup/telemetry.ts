import { uploadEvents } from '#api/clients/eventLogs.ts';
import { currentEnvironment } from '#api/hosts.ts';
import { openFromOutside } from '#design/layer/openDialog.ts';
import { handleAppLinks } from '#features/links/handleAppLinks.ts';
import { registerPushForUser, syncPushUser } from '#features/notifications/registration.ts';
import { handleNotificationTaps } from '#features/notifications/taps.ts';
import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { hasMockServer } from '#host/mockServer.ts';
import { handleNotificationSettings } from '#host/push.ts';
import { openAfterSignIn } from '#navigation/afterSignIn.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore, storeActions, whenStateRestored } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { onSessionEnd } from '#store/session.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { startErrorReports } from '#telemetry/errors/startErrorReports.ts';
import { startEvents } from '#telemetry/events/startEvents.ts';
import { identifyFeatureFlagUser } from '#telemetry/featureFlags.ts';
import { startFeatureFlags } from '#telemetry/flags/startFeatureFlags.ts';
import { namedLogger } from '#telemetry/logger.ts';
import { startFileLogging } from '#telemetry/logs/logFiles.ts';
import { localServices } from '#telemetry/outside/localServices.ts';
import { noServices } from '#telemetry/outside/noServices.ts';
import type { OutsideServices } from '#telemetry/outside/services.ts';
import { flagUserOf } from '../middleware/telemetry.ts';
import { trackAppOpened } from './appOpened.ts';
import { recordBreadcrumbs } from './breadcrumbs.ts';
import { reportScreenViews } from './screenViews.ts';

const APP_OPENED_DELAY_MS = 1_000;

const memberId = () => selectFromStore(selectSignedInMemberId);

const openSettings = () => goTo('pushNotificationSettings', {});

function startFlags({ connectFlags }: OutsideServices): void {
  startFeatureFlags(connectFlags, (flag, isOn) => storeActions().updateFeatureFlag({ flag, isOn }));
  identifyFeatureFlagUser(selectFromStore(flagUserOf));
  subscribeToAppLifecycle((state) => {
    // Members reload their feature groups on return, which also updates the flags.
    if (state === 'resumed' && memberId() === undefined)
      identifyFeatureFlagUser({ ...selectFromStore(flagUserOf), force: true });
  });
}

/**
 * Starts logs, error reports, events, feature flags and notifications. The app doesn't wait for
 * them.
 */
export async function startTelemetry(): Promise<void> {
  const services = hasMockServer() ? localServices() : noServices;
  startFileLogging();
  startErrorReports(services.errorReports, currentEnvironment);
  reportScreenViews();
  recordBreadcrumbs();
  handleNotificationTaps();
  handleAppLinks();
  await whenStateRestored();
  namedLogger('runWexalApp').debug(`Started for ${currentEnvironment()}`);
  const endEventSession = startEvents({
    environment: currentEnvironment,
    memberId,
    upload: uploadEvents,
    platform: services.analytics,
  });
  onSessionEnd(() => void endEventSession());
  setTimeout(trackAppOpened, APP_OPENED_DELAY_MS);
  startFlags(services);
  handleNotificationSettings(() => openAfterSignIn(() => openFromOutside(openSettings)));
  syncPushUser();
  const member = memberId();
  if (member !== undefined) registerPushForUser(member).catch(reportCaughtError);
  else void endEventSession(); // ends a log-out that was interrupted
}
