import { followAppLifecycle } from '#host/lifecycle.ts';
import { timeBasedUuid } from './timeUuid.ts';

const LONGEST_PAUSE = 300_000;

/** One stretch of use. It ends when the member has been away for five minutes, or logs out. */
export function startAnalyticsSession() {
  let id = timeBasedUuid();
  let lastEvent = Date.now();

  const renew = (): void => {
    id = timeBasedUuid();
    lastEvent = Date.now();
  };
  followAppLifecycle((state) => {
    if (state === 'resumed' && Date.now() - lastEvent >= LONGEST_PAUSE) renew();
  });

  return {
    renew,
    /** Its id, for an event that happens now. */
    idForEvent(): string {
      lastEvent = Date.now();
      return id;
    },
  };
}
