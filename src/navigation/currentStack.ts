import { useSyncExternalStore } from 'react';
import { firstHomeTabs } from './homeTabs.ts';
import type { Page } from './pages.ts';
import { pageAt } from './pages.ts';
import { redirectOf, selectStartScreen } from './redirects.ts';
import type { RouteName } from './routes.ts';
import { routes } from './routes.ts';
import type { Stack } from './stack.ts';

type StackListener = (current: Stack, previous: Stack) => void;

let current: Stack = { pages: [], tabs: firstHomeTabs };
const listeners = new Set<StackListener>();

export const currentStack = (): Stack => current;

/** True if the home tab, or a page inside it, is visible. */
export const isHomeTabOnTop = (): boolean =>
  current.pages.at(-1)?.name === 'app' && current.tabs.current === 'home';

/** True if a page with this name is open, even if others cover it. */
export const isPageOpen = (name: RouteName): boolean =>
  current.pages.some((page) => page.name === name);

/** Calls the listener after each change until the returned function is called. */
export function subscribeToStack(listener: StackListener): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const useStack = (): Stack => useSyncExternalStore(subscribeToStack, currentStack);

/**
 * Returns the page that the member must complete before these pages can open, such as the sign-in.
 * Undefined if they can open.
 */
function gateBefore({ pages }: Stack): RouteName | undefined {
  for (const { address } of pages) {
    const gate = redirectOf(address);
    if (gate) return gate;
  }
  const isShellOpening = pages[0]?.name === 'app' && pages[0] !== current.pages[0];
  const start = selectStartScreen();
  return isShellOpening && start === 'emailVerification' ? start : undefined;
}

/**
 * Shows a stack, or the page that must come first, such as the sign-in. All navigation uses this
 * function.
 */
export function setStack(stack: Stack): void {
  const gate = gateBefore(stack);
  if (gate) return resetStack([pageAt(routes[gate].path)]);
  if (stack === current) return;
  const previous = current;
  current = stack;
  for (const listener of listeners) listener(current, previous);
}

/** Shows only these pages. If the first one is already open, it keeps its state. */
export function resetStack([root, ...above]: readonly Page[]): void {
  const [currentRoot] = current.pages;
  if (root && currentRoot?.address === root.address)
    setStack({ ...current, pages: [currentRoot, ...above] });
  else if (root) setStack({ pages: [root, ...above], tabs: firstHomeTabs });
}
