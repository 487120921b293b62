/*
 * Models a challenge and a member's enrollment in it. The enrollment is the outer record: it can
 * carry the challenge itself and the progress, which in turn wraps the count of workout days.
 */
import { integer, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';

/** The challenge that members can join after their first workout. */
export const NEW_MEMBER_CHALLENGE = 'e70d54f6-0de6-471b-80dc-4da78ca77015';

const challengeFields = {
  id: text,
  name: optional(text),
  description: optional(text),
};
export interface Challenge extends Shape<typeof challengeFields> {}
export const Challenge = record<Challenge>('Challenge', challengeFields);

/**
 * Both numbers are required together. Missing progress is expressed one level up, where
 * `workoutDays` is undefined, so it can be told apart from 0 days.
 */
const progressWorkoutDaysFields = {
  days: integer,
  target: integer,
};
export interface ProgressWorkoutDays extends Shape<typeof progressWorkoutDaysFields> {}
export const ProgressWorkoutDays = record<ProgressWorkoutDays>(
  'ProgressWorkoutDays',
  progressWorkoutDaysFields,
);

const challengeProgressFields = {
  workoutDays: optional(ProgressWorkoutDays),
};
export interface ChallengeProgress extends Shape<typeof challengeProgressFields> {}
export const ChallengeProgress = record<ChallengeProgress>(
  'ChallengeProgress',
  challengeProgressFields,
);

/**
 * Only `id` is required. `challengeId` and `challenge` are independent, so either can be present
 * without the other. The two dates stay plain text and need parsing before any comparison of
 * times.
 */
const challengeEnrollmentFields = {
  id: text,
  userId: optional(text),
  challengeId: optional(text),
  startDate: optional(text),
  deadlineDate: optional(text),
  progress: optional(ChallengeProgress),
  challenge: optional(Challenge),
};
export interface ChallengeEnrollment extends Shape<typeof challengeEnrollmentFields> {}
export const ChallengeEnrollment = record<ChallengeEnrollment>(
  'ChallengeEnrollment',
  challengeEnrollmentFields,
);
