/*
 * Models live workouts, the sign-ups for workouts and the members taking part with their scores.
 * The records refer to each other by ids such as `workoutId` and `userId` and don't contain one
 * another.
 */
import { Gender } from '../account/userInfo.ts';
import { LiveType } from '../catalogue/traits.ts';
import { bool, dateTime, integer, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';
import { UserActivity } from '../social/feed.ts';

/**
 * The time in `utcScheduledAt` has the key `scheduledAt` in JSON, so searching the server's data
 * for the property name finds nothing.
 */
const liveWorkoutFields = {
  id: text,
  createdAt: optional(dateTime),
  updatedAt: optional(dateTime),
  visibleAt: optional(dateTime),
  utcScheduledAt: withKey('scheduledAt', optional(dateTime)),
  workoutId: text,
  timelineId: text,
  studioTimelineId: optional(text),
  liveSessionId: optional(text),
  url: text,
  ingestEndpoint: text,
  sectionGroupId: optional(text),
  assetId: optional(text),
  duration: optional(integer),
  liveType: optional(LiveType),
};
export interface LiveWorkout extends Shape<typeof liveWorkoutFields> {}
export const LiveWorkout = record<LiveWorkout>('LiveWorkout', liveWorkoutFields);

/**
 * `studioLiveSessionId` and `workoutId` are both optional, so code that looks up the workout has
 * to cope with neither being there.
 */
const workoutSignUpFields = {
  id: text,
  createdAt: optional(dateTime),
  updatedAt: optional(dateTime),
  deletedAt: optional(dateTime),
  userId: text,
  studioLiveSessionId: optional(text),
  workoutId: optional(text),
  plannedDate: optional(dateTime),
  workoutActivityId: optional(text),
};
export interface WorkoutSignUp extends Shape<typeof workoutSignUpFields> {}
export const WorkoutSignUp = record<WorkoutSignUp>('WorkoutSignUp', workoutSignUpFields);

/**
 * `isFollowing` stays undefined if it is missing, whereas `LeaderboardMember` turns that into
 * false. `dateOfBirth` is text here, not a parsed time, so `leaderboardMemberAge` can't take this
 * record.
 */
const workoutMemberFields = {
  userId: text,
  nickname: text,
  avatarUrl: optional(text),
  score: integer,
  gender: optional(Gender),
  dateOfBirth: optional(text),
  location: optional(text),
  activity: optional(UserActivity),
  isFollowing: optional(bool),
};
export interface WorkoutMember extends Shape<typeof workoutMemberFields> {}
export const WorkoutMember = record<WorkoutMember>('WorkoutMember', workoutMemberFields);
