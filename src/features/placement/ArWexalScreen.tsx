/*
 * Switches between two views of the trainer: the AR scene and an object that can be rotated.
 * `useScene` provides the scene, which `RoomScene` draws and the reset button acts on. Until there
 * is one, the AR view shows a spinner and the header has no reset button. Leaving the page goes
 * through `close`, which is handed to the hook and to `RoomScene` alike.
 */
import { useState } from 'react';
import { CloseAction } from '#design/buttons/HeaderAction.tsx';
import { ResetAction } from '#design/buttons/ResetAction.tsx';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { PageSpinner } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { placementTexts } from '#l10n/placement.ts';
import type { PageProps } from '#navigation/routes.ts';
import css from './ArWexalScreen.module.css';
import { RoomScene } from './parts/RoomScene.tsx';
import { TrainerObject } from './parts/TrainerObject.tsx';
import { useScene } from './useScene.ts';

type ViewMode = 'ar' | 'object';
/**
 * The values double as keys of `placementTexts`, so a new mode needs a text of the same name.
 */
const modes: readonly ViewMode[] = ['ar', 'object'];

/**
 * Shows the trainer in the member's room with augmented reality (AR), or as an object that can be
 * rotated.
 */
export function ArWexalScreen({ close }: PageProps<'arWexal'>) {
  const [mode, setMode] = useState<ViewMode>('ar');
  // The first argument follows the mode, so the hook learns when the member switches to the object
  // and back.
  const scene = useScene(mode === 'ar', close);
  return (
    <PageScaffold
      testKey="e2e:ar-wexal-screen"
      leftAction={<CloseAction hasBackdrop />}
      title={placementTexts.arWexal}
      titleOverHeader={
        <span className={css.modes}>
          <SegmentedSelector
            label={placementTexts.arWexal}
            items={modes}
            selected={mode}
            onSelected={setMode}
            textOf={(one) => placementTexts[one]}
          />
        </span>
      }
      rightActions={scene && <ResetAction onTap={() => void scene.reset()} />}
      header={
        <div className={css.view}>
          {mode === 'object' && <TrainerObject />}
          {mode === 'ar' && (scene ? <RoomScene scene={scene} onExit={close} /> : <PageSpinner />)}
        </div>
      }
    />
  );
}
