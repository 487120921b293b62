/*
 * Describes the questions put to members and the kinds of positive engagement. The records nest: a
 * `SurveyWrapper` lists surveys, and a `Survey` lists its prompts, so each is defined after the
 * one it contains. `WorkoutSurveyPrompt` and `PositiveEngagementType` are independent of that
 * chain.
 */
import { bool, integer, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

/**
 * Keys and values are equal here, but they play different parts: code uses the key, and the value
 * is the text exchanged. Renaming a key should leave its value as it is.
 */
export const PositiveEngagementType = wireEnum('PositiveEngagementType', {
  articleSaved: 'articleSaved',
  articleShared: 'articleShared',
  articleLiked: 'articleLiked',
  workoutSaved: 'workoutSaved',
  workoutShared: 'workoutShared',
  programSaved: 'programSaved',
  programShared: 'programShared',
  contentShared: 'contentShared',
  finishedOnTheGoWorkout: 'finishedOnTheGoWorkout',
  finishedLumeroWorkout: 'finishedLumeroWorkout',
  reactedToActivity: 'reactedToActivity',
  sharedLumeroFormFeedback: 'sharedLumeroFormFeedback',
});
export type PositiveEngagementType = MemberOf<typeof PositiveEngagementType>;

/**
 * `type` is plain text and not an enum, so the compiler can't tell whether code handles all kinds
 * of prompts.
 */
const feedbackPromptFields = {
  id: text,
  text: text,
  type: text,
  responseOptions: optional(list(text)),
  isMultiSelect: optional(bool),
};
export interface FeedbackPrompt extends Shape<typeof feedbackPromptFields> {}
export const FeedbackPrompt = record<FeedbackPrompt>('FeedbackPrompt', feedbackPromptFields);

const surveyFields = {
  id: text,
  header: optional(text),
  stars: optional(integer),
  prompts: optional(list(FeedbackPrompt)),
  skippable: optional(bool),
};
export interface Survey extends Shape<typeof surveyFields> {}
export const Survey = record<Survey>('Survey', surveyFields);

/**
 * `surveys` can be undefined even if `showStars` is true.
 */
const surveyWrapperFields = {
  showStars: bool,
  surveys: optional(list(Survey)),
};
export interface SurveyWrapper extends Shape<typeof surveyWrapperFields> {}
export const SurveyWrapper = record<SurveyWrapper>('SurveyWrapper', surveyWrapperFields);

/**
 * The two flags are independent: a prompt can have both, one or neither.
 */
const workoutSurveyPromptFields = {
  id: text,
  text: text,
  showInput: bool,
  showScale: bool,
};
export interface WorkoutSurveyPrompt extends Shape<typeof workoutSurveyPromptFields> {}
export const WorkoutSurveyPrompt = record<WorkoutSurveyPrompt>(
  'WorkoutSurveyPrompt',
  workoutSurveyPromptFields,
);
