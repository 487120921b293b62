import { appLifecycle } from '#host/lifecycle.ts';
import { readPreference, writePreference } from '#host/preferences.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

const KEY = 'lastOpenDate';
const TABLET_WIDTH = 600;

const today = (): string =>
  new Date().toLocaleDateString('en-US', { year: 'numeric', month: 'short', day: 'numeric' });

/**
 * Logs the start of the app. The analytics service needs exactly these values: "fromBackground" is
 * false if the app starts hidden.
 */
export function trackAppOpened(): void {
  const isDark = matchMedia('(prefers-color-scheme: dark)').matches;
  logAnalyticsEvent('applicationOpened', {
    isWatchApp: 'false',
    fromBackground: String(appLifecycle() !== 'paused'),
    firstOfDay: String(readPreference(KEY) !== today()),
    isTablet: String(Math.min(innerWidth, innerHeight) >= TABLET_WIDTH),
    deviceTheme: isDark ? 'Dark' : 'Light',
  });
  writePreference(KEY, today());
}
