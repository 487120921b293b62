/*
 * Turns the state of the AR scene into the one action that is possible now. If the automatic
 * search has timed out, it offers only the manual way. Otherwise it shows the hint, and below it
 * either the button that sets the marker or the shutter. The buttons call the `Scene`, whose new
 * state comes back as `value`.
 */
import { Info } from 'lucide';
import { useEffect, useRef } from 'react';
import { AppButton } from '#design/buttons/AppButton.tsx';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { useTask } from '#design/hooks/useTask.ts';
import { Icon } from '#design/images/Icon.tsx';
import { openTooltip } from '#design/layer/openTooltip.tsx';
import { requestPermission } from '#design/layer/requestPermission.ts';
import { commonTexts } from '#l10n/common.ts';
import { placementTexts } from '#l10n/placement.ts';
import type { ARSceneValue } from '#models/devices/placement.ts';
import type { SceneHint } from '../sceneHint.ts';
import { sceneHintTexts } from '../sceneHint.ts';
import { shareRoomPhoto } from '../shareRoomPhoto.tsx';
import type { Scene } from '../startScene.ts';
import css from './SceneControls.module.css';

/** A button that explains how to find a wall. */
function HintInfo() {
  const button = useRef<HTMLSpanElement>(null);
  // Kept so that the tooltip can be closed from outside its own code.
  const opened = useRef<ReturnType<typeof openTooltip>>(undefined);
  // The button vanishes as soon as the hint changes, and its tooltip must not outlive it.
  useEffect(() => () => opened.current?.close(), []);
  const open = () => {
    opened.current = openTooltip(button.current!, {
      title: placementTexts.arHintNoWallsInfoTitle,
      text: placementTexts.arHintNoWallsInfoDescription,
    });
  };
  return (
    <span ref={button} className={css.info}>
      <Tappable label={commonTexts.info} cta={{ buttonText: commonTexts.info }} onTap={open}>
        <Icon of={Info} size={20} />
      </Tappable>
    </span>
  );
}

interface SceneControlsProps {
  readonly scene: Scene;
  readonly value: ARSceneValue;
  readonly hint: SceneHint | undefined;
}

/** Shows the next step: find a wall, mark one manually, or take a photo of the trainer. */
export function SceneControls({ scene, value, hint }: SceneControlsProps) {
  const { isModelPinned, useManualWallDetection: isManual } = value;
  // Stands before the early return because hooks have to run in the same order in every render.
  // While `taking` is busy the shutter has no `onTap`, so a second tap can't start another photo.
  const [taking, takePhoto] = useTask(async (context) => {
    // Asked before the photo is taken; without the permission the tap has no effect.
    if (!(await requestPermission('photos', context.signal))) return;
    const photo = await scene.takePhoto();
    // Without a photo there is nothing to share, and the scene stays as it is.
    if (photo) context.go(() => shareRoomPhoto(photo));
  });

  // Holds only until the member chooses the manual way or the model is pinned, even if
  // `autoDetectTimedOut` remains set.
  if (value.autoDetectTimedOut && !isModelPinned && !isManual)
    return (
      <div className={css.controls}>
        <p role="alert" className={`${css.label} ${css.failure}`}>
          {placementTexts.arWallNotDetected}
        </p>
        <AppButton
          label={placementTexts.arWallDetectionManual}
          onTap={() => void scene.detectWallsManually()}
        />
      </div>
    );

  // Excludes `isPlaced`: this needs a model that isn't pinned, the other a pinned one, so the two
  // buttons never appear together.
  const isMarkerReady = isManual && !isModelPinned && value.manualWallState === 'markerReady';
  // Pinned isn't enough: while the model is being selected or after an error, a photo might lack
  // the trainer.
  const isPlaced = isModelPinned && !value.isSelectingModel && value.error === undefined;
  return (
    <div className={css.controls}>
      <div aria-live="polite">
        {hint && (
          <p className={css.label}>
            {sceneHintTexts[hint]}
            {hint === 'noWalls' && <HintInfo />}
          </p>
        )}
      </div>
      {isMarkerReady && (
        <AppButton label={placementTexts.arSetMarker} onTap={() => void scene.setWallMarker()} />
      )}
      {isPlaced && (
        <Tappable
          label={placementTexts.capture}
          cta={{ buttonText: placementTexts.capture }}
          onTap={taking.busy ? undefined : () => void takePhoto()}
          className={css.shutter}
        />
      )}
    </div>
  );
}
