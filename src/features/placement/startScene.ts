/*
 * Runs one AR session and keeps its state in a store of its own. Changes come from the view, from
 * loading the model and from a detection timer, and they all pass through `change`, which drops
 * them once the signal is aborted. The session starts at once, and the returned object lets the
 * caller read the state and steer the view.
 */
import { reportNonServerError } from '#api/request/reportFailure.ts';
import type { RoomView } from '#host/ar.ts';
import type { ARSceneValue } from '#models/devices/placement.ts';
import { initialARScene } from '#models/devices/placement.ts';
import { createStore } from '#store/createStore.ts';
import { loadTrainerModel } from './loadTrainerModel.ts';

/** If no wall has been found after this time, the member can mark one manually. */
const DETECTION_MS = 15_000;

/** Places the trainer in the AR view until the signal is aborted. */
export function startScene(view: RoomView, signal: AbortSignal) {
  const { getState, subscribe, actions } = createStore(initialARScene, {
    changed: (_scene: ARSceneValue, change: Partial<ARSceneValue>) => change,
  });
  const change = (fields: Partial<ARSceneValue>) => {
    if (!signal.aborted) actions.changed(fields);
  };

  let timer: ReturnType<typeof setTimeout> | undefined;
  const awaitWalls = () => {
    // Clearing first means that a reset restarts the full wait and leaves no second timer behind.
    clearTimeout(timer);
    timer = setTimeout(() => change({ autoDetectTimedOut: true }), DETECTION_MS);
  };
  const stopFollowing = view.follow((fields) => {
    change(fields);
    // A pinned model ends the automatic search, so the timeout must not be reported any more.
    if (fields.isModelPinned && !getState().useManualWallDetection) clearTimeout(timer);
  });
  signal.addEventListener('abort', () => {
    clearTimeout(timer);
    stopFollowing();
  });

  async function loadModel(): Promise<void> {
    change({ isSelectingModel: true, error: undefined });
    try {
      const model = await loadTrainerModel();
      // The signal can be aborted while the model loads, and then the view must not be used.
      if (!signal.aborted) await view.changeModel(model);
    } catch (error) {
      reportNonServerError(error);
      change({ error: 'assetLoadingError' });
    }
    // Runs after success and after failure, because the error is caught above.
    change({ isSelectingModel: false });
  }

  async function start(): Promise<void> {
    // The session has to be running before a model is put into the view.
    await view.startSession();
    if (!signal.aborted) await loadModel();
  }
  awaitWalls();
  const started = start();

  return {
    getState,
    subscribe,
    picture: view.picture,
    loadModel,
    takePhoto: () => view.takePhoto(),
    async showDebugOverlay(isShown: boolean): Promise<void> {
      // A caller may ask for the overlay right after the scene is created, so this waits for the
      // session and the first load.
      await started;
      if (!signal.aborted) await view.showDebugOverlay(isShown);
    },
    setWallMarker: () => view.setWallMarker(),
    async detectWallsManually(): Promise<void> {
      await view.detectWallsManually();
      change({ useManualWallDetection: true });
    },
    async reset(): Promise<void> {
      change({ autoDetectTimedOut: false });
      awaitWalls();
      await view.reset();
    },
  };
}
export type Scene = ReturnType<typeof startScene>;
