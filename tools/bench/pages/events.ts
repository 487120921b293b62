import { logAnalyticsEvent } from '#telemetry/analytics.ts';
import { startEvents } from '#telemetry/events/startEvents.ts';
import { startFileLogging } from '#telemetry/logs/logFiles.ts';
import { report } from './report.ts';

startFileLogging();
startEvents({
  environment: () => 'prod',
  memberId: () => 'active-member',
  upload: async () => 200,
  platform: { logEvent: () => {}, logScreenView: () => {} },
});

const EVENTS = 500;
const pause = () => new Promise((resolve) => setTimeout(resolve, 5));

/** The average of events that come one by one: the clock is too coarse for a single one. */
async function timeOfEvent(): Promise<number> {
  let time = 0;
  for (let event = 0; event < EVENTS; event++) {
    await pause();
    const begun = performance.now();
    logAnalyticsEvent('buttonTapped', { buttonText: 'Save', screenTitle: 'Preferences' });
    time += performance.now() - begun;
  }
  return time / EVENTS;
}

await timeOfEvent(); // the engine gets to know the code
report({ event: await timeOfEvent() });
