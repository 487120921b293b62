/*
 * Defines the workout record with its sets, goals and traits, the list that wraps several
 * workouts, and the record of a training type. Workout also appears in the recommendations of the
 * chat coach, and workoutValues.ts derives a workout's kind and whether it is guided from the id,
 * type and target area.
 */
import { bool, dateTime, integer, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { ContentTrainingEffectGoal } from './goals.ts';
import { WorkoutSet } from './movementSet.ts';
import { CreatedSource, Level, PublishState, TargetArea } from './traits.ts';

/**
 * Member names can differ from the strings: 'PT' reads as 'personalTraining'. An unknown type
 * becomes 'other', which isGuidedWorkout doesn't exclude, so such a workout counts as guided
 * unless its id is the free lift one.
 */
export const WorkoutType = wireEnum(
  'WorkoutType',
  {
    custom: 'Custom',
    linear: 'Linear',
    personalTraining: 'PT',
    customSnapshot: 'CustomSnapshot',
    dailyLift: 'DailyLift',
    other: '',
  },
  { fallback: 'other' },
);
export type WorkoutType = MemberOf<typeof WorkoutType>;

export const TargetWorkoutType = wireEnum('TargetWorkoutType', {
  push: 'push',
  pull: 'pull',
  legs: 'legs',
  upper: 'upper',
  full: 'full',
});
export type TargetWorkoutType = MemberOf<typeof TargetWorkoutType>;

/**
 * Every field is optional, so Workout.make({}) gives a valid workout, and readers must expect
 * undefined even for id. Nothing here computes duration from the sets.
 */
const workoutFields = {
  id: optional(text),
  legacyId: optional(text),
  title: optional(text),
  shortDescription: optional(text),
  description: optional(text),
  previewMediaId: optional(text),
  previewMediaUrl: optional(text),
  thumbnailMediaId: optional(text),
  thumbnailMediaUrl: optional(text),
  coachId: optional(text),
  userId: optional(text),
  sets: optional(list(WorkoutSet)),
  /** Duration in seconds. */
  duration: optional(integer),
  publishState: optional(PublishState),
  programId: optional(text),
  programWeek: optional(integer),
  programDay: optional(integer),
  level: optional(Level),
  targetArea: optional(TargetArea),
  groupIds: optional(list(text)),
  tags: optional(list(text)),
  bodyRegions: optional(list(text)),
  goalIds: optional(list(text)),
  trainingEffectGoals: optional(list(ContentTrainingEffectGoal)),
  trainingTypeIds: optional(list(text)),
  publishedAt: optional(dateTime),
  assetId: optional(text),
  type: optional(WorkoutType),
  trainingType: optional(text),
  disableModification: optional(bool),
  live: optional(bool),
  mobileFriendly: optional(bool),
  workoutNumber: optional(integer),
  programWorkoutId: optional(text),
  style: optional(text),
  isImported: optional(bool),
  createdSource: optional(CreatedSource),
  estimatedVolume: optional(integer),
};
export interface Workout extends Shape<typeof workoutFields> {}
export const Workout = record<Workout>('Workout', workoutFields);

/**
 * The list is required, unlike those within a Workout, so callers can loop over it without a check
 * for undefined.
 */
const workoutsListFields = {
  workouts: list(Workout),
};
export interface WorkoutsList extends Shape<typeof workoutsListFields> {}
export const WorkoutsList = record<WorkoutsList>('WorkoutsList', workoutsListFields);

/**
 * id is plain text rather than a TrainingTypeId, so a training type that the enum doesn't list
 * keeps its own id.
 */
const trainingTypeFields = {
  id: text,
  name: text,
  description: text,
  assetId: text,
  infoVidId: text,
  filterItemId: optional(text),
};
export interface TrainingType extends Shape<typeof trainingTypeFields> {}
export const TrainingType = record<TrainingType>('TrainingType', trainingTypeFields);
