import { subscribeToAppLifecycle } from '#host/lifecycle.ts';
import { timeBasedUuid } from './timeUuid.ts';

const MAX_PAUSE_MS = 300_000;

/**
 * Starts an analytics session. A new one begins when the member returns after five minutes, or logs
 * out.
 */
export function startAnalyticsSession() {
  let id = timeBasedUuid();
  let lastEvent = Date.now();

  const renew = (): void => {
    id = timeBasedUuid();
    lastEvent = Date.now();
  };
  subscribeToAppLifecycle((state) => {
    if (state === 'resumed' && Date.now() - lastEvent >= MAX_PAUSE_MS) renew();
  });

  return {
    renew,
    /** Returns the session id for a new event. */
    idForEvent(): string {
      lastEvent = Date.now();
      return id;
    },
  };
}
