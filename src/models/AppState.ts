/*
 * Defines the whole saved state of the app as one record, from the session and unsent work to
 * cached catalogue, progress and social data. A single table pairs each field with its codec;
 * `Shape` derives the static type from it and `record` the value used at run time, so the two
 * can't drift apart. Most fields are `optional`, which keeps "not loaded yet" distinct from an
 * empty list or map. A few, such as `follows` and `unsentWork`, are plain collections that are
 * expected to be there, and some have a default.
 */
import { AppDetails, Environment, UserFeatureGroup } from './account/app.ts';
import { BodyMeasurement, BodyMeasurementUpload } from './account/body.ts';
import { FeatureFlagType } from './account/featureFlags.ts';
import { Order, Subscriber, Subscription } from './account/membership.ts';
import { FriendbuyFriend } from './account/referrals.ts';
import { SecureStorage } from './account/session.ts';
import { Capability, Strava, UserReminderSettings, UserSettings } from './account/settings.ts';
import { PasswordDetails, SignUpAnswers } from './account/signUp.ts';
import { TermsOfService, TermsOfServiceRecord } from './account/terms.ts';
import { UnsentWork } from './account/unsentWork.ts';
import { SetWithFeedbackMetadata, TriggeredFeedbackWithScore } from './activity/formFeedback.ts';
import { HeartRates, HeartRateZones } from './activity/heartRate.ts';
import { WorkoutSetActivitiesUpload } from './activity/setActivity.ts';
import { PositiveEngagementType } from './activity/survey.ts';
import {
  OngoingWorkoutState,
  WorkoutActivity,
  WorkoutActivityData,
} from './activity/workoutActivity.ts';
import { WorkoutHistory } from './activity/workoutHistory.ts';
import { DraftWorkout } from './builder/draft.ts';
import { AdjustmentItem, AdjustmentOption, AdjustmentPresets } from './catalogue/adjustments.ts';
import { Article, ArticleReaction } from './catalogue/article.ts';
import { Coach } from './catalogue/coach.ts';
import { Favorite } from './catalogue/favorite.ts';
import { FilterOption } from './catalogue/filters.ts';
import {
  Goal,
  GoalMetric,
  MetricScore,
  TargetScore,
  TrainingEffectGoals,
} from './catalogue/goals.ts';
import { InfoVid, InfoVidTile } from './catalogue/infoVid.ts';
import { Movement } from './catalogue/movement.ts';
import {
  Program,
  ProgramEnrollment,
  ProgramSubscription,
  ProgramWorkout,
} from './catalogue/program.ts';
import { Recommendation, Tile, TileGroup } from './catalogue/tile.ts';
import { StrengthScoreType } from './catalogue/traits.ts';
import { TrainingType, Workout } from './catalogue/workout.ts';
import { UnsentQuestion } from './chat/chat.ts';
import { HealthExport, HealthKitExternalWorkout } from './devices/health.ts';
import { HRMDevice } from './devices/heartRateMonitor.ts';
import { bool, dateTime, integer, nullable, real, text } from './kernel/codecs.ts';
import { distinctList, list, map, set } from './kernel/collections.ts';
import type { Shape } from './kernel/record.ts';
import { optional, record, withDefault } from './kernel/record.ts';
import { AchievementCategory, AchievementStats, UserAchievement } from './progress/achievements.ts';
import { Chart } from './progress/charts.ts';
import { ComplicationsData } from './progress/complications.ts';
import {
  Calibration,
  MovementSummary,
  MovementTotalStatistic,
  PersonalRecordStatistic,
} from './progress/movementStatistics.ts';
import { MuscleGroupUtilization } from './progress/muscles.ts';
import {
  DailyMetrics,
  Statistic,
  StatisticTotals,
  StatisticType,
  WeeklyTargetStatistics,
} from './progress/statistics.ts';
import { Streaks, StreakStatistic, StreakType } from './progress/streaks.ts';
import {
  StrengthScoreActivity,
  StrengthScoreDistribution,
  StrengthScoreRegionActivity,
} from './progress/strengthScore.ts';
import { YearInReviewStat } from './progress/yearInReview.ts';
import { Calendar } from './schedule/calendar.ts';
import { Challenge, ChallengeEnrollment } from './schedule/challenge.ts';
import { LiveWorkout, WorkoutMember, WorkoutSignUp } from './schedule/live.ts';
import { CommunityStats } from './social/communityStats.ts';
import { Activity, Reaction, ReactionMetric } from './social/feed.ts';
import { Leaderboard, LeaderboardMember } from './social/leaderboard.ts';
import {
  Permissions,
  Profile,
  RelationshipStats,
  ReportingReasonCategory,
  SocialPermission,
  SocialSettings,
  User,
} from './social/member.ts';
import { SharingRecord } from './social/sharing.ts';

// The format of saved files is fixed, so this record keeps all fields and their names, even those
// that the app only writes or doesn't use.
const appStateFields = {
  secureStorage: SecureStorage,
  /** The id of the member whose data this is. Stays set when the session expires. */
  memberId: optional(text),
  /** Unsent work of members who have logged out, by member id. Restored when they sign in again. */
  unsentWork: map(text, UnsentWork),
  /** Set while a sign-up is in progress, from the first request until the profile is complete. */
  unfinishedSignUp: optional(SignUpAnswers),
  appDetails: AppDetails,
  environmentOverride: optional(Environment),
  proxyHost: optional(text),
  proxyPort: optional(text),
  workoutHistories: optional(list(WorkoutHistory)),
  totalWorkoutHistories: optional(integer),
  workoutHistoryDetails: withDefault(optional(map(text, WorkoutHistory)), new Map()),
  totalVolume: optional(real),
  tileGroups: optional(list(TileGroup)),
  workouts: optional(map(text, Workout)),
  workoutsCommunityStats: optional(map(text, CommunityStats)),
  programs: optional(map(text, Program)),
  promotedPrograms: optional(list(Program)),
  programsCommunityStats: optional(map(text, CommunityStats)),
  coaches: optional(map(text, Coach)),
  goals: optional(map(text, Goal)),
  trainingEffectGoals: optional(TrainingEffectGoals),
  trainingTypes: optional(map(text, TrainingType)),
  trainingTypesWorkouts: optional(map(text, list(Tile))),
  trainingTypesWorkoutTotals: optional(map(text, integer)),
  trainingTypeProTips: optional(map(text, list(InfoVidTile))),
  trainingTypeInfoVids: optional(map(text, InfoVid)),
  golfWorkoutsTotal: optional(integer),
  golfWorkouts: optional(list(Tile)),
  movements: optional(map(text, Movement)),
  enrolledInProgram: optional(bool),
  currentProgramSubscriptionId: optional(text),
  lastProgramSubscriptionId: optional(text),
  programSubscriptions: optional(map(text, ProgramSubscription)),
  programEnrollments: optional(map(text, ProgramEnrollment)),
  recommendations: optional(list(Recommendation)),
  movementDetails: optional(map(text, MovementSummary)),
  strengthScoreActivityAllTimeDifference: optional(real),
  strengthScoreActivityAllTime: optional(list(StrengthScoreActivity)),
  strengthScoreUniqueActivityAllTime: optional(list(StrengthScoreActivity)),
  strengthScoreActivityPastMonth: optional(list(StrengthScoreActivity)),
  strengthScoreActivityPast6Months: optional(list(StrengthScoreActivity)),
  lastYearStrengthScoreActivities: optional(list(StrengthScoreActivity)),
  currentStrengthScores: optional(map(text, map(StrengthScoreType, StrengthScoreRegionActivity))),
  workoutActivityToStrengthScore: optional(map(text, nullable(StrengthScoreActivity))),
  calibrationResults: optional(map(text, list(Calibration))),
  statistics: optional(map(StatisticType, Statistic)),
  programSubscriptionStatistics: withDefault(
    optional(map(text, nullable(ProgramSubscription))),
    new Map(),
  ),
  featureFlagsLaunchDarkly: optional(map(FeatureFlagType, bool)),
  featureFlagOverrides: optional(map(FeatureFlagType, bool)),
  userStreaks: optional(map(text, Streaks)),
  strava: optional(Strava),
  userWorkouts: optional(list(Workout)),
  dailyLift: optional(Workout),
  totalUserWorkouts: optional(integer),
  userPrograms: optional(list(Program)),
  draftUserPrograms: optional(list(Program)),
  /** The workout that the member is building. */
  draftWorkout: optional(DraftWorkout),
  programsWithMovement: withDefault(optional(map(text, list(Tile))), new Map()),
  workoutsWithMovement: withDefault(optional(map(text, list(Tile))), new Map()),
  customWorkoutFilterResults: optional(list(Tile)),
  totalCustomWorkoutFilterResults: optional(integer),
  workoutFilterResults: optional(list(Tile)),
  totalWorkoutFilterResults: optional(integer),
  programWorkoutFilterResults: optional(list(Tile)),
  totalProgramWorkoutFilterResults: optional(integer),
  onTheGoWorkoutFilterResults: optional(list(Tile)),
  totalOnTheGoWorkoutFilterResults: optional(integer),
  onTheGoProgramWorkoutFilterResults: optional(list(Tile)),
  totalOnTheGoProgramWorkoutFilterResults: optional(integer),
  programFilterResults: optional(list(Tile)),
  totalProgramFilterResults: optional(integer),
  workoutFilterSuggestions: optional(list(Tile)),
  programWorkoutFilterSuggestions: optional(list(Tile)),
  onTheGoWorkoutFilterSuggestions: optional(list(Tile)),
  onTheGoProgramWorkoutFilterSuggestions: optional(list(Tile)),
  programFilterSuggestions: optional(list(Tile)),
  suggestedArticleIds: optional(list(text)),
  passwordDetails: optional(PasswordDetails),
  favorites: optional(list(Favorite)),
  completedWorkouts: optional(list(text)),
  completedPrograms: optional(list(text)),
  workoutFilterOptions: optional(list(FilterOption)),
  programFilterOptions: optional(list(FilterOption)),
  articleFilterOptions: optional(list(FilterOption)),
  termsOfService: optional(TermsOfService),
  privacyPolicy: optional(TermsOfService),
  legacyToS: optional(TermsOfService),
  tosById: optional(map(text, TermsOfService)),
  successfulReferrals: optional(integer),
  invitedFriends: optional(list(FriendbuyFriend)),
  streakStatistics: optional(map(StreakType, StreakStatistic)),
  userDailyMetrics: optional(map(text, list(DailyMetrics))),
  exploreProgramTileGroups: optional(list(TileGroup)),
  exploreWorkoutTileGroups: optional(list(TileGroup)),
  exploreOnTheGoTileGroups: optional(list(TileGroup)),
  exploreOnTheGoGolfProTips: optional(list(Tile)),
  exploreOnTheGoGolfProTipsTotal: optional(integer),
  overflowTiles: optional(map(text, list(Tile))),
  explorePersonalizedTileGroups: optional(list(TileGroup)),
  exploreSearchTileGroups: optional(list(TileGroup)),
  exploreSearchText: optional(text),
  workoutsWithCoach: optional(map(text, list(Tile))),
  greatestProgramsWithCoach: optional(map(text, TileGroup)),
  trendingWorkoutsWithCoach: optional(map(text, TileGroup)),
  programsWithCoach: optional(map(text, list(Tile))),
  achievementCategories: optional(list(AchievementCategory)),
  achievementStats: optional(AchievementStats),
  userAchievements: optional(map(text, list(UserAchievement))),
  achievementsYearInReview: optional(list(UserAchievement)),
  recentAchievements: optional(list(UserAchievement)),
  viewedAchievementIds: optional(set(text)),
  leaderboardIntroTileHidden: optional(bool),
  miniLeaderboards: optional(map(text, map(text, list(LeaderboardMember)))),
  leaderboardRanks: optional(map(text, map(text, LeaderboardMember))),
  leaderboards: optional(list(Leaderboard)),
  totalLeaderboardMembers: optional(map(text, integer)),
  topLeaderboardMembers: optional(map(text, list(LeaderboardMember))),
  bottomLeaderboardMembers: optional(map(text, list(LeaderboardMember))),
  optedIntoLeaderboard: optional(bool),
  profileImageId: optional(text),
  heartRateZones: optional(HeartRateZones),
  workoutActivityHeartRates: optional(map(text, HeartRates)),
  ongoingWorkoutActivityId: optional(text),
  ongoingWorkoutState: optional(OngoingWorkoutState),
  workoutActivities: optional(map(text, WorkoutActivity)),
  workoutActivityData: optional(map(text, WorkoutActivityData)),
  userSettings: optional(UserSettings),
  strengthScoreDistributions: optional(map(text, nullable(StrengthScoreDistribution))),
  workoutMuscleUtilizations: optional(map(text, list(MuscleGroupUtilization))),
  workoutSummaryMuscleUtilizations: optional(map(text, list(MuscleGroupUtilization))),
  muscleReadiness: optional(list(MuscleGroupUtilization)),
  programAdjustments: optional(map(text, list(AdjustmentOption))),
  monthlyAchievements: optional(map(text, list(UserAchievement))),
  monthlyStatistics: optional(map(text, map(StatisticType, Statistic))),
  monthlyTopCoaches: optional(map(text, list(Coach))),
  adjustmentItems: optional(distinctList(AdjustmentItem)),
  hasSeenMonthlyReview: optional(map(text, bool)),
  movementMuscleUtilizations: optional(map(text, list(MuscleGroupUtilization))),
  movementWorkStatistics: optional(map(text, MovementTotalStatistic)),
  movementTotalWorkStatistics: optional(map(text, integer)),
  movementStrengthStatistics: optional(map(text, MovementTotalStatistic)),
  movementTotalStrengthStatistics: optional(map(text, integer)),
  movementPowerStatistics: optional(map(text, MovementTotalStatistic)),
  movementTotalPowerStatistics: optional(map(text, integer)),
  movementVolumeStatistics: optional(map(text, MovementTotalStatistic)),
  movementTotalVolumeStatistics: optional(map(text, integer)),
  movementWorkoutsHistories: optional(map(text, list(WorkoutHistory))),
  movementTotalWorkoutsHistories: optional(map(text, integer)),
  movementPRStatistics: optional(map(text, list(PersonalRecordStatistic))),
  socialSettings: optional(SocialSettings),
  userPermissions: optional(Permissions),
  userProfiles: optional(map(text, Profile)),
  contactsFriends: optional(list(User)),
  facebookFriends: optional(list(User)),
  facebookFriendsAfterCursor: optional(text),
  findFriendsSearchResults: optional(list(User)),
  findFriendsSearchResultsCount: optional(integer),
  activityFeed: optional(list(Activity)),
  /** The ids of the people that the member follows. */
  follows: set(text),
  followings: optional(map(text, list(User))),
  followers: optional(map(text, list(User))),
  statisticTotals: optional(map(text, StatisticTotals)),
  allReactions: optional(map(text, list(Reaction))),
  reactionsByType: optional(map(text, map(text, list(Reaction)))),
  reactionMetrics: optional(map(text, ReactionMetric)),
  blockedUsers: optional(distinctList(User)),
  publicPermissions: optional(map(text, set(SocialPermission))),
  liveWorkouts: optional(list(LiveWorkout)),
  workoutSignUps: optional(list(WorkoutSignUp)),
  relationshipStats: map(text, RelationshipStats),
  programAdjustmentPresets: optional(map(text, AdjustmentPresets)),
  programSummaries: map(text, list(ProgramSubscription)),
  userFeatureGroups: optional(list(UserFeatureGroup)),
  liveWorkoutsMembers: optional(map(text, list(WorkoutMember))),
  liveWorkoutsMembersTotals: optional(map(text, integer)),
  activities: optional(map(text, list(Activity))),
  firstWexalWorkoutIds: optional(list(text)),
  yearInReviewStats: optional(YearInReviewStat),
  onTheGoWorkouts: optional(list(Tile)),
  programsPlusPrograms: optional(list(Tile)),
  wexal101InfoVids: optional(list(InfoVid)),
  coachInfoVids: optional(map(text, InfoVid)),
  wexal101InfoVidTiles: optional(list(InfoVidTile)),
  lastSyncedComplicationsData: optional(ComplicationsData),
  complicationsWorkoutStats: optional(Chart),
  complicationsGeneralStats: optional(map(StatisticType, Statistic)),
  programWorkouts: optional(map(text, list(ProgramWorkout))),
  articles: optional(map(text, Article)),
  dynamicLinkToHandle: optional(text),
  articleAuthorNameById: map(integer, text),
  liveParticipantsCommunityStats: optional(map(text, CommunityStats)),
  liveSignUpCommunityStats: optional(map(text, CommunityStats)),
  lastSyncedWexalWeight: optional(integer),
  lastSyncedWexalHeight: optional(integer),
  calendar: optional(Calendar),
  homeCalendar: optional(Calendar),
  coachWorkoutsTotals: optional(map(text, integer)),
  articleReactions: optional(map(integer, ArticleReaction)),
  articleFavorites: optional(list(Favorite)),
  totalArticleFavorites: optional(integer),
  hasAcceptedTermsAndConditionsForCV: optional(bool),
  pairedHRMDevices: optional(distinctList(HRMDevice)),
  lastPairedHRMDevice: optional(HRMDevice),
  enabledAppleWatch: withDefault(bool, false),
  healthExport: optional(HealthExport),
  recentArticleIds: optional(set(text)),
  userReminderSettings: optional(UserReminderSettings),
  hasRequestedNotificationsPermission: withDefault(bool, false),
  screenCapturePopoverDisabledScreens: optional(set(text)),
  subscriber: optional(Subscriber),
  subscription: optional(Subscription),
  occurredPositiveEngagementTypes: optional(list(PositiveEngagementType)),
  leaveFeedbackPopUpLastSeenDate: optional(dateTime),
  sharingRecords: optional(map(text, SharingRecord)),
  reportingReasonCategories: optional(list(ReportingReasonCategory)),
  availableChallenges: optional(list(Challenge)),
  challengeEnrollments: optional(list(ChallengeEnrollment)),
  signedTermsOfServices: optional(map(text, TermsOfServiceRecord)),
  workoutSetActivitiesUploads: optional(map(text, list(WorkoutSetActivitiesUpload))),
  workoutSetActivitiesFormFeedbackMetadata: optional(map(text, SetWithFeedbackMetadata)),
  workoutSetActivitiesFrontFormFeedbackMetadata: optional(map(text, SetWithFeedbackMetadata)),
  workoutsRecommendations: optional(map(text, TileGroup)),
  programsRecommendations: optional(map(text, TileGroup)),
  savedExternalActivities: optional(list(HealthKitExternalWorkout)),
  bodyMeasurementUploads: optional(list(BodyMeasurementUpload)),
  bodyMeasurementsList: optional(list(BodyMeasurement)),
  chatSessionId: optional(text),
  chatEtag: optional(text),
  chatbotCommitDate: optional(dateTime),
  /** Keyed by coach, like `unsentQuestions`. */
  chatDrafts: optional(map(text, text)),
  unsentQuestions: optional(map(text, list(UnsentQuestion))),
  hasUnreadMessages: optional(bool),
  unreadMessagesCount: optional(integer),
  orders: optional(list(Order)),
  workoutsEstimatedVolumes: optional(map(text, integer)),
  programsEstimatedVolumes: optional(map(text, integer)),
  goalMetrics: optional(list(GoalMetric)),
  targetScores: optional(map(text, list(TargetScore))),
  metricScores: optional(map(text, list(MetricScore))),
  reviewedFeedbackBySetActivityId: optional(list(text)),
  weeklyTargetStatistics: optional(WeeklyTargetStatistics),
  feedbackBySetActivityId: map(text, list(TriggeredFeedbackWithScore)),
  capability: optional(Capability),
  formFeedbackRatings: map(text, map(text, bool)),
};
/**
 * Adds no fields of its own, so a changed codec in the table changes this type too. It can share
 * its name with the constant below because one is a type and the other a value, and a single
 * import brings both. Lookups need care: `miniLeaderboards` has two levels of keys, and either can
 * be missing. In `strengthScoreDistributions` a key can also be present with null, which differs
 * from an absent key. Maps such as `articleReactions` have integer keys while `articles` has text
 * keys, and a Map treats 5 and "5" as different.
 */
export interface AppState extends Shape<typeof appStateFields> {}
/**
 * The two names in the type argument are the fields whose default of false wraps a plain `bool`.
 * The four maps with a default wrap an `optional` codec instead and aren't listed. The table
 * doesn't link related fields: `workoutFilterResults` and `totalWorkoutFilterResults`, for
 * example, are separate, so code that replaces a list must also set its total. The total can't be
 * taken from the length of the list, since it has its own field and may count more than was
 * loaded. `chatDrafts` and `unsentQuestions` likewise share their keys only by convention.
 */
export const AppState = record<
  AppState,
  'enabledAppleWatch' | 'hasRequestedNotificationsPermission'
>('AppState', appStateFields);
