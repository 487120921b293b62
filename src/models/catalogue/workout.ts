import { list } from '../kernel/collections.ts';
import { bool, dateTime, integer, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { ContentTrainingEffectGoal } from './goals.ts';
import { WorkoutSet } from './movementSet.ts';
import { CreatedSource, Level, PublishState, TargetArea } from './traits.ts';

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

export const TrainingTypeId = wireEnum(
  'TrainingTypeId',
  {
    barre: '5de27a52-ad12-4694-8fa6-6ef612926dec',
    bootcamp: 'b498d78f-8131-4f0f-8e8f-b2783ac0503f',
    boxing: '9927558f-2030-422d-a01d-2d348972a7ee',
    cardio: '804d71cc-cfb5-4d18-8259-60c1d77f2648',
    cardioDance: 'd8a31e3e-6471-4d8d-a126-90708297d58d',
    familyFitness: '633467f9-1b77-44c8-861d-3760edf77b08',
    golf: '1d79f957-4ec7-42f8-aa71-160a01a8c303',
    highIntensity: 'fdd7af38-b821-41a2-8008-d4f5c31615df',
    kickboxing: '1ad608a5-f703-4aa9-875d-3431c5619fef',
    meditation: '9aa2e487-986d-483c-82b4-28edfee12d3e',
    mobility: '0e7165ff-3a54-48bc-b6d4-d6c77a78261f',
    pilates: '9411d2b6-8a46-428c-ba27-5140b7dacfab',
    preAndPostnatal: 'c565a049-59b6-4028-9a9e-fb82385035b7',
    recovery: 'b454b40d-c503-4d7d-8d55-d58a50a4c2ae',
    sportPerformance: 'f911ab9a-976c-4496-a67b-6cee48097130',
    strength: 'db2ad36f-7021-4544-9f20-96bab2531597',
    theragun: '6f580ec6-b5a3-4246-841c-b2f66989edc7',
    warmUp: '5c2aab86-6748-4bf0-a1a3-f15d78fb7316',
    yoga: '44620722-1c4d-49a1-998e-4b6ace358246',
    other: '',
  },
  { fallback: 'other' },
);
export type TrainingTypeId = MemberOf<typeof TrainingTypeId>;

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

const workoutsListFields = {
  workouts: list(Workout),
};
export interface WorkoutsList extends Shape<typeof workoutsListFields> {}
export const WorkoutsList = record<WorkoutsList>('WorkoutsList', workoutsListFields);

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
