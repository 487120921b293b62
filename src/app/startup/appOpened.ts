import { appLifecycle } from '#host/lifecycle.ts';
import { readPreference, writePreference } from '#host/preferences.ts';
import { logAnalyticsEvent } from '#telemetry/analytics.ts';

const KEY = 'lastOpenDate';
const TABLET_WIDTH = 600;

const today = (): string =>
  new Date().toLocaleDateString('en-US', { year: 'numeric', month: 'short', day: 'numeric' });

/** Once a launch. The receiver counts by these texts: "fromBackground" is false for an app that nobody sees. */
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
