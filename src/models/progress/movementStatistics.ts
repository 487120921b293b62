/*
 * Declares what is known about a member's performance of single movements: summaries, bests,
 * values per activity, personal records and calibrations. `MovementSummary` is the largest and
 * nests the best values and the history of the one-rep maximum. The other records stand alone and
 * refer to movements and activities by id. Dates differ between the records: some are parsed to a
 * `dateTime`, others stay text.
 */
import { MovementSet, PersonalRecordType } from '../catalogue/movementSet.ts';
import { bool, dateTime, integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';

/**
 * One shape serves three kinds of best value in `MovementSummary`: one-rep maximum, concentric
 * power and total volume. The field that holds it tells what `value` measures.
 */
const maxMovementStatFields = {
  value: optional(real),
  date: optional(dateTime),
  velocity: optional(real),
  weight: optional(real),
};
export interface MaxMovementStat extends Shape<typeof maxMovementStatFields> {}
export const MaxMovementStat = record<MaxMovementStat>('MaxMovementStat', maxMovementStatFields);

/**
 * An entry of `oneRepMaxHistory`. Its `date` is text, unlike the `date` of `MaxMovementStat`, so
 * the two cannot be compared directly.
 */
const movementStatisticFields = {
  oneRepMax: optional(integer),
  date: optional(text),
  workoutHistoryId: optional(text),
};
export interface MovementStatistic extends Shape<typeof movementStatisticFields> {}
export const MovementStatistic = record<MovementStatistic>(
  'MovementStatistic',
  movementStatisticFields,
);

/**
 * Only `movementId` and `totalVolume` are required. `totalDuration` has the JSON key
 * `totalDurationS`, so renaming the property does not affect the JSON, but changing the key does.
 */
const movementSummaryFields = {
  movementId: text,
  movementName: optional(text),
  originalMovementId: optional(text),
  assetId: optional(text),
  description: optional(text),
  totalVolume: real,
  totalWork: optional(integer),
  totalReps: optional(integer),
  totalDuration: withKey('totalDurationS', optional(real)),
  blockNumber: optional(integer),
  blockStart: optional(bool),
  sets: optional(list(MovementSet)),
  lastPerformedDate: optional(dateTime),
  latest1RM: optional(real),
  maxOneRepMax: optional(MaxMovementStat),
  maxConcentricPower: optional(MaxMovementStat),
  maxTotalVolume: optional(MaxMovementStat),
  oneRepMaxHistory: optional(list(MovementStatistic)),
  tenRepSuggestedWeight: optional(real),
  isInactiveMovement: optional(bool),
};
export interface MovementSummary extends Shape<typeof movementSummaryFields> {}
export const MovementSummary = record<MovementSummary>('MovementSummary', movementSummaryFields);

/**
 * The value of one movement in one activity. The movement's id is not repeated here, because
 * `MovementTotalStatistic` holds it for the whole list.
 */
const activityMovementStatisticFields = {
  workoutActivityId: text,
  date: text,
  value: integer,
  blockNumber: optional(integer),
  isCurrentPr: optional(bool),
};
export interface ActivityMovementStatistic extends Shape<typeof activityMovementStatisticFields> {}
export const ActivityMovementStatistic = record<ActivityMovementStatistic>(
  'ActivityMovementStatistic',
  activityMovementStatisticFields,
);

const movementTotalStatisticFields = {
  movementId: text,
  activityMovementStats: list(ActivityMovementStatistic),
};
export interface MovementTotalStatistic extends Shape<typeof movementTotalStatisticFields> {}
export const MovementTotalStatistic = record<MovementTotalStatistic>(
  'MovementTotalStatistic',
  movementTotalStatisticFields,
);

/**
 * `currentPr` is required but `firstPr` is not, so progress since the first record cannot always
 * be calculated.
 */
const personalRecordStatisticFields = {
  firstPr: optional(integer),
  currentPr: integer,
  prType: optional(PersonalRecordType),
  firstSetDate: optional(dateTime),
};
export interface PersonalRecordStatistic extends Shape<typeof personalRecordStatisticFields> {}
export const PersonalRecordStatistic = record<PersonalRecordStatistic>(
  'PersonalRecordStatistic',
  personalRecordStatisticFields,
);

/**
 * `updatedAt` is text here, so it must be parsed before it is compared with a `dateTime`. The
 * weight may be missing although the repetitions are given.
 */
const calibrationFields = {
  updatedAt: text,
  targetBaseWeight: optional(real),
  targetRepCount: integer,
  movementId: text,
};
export interface Calibration extends Shape<typeof calibrationFields> {}
export const Calibration = record<Calibration>('Calibration', calibrationFields);
