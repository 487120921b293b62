import { isHealthKitConnected } from '#host/healthStore.ts';
import { selectFromStore } from '#store/appStore.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

/** Tells analytics of a service that the member has linked, or tried to, and which others are. */
export async function reportConnected(
  appName: string,
  also: Readonly<Record<string, boolean>>,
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
