import { Gender } from '../account/userInfo.ts';
import { ageInYears, dayOf } from '../kernel/calendarDay.ts';
import { bool, dateTime, integer, longInteger, real, text } from '../kernel/codecs.ts';
import { formatDateTime } from '../kernel/dateTime.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withDefault } from '../kernel/record.ts';

/**
 * The leaderboard that ranks by days with a workout and by time in the last 30 days. The other one
 * ranks by time alone.
 */
export const DAYS_AND_TIME_LEADERBOARD = 'f8fb8884-7ab1-422a-9826-d0b80c58923a';

const leaderboardFields = {
  id: text,
  displayName: text,
};
export interface Leaderboard extends Shape<typeof leaderboardFields> {}
export const Leaderboard = record<Leaderboard>('Leaderboard', leaderboardFields);

const leaderboardMemberFields = {
  username: text,
  userId: text,
  rank: integer,
  score: real,
  leaderboardId: text,
  dateOfBirth: optional(dateTime),
  sex: optional(Gender),
  assetId: optional(text),
  facebookId: optional(longInteger),
  isFollowing: withDefault(bool, false),
  totalDays: optional(integer),
  /** Duration in minutes. */
  totalDuration: optional(integer),
};
export interface LeaderboardMember extends Shape<typeof leaderboardMemberFields> {}
export const LeaderboardMember = record<LeaderboardMember, 'isFollowing'>(
  'LeaderboardMember',
  leaderboardMemberFields,
);

/**
 * Returns the age. The server sends a birth date as the midnight at which it begins, either in UTC
 * or in local time.
 */
export function leaderboardMemberAge({ dateOfBirth }: LeaderboardMember): number | undefined {
  if (dateOfBirth === undefined) return undefined;
  const utc = formatDateTime(dateOfBirth);
  return ageInYears(utc.endsWith('T00:00:00.000Z') ? utc : dayOf(dateOfBirth));
}
