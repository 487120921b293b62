/*
 * Checks which hint a scene gets. Each row lays a few fields over the initial scene, so it names
 * only what matters to its case.
 */
import { expect, test } from 'vitest';
import { initialARScene } from '#models/devices/placement.ts';
import { sceneHint } from './sceneHint.ts';

const manual = { useManualWallDetection: true };

// Poor light replaces a hint only during a search: `noWalls` and `noMarker` then give
// `notLitEnough`, while `markerReady` keeps its own hint.
test.each([
  [{}, undefined],
  [{ trackedWallsState: 'noWalls' }, 'noWalls'],
  [{ trackedWallsState: 'noWalls', litEnough: false }, 'notLitEnough'],
  [{ trackedWallsState: 'hasWalls', litEnough: false }, undefined],
  [{ trackedWallsState: 'noWalls', isModelPinned: true }, undefined],
  [{ ...manual, trackedWallsState: 'noWalls' }, undefined],
  [{ ...manual, manualWallState: 'noMarker' }, 'noGround'],
  [{ ...manual, manualWallState: 'noMarker', litEnough: false }, 'notLitEnough'],
  [{ ...manual, manualWallState: 'markerReady', litEnough: false }, 'wallMarkerReady'],
  [{ ...manual, manualWallState: 'wallAdded' }, undefined],
] as const)('sceneHint for %o is %s', (state, hint) => {
  expect(sceneHint({ ...initialARScene, ...state })).toBe(hint);
});
