/*
 * Exchanges the measurements at the end of a workout: first the watch asks for the phone's
 * summary, then it sends its own. Each of the two waits has its own limit of 10 seconds, so the
 * exchange can take up to 20 seconds, and a timeout in either rejects the whole call.
 */
import { withTimeout } from '#host/timeouts.ts';
import { answerWatch, subscribeToWatch } from '#host/watch.ts';
import type { MobileWorkoutInfo, WatchWorkoutInfo } from '#models/devices/watch.ts';
import { namedLogger } from '#telemetry/logger.ts';

const log = namedLogger('AW_CONTROLLER');
const TIMEOUT_MS = 10_000;

async function withLoggedTimeout<T>(promise: Promise<T>, failure: string): Promise<T> {
  try {
    return await withTimeout(promise, TIMEOUT_MS, failure);
  } catch (error) {
    log.debug(failure);
    throw error;
  }
}

/** Sends the phone's measurements when the watch requests them. Returns those of the watch. */
export async function swapSummaries(info: MobileWorkoutInfo): Promise<WatchWorkoutInfo> {
  log.debug('Waiting for sync request to send mobile data');
  const request = new Promise<void>((resolve) => {
    const summary = async () => {
      resolve();
      return info;
    };
    // Runs before the first `await`, so the answer is registered by the time the caller gets the
    // promise.
    answerWatch({ state: () => undefined, summary });
  });
  await withLoggedTimeout(request, 'Timeout waiting for sync request from AW');
  log.debug('Waiting for AW data');
  let stop = () => {};
  const summary = new Promise<WatchWorkoutInfo>((resolve) => {
    stop = subscribeToWatch((event) => event.kind === 'summary' && resolve(event.summary));
  });
  // Unsubscribes after a timeout, too.
  return withLoggedTimeout(summary, 'Timeout waiting for AW data').finally(() => stop());
}
