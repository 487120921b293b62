/*
 * Draws the AR view from the store of a `Scene`: the camera picture, a spinner while the model is
 * being selected, and the controls with the current hint. Each change of the store renders it
 * anew. If the store holds an error, a dialog offers to load the model again or to leave.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { CameraPicture } from '#design/camera/CameraPicture.tsx';
import { showAppModal } from '#design/layer/showAppModal.tsx';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { commonTexts } from '#l10n/common.ts';
import type { ARSceneValue } from '#models/devices/placement.ts';
import { useStoreSelector } from '#store/useStoreSelector.ts';
import { sceneHint } from '../sceneHint.ts';
import type { Scene } from '../startScene.ts';
import css from './RoomScene.module.css';
import { SceneControls } from './SceneControls.tsx';

const MARKER_HINT_MS = 10_000;

/**
 * Returns the current hint. The hint about the marker disappears after ten seconds, until the scene
 * changes.
 */
function useHint(scene: ARSceneValue) {
  // The scene value during which the hint ran out. It is compared by identity, so any new value
  // from the store brings the hint back.
  const [saidIn, setSaidIn] = useState<ARSceneValue>();
  const known = sceneHint(scene);
  const hint = known === 'wallMarkerReady' && saidIn === scene ? undefined : known;
  // Reads the scene at the time the timer fires. If the hint appears with value A and B follows
  // after 4 seconds with the same hint, B is remembered at 10 seconds and the hint goes.
  const isOver = useEffectEvent(() => setSaidIn(scene));
  useEffect(() => {
    if (hint !== 'wallMarkerReady') return;
    const timer = setTimeout(isOver, MARKER_HINT_MS);
    return () => clearTimeout(timer);
  }, [hint]);
  return hint;
}

interface RoomSceneProps {
  readonly scene: Scene;
  readonly onExit: () => void;
}

/** Shows the camera image with the trainer in it, and the controls of the AR view. */
export function RoomScene({ scene, onExit }: RoomSceneProps) {
  const value = useStoreSelector(scene, (state) => state);
  const { error, isSelectingModel } = value;
  const askToRetry = useEffectEvent(async (signal: AbortSignal) => {
    const answer = await showAppModal<'retry'>(
      {
        title: commonTexts.error,
        message: commonTexts.apiCallFailed,
        barrierDismissible: false,
        buttons: [{ label: commonTexts.retry, action: () => 'retry' }, { label: commonTexts.exit }],
      },
      signal,
    );
    // The dialog was closed by the cleanup, not by the member; without this check that would count
    // as leaving.
    if (signal.aborted) return;
    if (answer === 'retry') await scene.loadModel();
    else onExit();
  });
  // Depends on `error` alone, so other changes of the scene don't close the dialog and open it
  // again.
  useEffect(() => {
    if (error === undefined) return;
    const controller = new AbortController();
    void askToRetry(controller.signal);
    return () => controller.abort();
  }, [error]);
  return (
    <>
      <CameraPicture stream={scene.picture} className={css.picture} />
      {isSelectingModel && <PageSpinner />}
      <SceneControls scene={scene} value={value} hint={useHint(value)} />
    </>
  );
}
