import type { AppState } from '#models/AppState.ts';
import type { actions } from './actions/table.ts';
import type { Dispatched, Effect } from './createStore.ts';
import { createStore } from './createStore.ts';
import { useSelected } from './useSelected.ts';

type Actions = typeof actions;
export type AppAction = Dispatched<Actions>;
export type AppEffect = Effect<AppState, Actions>;

/**
 * Until the saved state is there nobody is signed in and nothing can change. So the sign-in form waits
 * neither for the actions nor for the records of the state.
 */
const nobody = { secureStorage: {}, appDetails: {} } as AppState;

export const appStore = createStore<AppState, Actions>(nobody);

let restore = (): Promise<void> => Promise.resolve();
let restoring: Promise<void> | undefined;

/** Tells how the saved state comes. */
export const restoreStateBy = (run: () => Promise<void>): void => {
  restore = run;
};

/** Brings the saved state into the store, once. Whoever needs it first begins it. */
export const restoreState = (): Promise<void> => (restoring ??= restore());

/**
 * Resolves when the store holds what was saved; before, nobody knows which cloud a request is for.
 * If nothing can be restored it never does: the member is then asked to start anew.
 */
export const stateRestored = (): Promise<unknown> =>
  restoreState().catch(() => new Promise(() => {}));

/** `storeActions().setToken(token)` */
export const storeActions = () => appStore.actions;

/** Reads once; a component that shall follow the state takes `useFromStore`. */
export const selectFromStore = <T>(selector: (state: AppState) => T): T =>
  selector(appStore.getState());

/**
 * What the selector makes of the state, again after each change of what it has read of it. What it reads
 * elsewhere needs a hook of its own: `useFromClock`, `useToday`.
 */
export const useFromStore = <T>(selector: (state: AppState) => T): T =>
  useSelected(appStore, selector);

/** An effect of some actions: `after(['purge'], (before, after) => …)`. */
export const after = <Name extends keyof Actions>(
  names: readonly Name[],
  run: (before: AppState, after: AppState, action: Dispatched<Actions, Name>) => void,
): AppEffect => ({ names, run: run as AppEffect['run'] });

export const afterEvery = (run: AppEffect['run']): AppEffect => ({ names: 'every', run });
