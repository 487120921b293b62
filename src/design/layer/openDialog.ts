import type { ReactNode } from 'react';
import { useSyncExternalStore } from 'react';
import { currentStack, subscribeToStack } from '#navigation/currentStack.ts';
import type { Stack } from '#navigation/stack.ts';
import { currentPlace, isInStack } from '#navigation/stack.ts';
import { currentSession, onSessionEnd } from '#store/session.ts';

/** Functions for the content of a dialog. */
export interface DialogControls<Result> {
  readonly close: (result?: Result) => void;
  /** While this is true, the member can't close the dialog. */
  readonly isBusy: boolean;
  readonly setBusy: (isBusy: boolean) => void;
}

export interface DialogOptions {
  /** Name for screen readers. */
  readonly label: string;
  /** True if the member can't close the dialog, but only the code. */
  readonly isBusy?: boolean | undefined;
  /**
   * True if the dialog closes when the member opens a link or a notification. Others wait for the
   * member.
   */
  readonly closesForLinks?: boolean | undefined;
  /** False if a tap beside the dialog doesn't close it. Back and Escape always do. */
  readonly barrierDismissible?: boolean | undefined;
  readonly className?: string | undefined;
  /** Positions the dialog, until the returned function is called. By default, it is centered. */
  readonly place?: ((dialog: HTMLElement) => () => void) | undefined;
}

export interface OpenDialog extends DialogOptions {
  readonly id: number;
  readonly render: (controls: DialogControls<unknown>) => ReactNode;
  readonly close: (result?: unknown) => void;
  readonly setBusy: (isBusy: boolean) => void;
  /** True if the dialog has its result, and is only rendered until it has faded out. */
  readonly isClosed: boolean;
  /**
   * The page or tab where the dialog waits, while a link or a notification has led the member away.
   */
  readonly leftAt?: string;
}

let dialogs: readonly OpenDialog[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

function show(next: readonly OpenDialog[]): void {
  dialogs = next;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const useDialogs = (): readonly OpenDialog[] =>
  useSyncExternalStore(subscribe, () => dialogs);

/**
 * True if the dialog is visible. One that waits on another page is hidden until the member returns,
 * unless it is busy.
 */
export function isDialogShown({ isClosed, isBusy, leftAt }: OpenDialog): boolean {
  if (isClosed || isBusy || leftAt === undefined) return !isClosed;
  const stack = currentStack();
  return currentPlace(stack) === leftAt || !isInStack(stack, leftAt);
}

export const isDialogOpen = (): boolean => dialogs.some(isDialogShown);

/**
 * Resolves when no dialog is open, unless the member logs out first. Wait for it before a question
 * about an interruption: the notification that has closed the page may have opened a dialog, too.
 */
export function dialogsClosed(): Promise<void> {
  const session = currentSession();
  return new Promise((resolve) => {
    const check = () => {
      if (isDialogOpen()) return;
      stop();
      if (!session.aborted) resolve();
    };
    // Check a moment later, because another question may follow the answer.
    const stop = subscribe(() => setTimeout(check));
    check();
  });
}

/** Returns the element of the topmost dialog. */
export const topDialog = (): Element | undefined =>
  Array.from(document.querySelectorAll('dialog[open]')).at(-1);

const changeDialog = (id: number, change: Partial<OpenDialog>): void =>
  show(dialogs.map((one) => (one.id === id ? { ...one, ...change } : one)));

export const removeDialog = (id: number): void => show(dialogs.filter((one) => one.id !== id));

/**
 * Opens a dialog above all pages. The result is the value with which it was closed. Undefined if
 * the member dismissed it or logged out. Usually, one of these is more convenient: `showAppModal`
 * for a message with buttons, `openSheet` for a sheet from below, and `openPopover` for a box
 * beside an element.
 */
export function openDialog<Result = undefined>(
  render: (controls: DialogControls<Result>) => ReactNode,
  options: DialogOptions,
) {
  const id = ++lastId;
  let close: (result?: Result) => void = () => {};
  const result = new Promise<Result | undefined>((resolve) => {
    close = (value) => {
      // Close the dialog first, so that it no longer handles Back and has lost the focus when the
      // caller continues.
      changeDialog(id, { isClosed: true });
      resolve(value);
    };
  });
  const setBusy = (isBusy: boolean) => changeDialog(id, { isBusy });
  show([...dialogs, { ...options, id, render, close, setBusy, isClosed: false } as OpenDialog]);
  return { result, close };
}

function dismiss({ isBusy, barrierDismissible = true, close }: OpenDialog): void {
  if (!isBusy && barrierDismissible) close();
}

/** Closes the dialogs that the member can dismiss by a tap beside them. */
export const dismissDialogs = (): void => dialogs.forEach(dismiss);

/** Dismisses the dialogs that wait on a page that is now closed. */
function dismissWithPlace(stack: Stack): void {
  for (const one of dialogs)
    if (one.leftAt !== undefined && !isInStack(stack, one.leftAt)) dismiss(one);
}
subscribeToStack(dismissWithPlace);

/**
 * Opens the target of a link or notification from outside the app. Open dialogs wait on the current
 * page until the member returns.
 */
export async function openFromOutside(open: () => unknown): Promise<void> {
  dialogs.filter(({ closesForLinks }) => closesForLinks).forEach(dismiss); // cancel an earlier link that is still loading
  const stop = subscribeToStack((stack, previous) => {
    stop();
    const leftAt = currentPlace(previous);
    show(dialogs.map((one) => ({ leftAt, ...one })));
    dismissWithPlace(stack);
  });
  try {
    await open();
  } finally {
    stop();
  }
}

onSessionEnd(() => {
  for (const { close } of dialogs) close();
});
