// State of the augmented-reality scene that shows the trainer in the member's room.

export type ARError = 'assetLoadingError';
/** Progress of the automatic search for walls. */
export const trackedWallsStates = ['notStarted', 'noWalls', 'hasWalls'] as const;
export type ARTrackedWallsState = (typeof trackedWallsStates)[number];
/** Progress of a wall that the member marks by hand. */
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
