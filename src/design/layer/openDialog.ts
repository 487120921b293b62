import type { ReactNode } from 'react';
import { useSyncExternalStore } from 'react';
import { currentStack, followStack } from '#navigation/currentStack.ts';
import type { Stack } from '#navigation/stack.ts';
import { isThere, placeOf } from '#navigation/stack.ts';
import { onSessionEnd } from '#store/session.ts';

/** What the content of a dialog can do with it. */
export interface DialogControls<Result> {
  readonly close: (result?: Result) => void;
  /** While it is busy, the member can't close the dialog. */
  readonly isBusy: boolean;
  readonly setBusy: (isBusy: boolean) => void;
}

export interface DialogOptions {
  /** What a screen reader calls it. */
  readonly label: string;
  /** Busy from the start: it stays until the code closes it. */
  readonly isBusy?: boolean | undefined;
  /** Whoever leaves it for something else doesn't find it again. */
  readonly asksNothing?: boolean | undefined;
  /** A tap beside the dialog closes it, as Back and Escape do. */
  readonly barrierDismissible?: boolean | undefined;
  readonly className?: string | undefined;
  /** Moves it out of the middle, until the returned function is called. */
  readonly place?: ((dialog: HTMLElement) => () => void) | undefined;
}

export interface OpenDialog extends DialogOptions {
  readonly id: number;
  readonly draw: (controls: DialogControls<unknown>) => ReactNode;
  readonly close: (result?: unknown) => void;
  readonly setBusy: (isBusy: boolean) => void;
  /** It has its result, and is drawn only until it has faded. */
  readonly isClosed: boolean;
  /** Where the member has left it for something else: it waits there for them. */
  readonly leftAt?: string;
}

let dialogs: readonly OpenDialog[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

function show(next: readonly OpenDialog[]): void {
  dialogs = next;
  for (const listener of listeners) listener();
}

function follow(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const useDialogs = (): readonly OpenDialog[] => useSyncExternalStore(follow, () => dialogs);

/** Whether the member sees it, or can't do anything else before it is done. */
export function isDialogShown({ isClosed, isBusy, leftAt }: OpenDialog): boolean {
  if (isClosed || isBusy || leftAt === undefined) return !isClosed;
  const stack = currentStack();
  return placeOf(stack) === leftAt || !isThere(stack, leftAt);
}

export const isDialogOpen = (): boolean => dialogs.some(isDialogShown);

/** The dialog above all others, as it is drawn. */
export const topDialog = (): Element | undefined =>
  Array.from(document.querySelectorAll('dialog[open]')).at(-1);

const changeDialog = (id: number, change: Partial<OpenDialog>): void =>
  show(dialogs.map((one) => (one.id === id ? { ...one, ...change } : one)));

export const removeDialog = (id: number): void => show(dialogs.filter((one) => one.id !== id));

/**
 * Opens a dialog over all pages. Its result is what it was closed with: nothing if the member
 * dismissed it, or has logged out meanwhile. Most are a question (`showAppModal`), come from below
 * (`openSheet`) or stand beside what was tapped (`openPopover`).
 */
export function openDialog<Result = undefined>(
  draw: (controls: DialogControls<Result>) => ReactNode,
  options: DialogOptions,
) {
  const id = ++lastId;
  let close: (result?: Result) => void = () => {};
  const result = new Promise<Result | undefined>((resolve) => {
    close = (value) => {
      // First, so that it answers no Back of whoever waits for its result, and the focus has left it.
      changeDialog(id, { isClosed: true });
      resolve(value);
    };
  });
  const setBusy = (isBusy: boolean) => changeDialog(id, { isBusy });
  show([...dialogs, { ...options, id, draw, close, setBusy, isClosed: false } as OpenDialog]);
  return { result, close };
}

function dismiss({ isBusy, barrierDismissible = true, close }: OpenDialog): void {
  if (!isBusy && barrierDismissible) close();
}

/** Closes what the member may leave without an answer. */
export const dismissDialogs = (): void => dialogs.forEach(dismiss);

/** Whoever doesn't come back leaves them without an answer. */
function dismissWithPlace(stack: Stack): void {
  for (const one of dialogs)
    if (one.leftAt !== undefined && !isThere(stack, one.leftAt)) dismiss(one);
}
followStack(dismissWithPlace);

/** Opens what was chosen outside of the app. Open dialogs stay behind where they are, and wait for the member. */
export async function openFromOutside(open: () => unknown): Promise<void> {
  dialogs.filter(({ asksNothing }) => asksNothing).forEach(dismiss); // of several choices the last counts
  const stop = followStack((present, before) => {
    stop();
    const leftAt = placeOf(before);
    show(dialogs.map((one) => ({ leftAt, ...one })));
    dismissWithPlace(present);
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
