/*
 * Ties the life of an AR scene to a React component. `openScene` goes through support, camera
 * permission, AR services and the view in that order, and gives up at the first step that fails.
 * The hook aborts one signal on cleanup, which stops the opening or ends the scene that came out
 * of it.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { requestPermission } from '#design/layer/requestPermission.ts';
import { showAlert } from '#design/layer/showAppModal.tsx';
import { isArSupported, openRoomView } from '#host/ar.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import { askForArServices } from './askForArServices.tsx';
import { notSupported } from './openRoom.ts';
import type { Scene } from './startScene.ts';
import { startScene } from './startScene.ts';

/**
 * Opens the AR view. Returns undefined if the phone doesn't support it or the member doesn't allow
 * it.
 */
async function openScene(signal: AbortSignal): Promise<Scene | undefined> {
  if (!(await isArSupported())) {
    if (!signal.aborted) await showAlert(...notSupported);
    return undefined;
  }
  if (signal.aborted || !(await requestPermission('camera', signal))) return undefined;
  if (!(await askForArServices(signal))) return undefined;
  const view = await openRoomView();
  // The component may be gone by the time the view is open. No listener disposes of the view yet,
  // so it is done here.
  if (signal.aborted) {
    await view.dispose();
    return undefined;
  }
  signal.addEventListener('abort', () => void view.dispose());
  return startScene(view, signal);
}

/** Returns the AR scene while `isEnabled` is true. Calls `leave` if the scene can't be opened. */
export function useScene(isEnabled: boolean, leave: () => void): Scene | undefined {
  const [scene, setScene] = useState<Scene>();
  const hasDebugOverlay = useFeatureFlag('mobile_ar_debug');
  // Runs again when the flag changes or a new scene opens.
  useEffect(() => void scene?.showDebugOverlay(hasDebugOverlay), [scene, hasDebugOverlay]);
  // An effect event calls the latest `leave` without making it a dependency, so a new callback
  // doesn't reopen the scene.
  const onFailure = useEffectEvent(leave);
  useEffect(() => {
    if (!isEnabled) return;
    const controller = new AbortController();
    void openScene(controller.signal).then((opened) => {
      // After a cleanup, an undefined result is no failure, so `leave` isn't called.
      if (controller.signal.aborted) return;
      if (opened) setScene(opened);
      else onFailure();
    });
    return () => {
      controller.abort();
      setScene(undefined);
    };
  }, [isEnabled]);
  return scene;
}
