/*
 * Describes one performed set of a workout, and the files uploaded for such a set. An upload
 * refers to its set through `workoutSetActivityId` and lists its files as nested records. The
 * nested record is a constant read while the module loads, so it has to be defined before the
 * record that lists it.
 */
import { bool, dateTime, integer, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withDefault, withKey } from '../kernel/record.ts';

/**
 * `uploaded` is optional and has no default, so undefined has to be handled apart from false.
 */
const workoutSetActivitiesUploadFileFields = {
  uploadId: text,
  uploadType: text,
  mimeType: text,
  contentLength: optional(integer),
  uploaded: optional(bool),
};
export interface WorkoutSetActivitiesUploadFile extends Shape<
  typeof workoutSetActivitiesUploadFileFields
> {}
export const WorkoutSetActivitiesUploadFile = record<WorkoutSetActivitiesUploadFile>(
  'WorkoutSetActivitiesUploadFile',
  workoutSetActivitiesUploadFileFields,
);

const workoutSetActivitiesUploadFields = {
  id: text,
  userId: text,
  workoutSetActivityId: text,
  movementId: text,
  files: list(WorkoutSetActivitiesUploadFile),
};
export interface WorkoutSetActivitiesUpload extends Shape<
  typeof workoutSetActivitiesUploadFields
> {}
export const WorkoutSetActivitiesUpload = record<WorkoutSetActivitiesUpload>(
  'WorkoutSetActivitiesUpload',
  workoutSetActivitiesUploadFields,
);

/**
 * The key of `workoutActivityId` ends in `ID` here, unlike the property, so the two must not be
 * merged. Some flags, such as `burnout`, are required, while others, such as `dropSet`, can be
 * undefined. As `duration` leaves out pauses, it can be less than the time from `beginTime` to
 * `endTime`: 50 seconds with a pause of 10 give 40.
 */
const workoutSetActivityFields = {
  id: text,
  workoutActivityId: withKey('workoutActivityID', text),
  setId: optional(text),
  workoutId: text,
  movementId: text,
  originalMovementId: optional(text),
  blockId: optional(text),
  blockNumber: integer,
  blockStart: bool,
  prescribedReps: optional(integer),
  prescribedDuration: optional(integer),
  dropSet: optional(bool),
  resistanceLevel: optional(integer),
  sortOrder: optional(integer),
  repetitionTotal: integer,
  repetition: integer,
  setGroup: optional(integer),
  round: optional(integer),
  burnout: bool,
  spotter: bool,
  eccentric: bool,
  chains: bool,
  flex: optional(bool),
  progressive: optional(bool),
  focus: optional(text),
  skipDemo: bool,
  skipSetup: bool,
  finalSet: bool,
  calibration: bool,
  practice: bool,
  weightPercentage: optional(integer),
  warmUp: optional(bool),
  movementSide: optional(text),
  sideNumber: optional(integer),
  beginTime: dateTime,
  endTime: dateTime,
  /** Duration in seconds, without pauses. */
  duration: integer,
  isUploaded: withDefault(bool, false),
  description: optional(text),
  partnerActivityId: optional(text),
};
export interface WorkoutSetActivity extends Shape<typeof workoutSetActivityFields> {}
/**
 * The second type argument has to name the fields that have a default, here just `isUploaded`.
 */
export const WorkoutSetActivity = record<WorkoutSetActivity, 'isUploaded'>(
  'WorkoutSetActivity',
  workoutSetActivityFields,
);
