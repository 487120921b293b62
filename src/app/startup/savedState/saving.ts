import { followAppLifecycle } from '#host/lifecycle.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { followOtherTabs, saveChanges } from './savedState.ts';

const QUIET = 2_000;
const LONGEST = 10_000;

let timer: ReturnType<typeof setTimeout> | undefined;
/** When the oldest unsaved change has waited long enough. */
let deadline: number | undefined;

/** Saves on top of what other tabs have saved meanwhile. */
export function saveNow(): void {
  clearTimeout(timer);
  deadline = undefined;
  followOtherTabs()
    .then(() => saveChanges())
    .catch(reportCaughtError);
}

/** Saves once nothing has changed for two seconds, and at the latest ten after the first change. */
export function saveSoon(): void {
  const now = performance.now();
  deadline ??= now + LONGEST;
  clearTimeout(timer);
  timer = setTimeout(saveNow, Math.min(QUIET, deadline - now));
}

/** Saves what is left when the member leaves, and shows on their return what another tab has saved. */
export function saveOnLeaving(): void {
  const followOthers = () => void followOtherTabs().catch(reportCaughtError);
  addEventListener('focus', followOthers);
  followAppLifecycle((state) => {
    if (state === 'resumed') followOthers();
    // Without a look at other tabs: a page that is closing has no time to wait for it.
    else void saveChanges();
  });
}
