// The room with the trainer placed in it, as the phone's camera shows it.

export type ARError = 'assetLoadingError';
/** What the phone has found by itself. */
export const trackedWallsStates = ['notStarted', 'noWalls', 'hasWalls'] as const;
export type ARTrackedWallsState = (typeof trackedWallsStates)[number];
/** How far the member has come with a wall of their own. */
export const manualWallStates = ['notStarted', 'noMarker', 'markerReady', 'wallAdded'] as const;
export type ARManualWallState = (typeof manualWallStates)[number];

export interface ARSceneValue {
  readonly isSelectingModel: boolean;
  readonly isModelPinned: boolean;
  readonly trackedWallsState: ARTrackedWallsState;
  readonly manualWallState: ARManualWallState;
  readonly useManualWallDetection: boolean;
  readonly error?: ARError | undefined;
  readonly autoDetectTimedOut: boolean;
  readonly litEnough: boolean;
}

export const initialARScene: ARSceneValue = {
  isSelectingModel: false,
  isModelPinned: false,
  trackedWallsState: 'notStarted',
  manualWallState: 'notStarted',
  useManualWallDetection: false,
  autoDetectTimedOut: false,
  litEnough: true,
};
