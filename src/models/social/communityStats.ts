/*
 * Models the community counts for one piece of content, whose `contentId` is the only required
 * field. A missing count stays undefined, so it can be told apart from a real 0.
 */
import { integer, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';
import { User } from './member.ts';

const communityStatsFields = {
  contentId: text,
  contentType: optional(text),
  globalCount: optional(integer),
  followingCount: optional(integer),
  topFollowings: optional(list(User)),
  userId: optional(text),
};
export interface CommunityStats extends Shape<typeof communityStatsFields> {}
export const CommunityStats = record<CommunityStats>('CommunityStats', communityStatsFields);
