import { flushSync } from 'react-dom';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { onSessionEnd } from '#store/session.ts';
import type { SavedStack, Stack } from './stack.ts';
import { isSavedStack, restoreStack, saveStack } from './stack.ts';

interface Entry extends SavedStack {
  /** Number of the app's entries before this one. */
  readonly step: number;
  /** Number of further Backs that the app can handle, but that have no entry in the browser. */
  readonly hidden: number;
  /** Id of the member who opened the pages. */
  readonly member: string | undefined;
}

/** Maximum number of entries. Browsers keep only 50, and can't return to older ones. */
const MAX_ENTRIES = 40;

const memberId = () => selectFromStore(selectSignedInMemberId);

/**
 * Returns the data that the app has saved in a history entry. Undefined if the entry comes from
 * another page or an incompatible version of the app.
 */
function entryIn(state: unknown): Entry | undefined {
  const entry = state as Entry | null;
  const isOurs = Number.isInteger(entry?.step) && Number.isInteger(entry?.hidden);
  return isOurs && isSavedStack(entry) ? entry! : undefined;
}

/** True for an entry of a previous member, whose pages must not open again. */
const isOfOther = (entry: Entry | undefined): boolean =>
  entry?.member !== undefined && entry.member !== memberId();

/** True if the browser still shows the URL of a previous member. */
export const isAtPageOfOtherMember = (): boolean => isOfOther(entryIn(history.state));

/**
 * Returns the stack in the current history entry. It exists after a reload, or when the member
 * returns to the app.
 */
export function stackFromHistory(): Stack | undefined {
  const entry = entryIn(history.state);
  return entry && !isOfOther(entry) ? restoreStack(entry) : undefined;
}

const LEFT = 'left entry';

/**
 * Time in milliseconds after which the browser surely knows a new entry. If a reload begins
 * earlier, nothing tells the new page which entry the browser shows. It then assumes the previous
 * one: at worst, Back shows a page twice, but never leaves the app too early.
 */
const SETTLE_TIME_MS = 200;

/**
 * Returns the index of the entry that the browser shows. If the app adds an entry while the page
 * reloads, Chromium shows the previous entry with the data of the new one. Going back by that data
 * would leave the app.
 */
function stepInBrowser({ step = 0 }: Partial<Entry> = {}): number {
  const left = sessionStorage.getItem(LEFT);
  sessionStorage.removeItem(LEFT);
  const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  return left !== null && visit?.type === 'reload' ? Math.min(step, Number(left)) : step;
}

interface MirroredApp {
  /**
   * Returns the stacks to which Back can return, oldest first. The last one is the current stack.
   */
  readonly trail: () => readonly Stack[];
  readonly answerBack: () => void;
  readonly reopen: (stack: Stack) => void;
}

/**
 * Mirrors the app's stack in the browser's history. Each Back that the app can handle gets an
 * entry, up to a maximum. This way, the browser's Back and Forward work as expected, even in quick
 * succession.
 */
export function syncBrowserHistory({ trail, answerBack, reopen }: MirroredApp) {
  /** Index of the entry that the browser shows, or to which it is moving. */
  let step = stepInBrowser(entryIn(history.state));
  let { hidden = 0 } = entryIn(history.state) ?? {};
  /**
   * Like `step`, but without the newest entries. The browser may lose them when the page reloads.
   */
  let settledStep = step;
  let isTraveling = false;
  let isScheduled = false;
  /**
   * The stack of each entry. Unlike the copies in the browser, these contain all data of the pages.
   */
  const stacks: Stack[] = [];
  /**
   * False after log-out, until the following entries are removed. They would reveal which pages the
   * member had opened.
   */
  let areLaterEntriesRemoved = true;
  onSessionEnd(() => {
    stacks.length = 0;
    areLaterEntriesRemoved = false;
  });

  function travel(steps: number): void {
    isTraveling = true;
    step += steps;
    history.go(steps);
  }

  function write(how: 'pushState' | 'replaceState', stack: Stack): void {
    const entry: Entry = { step, hidden, member: memberId(), ...saveStack(stack) };
    // Include the host, because a URL that begins with "//" would lead to another host.
    history[how](entry, '', location.origin + stack.pages.at(-1)!.address);
    stacks[step] = stack;
  }

  function mirror(): void {
    isScheduled = false;
    if (isTraveling) return; // `arrive` continues
    const all = trail();
    const last = all.length - 1;
    // Backs that had no entry can get one only when the browser is at the first entry.
    hidden = Math.max(step === 0 ? 0 : hidden, last - MAX_ENTRIES + 1);
    const target = Math.max(0, last - hidden);
    if (target < step) return travel(target - step);
    const current = all[hidden + step]!;
    if (current !== stacks[step]) write('replaceState', current);
    while (step < target) {
      stacks.length = ++step; // the browser also drops later entries
      write('pushState', all[hidden + step]!);
      setTimeout(() => (settledStep = step), SETTLE_TIME_MS);
    }
    if (!areLaterEntriesRemoved) removeLaterEntries(all[last]!);
  }

  /** Removes all later entries by adding a new one, and returns to the current one. */
  function removeLaterEntries(current: Stack): void {
    areLaterEntriesRemoved = true;
    step++;
    write('pushState', current);
    travel(-1);
  }

  /** Updates the history once after several changes. */
  function update(): void {
    if (!isScheduled) queueMicrotask(mirror);
    isScheduled = true;
  }

  function arrive({ state }: PopStateEvent): void {
    const from = step;
    const entry = entryIn(state);
    step = entry?.step ?? from + 1; // an anchor link added this entry
    settledStep = step;
    isTraveling = false;
    if (step > from && entry && !isOfOther(entry)) {
      ({ hidden } = entry);
      reopen(stacks[step] ?? restoreStack(entry));
    }
    for (let back = step; back < from; back++) {
      const before = trail().length;
      flushSync(answerBack);
      if (trail().length >= before) break; // stop: this Back has opened a dialog
    }
    const target = trail().length - 1 - hidden;
    // If a page or dialog has refused to close, return to its entry in the browser.
    if (step < from && target > step) travel(Math.min(target, from) - step);
    else update();
  }

  const noteStep = () => sessionStorage.setItem(LEFT, String(Math.min(step, settledStep)));
  addEventListener('popstate', arrive);
  addEventListener('beforeunload', noteStep);
  const end = () => {
    removeEventListener('popstate', arrive);
    removeEventListener('beforeunload', noteStep);
  };
  return { update, end };
}
