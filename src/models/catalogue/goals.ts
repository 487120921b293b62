/*
 * Declares the records for training goals, their relations and the weekly scores measured against
 * them. Each field table feeds both an interface and a codec of the same name, so a changed field
 * reaches the type and the conversion together. Records refer to one another by id strings, except
 * `TrainingEffectGoals`, which embeds its goals and relations.
 */
import { bool, integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withDefault, withKey } from '../kernel/record.ts';

const goalFields = {
  id: text,
  name: text,
  description: text,
  active: withDefault(bool, false),
  filterItemId: optional(text),
};
export interface Goal extends Shape<typeof goalFields> {}
/**
 * The second type argument names the field that has a default, and has to be kept in step with the
 * `withDefault` entries above.
 */
export const Goal = record<Goal, 'active'>('Goal', goalFields);

const goalRelationFields = {
  id: optional(text),
  secondaryGoalIds: withKey('secondary', optional(list(text))),
  tertiaryGoalIds: withKey('tertiary', optional(list(text))),
};
export interface GoalRelation extends Shape<typeof goalRelationFields> {}
export const GoalRelation = record<GoalRelation>('GoalRelation', goalRelationFields);

const trainingEffectGoalsFields = {
  goals: optional(list(Goal)),
  relations: optional(list(GoalRelation)),
};
export interface TrainingEffectGoals extends Shape<typeof trainingEffectGoalsFields> {}
export const TrainingEffectGoals = record<TrainingEffectGoals>(
  'TrainingEffectGoals',
  trainingEffectGoalsFields,
);

/**
 * The JSON key here is `goalID`, while `GoalMetric` below declares its `goalId` without a separate
 * key.
 */
const contentTrainingEffectGoalFields = {
  goalId: withKey('goalID', text),
  score: optional(real),
  rawScore: optional(real),
  goalMet: optional(bool),
};
export interface ContentTrainingEffectGoal extends Shape<typeof contentTrainingEffectGoalFields> {}
export const ContentTrainingEffectGoal = record<ContentTrainingEffectGoal>(
  'ContentTrainingEffectGoal',
  contentTrainingEffectGoalFields,
);

const goalMetricFields = {
  id: text,
  name: optional(text),
  goalId: text,
  description: optional(text),
};
export interface GoalMetric extends Shape<typeof goalMetricFields> {}
export const GoalMetric = record<GoalMetric>('GoalMetric', goalMetricFields);

const userGoalFields = {
  /** Responses use `goalID`, and requests `goalId`. */
  goalId: withKey(['goalID', 'goalId'], optional(text)),
  /** 1 for the member's main goal, 2 for the second, 3 for all others. */
  tier: optional(integer),
};
export interface UserGoal extends Shape<typeof userGoalFields> {}
export const UserGoal = record<UserGoal>('UserGoal', userGoalFields);

/**
 * Week numbers are year * 100 + week, so they sort by time, but their difference isn't a count of
 * weeks: 202401 - 202352 is 49.
 */
const metricScoreFields = {
  userId: text,
  metricId: text,
  score: real,
  /** Year and ISO week: 202415 is the 15th week of 2024. See `weekKeyOf`. */
  weekNumber: integer,
};
export interface MetricScore extends Shape<typeof metricScoreFields> {}
export const MetricScore = record<MetricScore>('MetricScore', metricScoreFields);

/**
 * Shares `userId`, `metricId` and `weekNumber` with `MetricScore`, so a target can be matched to
 * the score of the same member, metric and week.
 */
const targetScoreFields = {
  userId: text,
  metricId: text,
  target: real,
  lowRange: real,
  highRange: real,
  weekNumber: integer,
};
export interface TargetScore extends Shape<typeof targetScoreFields> {}
export const TargetScore = record<TargetScore>('TargetScore', targetScoreFields);
