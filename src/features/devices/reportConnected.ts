import { isHealthKitConnected } from '#host/healthStore.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Logs that the member has connected a service, with the state of the other services. */
export async function reportConnected(
  appName: string,
  also: Readonly<Record<string, boolean>> = {},
): Promise<void> {
  const { strava, socialSettings } = selectFromStore((state) => state);
  logAnalyticsEvent('appConnected', {
    appName,
    appleHealth: String(await isHealthKitConnected()),
    strava: strava?.isConnected?.toString(),
    facebook: String(socialSettings?.facebookId !== undefined),
    ...Object.fromEntries(Object.entries(also).map(([name, is]) => [name, String(is)])),
  });
}
