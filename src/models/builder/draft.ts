import { distinctList, list, set } from '../kernel/collections.ts';
import { bool, integer, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import { Movement } from '../catalogue/movement.ts';
import { Assistance, MovementSide, WeightMode } from '../catalogue/movementSet.ts';
import { CreatedSource } from '../catalogue/traits.ts';
import { Workout } from '../catalogue/workout.ts';
import { MovementFilter } from './movementFilter.ts';

const blockItemDataFields = {
  id: optional(text),
  movement: optional(Movement),
  numReps: optional(list(integer)),
  duration: optional(list(integer)),
  dropSet: optional(bool),
  prescribedResistanceLevel: optional(integer),
  startWithWarmUp: optional(bool),
  weightModes: optional(set(WeightMode)),
  assistanceMode: optional(Assistance),
  description: optional(text),
  movementSide: optional(MovementSide),
};
export interface BlockItemData extends Shape<typeof blockItemDataFields> {}
export const BlockItemData = record<BlockItemData>('BlockItemData', blockItemDataFields);

const blockDataFields = {
  blockItems: optional(list(BlockItemData)),
  fallbackNumSets: optional(integer),
};
export interface BlockData extends Shape<typeof blockDataFields> {}
export const BlockData = record<BlockData>('BlockData', blockDataFields);

const draftWorkoutFields = {
  id: optional(text),
  title: optional(text),
  description: optional(text),
  duration: optional(integer),
  parentWorkout: optional(Workout),
  blocks: list(BlockData),
  isFetchingDuration: bool,
  hasSetDraftWorkoutState: bool,
  movementFilters: optional(distinctList(MovementFilter)),
  assetId: optional(text),
  coachId: optional(text),
  createdSource: optional(CreatedSource),
};
export interface DraftWorkout extends Shape<typeof draftWorkoutFields> {}
export const DraftWorkout = record<DraftWorkout>('DraftWorkout', draftWorkoutFields);
