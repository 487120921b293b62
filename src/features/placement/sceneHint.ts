/*
 * Chooses at most one hint for the state of an AR scene and maps the hints to their texts.
 * `sceneHint` asks `missing` what the scene still lacks, then lets poor light override the hints
 * about searching.
 */
import { placementTexts } from '#l10n/placement.ts';
import type { ARSceneValue } from '#models/devices/placement.ts';

/** Hints that help the member to place the trainer in the room. */
export type SceneHint = 'noWalls' | 'noGround' | 'wallMarkerReady' | 'notLitEnough';

export const sceneHintTexts: Readonly<Record<SceneHint, string>> = {
  noWalls: placementTexts.arHintNoWalls,
  noGround: placementTexts.arHintNoGround,
  wallMarkerReady: placementTexts.arHintWallMarker,
  notLitEnough: placementTexts.moreLightRequired,
};

function missing(scene: ARSceneValue): SceneHint | undefined {
  const { useManualWallDetection: isManual, manualWallState, trackedWallsState } = scene;
  if (isManual && manualWallState === 'markerReady') return 'wallMarkerReady';
  // Manual detection ends here, so the state of the tracked walls never matters in this mode.
  if (isManual) return manualWallState === 'noMarker' ? 'noGround' : undefined;
  return trackedWallsState === 'noWalls' ? 'noWalls' : undefined;
}

export function sceneHint(scene: ARSceneValue): SceneHint | undefined {
  const hint = scene.isModelPinned ? undefined : missing(scene);
  // `wallMarkerReady` isn't a search, so poor light doesn't replace it.
  const isSearch = hint === 'noWalls' || hint === 'noGround';
  return isSearch && !scene.litEnough ? 'notLitEnough' : hint;
}
