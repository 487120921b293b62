import { bool, real } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { initially, optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

export const ARError = wireEnum('ARError', { assetLoadingError: 'assetLoadingError' });
export type ARError = MemberOf<typeof ARError>;

export const ARWexalModel = wireEnum('ARWexalModel', { animated: 'animated' });
export type ARWexalModel = MemberOf<typeof ARWexalModel>;

export const ARTrackedWallsState = wireEnum('ARTrackedWallsState', {
  notStarted: 'notStarted',
  noWalls: 'noWalls',
  hasWalls: 'hasWalls',
});
export type ARTrackedWallsState = MemberOf<typeof ARTrackedWallsState>;

export const ARManualWallState = wireEnum('ARManualWallState', {
  notStarted: 'notStarted',
  noMarker: 'noMarker',
  markerReady: 'markerReady',
  wallAdded: 'wallAdded',
});
export type ARManualWallState = MemberOf<typeof ARManualWallState>;

const arSceneValueFields = {
  isSessionStarted: initially(bool, false),
  model: initially(ARWexalModel, 'animated'),
  showTrainingArea: initially(bool, false),
  isSelectingModel: initially(bool, false),
  isModelPinned: initially(bool, false),
  trackedWallsState: initially(ARTrackedWallsState, 'notStarted'),
  manualWallState: initially(ARManualWallState, 'notStarted'),
  useManualWallDetection: initially(bool, false),
  error: optional(ARError),
  isDebugOverlayVisible: initially(bool, false),
  autoDetectTimedOut: initially(bool, false),
  litEnough: initially(bool, true),
};
export interface ARSceneValue extends Shape<typeof arSceneValueFields> {}
export const ARSceneValue = record<
  ARSceneValue,
  | 'isSessionStarted'
  | 'model'
  | 'showTrainingArea'
  | 'isSelectingModel'
  | 'isModelPinned'
  | 'trackedWallsState'
  | 'manualWallState'
  | 'useManualWallDetection'
  | 'isDebugOverlayVisible'
  | 'autoDetectTimedOut'
  | 'litEnough'
>('ARSceneValue', arSceneValueFields);

const offsetsToCompensateFields = {
  bottom: real,
  top: real,
};
export interface OffsetsToCompensate extends Shape<typeof offsetsToCompensateFields> {}
export const OffsetsToCompensate = record<OffsetsToCompensate>(
  'OffsetsToCompensate',
  offsetsToCompensateFields,
);
