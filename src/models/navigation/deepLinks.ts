/*
 * Declares a record of two optional texts, so a link with neither is still valid.
 * `workoutHistoryId` is tied to the key `workoutSummaryId` instead of its own name.
 */
import { text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { keyed, optional, record } from '../kernel/record.ts';

const workoutSummaryDeepLinkFields = {
  workoutHistoryId: keyed('workoutSummaryId', optional(text)),
  workoutId: optional(text),
};
/** What a notification after a workout brings along. */
export interface WorkoutSummaryDeepLink extends Shape<typeof workoutSummaryDeepLinkFields> {}
export const WorkoutSummaryDeepLink = record<WorkoutSummaryDeepLink>(
  'WorkoutSummaryDeepLink',
  workoutSummaryDeepLinkFields,
);
