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
async function openScene(until: AbortSignal): Promise<Scene | undefined> {
  if (!(await isArSupported())) {
    if (!until.aborted) await showAlert(...notSupported);
    return undefined;
  }
  if (until.aborted || !(await requestPermission('camera', until))) return undefined;
  if (!(await askForArServices(until))) return undefined;
  const view = await openRoomView();
  if (until.aborted) {
    await view.dispose();
    return undefined;
  }
  until.addEventListener('abort', () => void view.dispose());
  return startScene(view, until);
}

/** Returns the AR scene while `isWanted` is true. Calls `leave` if the scene can't be opened. */
export function useScene(isWanted: boolean, leave: () => void): Scene | undefined {
  const [scene, setScene] = useState<Scene>();
  const hasDebugOverlay = useFeatureFlag('mobile_ar_debug');
  useEffect(() => void scene?.showDebugOverlay(hasDebugOverlay), [scene, hasDebugOverlay]);
  const giveUp = useEffectEvent(leave);
  useEffect(() => {
    if (!isWanted) return;
    const visit = new AbortController();
    void openScene(visit.signal).then((opened) => {
      if (visit.signal.aborted) return;
      if (opened) setScene(opened);
      else giveUp();
    });
    return () => {
      visit.abort();
      setScene(undefined);
    };
  }, [isWanted]);
  return scene;
}
