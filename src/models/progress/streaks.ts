/*
 * Declares a member's streaks: single ones with their totals, and a summary of the current and the
 * longest.
 */
import { dateTime, integer, text } from '../kernel/codecs.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';

/**
 * A text that is neither the current nor the best streak reads as `other`.
 */
export const StreakType = wireEnum(
  'StreakType',
  { current: 'currentStreak', best: 'bestStreak', other: '' },
  { fallback: 'other' },
);
export type StreakType = MemberOf<typeof StreakType>;

/**
 * `end` may be missing, so code must not calculate a length from `start` and `end` without a
 * check.
 */
const streakStatisticFields = {
  start: dateTime,
  end: optional(dateTime),
  streak: integer,
  activeDuration: integer,
  totalDuration: integer,
  totalWorkouts: integer,
};
export interface StreakStatistic extends Shape<typeof streakStatisticFields> {}
export const StreakStatistic = record<StreakStatistic>('StreakStatistic', streakStatisticFields);

/**
 * `maxStreak` is required, but `currentStreak` is not, so its absence must be told apart from 0.
 */
const streaksFields = {
  userId: text,
  currentStreak: optional(integer),
  currentStreakStartDate: optional(dateTime),
  lastUpdatedWeek: optional(dateTime),
  maxStreak: integer,
  maxStreakStartDate: optional(dateTime),
  updatedByActivityId: optional(text),
};
export interface Streaks extends Shape<typeof streaksFields> {}
export const Streaks = record<Streaks>('Streaks', streaksFields);
