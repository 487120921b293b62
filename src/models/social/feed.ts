/*
 * Models the social feed: activities, the reactions to them and the count of each kind of
 * reaction. An activity can carry its counts, the member's workout and their profile.
 * `withReaction` later updates the counts and relies on how the reactions and the count fields are
 * named.
 */
import { WorkoutActivityCard } from '../activity/workoutHistory.ts';
import { integer, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { User } from './member.ts';

/**
 * The keys are the names used in the app, the values those in JSON. The five reactions occur here
 * too, spelled as in `ReactionType`.
 */
export const ActivityType = wireEnum('ActivityType', {
  volumeMilestone: 'VolumeMilestone',
  streakMilestone: 'StreakMilestone',
  workoutMilestone: 'WorkoutMilestone',
  pr: 'PR',
  upcomingAchievement: 'UpcomingAchievement',
  recentAchievement: 'RecentAchievement',
  wexalAnniversary: 'WexalAnniversary',
  birthday: 'Birthday',
  joined: 'Joined',
  workoutCount: 'WorkoutCount',
  totalWorkoutVolume: 'TotalWorkoutVolume',
  muscle: 'Muscle',
  clap: 'Clap',
  heart: 'Heart',
  fire: 'Fire',
  exclamation: 'Exclamation',
  groupPR: 'GroupPR',
  groupFormFeedback: 'GroupFormFeedback',
  highValueMilestone: 'HighValueMilestone',
  none: '',
});
export type ActivityType = MemberOf<typeof ActivityType>;

/**
 * `withReaction` builds the name of a count from these keys: "clap" leads to `clapCount`. A new
 * reaction therefore needs a matching count in `ReactionMetric` and in the zero counts that
 * `withReaction` starts from.
 */
export const ReactionType = wireEnum('ReactionType', {
  muscle: 'Muscle',
  clap: 'Clap',
  heart: 'Heart',
  fire: 'Fire',
  exclamation: 'Exclamation',
});
export type ReactionType = MemberOf<typeof ReactionType>;

/**
 * The counts include the member's own `userReaction`. If it changes from "clap" to "fire" with 3
 * claps and 1 fire, `withReaction` makes that 2 and 2.
 */
const reactionMetricFields = {
  activityId: text,
  muscleCount: integer,
  clapCount: integer,
  heartCount: integer,
  fireCount: integer,
  exclamationCount: integer,
  userReaction: optional(ReactionType),
};
export interface ReactionMetric extends Shape<typeof reactionMetricFields> {}
export const ReactionMetric = record<ReactionMetric>('ReactionMetric', reactionMetricFields);

/**
 * No field is guaranteed, not even `activityId`, so check it before reacting to the activity.
 */
const activityFields = {
  userId: optional(text),
  activityTime: optional(text),
  totalReactions: optional(integer),
  workoutPreview: optional(WorkoutActivityCard),
  activityId: optional(text),
  socialProfileTile: optional(User),
  reactionMetrics: optional(ReactionMetric),
};
export interface Activity extends Shape<typeof activityFields> {}
export const Activity = record<Activity>('Activity', activityFields);

const reactionFields = {
  userId: text,
  activityId: text,
  reactionType: ReactionType,
  profileTile: optional(User),
};
export interface Reaction extends Shape<typeof reactionFields> {}
export const Reaction = record<Reaction>('Reaction', reactionFields);

const userActivityFields = {
  type: ActivityType,
  description: text,
};
export interface UserActivity extends Shape<typeof userActivityFields> {}
export const UserActivity = record<UserActivity>('UserActivity', userActivityFields);
