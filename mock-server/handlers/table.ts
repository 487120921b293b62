import { accountAnswers } from './account.ts';
import { achievementAnswers } from './achievements.ts';
import { appServiceAnswers } from './appServices.ts';
import { articleAnswers } from './articles.ts';
import { bodyScanAnswers } from './bodyScans.ts';
import { calendarAnswers } from './calendar.ts';
import { catalogueAnswers } from './catalogue.ts';
import { challengeAnswers } from './challenges.ts';
import { chartAnswers } from './charts.ts';
import { clipAnswers } from './clips.ts';
import { coachChatAnswers } from './coachChat.ts';
import { customWorkoutAnswers } from './customWorkouts.ts';
import { deviceAnswers } from './device.ts';
import { enrollmentAnswers } from './enrollments.ts';
import { exploreAnswers } from './explore.ts';
import { favoriteAnswers } from './favorites.ts';
import { feedAnswers } from './feed.ts';
import { filterAnswers } from './filters.ts';
import { goalScoreAnswers } from './goalScores.ts';
import { heartRateAnswers } from './heartRates.ts';
import { historyAnswers } from './history.ts';
import { infoVidAnswers } from './infoVids.ts';
import { leaderboardAnswers } from './leaderboards.ts';
import { mediaAnswers } from './media.ts';
import { membershipAnswers } from './membership.ts';
import { movementStatisticAnswers } from './movementStatistics.ts';
import { otherServiceAnswers } from './otherServices.ts';
import { outsideActivityAnswers } from './outsideActivities.ts';
import { pictureAnswers } from './pictures.ts';
import { programAnswers } from './programs.ts';
import { recordingAnswers } from './recordings.ts';
import type { MockHandler } from './row.ts';
import { sharingAnswers } from './sharing.ts';
import { shopAnswers } from './shop.ts';
import { signInAnswers } from './signIn.ts';
import { signUpAnswers } from './signUps.ts';
import { socialAnswers } from './social.ts';
import { statisticAnswers } from './statistics.ts';
import { strengthScoreAnswers } from './strengthScores.ts';
import { surveyAnswers } from './surveys.ts';
import { telemetryAnswers } from './telemetry.ts';
import { timelineAnswers } from './timelines.ts';
import { trainerAnswers } from './trainer.ts';
import { webPageAnswers } from './webPages.ts';
import { workoutAnswers } from './workouts.ts';
import { yearInReviewAnswers } from './yearInReview.ts';

export const rows: readonly MockHandler[] = [
  ...accountAnswers,
  ...achievementAnswers,
  ...appServiceAnswers,
  ...articleAnswers,
  ...bodyScanAnswers,
  ...calendarAnswers,
  ...catalogueAnswers,
  ...challengeAnswers,
  ...chartAnswers,
  ...clipAnswers,
  ...coachChatAnswers,
  ...customWorkoutAnswers,
  ...deviceAnswers,
  ...enrollmentAnswers,
  ...exploreAnswers,
  ...favoriteAnswers,
  ...feedAnswers,
  ...filterAnswers,
  ...goalScoreAnswers,
  ...heartRateAnswers,
  ...historyAnswers,
  ...infoVidAnswers,
  ...leaderboardAnswers,
  ...mediaAnswers,
  ...membershipAnswers,
  ...movementStatisticAnswers,
  ...otherServiceAnswers,
  ...outsideActivityAnswers,
  ...pictureAnswers,
  ...programAnswers,
  ...recordingAnswers,
  ...sharingAnswers,
  ...shopAnswers,
  ...signInAnswers,
  ...signUpAnswers,
  ...socialAnswers,
  ...statisticAnswers,
  ...strengthScoreAnswers,
  ...surveyAnswers,
  ...timelineAnswers,
  ...telemetryAnswers,
  ...trainerAnswers,
  ...webPageAnswers,
  ...workoutAnswers,
  ...yearInReviewAnswers,
];
