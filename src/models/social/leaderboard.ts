import { bool, dateTime, integer, longInteger, real, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { initially, optional, record } from '../kernel/record.ts';
import { Gender } from '../account/session.ts';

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
  isFollowing: initially(bool, false),
  totalDays: optional(integer),
  totalDuration: optional(integer),
};
export interface LeaderboardMember extends Shape<typeof leaderboardMemberFields> {}
export const LeaderboardMember = record<LeaderboardMember, 'isFollowing'>(
  'LeaderboardMember',
  leaderboardMemberFields,
);
