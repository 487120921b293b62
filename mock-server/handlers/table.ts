/*
 * Joins the handler groups of the mock server into one flat list. Each group is an array that its
 * own module builds, and loading this module loads them all. The list holds the same handler
 * objects as the groups, one group after another, and keeps the order within each group. A new
 * group needs both an import and a spread below; with the import alone, its endpoints stay out of
 * the list.
 */
import { accountHandlers } from './account.ts';
import { achievementHandlers } from './achievements.ts';
import { appServiceHandlers } from './appServices.ts';
import { articleHandlers } from './articles.ts';
import { bodyScanHandlers } from './bodyScans.ts';
import { calendarHandlers } from './calendar.ts';
import { catalogueHandlers } from './catalogue.ts';
import { challengeHandlers } from './challenges.ts';
import { chartHandlers } from './charts.ts';
import { clipHandlers } from './clips.ts';
import { coachChatHandlers } from './coachChat.ts';
import { customWorkoutHandlers } from './customWorkouts.ts';
import { deviceHandlers } from './device.ts';
import { enrollmentHandlers } from './enrollments.ts';
import { exploreHandlers } from './explore.ts';
import { favoriteHandlers } from './favorites.ts';
import { feedHandlers } from './feed.ts';
import { filterHandlers } from './filters.ts';
import { goalScoreHandlers } from './goalScores.ts';
import type { MockHandler } from './handler.ts';
import { heartRateHandlers } from './heartRates.ts';
import { historyHandlers } from './history.ts';
import { infoVidHandlers } from './infoVids.ts';
import { leaderboardHandlers } from './leaderboards.ts';
import { mediaHandlers } from './media.ts';
import { membershipHandlers } from './membership.ts';
import { movementStatisticHandlers } from './movementStatistics.ts';
import { otherServiceHandlers } from './otherServices.ts';
import { outsideActivityHandlers } from './outsideActivities.ts';
import { pictureHandlers } from './pictures.ts';
import { programHandlers } from './programs.ts';
import { recordingHandlers } from './recordings.ts';
import { sharingHandlers } from './sharing.ts';
import { shopHandlers } from './shop.ts';
import { signInHandlers } from './signIn.ts';
import { signUpHandlers } from './signUps.ts';
import { socialHandlers } from './social.ts';
import { statisticHandlers } from './statistics.ts';
import { strengthScoreHandlers } from './strengthScores.ts';
import { surveyHandlers } from './surveys.ts';
import { telemetryHandlers } from './telemetry.ts';
import { timelineHandlers } from './timelines.ts';
import { trainerHandlers } from './trainer.ts';
import { webPageHandlers } from './webPages.ts';
import { workoutHandlers } from './workouts.ts';
import { yearInReviewHandlers } from './yearInReview.ts';

/**
 * The spreads run once, when this module loads, so a handler that is pushed to a group's array
 * later does not appear here. They also need every group to be initialized by then: a group's
 * module that imports this table creates a cycle, which can fail at startup, depending on which
 * module loads first. Nothing here merges or reports duplicates, so two handlers with the same
 * path and method both end up in the list. `readonly` is checked by the compiler only and does not
 * freeze the array.
 */
export const handlers: readonly MockHandler[] = [
  ...accountHandlers,
  ...achievementHandlers,
  ...appServiceHandlers,
  ...articleHandlers,
  ...bodyScanHandlers,
  ...calendarHandlers,
  ...catalogueHandlers,
  ...challengeHandlers,
  ...chartHandlers,
  ...clipHandlers,
  ...coachChatHandlers,
  ...customWorkoutHandlers,
  ...deviceHandlers,
  ...enrollmentHandlers,
  ...exploreHandlers,
  ...favoriteHandlers,
  ...feedHandlers,
  ...filterHandlers,
  ...goalScoreHandlers,
  ...heartRateHandlers,
  ...historyHandlers,
  ...infoVidHandlers,
  ...leaderboardHandlers,
  ...mediaHandlers,
  ...membershipHandlers,
  ...movementStatisticHandlers,
  ...otherServiceHandlers,
  ...outsideActivityHandlers,
  ...pictureHandlers,
  ...programHandlers,
  ...recordingHandlers,
  ...sharingHandlers,
  ...shopHandlers,
  ...signInHandlers,
  ...signUpHandlers,
  ...socialHandlers,
  ...statisticHandlers,
  ...strengthScoreHandlers,
  ...surveyHandlers,
  ...timelineHandlers,
  ...telemetryHandlers,
  ...trainerHandlers,
  ...webPageHandlers,
  ...workoutHandlers,
  ...yearInReviewHandlers,
];
