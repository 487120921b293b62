import { Movement } from '../catalogue/movement.ts';
import { Assistance, MovementSide, WeightMode, WorkoutSet } from '../catalogue/movementSet.ts';
import { CreatedSource } from '../catalogue/traits.ts';
import { TargetWorkoutType, Workout } from '../catalogue/workout.ts';
import { bool, integer, text } from '../kernel/codecs.ts';
import { list, set } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import { HowCreated } from '../navigation/choices.ts';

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
  /**
   * The original sets of a movement that isn't in the catalogue. They replace the other settings,
   * and are saved unchanged.
   */
  unknownSets: optional(list(WorkoutSet)),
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
  /** Duration in seconds, as estimated by the server. */
  duration: optional(integer),
  /** The workout from which the draft was created. */
  parentWorkout: optional(Workout),
  blocks: list(BlockData),
  assetId: optional(text),
  coachId: optional(text),
  createdSource: optional(CreatedSource),
  /** The feature with which the draft was created. */
  howCreated: optional(HowCreated),
  /** Duration in seconds that the member requested from the workout generator. */
  targetDuration: optional(integer),
  targetWorkoutType: optional(TargetWorkoutType),
  /**
   * The ids of the member's other custom workouts when this new one was sent. If its response gets
   * lost, they can't be mistaken for it.
   */
  otherWorkoutIds: optional(set(text)),
  /** The title with which this new workout was sent. The member may have changed it since. */
  sentTitle: optional(text),
};
export interface DraftWorkout extends Shape<typeof draftWorkoutFields> {}
export const DraftWorkout = record<DraftWorkout>('DraftWorkout', draftWorkoutFields);
