/*
 * Finds the reducer for a response by endpoint and method and merges its changes with those that
 * keep the followed members up to date. The rows of all areas are grouped by endpoint once, when
 * the module loads, and `reduceResponse` then looks them up for each response.
 */
import type { Endpoint } from '#models/api/endpoint.ts';
import { alignOwnWorkouts } from '#store/changes/ownWorkouts.ts';
import { accountRows } from './account.ts';
import { achievementRows } from './achievements.ts';
import { activityRows } from './activities.ts';
import { articleReactionRows } from './articleReactions.ts';
import { articleRows } from './articles.ts';
import { catalogueRows } from './catalogue.ts';
import { chatRows } from './chat.ts';
import { enrollmentRows } from './enrollments.ts';
import { exploreRows } from './explore.ts';
import { feedRows } from './feed.ts';
import { updateFollows } from './follows.ts';
import { goalRows } from './goals.ts';
import { historyRows } from './history.ts';
import { infoVidRows } from './infoVids.ts';
import { leaderboardRows } from './leaderboards.ts';
import { liveRows } from './live.ts';
import { membershipRows } from './membership.ts';
import { movementStatisticRows } from './movementStatistics.ts';
import { programRows } from './programs.ts';
import { recordingRows } from './recordings.ts';
import type { ResponseReducer, ResponseRow } from './rows.ts';
import { scheduleRows } from './schedule.ts';
import { sharingRows } from './sharing.ts';
import { socialRows } from './social.ts';
import { statisticRows } from './statistics.ts';
import { strengthScoreRows } from './strengthScores.ts';
import { termsRows } from './terms.ts';
import { workoutRows } from './workouts.ts';

const rows = new Map<Endpoint, ResponseRow[]>();
// Rows for the same endpoint are appended, not replaced, so they keep the order in which their
// lists name them.
for (const row of [
  accountRows,
  achievementRows,
  activityRows,
  articleReactionRows,
  articleRows,
  catalogueRows,
  chatRows,
  enrollmentRows,
  exploreRows,
  feedRows,
  goalRows,
  historyRows,
  infoVidRows,
  leaderboardRows,
  liveRows,
  membershipRows,
  movementStatisticRows,
  programRows,
  recordingRows,
  scheduleRows,
  sharingRows,
  socialRows,
  statisticRows,
  strengthScoreRows,
  termsRows,
  workoutRows,
].flat())
  rows.set(row.endpoint, [...(rows.get(row.endpoint) ?? []), row]);

/**
 * Returns the changes of the state for a response. Responses of endpoints without a reducer are
 * only used by their callers.
 */
export const reduceResponse: ResponseReducer = (state, exchange) => {
  const { endpoint, method } = exchange.request;
  // Only the first matching row is used, and a row without methods matches every method. It must
  // therefore stand behind the more specific rows of its endpoint.
  const row = rows.get(endpoint)?.find(({ methods }) => methods?.includes(method) ?? true);
  // Where both sides change the same field, the row's reducer wins because it's spread last.
  // Without a row, only the changes of the followed members remain.
  const changes = { ...updateFollows(state, exchange), ...row?.reduce(state, exchange) };
  // This step comes last because it needs the merged changes next to the state before them.
  return alignOwnWorkouts(state, changes);
};
