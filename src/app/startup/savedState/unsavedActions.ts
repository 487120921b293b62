import type { AppState } from '#models/AppState.ts';
import { actions } from '#store/actions/table.ts';
import type { AppAction } from '#store/appStore.ts';
import { afterEvery } from '#store/appStore.ts';
import { reportCaughtError } from '#telemetry/errorReports.ts';

/** What has changed the state since it was last saved. */
const unsaved: AppAction[] = [];

export const keepUnsavedAction = afterEvery((before, after, action) => {
  if (after !== before) unsaved.push(action);
});

/** To be forgotten once they are saved, whatever has happened since. */
export function actionsUntilNow() {
  const last = unsaved.at(-1);
  return { forget: () => void unsaved.splice(0, last ? unsaved.indexOf(last) + 1 : 0) };
}

function repeat(state: AppState, { name, payload }: AppAction): AppState {
  const action = actions[name] as (state: AppState, payload: unknown) => Partial<AppState>;
  try {
    return { ...state, ...action(state, payload) };
  } catch (error) {
    reportCaughtError(error); // to another state it may not apply
    return state;
  }
}

/** Lets them happen to another state: the one that was saved, by this page or by another tab. */
export const repeatUnsavedActions = (saved: AppState): AppState => unsaved.reduce(repeat, saved);
