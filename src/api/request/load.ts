import { currentSession } from '#store/session.ts';

/** Asks for what a screen shows, until the screen no longer wants it or the session ends. */
export interface ScreensLoad {
  readonly signal: AbortSignal;
  /** The member wants to know how it is now: no kept answer will do. */
  readonly isReload?: boolean | undefined;
}

let present: ScreensLoad | undefined;

/** On whose behalf requests begin at this moment. */
export const presentLoad = (): ScreensLoad | undefined => present;

/** The GETs that `begin` sends at once belong to the load: when it is given up, they change nothing. */
export function loadFor<T>(load: ScreensLoad, begin: () => T): T {
  const before = present;
  present = load;
  try {
    return begin();
  } finally {
    present = before;
  }
}

/** The time of a load: it ends when it is given up, or with the session. */
export function beginLoad() {
  const session = currentSession();
  const load = new AbortController();
  let isWanted = true;
  const stop = (): void => {
    session.removeEventListener('abort', stop);
    load.abort();
  };
  session.addEventListener('abort', stop);
  return {
    signal: load.signal,
    isWanted: () => isWanted,
    giveUp: () => {
      isWanted = false;
      stop();
    },
  };
}
