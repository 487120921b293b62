/*
 * Decides which rows the home tab shows, and in which order. The table gives each row a condition
 * on the state and the day, and selectMatching evaluates them all and keeps the names that pass.
 * The order of the keys is the order on the screen, so moving an entry moves its row.
 */
import { selectNewMemberChallenge } from '#features/challenges/newMemberChallenge.ts';
import { selectFeatureFlag } from '#store/featureFlags.ts';
import { selectSignedInMember } from '#store/member.ts';
import { selectIncompleteIntroInfoVidTiles, selectIsClinicAccount } from '#store/selectors.ts';
import { homeAlerts } from './alerts/homeAlerts.ts';
import type { Condition } from './conditions.ts';
import { always, selectMatching, unlessClinic } from './conditions.ts';
import { homePromos } from './promos/homePromos.ts';
import { selectHasNoStrengthScore, selectHasYearInReviewStats } from './selectors.ts';

/**
 * Three rows share this condition, so they disappear together as soon as the member has a strength
 * score or has no introduction video left.
 */
const isNew: Condition = (state) =>
  selectHasNoStrengthScore(state) && selectIncompleteIntroInfoVidTiles(state).length > 0;

/**
 * Also true for members who have opted in but have no username. The leaderboard row negates this
 * condition, so the two rows never show together.
 */
const isInvitedToLeaderboard: Condition = (state) => {
  const { userSettings, leaderboardIntroTileHidden: isHidden, optedIntoLeaderboard } = state;
  // The answer isn't known yet. An invitation shown now might have to disappear again.
  if (!userSettings || optedIntoLeaderboard === undefined) return false;
  if (userSettings.hasSeenLeaderboardIntroTile || isHidden) return false;
  return !optedIntoLeaderboard || !selectSignedInMember(state)?.username;
};

/** The conditions of all rows on the home tab, from top to bottom. */
const conditions = {
  title: selectIsClinicAccount,
  today: unlessClinic(always),
  alerts: (state, today) => homeAlerts(state, today).length > 0,
  introductionVideos: isNew,
  promos: (state, today) => homePromos(state, today).length > 0,
  onTheGoWorkouts: isNew,
  coaches: isNew,
  newMemberChallenge: unlessClinic((state) => selectNewMemberChallenge(state) !== undefined),
  // Needs both the scores and the metrics. Clinic members get this row too, as it isn't wrapped in
  // unlessClinic.
  trainingGoals: ({ targetScores, goalMetrics }) => !!targetScores?.size && !!goalMetrics?.length,
  monthlyReviewAndStreak: unlessClinic(always),
  strengthScore: always,
  muscleReadiness: unlessClinic((state) => !!state.muscleReadiness?.length),
  achievements: unlessClinic(always),
  leaderboardInvitation: unlessClinic(isInvitedToLeaderboard),
  leaderboard: unlessClinic(
    (state, today) => !isInvitedToLeaderboard(state, today) && state.optedIntoLeaderboard === true,
  ),
  progressTotals: always,
  articles: (state) =>
    selectFeatureFlag('mobile_disable_for_you_tab')(state) && !!state.articles?.size,
  yearInReview: unlessClinic(
    (state) =>
      selectHasYearInReviewStats(state) && state.userSettings?.hasSeenYearInReviewBanner === true,
  ),
} satisfies Record<string, Condition>;

export type HomeRow = keyof typeof conditions;

/**
 * The last result is kept inside this one function, so all callers share it.
 */
export const homeRows = selectMatching(conditions);
