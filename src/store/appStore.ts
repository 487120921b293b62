import type { AppState } from '#models/AppState.ts';
import type { actions } from './actions/table.ts';
import type { Dispatched, Effect } from './createStore.ts';
import { createStore } from './createStore.ts';
import { useStoreSelector } from './useStoreSelector.ts';

type Actions = typeof actions;
export type AppAction = Dispatched<Actions>;
export type AppEffect = Effect<AppState, Actions>;

/**
 * Placeholder until the saved state is restored. No member is signed in, and the state can't
 * change. This way, the sign-in form renders before the actions and the records of the state have
 * loaded.
 */
const emptyState = { secureStorage: {}, appDetails: {} } as AppState;

export const appStore = createStore<AppState, Actions>(emptyState);

let restore = (): Promise<void> => Promise.resolve();
let restoring: Promise<void> | undefined;

/** Sets the function that restores the saved state. */
export const setStateRestorer = (run: () => Promise<void>): void => {
  restore = run;
};

/**
 * Restores the saved state. The first call starts this, and later calls wait for the same result.
 */
export const restoreState = (): Promise<void> => (restoring ??= restore());

/**
 * Resolves when the saved state is restored. Requests wait for this, because the state determines
 * their server. If the state can't be restored, the promise stays pending, and the app offers to
 * start again.
 */
export const whenStateRestored = (): Promise<unknown> =>
  restoreState().catch(() => new Promise(() => {}));

/** Returns the actions of the store: `storeActions().setToken(token)`. */
export const storeActions = () => appStore.actions;

/** Reads the state once. Components that depend on the state use `useFromStore` instead. */
export const selectFromStore = <T>(selector: (state: AppState) => T): T =>
  selector(appStore.getState());

/**
 * Returns the result of a selector, and re-renders when the fields that it reads change. Data from
 * outside the store needs its own hook, such as `useClockValue` or `useToday`.
 */
export const useFromStore = <T>(selector: (state: AppState) => T): T =>
  useStoreSelector(appStore, selector);

/** Creates an effect that runs after these actions: `after(['purge'], (before, after) => …)`. */
export const after = <Name extends keyof Actions>(
  names: readonly Name[],
  run: (before: AppState, after: AppState, action: Dispatched<Actions, Name>) => void,
): AppEffect => ({ names, run: run as AppEffect['run'] });

export const afterEvery = (run: AppEffect['run']): AppEffect => ({ names: 'every', run });
