/*
 * Switches between the picture of a movement, with a button for its demo, and a map of its
 * muscles. The choice is local state, while the muscle values are requested here but read from the
 * store. The muscle option stays disabled until the store has a value above zero for this
 * movement.
 */
import { Play } from 'lucide';
import { useState } from 'react';
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { currentScreenTitle } from '#design/buttons/reportTap.ts';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { MuscleMapPair } from '#design/cards/MuscleMapPair.tsx';
import { SegmentedSelector } from '#design/choices/SegmentedSelector.tsx';
import { TagChip } from '#design/figures/TagChip.tsx';
import { useLoad } from '#design/hooks/useLoad.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { openMovementDemoDialog } from '#features/player/MovementDemoDialog.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import { useFromStore } from '#store/appStore.ts';
import css from './MovementBanner.module.css';

/**
 * These labels are also the values of the `view` state and of the selector's items, so the
 * comparisons below depend on using the same constants.
 */
const { movementDemo } = commonTexts;
const { muscleView, playDemo } = detailsTexts;

/**
 * Takes a flag so that the hook can be called on every render, as React requires, and still send
 * no request for a movement without muscle groups.
 */
const loadMuscles = async (movementId: string, hasMuscles: boolean) =>
  hasMuscles
    ? apiRequest(endpoints.movementMuscleUtilization, { params: { movementId }, cache: true })
    : undefined;

/** Shows the image of a movement with its demo, or the muscles that it trains. */
export function MovementBanner({ movement }: { readonly movement: Movement }) {
  const { id, name, imageAssetId, isGeneric, muscleGroups = [] } = movement;
  const [view, setView] = useState<string>(movementDemo);
  useLoad(loadMuscles, id, muscleGroups.length > 0);
  // Empty while the values are loading, and also if there are none.
  const known = useFromStore((state) => state.movementMuscleUtilizations?.get(id)) ?? [];
  // Groups with a value of 0 get no chip and don't enable the muscle view. With chest at 0.6 and
  // abs at 0, only chest is listed, but the map still receives both.
  const muscles = known.filter(({ value }) => value > 0);
  // The screen title is read at the time of the tap, not when the banner renders.
  const play = () =>
    void openMovementDemoDialog({ id, name, screenTitle: currentScreenTitle() ?? '' });
  return (
    <div className={css.banner}>
      {view === muscleView ? (
        <div className={css.muscles}>
          <MuscleMapPair muscles={known} place="movement-banner" />
          <ul className={css.names}>
            {muscles.map(({ muscleGroup }) => (
              <li key={muscleGroup}>
                <TagChip text={detailsTexts.muscleGroups(muscleGroup)} />
              </li>
            ))}
          </ul>
        </div>
      ) : (
        <div className={css.picture}>
          <AssetImage assetId={imageAssetId} />
          {!isGeneric && (
            <Tappable
              label={playDemo}
              onTap={play}
              cta={{ buttonText: playDemo }}
              className={css.play}
            >
              <Icon of={Play} />
            </Tappable>
          )}
        </div>
      )}
      {!isGeneric && (
        <SegmentedSelector
          label={name}
          items={[movementDemo, muscleView]}
          selected={view}
          onSelected={setView}
          textOf={(text) => text}
          isEnabled={(text) => text === movementDemo || muscles.length > 0}
        />
      )}
    </div>
  );
}
