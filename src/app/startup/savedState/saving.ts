import { tell } from '#design/layer/showAppModal.tsx';
import { isOutOfRoom } from '#host/database.ts';
import { appLifecycle, followAppLifecycle } from '#host/lifecycle.ts';
import { inTurn } from '#host/locks.ts';
import { shellTexts } from '#l10n/shell.ts';
import { currentStack, showStack } from '#navigation/currentStack.ts';
import { selectFromStore } from '#store/appStore.ts';
import { savesBy } from '#store/onDisk.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';
import { fromDatabase } from './fromDatabase.ts';
import { followSavesOfOtherTabs } from './savedFields.ts';
import type { Outcome } from './savedState.ts';
import { followOtherTabs, leaveUnsaved, saveChanges } from './savedState.ts';

const QUIET = 2_000;
const LONGEST = 10_000;
/** The save itself takes a moment, too. */
const AT_ONCE = 500;

let timer: ReturnType<typeof setTimeout> | undefined;
/** When the oldest unsaved change has waited long enough. */
let deadline: number | undefined;

let lastTask: Promise<void> = Promise.resolve();

/** This page reads and writes the saved state in turn. */
const inOrder = (task: () => Promise<void>): void =>
  void (lastTask = lastTask.then(task).catch(reportCaughtError));

function saveAfter(milliseconds: number): void {
  clearTimeout(timer);
  timer = setTimeout(saveNow, milliseconds);
}

let timesWithoutRoom = 0;

/** Tries again if it fails. Of a full disk the member hears once, and only if that is still full then. */
async function save(): Promise<void> {
  const outcome = await fromDatabase(saveChanges()).catch((error: unknown): Outcome => {
    reportCaughtError(error);
    return isOutOfRoom(error) ? 'noRoom' : 'failed';
  });
  if (outcome === 'saved') timesWithoutRoom = 0;
  else saveAfter(LONGEST);
  if (outcome === 'noRoom' && ++timesWithoutRoom === 2)
    void tell(shellTexts.notSavedTitle, shellTexts.notSavedMessage);
}

export function saveNow(): void {
  clearTimeout(timer);
  deadline = undefined;
  // One tab at a time, so that each builds on what the others have saved. The place in their line is taken at
  // once: the page may not be there for long.
  const before = lastTask;
  lastTask = inTurn('saved-state', () => before.then(save)).catch(reportCaughtError);
}

function saveBefore(latest: number): void {
  const now = performance.now();
  deadline = Math.min(deadline ?? Infinity, now + latest);
  saveAfter(Math.min(QUIET, deadline - now));
}

/** Saves once nothing has changed for two seconds, and at the latest ten after the first change. */
export const saveSoon = (): void => saveBefore(LONGEST);

/** For what exists on this phone alone, however quickly the member types. */
export const saveWithinASecond = (): void => saveBefore(AT_ONCE);

/** Saves when the member leaves, and shows them on their return what other tabs have saved. */
export function startSaving(): void {
  savesBy(() => {
    saveNow();
    return lastTask;
  });
  const follow = () =>
    inOrder(async () => {
      if (!(await fromDatabase(followOtherTabs()))) saveNow();
      const { token, userInfo } = selectFromStore((state) => state.secureStorage);
      // The member may have signed in there. A sign-in under way, here or there, leads on by itself.
      if (token === undefined || userInfo) showStack(currentStack());
    });
  followSavesOfOtherTabs(() => {
    if (appLifecycle() === 'resumed') follow();
  });
  followAppLifecycle((state) => {
    if (state === 'resumed') return follow();
    leaveUnsaved(true);
    saveNow();
  });
  addEventListener('pagehide', () => leaveUnsaved(true));
  addEventListener('pageshow', ({ persisted }) => {
    if (persisted) saveNow(); // leaving has ended the save that was under way
  });
}
