import { flushSync } from 'react-dom';
import { onSessionEnd } from '#store/session.ts';
import type { SavedStack, Stack } from './stack.ts';
import { restoreStack, saveStack } from './stack.ts';

interface Entry extends SavedStack {
  /** How many entries of the app lie below. */
  readonly step: number;
}

const presentEntry = () => history.state as Entry | null;

/** The stack of the browser's present entry, if the app wrote it: the member reloaded or returned. */
export function stackInBrowser(): Stack | undefined {
  const entry = presentEntry();
  return entry ? restoreStack(entry) : undefined;
}

interface MirroredApp {
  /** Where further Backs lead, step by step, the present last. */
  readonly trail: () => readonly Stack[];
  readonly answerBack: () => void;
  readonly reopen: (stack: Stack) => void;
}

/**
 * The app's stack is the truth, the browser's history mirrors it: one entry for every Back that the
 * app can still answer. So Back and Forward of the browser do what the member expects, even when one
 * follows before the last is drawn.
 */
export function mirrorInBrowser({ trail, answerBack, reopen }: MirroredApp) {
  /** The entry where the browser is, or is on its way to. */
  let step = presentEntry()?.step ?? 0;
  let isTravelling = false;
  let isScheduled = false;
  /** What each entry shows. Unlike the browser's own copy it has the pages' extras. */
  const stacks: Stack[] = [];
  onSessionEnd(() => (stacks.length = 0));

  function travel(steps: number): void {
    isTravelling = true;
    step += steps;
    history.go(steps);
  }

  function write(how: 'pushState' | 'replaceState', stack: Stack): void {
    const entry: Entry = { step, ...saveStack(stack) };
    history[how](entry, '', stack.pages.at(-1)!.address);
    stacks[step] = stack;
  }

  function mirror(): void {
    isScheduled = false;
    if (isTravelling) return; // on arrival both are compared again
    const all = trail();
    const wanted = all.length - 1;
    if (wanted < step) return travel(wanted - step);
    if (all[step] !== stacks[step]) write('replaceState', all[step]!);
    while (step < wanted) {
      stacks.length = ++step; // the browser, too, forgets what lay ahead
      write('pushState', all[step]!);
    }
  }

  /** Several changes at once make one change of the history. */
  function update(): void {
    if (!isScheduled) queueMicrotask(mirror);
    isScheduled = true;
  }

  function arrive({ state }: PopStateEvent): void {
    const from = step;
    const entry = state as Entry | null;
    step = entry?.step ?? from + 1; // not ours: a link to a place inside the page added it
    isTravelling = false;
    if (step > from && entry) reopen(stacks[step] ?? restoreStack(entry));
    for (let back = step; back < from; back++) flushSync(answerBack);
    const wanted = trail().length - 1;
    // What refused to close is still there, and so are the browser's entries for it.
    if (step < from && wanted > step) travel(Math.min(wanted, from) - step);
    else update();
  }

  addEventListener('popstate', arrive);
  return { update, end: () => removeEventListener('popstate', arrive) };
}
