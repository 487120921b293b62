import { flushSync } from 'react-dom';
import { selectFromStore } from '#store/appStore.ts';
import { selectSignedInMemberId } from '#store/member.ts';
import { onSessionEnd } from '#store/session.ts';
import type { SavedStack, Stack } from './stack.ts';
import { isSavedStack, restoreStack, saveStack } from './stack.ts';

interface Entry extends SavedStack {
  /** How many entries of the app lie below. */
  readonly step: number;
  /** How many further Backs the app would answer, for which the browser has no entry. */
  readonly hidden: number;
  /** Whose pages they are. */
  readonly member: string | undefined;
}

/** A browser keeps 50 entries, and can't travel to one that it has forgotten. */
const MOST_ENTRIES = 40;

const memberId = () => selectFromStore(selectSignedInMemberId);

/** What the app wrote into an entry of the browser; nothing if it wasn't the app, or another version of it. */
function entryIn(state: unknown): Entry | undefined {
  const entry = state as Entry | null;
  const isOurs = Number.isInteger(entry?.step) && Number.isInteger(entry?.hidden);
  return isOurs && isSavedStack(entry) ? entry! : undefined;
}

/** Nobody reaches the pages of a member who was here before. */
const isOfOther = (entry: Entry | undefined): boolean =>
  entry?.member !== undefined && entry.member !== memberId();

/** Whether the browser still shows the address of a member who was here before. */
export const isAtOthersPage = (): boolean => isOfOther(entryIn(history.state));

/** The stack of the browser's present entry, if the app wrote it: the member reloaded or returned. */
export function stackInBrowser(): Stack | undefined {
  const entry = entryIn(history.state);
  return entry && !isOfOther(entry) ? restoreStack(entry) : undefined;
}

interface MirroredApp {
  /** Where further Backs lead, step by step, the present last. */
  readonly trail: () => readonly Stack[];
  readonly answerBack: () => void;
  readonly reopen: (stack: Stack) => void;
}

/**
 * The app's stack is the truth, the browser's history mirrors it: one entry for every Back that the
 * app can still answer, up to a number. So Back and Forward of the browser do what the member expects,
 * even when one follows before the last is drawn.
 */
export function mirrorInBrowser({ trail, answerBack, reopen }: MirroredApp) {
  /** The entry where the browser is, or is on its way to. */
  let { step = 0, hidden = 0 } = entryIn(history.state) ?? {};
  let isTravelling = false;
  let isScheduled = false;
  /** What each entry shows. Unlike the browser's own copy it has all that pages were given. */
  const stacks: Stack[] = [];
  /** The member has gone, and the browser could still tell which pages they had opened. */
  let isAheadForgotten = true;
  onSessionEnd(() => {
    stacks.length = 0;
    isAheadForgotten = false;
  });

  function travel(steps: number): void {
    isTravelling = true;
    step += steps;
    history.go(steps);
  }

  function write(how: 'pushState' | 'replaceState', stack: Stack): void {
    const entry: Entry = { step, hidden, member: memberId(), ...saveStack(stack) };
    // With the host, since an address that begins with "//" would name another one.
    history[how](entry, '', location.origin + stack.pages.at(-1)!.address);
    stacks[step] = stack;
  }

  function mirror(): void {
    isScheduled = false;
    if (isTravelling) return; // on arrival both are compared again
    const all = trail();
    const last = all.length - 1;
    // Only at the first entry can those be made for which there was no room.
    hidden = Math.max(step === 0 ? 0 : hidden, last - MOST_ENTRIES + 1);
    const wanted = Math.max(0, last - hidden);
    if (wanted < step) return travel(wanted - step);
    const present = all[hidden + step]!;
    if (present !== stacks[step]) write('replaceState', present);
    while (step < wanted) {
      stacks.length = ++step; // the browser, too, forgets what lay ahead
      write('pushState', all[hidden + step]!);
    }
    if (!isAheadForgotten) forgetAhead(all[last]!);
  }

  /** A new entry takes the place of all that lay ahead. */
  function forgetAhead(present: Stack): void {
    isAheadForgotten = true;
    step++;
    write('pushState', present);
    travel(-1);
  }

  /** Several changes at once make one change of the history. */
  function update(): void {
    if (!isScheduled) queueMicrotask(mirror);
    isScheduled = true;
  }

  function arrive({ state }: PopStateEvent): void {
    const from = step;
    const entry = entryIn(state);
    step = entry?.step ?? from + 1; // not ours: a link to a place inside the page added it
    isTravelling = false;
    if (step > from && entry && !isOfOther(entry)) {
      ({ hidden } = entry);
      reopen(stacks[step] ?? restoreStack(entry));
    }
    for (let back = step; back < from; back++) {
      const before = trail().length;
      flushSync(answerBack);
      if (trail().length >= before) break; // another Back would close the question that this one has opened
    }
    const wanted = trail().length - 1 - hidden;
    // What refused to close is still there, and so are the browser's entries for it.
    if (step < from && wanted > step) travel(Math.min(wanted, from) - step);
    else update();
  }

  addEventListener('popstate', arrive);
  return { update, end: () => removeEventListener('popstate', arrive) };
}
