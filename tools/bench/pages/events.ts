import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { startEvents } from '#telemetry/events/startEvents.ts';
import { startFileLogging } from '#telemetry/logs/logFiles.ts';
import { median } from '../median.ts';
import { report } from './report.ts';

startFileLogging();
startEvents({
  environment: () => 'prod',
  memberId: () => 'active-member',
  upload: async () => 200,
  platform: { logEvent: () => {}, logScreenView: () => {} },
});

const EVENTS = 100;
const pause = () => new Promise((resolve) => setTimeout(resolve, 5));

/**
 * Logs events one at a time, and returns their total time. The clock is too coarse to measure a
 * single one.
 */
async function timeOfEvents(): Promise<number> {
  let time = 0;
  for (let event = 0; event < EVENTS; event++) {
    await pause();
    const startedAt = performance.now();
    logAnalyticsEvent('buttonTapped', { buttonText: 'Save', screenTitle: 'Preferences' });
    time += performance.now() - startedAt;
  }
  return time;
}

await timeOfEvents(); // warm up the JavaScript engine
const times: number[] = [];
for (let round = 0; round < 9; round++) times.push(await timeOfEvents());
report({ events: median(times) });
