/*
 * Declares programs and a member's progress through them. `Program` describes the plan and can
 * carry its workouts as ids, as full workouts or as numbered slots, while `ProgramEnrollment` and
 * `ProgramSubscription` hold a member's status, totals and next workout. `ProgramTile` is a
 * smaller selection of program fields. The nested codecs are constants used while the module
 * loads, so each has to be declared above the table that embeds it.
 */
import { WorkoutHistory } from '../activity/workoutHistory.ts';
import { bool, dateTime, integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { ContentTrainingEffectGoal } from './goals.ts';
import { Accessory, Level, PublishState } from './traits.ts';
import { Workout } from './workout.ts';

/**
 * Shared by enrollments, subscriptions and `ProgramWorkoutsData`, so a new status has to be
 * handled for all three.
 */
export const ProgramSubscriptionStatus = wireEnum(
  'ProgramSubscriptionStatus',
  { started: 'STARTED', ended: 'ENDED', completed: 'COMPLETED', other: '' },
  { fallback: 'other' },
);
export type ProgramSubscriptionStatus = MemberOf<typeof ProgramSubscriptionStatus>;

/**
 * `id` identifies the slot and `workoutId` the workout in it. `effectiveWorkoutIds` returns the
 * latter, so the two mustn't be swapped.
 */
const programWorkoutFields = {
  id: text,
  programId: text,
  workoutId: text,
  level: Level,
  /** Number of the workout in the program, from 1. */
  workoutNumber: integer,
  duration: integer,
  adjustmentOptionId: optional(text),
  adjustmentItemIds: optional(list(text)),
};
export interface ProgramWorkout extends Shape<typeof programWorkoutFields> {}
export const ProgramWorkout = record<ProgramWorkout>('ProgramWorkout', programWorkoutFields);

const promotionFields = {
  id: text,
  createdAt: optional(dateTime),
  publishedAt: optional(dateTime),
  programId: text,
  description: text,
  publishState: PublishState,
};
export interface Promotion extends Shape<typeof promotionFields> {}
export const Promotion = record<Promotion>('Promotion', promotionFields);

/**
 * The workouts can arrive in `workoutIds`, `workouts` or `programWorkouts`, all optional.
 * `effectiveWorkoutIds` tries them in that order and skips a list that yields no ids, so prefer it
 * to reading one list directly. In JSON, `workoutIds` is called `programWorkoutIds`, although it
 * holds plain strings and not `ProgramWorkout` records.
 */
const programFields = {
  id: text,
  name: text,
  description: text,
  workoutsPerWeek: integer,
  weeks: integer,
  publishState: PublishState,
  level: Level,
  coachId: optional(text),
  workoutIds: withKey('programWorkoutIds', optional(list(text))),
  assetId: optional(text),
  previewMediaId: optional(text),
  previewMediaUrl: optional(text),
  thumbnailMediaId: optional(text),
  thumbnailMediaUrl: optional(text),
  goalIds: optional(list(text)),
  trainingEffectGoals: optional(list(ContentTrainingEffectGoal)),
  groupIds: optional(list(text)),
  workouts: optional(list(Workout)),
  /** The days of a week, in order: true for those with a workout. */
  cadence: optional(list(bool)),
  isAdjustable: optional(bool),
  createdAt: optional(dateTime),
  publishedAt: optional(dateTime),
  nonComparableWorkouts: optional(bool),
  programWorkouts: optional(list(ProgramWorkout)),
  mobileFriendly: optional(bool),
  promotion: optional(Promotion),
  userId: optional(text),
  accessories: optional(list(Accessory)),
};
export interface Program extends Shape<typeof programFields> {}
export const Program = record<Program>('Program', programFields);

/**
 * Names each day, so no reader depends on which day comes first. `Program.cadence` instead goes by
 * position: [true, false, true] puts workouts on the first and third days.
 */
const weekDaysFields = {
  mon: bool,
  tue: bool,
  wed: bool,
  thu: bool,
  fri: bool,
  sat: bool,
  sun: bool,
};
export interface WeekDays extends Shape<typeof weekDaysFields> {}
export const WeekDays = record<WeekDays>('WeekDays', weekDaysFields);

/**
 * The start and end each appear twice, as text in `startDate` and `endDate` and as a date-time in
 * the timestamps. Both end fields are optional, so an enrollment can lack an end. `level` is plain
 * text here, so it can't be compared directly with the `Level` members used by `Program`.
 */
const programEnrollmentFields = {
  id: text,
  userId: text,
  programId: text,
  programName: text,
  coachId: text,
  workoutsPerWeek: integer,
  weeks: integer,
  /** The JSON value of a `Level`. */
  level: optional(text),
  assetId: optional(text),
  goalIds: list(text),
  groupIds: list(text),
  totalVolume: real,
  repGoalPercentage: real,
  workoutGoalCount: integer,
  workoutCount: integer,
  startDate: text,
  endDate: optional(text),
  startTimestamp: dateTime,
  endTimestamp: optional(dateTime),
  status: ProgramSubscriptionStatus,
  nextWorkoutId: optional(text),
  workoutSummaries: list(WorkoutHistory),
  isAdjustableProgram: optional(bool),
  /** The days on which the member wants to train. The list has a single element. */
  weeklyCadence: optional(list(WeekDays)),
};
export interface ProgramEnrollment extends Shape<typeof programEnrollmentFields> {}
export const ProgramEnrollment = record<ProgramEnrollment>(
  'ProgramEnrollment',
  programEnrollmentFields,
);

/**
 * Overlaps with `ProgramEnrollment` but isn't interchangeable with it: only `programId` and
 * `status` are required, `totalVolume` and `repGoalPercentage` are integers and not reals, and
 * `level` is a `Level`. Finished workouts appear as ids in `completedWorkoutIds`, not as
 * `WorkoutHistory` records.
 */
const programSubscriptionFields = {
  id: optional(text),
  programId: text,
  status: ProgramSubscriptionStatus,
  programName: optional(text),
  assetId: optional(text),
  coachId: optional(text),
  level: optional(Level),
  startedAt: optional(dateTime),
  completedWorkoutIds: optional(list(text)),
  nextWorkoutId: optional(text),
  totalVolume: optional(integer),
  totalWork: optional(integer),
  repGoalPercentage: optional(integer),
  workoutGoalCount: optional(integer),
  workoutCount: optional(integer),
  startTimestamp: optional(dateTime),
  endTimestamp: optional(dateTime),
  userId: optional(text),
  workoutsPerWeek: optional(integer),
  weeks: optional(integer),
  goalIds: optional(list(text)),
  groupIds: optional(list(text)),
  isAdjustableProgram: optional(bool),
};
export interface ProgramSubscription extends Shape<typeof programSubscriptionFields> {}
export const ProgramSubscription = record<ProgramSubscription>(
  'ProgramSubscription',
  programSubscriptionFields,
);

/**
 * Has `title` and a list of `coachIds` where `Program` has `name` and a single `coachId`, so
 * converting between them needs explicit mapping.
 */
const programTileFields = {
  id: text,
  assetId: optional(text),
  title: optional(text),
  coachIds: optional(list(text)),
  workoutsPerWeek: optional(integer),
  weeks: optional(integer),
  goalIds: optional(list(text)),
  level: optional(Level),
};
export interface ProgramTile extends Shape<typeof programTileFields> {}
export const ProgramTile = record<ProgramTile>('ProgramTile', programTileFields);

/**
 * Combines facts about the program, the enrollment and one workout's place in it. All fields are
 * optional, so a missing enrollment has to be expected.
 */
const programWorkoutsDataFields = {
  programName: optional(text),
  programId: optional(text),
  programDay: optional(integer),
  weeks: optional(integer),
  workoutsPerWeek: optional(integer),
  workoutNumber: optional(integer),
  isAdjustable: optional(bool),
  programEnrollmentId: optional(text),
  programEnrollmentStatus: optional(ProgramSubscriptionStatus),
  programWorkoutId: optional(text),
  programWorkoutVariations: optional(list(ProgramWorkout)),
};
export interface ProgramWorkoutsData extends Shape<typeof programWorkoutsDataFields> {}
export const ProgramWorkoutsData = record<ProgramWorkoutsData>(
  'ProgramWorkoutsData',
  programWorkoutsDataFields,
);
