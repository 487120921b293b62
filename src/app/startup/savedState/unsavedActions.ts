import type { AppState } from '#models/AppState.ts';
import { actions } from '#store/actions/table.ts';
import type { AppAction } from '#store/appStore.ts';
import { afterEvery } from '#store/appStore.ts';

/** What has changed the state since it was last saved, or since the app was opened. */
const unsaved: AppAction[] = [];

export const keepUnsavedAction = afterEvery((before, after, action) => {
  if (after !== before) unsaved.push(action);
});

export const forgetUnsavedActions = (): void => void unsaved.splice(0);

/** Lets them happen to another state: the one that was saved, by this page or by another tab. */
export const repeatUnsavedActions = (saved: AppState): AppState =>
  unsaved.reduce((state, { name, payload }) => {
    const action = actions[name] as (state: AppState, payload: unknown) => Partial<AppState>;
    return { ...state, ...action(state, payload) };
  }, saved);
