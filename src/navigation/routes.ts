import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { BlockItemData } from '#models/builder/draft.ts';
import type { Program } from '#models/catalogue/program.ts';
import type { Workout } from '#models/catalogue/workout.ts';
import {
  EditMovementAction,
  HowCreated,
  ProtectedFieldType,
  SocialConnectionsScreenIntent,
  SocialOnboardingFlow,
  TrainingGoalsScreenOpeningMode,
} from '#models/navigation/choices.ts';
import type {
  AchievementDetailsExtra,
  DetailsWorkoutsExtra,
  InfoVidPlayerExtra,
  MediaAssetFocusExtra,
  MobilePlayerExtra,
  MovementReplacementsExtra,
  PhotoShareExtra,
  ProgramDetailsExtra,
  PublicProfileExtra,
  WorkoutCardOverflowExtra,
  WorkoutDetailsExtra,
  WorkoutSummaryExtra,
} from '#models/navigation/extras.ts';
import type { DailySchedule } from '#models/schedule/calendar.ts';
import type { ShareContent } from '#models/social/sharing.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import type { ParameterKind } from './parameters.ts';
import {
  always,
  bool,
  dateTime,
  integer,
  member,
  required,
  text,
  toKebabCase,
  unless,
  uri,
  whenSet,
} from './parameters.ts';
import type { PageArguments, ResultOf } from './route.ts';
import { answers, carries, needs, route } from './route.ts';
import { ScreenName } from './screenNames.ts';

const routeName: ParameterKind<string> = {
  write: toKebabCase,
  read: (text) => Object.keys(routes).find((name) => toKebabCase(name) === text),
};

/** Every address of the app, in matching order. A page is opened by its name: `goTo('workoutDetails', { workoutId })`. */
export const routes = {
  notFound: route('/not-found', { screenName: 'notFound' }),
  loginSplash: route('/login-splash', {
    isRoot: true,
    screenName: 'loginSplash',
    fullScreen: true,
  }),
  login: route('/login-splash/login', { parent: 'loginSplash', screenName: 'login' }),
  signUpEmail: route('/login-splash/sign-up-email', {
    parent: 'loginSplash',
    screenName: 'signUpEmail',
  }),
  signUpPassword: route('/login-splash/sign-up-password', {
    parent: 'loginSplash',
    screenName: 'signUpPassword',
  }),
  signUpName: route('/login-splash/sign-up-name', {
    parent: 'loginSplash',
    screenName: 'signUpName',
  }),
  signUpDoB: route('/login-splash/sign-up-date-of-birth', {
    parent: 'loginSplash',
    screenName: 'signUpDoB',
  }),
  termsOfService: route('/login-splash/sign-up-date-of-birth/terms-of-service', {
    parent: 'signUpDoB',
    screenName: 'termsOfService',
  }),
  arWexal: route('/login-splash/ar-wexal', {
    parent: 'loginSplash',
    query: { fullScreenDialog: unless(bool, true) },
    screenName: 'arWexal',
    fullScreen: true,
  }),
  signUpSetLocation: route('/sign-up-set-location', {
    isRoot: true,
    screenName: 'signUpSetLocation',
  }),
  signUpSetGender: route('/sign-up-set-location/sign-up-set-gender', {
    parent: 'signUpSetLocation',
    screenName: 'signUpSetGender',
  }),
  signUpSetHeightAndWeight: route('/sign-up-set-location/sign-up-set-height-and-weight', {
    parent: 'signUpSetLocation',
    screenName: 'signUpSetHeightAndWeight',
  }),
  signUpPrimaryGoal: route('/sign-up-set-location/sign-up-primary-goal', {
    parent: 'signUpSetLocation',
    screenName: 'signUpPrimaryGoal',
  }),
  signUpSecondaryGoal: route('/sign-up-set-location/sign-up-primary-goal/sign-up-secondary-goal', {
    parent: 'signUpPrimaryGoal',
    query: { primaryGoalId: required(text), fullScreenDialog: bool },
    screenName: 'signUpSecondaryGoal',
  }),
  signUpTertiaryGoal: route(
    '/sign-up-set-location/sign-up-primary-goal/sign-up-secondary-goal/sign-up-tertiary-goal',
    {
      parent: 'signUpSecondaryGoal',
      query: {
        primaryGoalId: required(text),
        secondaryGoalId: required(text),
        fullScreenDialog: bool,
      },
      screenName: 'signUpTertiaryGoal',
    },
  ),
  goalSummary: route('/sign-up-set-location/goal-summary', {
    parent: 'signUpSetLocation',
    screenName: 'goalSummaryScreen',
  }),
  signUpGoalSummaryScreen: route('/sign-up-set-location/sign-up-goal-summary', {
    parent: 'signUpSetLocation',
    screenName: 'signUpGoalSummary',
  }),
  signUpSetLevel: route('/sign-up-set-location/sign-up-set-level', {
    parent: 'signUpSetLocation',
    screenName: 'signUpSetLevel',
  }),
  signUpSetWorkoutPlan: route('/sign-up-set-location/sign-up-set-workout-plan', {
    parent: 'signUpSetLocation',
    screenName: 'signUpWorkoutPlan',
  }),
  signUpSetWorkoutDuration: route('/sign-up-set-location/sign-up-set-workout-duration', {
    parent: 'signUpSetLocation',
    screenName: 'signUpDuration',
  }),
  signUpSetWexalStatus: route('/sign-up-set-location/sign-up-set-wexal-status', {
    parent: 'signUpSetLocation',
    screenName: 'signUpWexalStatus',
  }),
  signUpLinkYourOrder: route('/sign-up-set-location/sign-up-link-your-order', {
    parent: 'signUpSetLocation',
    screenName: 'signUpLinkYourOrder',
  }),
  signUpWelcome: route('/sign-up-set-location/sign-up-welcome', {
    parent: 'signUpSetLocation',
    screenName: 'signUpWelcome',
  }),
  emailVerification: route('/email-verification', {
    isRoot: true,
    query: { deepLinkPayload: text, dynamicLink: uri, fullScreenDialog: bool },
    screenName: 'emailVerification',
  }),
  systemMaintenance: route('/system-maintenance', {
    isRoot: true,
    query: {},
    screenName: 'systemMaintenance',
    fullScreen: true,
  }),
  app: route('/app', { isRoot: true, screenName: 'home', fullScreen: true }),
  editAccount: route('/app/edit-account', { parent: 'app', screenName: 'editAccount' }),
  confirmPassword: route('/app/edit-account/confirm-password/:type', {
    parent: 'editAccount',
    params: { type: member(ProtectedFieldType) },
    screenName: 'confirmPassword',
  }),
  forgotPassword: route('/app/edit-account/forgot-password', {
    parent: 'editAccount',
    query: { email: always(text, 'name@example.com'), fullScreenDialog: bool },
    extra: carries<(text: string) => void>(),
    screenName: 'forgotPassword',
  }),
  editCredentials: route('/app/edit-account/edit-credentials/:type', {
    parent: 'editAccount',
    params: { type: member(ProtectedFieldType) },
    query: { sourceRoute: routeName, fullScreenDialog: bool },
    screenName: 'editCredentials',
  }),
  editPrimaryDevice: route('/app/edit-account/edit-primary-device', {
    parent: 'editAccount',
    screenName: 'editPrimaryDevice',
  }),
  accountSettings: route('/app/account-settings', { parent: 'app', screenName: 'accountSettings' }),
  membership: route('/app/account-settings/membership', {
    parent: 'accountSettings',
    screenName: 'membership',
  }),
  billingHistory: route('/app/account-settings/membership/billing-history', {
    parent: 'membership',
    screenName: 'billingHistory',
  }),
  bodyAndHealth: route('/app/body-and-health', { parent: 'app', screenName: 'bodyAndHealth' }),
  linkWexalOrderSettings: route('/app/link-wexal-order-settings', {
    parent: 'app',
    screenName: 'linkYourOrderSettings',
  }),
  privateSettings: route('/app/privacy-settings', { parent: 'app', screenName: 'privacySettings' }),
  pushNotificationSettings: route('/app/push-notification-settings', {
    parent: 'app',
    screenName: 'pushNotificationSettings',
  }),
  connectedApps: route('/app/connected-apps', { parent: 'app', screenName: 'connectedApps' }),
  connectToAppleMusic: route('/app/connected-apps/connect-to-apple-music', {
    parent: 'connectedApps',
    screenName: 'connectToAppleMusic',
  }),
  connectToAmazonMusic: route('/app/connected-apps/connect-to-amazon-music', {
    parent: 'connectedApps',
    screenName: 'connectToAmazonMusic',
  }),
  connectToHealthConnect: route('/app/connected-apps/connect-to-health-connect', {
    parent: 'connectedApps',
    screenName: 'connectToHealthConnect',
  }),
  connectToAppleHealth: route('/app/connect-to-apple-health', {
    parent: 'app',
    screenName: 'connectToAppleHealth',
  }),
  preferences: route('/app/preferences', { parent: 'app', screenName: 'preferences' }),
  setLevel: route('/app/preferences/set-level', { parent: 'preferences', screenName: 'setLevel' }),
  workoutPlan: route('/app/preferences/workout-plan', {
    parent: 'preferences',
    screenName: 'workoutPlan',
  }),
  setWorkoutDuration: route('/app/preferences/set-workout-duration', {
    parent: 'preferences',
    query: { fullScreenDialog: bool, fromWhere: text },
    screenName: 'setWorkoutDuration',
  }),
  primaryGoal: route('/app/primary-goal', { parent: 'app', screenName: 'primaryGoalScreen' }),
  referWexal: route('/app/refer-wexal', { parent: 'app', screenName: 'referWexal' }),
  referWexalDemo: route('/app/refer-wexal-demo', { parent: 'app', screenName: 'referWexalDemo' }),
  lumeroSettings: route('/app/lumero-settings', { parent: 'app', screenName: 'lumeroSettings' }),
  help: route('/app/help', { parent: 'app', screenName: 'help' }),
  deleteAccount: route('/app/help/delete-account', { parent: 'help', screenName: 'deleteAccount' }),
  legal: route('/app/legal', { parent: 'app', screenName: 'legal' }),
  displayTermsOfService: route('/app/display-terms-of-service-screen', {
    parent: 'app',
    screenName: 'displayTermsOfService',
  }),
  bodygramCamera: route('/app/bodygram-camera', {
    parent: 'app',
    query: { fullScreenDialog: bool, needToOpenBodygramHome: whenSet(bool, false) },
    screenName: 'bodygramCamera',
  }),
  bodygramHeightAndWeight: route('/app/bodygram-height-and-weight', {
    parent: 'app',
    query: {
      needToOpenInstructions: whenSet(bool, false),
      needToOpenBodygramHome: whenSet(bool, false),
    },
    screenName: 'bodygramHeightAndWeight',
  }),
  bodygramInstructions: route('/app/bodygram-instructions', {
    parent: 'app',
    query: { needToOpenCamera: whenSet(bool, false), needToOpenBodygramHome: whenSet(bool, false) },
    screenName: 'bodygramInstructions',
  }),
  bodygramHome: route('/app/bodygram-home', { parent: 'app', screenName: 'bodygramHome' }),
  bodygramConsent: route('/app/bodygram-consent', { parent: 'app', screenName: 'bodygramConsent' }),
  arWexalSettings: route('/app/ar-wexal-settings', {
    parent: 'app',
    query: { fullScreenDialog: unless(bool, true) },
    screenName: 'arWexal',
    fullScreen: true,
  }),
  referral: route('/app/referral', { parent: 'app', screenName: 'referral' }),
  referralsList: route('/app/referral/referrals-list', {
    parent: 'referral',
    screenName: 'referralsList',
  }),
  publicProfile: route('/app/public-profile/:userId', {
    parent: 'app',
    extra: carries<PublicProfileExtra>(),
    screenName: 'publicProfile',
  }),
  userActivityFeed: route('/app/public-profile/:userId/user-activity-feed', {
    parent: 'app',
    screenName: 'userActivityFeed',
  }),
  myActivityFeed: route('/app/public-profile/:userId/my-activity-feed', {
    parent: 'app',
    screenName: 'myActivityFeed',
  }),
  editProfile: route('/app/edit-profile', { parent: 'app', screenName: 'editProfile' }),
  cvConsentPane: route('/app/cv-consent-pane', { parent: 'app', screenName: 'cvConsentPane' }),
  computerVision: route('/app/computer-vision', {
    parent: 'app',
    query: { showConnectionError: always(bool, false), fullScreenDialog: bool },
    screenName: 'computerVision',
  }),
  newMemberChallengePrompt: route('/app/new-member-challenge-prompt', {
    parent: 'app',
    screenName: 'newMemberChallengePrompt',
  }),
  cvInstructionsAndPermission: route('/app/cv-instructions-and-permission', {
    parent: 'app',
    screenName: 'cvInstructionsAndPermission',
  }),
  cvCamera: route('/app/cv-camera', { parent: 'app', screenName: 'cvCamera', fullScreen: true }),
  computerVisionInstructions: route('/app/cv-camera/computer-vision-instructions', {
    parent: 'cvCamera',
    screenName: 'computerVisionInstructionsContent',
    fullScreen: true,
  }),
  socialOnboarding: route('/app/social-onboarding/:flow', {
    parent: 'app',
    params: { flow: member(SocialOnboardingFlow) },
    screenName: 'socialOnboardingScreen',
    fullScreen: true,
  }),
  workoutDraft: route('/app/workout-draft', {
    parent: 'app',
    query: {
      howCreated: always(member(HowCreated), 'scratch'),
      isDuplicate: whenSet(bool, false),
      title: text,
      fullScreenDialog: bool,
      fromWhere: text,
    },
    extra: carries<Workout>(),
    screenName: 'workoutDraft',
    fullScreen: true,
  }),
  editMovement: route('/app/edit-movement/:movementId/:blockNumber/:numSets/:countReps/:action', {
    parent: 'app',
    params: {
      blockNumber: integer,
      numSets: integer,
      countReps: bool,
      action: member(EditMovementAction),
    },
    query: {
      heroTag: text,
      fullScreenDialog: bool,
      screenName: always(member(ScreenName), 'editMovement'),
    },
    extra: carries<BlockItemData>(),
  }),
  setTypesInfo: route('/app/reps-and-sets-info', { parent: 'app', screenName: 'setTypesInfo' }),
  assistanceModesInfo: route('/app/assistance-modes-info', {
    parent: 'app',
    screenName: 'assistanceModesInfo',
  }),
  weightModesInfo: route('/app/weight-modes-info', {
    parent: 'app',
    screenName: 'weightModesInfo',
  }),
  movementSideInfo: route('/app/movement-side-info', {
    parent: 'app',
    screenName: 'movementSideInfo',
  }),
  movementReplacements: route('/app/movement-replacements', {
    parent: 'app',
    extra: needs<MovementReplacementsExtra>(),
    screenName: 'editMovementForReplacement',
  }),
  editWorkoutInfo: route('/app/workout-edit-info', {
    parent: 'app',
    screenName: 'editWorkoutInfo',
  }),
  movementPicker: route('/app/movement-picker/:blockNumber/:numSets', {
    parent: 'app',
    params: { blockNumber: integer, numSets: integer },
    screenName: 'movementPicker',
  }),
  coachPicker: route('/app/coach-picker', { parent: 'app', screenName: 'coachPicker' }),
  generatedWorkoutBuilder: route('/app/generated-workout-builder', {
    parent: 'app',
    screenName: 'generatedWorkoutBuilder',
    fullScreen: true,
  }),
  customWorkoutConfirmation: route('/app/custom-workout-confirmation/:workoutId', {
    parent: 'app',
    query: { howCreated: member(HowCreated), fullScreenDialog: bool },
    screenName: 'customWorkoutConfirmation',
  }),
  wexalVisionSetFeedback: route('/app/wexal-vision-set-feedback/:workoutHistoryId', {
    parent: 'app',
    query: {
      workoutSetActivityId: required(text),
      fromWhere: whenSet(text, ''),
      fullScreenDialog: bool,
    },
    screenName: 'wexalVisionSetFeedback',
    fullScreen: true,
  }),
  wexalVisionReviewFeedback: route('/app/wexal-vision-review-feedback/:workoutHistoryId', {
    parent: 'app',
    query: {},
    screenName: 'wexalVisionReviewFeedback',
    fullScreen: true,
  }),
  workoutSummary: route('/app/workout-summary/:workoutHistoryId/:workoutId/:userId', {
    parent: 'app',
    query: { heroTag: text, timestamp: dateTime, fullScreenDialog: bool },
    extra: carries<WorkoutSummaryExtra>(),
    screenName: 'workoutSummary',
  }),
  reactions: route('/app/reactions/:workoutHistoryId', { parent: 'app', screenName: 'reactions' }),
  firstWorkoutSummary: route('/app/first-workout-summary/:workoutHistoryId/:userId', {
    parent: 'app',
    screenName: 'firstWorkoutSummary',
  }),
  baselineSummary: route('/app/baseline-summary/:workoutHistoryId/:workoutId/:userId', {
    parent: 'app',
    screenName: 'baselineSummary',
  }),
  socialConnections: route('/app/social-connections', {
    parent: 'app',
    query: {
      userId: text,
      intent: always(member(SocialConnectionsScreenIntent), 'viewFollowing'),
      fullScreenDialog: bool,
    },
    screenName: 'socialConnections',
  }),
  workoutDetails: route('/app/workout-details/:workoutId', {
    parent: 'app',
    query: {
      heroTag: text,
      liveWorkoutId: text,
      fromWhere: text,
      fromWherePage: text,
      fromWhereSubPage: text,
      programWorkoutId: text,
      programId: text,
      scheduledDate: dateTime,
      workoutSignupId: text,
      fromDynamicLink: always(bool, false),
      fullScreenDialog: bool,
      workoutNumber: integer,
    },
    extra: carries<WorkoutDetailsExtra>(),
    screenName: 'details',
  }),
  customWorkoutSharingRecord: route('/app/custom-workout-sharing-records/:sharingRecordId', {
    parent: 'app',
    query: { heroTag: text, fullScreenDialog: bool },
    extra: carries<WorkoutDetailsExtra>(),
    screenName: 'details',
  }),
  reportIssue: route('/app/report-issue/:sharingRecordId', {
    parent: 'app',
    screenName: 'reportIssue',
  }),
  communityStatsWorkoutDetails: route(
    '/app/workout-details/:workoutId/community-stats-workout-details',
    {
      parent: 'app',
      query: { liveWorkoutId: text, liveSessionId: text, fullScreenDialog: bool },
      screenName: 'communityStatsWorkoutDetails',
    },
  ),
  scheduleWorkout: route('/app/schedule-workout/:workoutId', {
    parent: 'app',
    extra: carries<EventBreadcrumbs>(),
    screenName: 'scheduleWorkout',
  }),
  programDetails: route('/app/program-details/:programId', {
    parent: 'app',
    query: {
      heroTag: text,
      fromWhere: text,
      fromDynamicLink: whenSet(bool, false),
      fullScreenDialog: bool,
    },
    extra: carries<ProgramDetailsExtra>(),
    screenName: 'details',
  }),
  programCoaches: route('/app/program-details/:programId/program-coaches', {
    parent: 'app',
    screenName: 'programCoaches',
  }),
  communityStatsProgramDetails: route(
    '/app/program-details/:programId/community-stats-program-details',
    { parent: 'app', screenName: 'communityStatsProgramDetails' },
  ),
  programSummary: route('/app/program-summary/:programId/:subscriptionId/:userId', {
    parent: 'app',
    query: { heroTag: text, animationRequired: always(bool, false), fullScreenDialog: bool },
    extra: carries<EventBreadcrumbs>(),
    screenName: 'programSummary',
  }),
  aboutMovement: route('/app/about-movement/:movementId', {
    parent: 'app',
    query: {
      workoutId: text,
      blockNumber: integer,
      workoutName: text,
      setGroup: integer,
      linkToHistory: whenSet(bool, true),
      fullScreenDialog: bool,
    },
    extra: carries<EventBreadcrumbs>(),
    screenName: 'aboutMovement',
  }),
  movementTotalHistory: route('/app/movement-total-history/:movementId', {
    parent: 'app',
    query: { linkToAbout: whenSet(bool, true), workoutActivityId: text, fullScreenDialog: bool },
    extra: carries<EventBreadcrumbs>(),
    screenName: 'movementTotalHistory',
  }),
  achievementDetails: route('/app/achievement-details', {
    parent: 'app',
    query: { achievementName: text, initialPage: whenSet(integer, 0), fullScreenDialog: bool },
    extra: carries<AchievementDetailsExtra>(),
    screenName: 'achievementDetails',
  }),
  workoutFeedback: route('/app/workout-feedback/:workoutActivityId', {
    parent: 'app',
    screenName: 'workoutFeedbackScreen',
  }),
  leaderboard: route('/app/leaderboard', { parent: 'app', screenName: 'leaderboard' }),
  allAchievements: route('/app/all-achievements', { parent: 'app', screenName: 'allAchievements' }),
  coachProfile: route('/app/coach-profile/:coachId', {
    parent: 'app',
    extra: carries<EventBreadcrumbs>(),
    screenName: 'coachProfile',
  }),
  progressOverTimeStrengthScore: route('/app/progress-over-time-strength-score', {
    parent: 'app',
    screenName: 'progressOverTimeStrengthScore',
  }),
  progressOverTimeWorkouts: route('/app/progress-over-time-workouts', {
    parent: 'app',
    screenName: 'progressOverTimeWorkouts',
  }),
  progressOverTimeVolume: route('/app/progress-over-time-volume', {
    parent: 'app',
    screenName: 'progressOverTimeVolume',
  }),
  progressOverTimeMovements: route('/app/progress-over-time-movements', {
    parent: 'app',
    screenName: 'progressOverTimeMovements',
  }),
  progressOverTimePrograms: route('/app/progress-over-time-programs', {
    parent: 'app',
    screenName: 'progressOverTimePrograms',
  }),
  findFriends: route('/app/find-friends', { parent: 'app', screenName: 'findFriends' }),
  articleDetails: route('/app/article-details/:articleId', {
    parent: 'app',
    query: { fromWhere: text, fullScreenDialog: bool },
    screenName: 'articleDetails',
  }),
  articleReactions: route('/app/article-details/:articleId/article-reactions', {
    parent: 'articleDetails',
    screenName: 'articleReactions',
  }),
  mediaAssetFocus: route('/app/article-details/:articleId/media-asset-focus', {
    parent: 'articleDetails',
    extra: carries<MediaAssetFocusExtra>(),
    screenName: 'mediaAssetFocus',
  }),
  filters: route('/app/filters', {
    parent: 'app',
    query: { filterToFocusOn: text, fullScreenDialog: bool },
  }),
  monthlyReview: route('/app/monthly-review/:year/:month', {
    parent: 'app',
    params: { year: integer, month: integer },
    screenName: 'monthlyReview',
  }),
  liveSchedule: route('/app/live-schedule', {
    parent: 'app',
    query: { initialDate: dateTime, fullScreenDialog: bool },
    extra: carries<EventBreadcrumbs>(),
    screenName: 'liveSchedule',
  }),
  movementSummary: route('/app/movement-summary/:workoutHistoryId', {
    parent: 'app',
    query: {
      fromWhere: whenSet(member(ScreenName), 'workoutSummary'),
      index: whenSet(integer, 0),
      movementId: text,
      canOpenHistory: whenSet(bool, true),
      workoutId: text,
      fullScreenDialog: bool,
    },
    extra: carries<EventBreadcrumbs>(),
    screenName: 'movementSummary',
  }),
  detailsWorkouts: route('/app/details-workouts/:programId/:index', {
    parent: 'app',
    params: { index: integer },
    query: {
      heroTag: text,
      isAdjustable: whenSet(bool, false),
      programName: text,
      fromWhere: text,
      totalWorkouts: whenSet(integer, 0),
      workoutSignupId: text,
      fullScreenDialog: bool,
      fromDynamicLink: whenSet(bool, false),
    },
    extra: carries<DetailsWorkoutsExtra>(),
    screenName: 'workoutsDetails',
  }),
  muscleReadiness: route('/app/muscle-readiness', { parent: 'app', screenName: 'muscleReadiness' }),
  workoutCardOverflow: route('/app/workout-card-overflow', {
    parent: 'app',
    query: { title: text, overflowGroupId: text, totalItems: integer, fullScreenDialog: bool },
    extra: carries<WorkoutCardOverflowExtra>(),
    screenName: 'workoutCardSliderOverflow',
  }),
  mobilePlayer: route('/app/mobile-player', {
    parent: 'app',
    extra: needs<MobilePlayerExtra>(),
    screenName: 'mobilePlayer',
    fullScreen: true,
  }),
  fullSchedule: route('/app/full-schedule/:initialStartDate/:initialEndDate', {
    parent: 'app',
    params: { initialStartDate: dateTime, initialEndDate: dateTime },
    extra: carries<readonly DailySchedule[]>(),
    screenName: 'fullSchedule',
  }),
  articlesOverflow: route('/app/articles-overflow/:tileGroupId', {
    parent: 'app',
    screenName: 'savedArticlesOverflow',
  }),
  sorvalePromo: route('/app/sorvale', {
    parent: 'app',
    query: { isPreOrderState: required(bool), fullScreenDialog: unless(bool, true) },
    screenName: 'sorvalePromo',
    fullScreen: true,
  }),
  cadence: route('/app/cadence/:programEnrollmentId', {
    parent: 'app',
    extra: carries<EventBreadcrumbs>(),
    screenName: 'cadence',
  }),
  cadenceLearnMore: route('/app/cadence-learn-more/:programEnrollmentId', {
    parent: 'app',
    screenName: 'cadenceLearnMore',
  }),
  suggestedPrograms: route('/app/suggested-programs', {
    parent: 'app',
    screenName: 'suggestedPrograms',
  }),
  yearInReview: route('/app/year-in-review', { parent: 'app', screenName: 'yearInReview' }),
  trainingType: route('/app/training-type', { parent: 'app', screenName: 'trainingType' }),
  leaderboardPickUsername: route('/app/leaderboard-pick-username', {
    parent: 'app',
    query: { fromWhere: text, fullScreenDialog: bool },
    screenName: 'leaderboardPickUsername',
  }),
  blockedAccounts: route('/app/blocked-accounts', { parent: 'app', screenName: 'blockedAccounts' }),
  infoVidPlayer: route('/app/info-vid-player', {
    parent: 'app',
    query: { fromWhere: text, showOnlyRewindButtons: whenSet(bool, false), fullScreenDialog: bool },
    extra: carries<InfoVidPlayerExtra>(),
    screenName: 'infoVidPlayer',
    fullScreen: true,
  }),
  infoVidContentGroups: route('/app/info-vid-content-groups', {
    parent: 'app',
    query: { infoVidId: required(text), fullScreenDialog: bool },
    screenName: 'infoVidContentGroups',
  }),
  progressOverTimeMovementsFilters: route('/app/progress-over-time-movements-filters', {
    parent: 'app',
    screenName: 'progressOverTimeMovementsFilters',
    fullScreen: true,
  }),
  filterMovements: route('/app/filter-movements', {
    parent: 'app',
    extra: carries<() => void>(),
    screenName: 'movementPickerMovementsFilters',
    fullScreen: true,
  }),
  linkedWexalOrders: route('/app/linked-wexal-orders', {
    parent: 'app',
    query: {},
    screenName: 'linkedYourOrders',
  }),
  sharingWorkoutsGuidelines: route('/app/sharing-workout-guidelines', {
    parent: 'app',
    screenName: 'sharingWorkoutsGuidelines',
  }),
  postProgramSurvey: route('/app/post-program-survey', {
    parent: 'app',
    screenName: 'postProgramSurvey',
  }),
  aiChatbot: route('/app/ai-chatbot', { parent: 'app', screenName: 'aiChatbot' }),
  chatbotSettings: route('/app/ai-chatbot/chatbot-settings', {
    parent: 'aiChatbot',
    screenName: 'chatbotSettings',
  }),
  aboutWexi: route('/app/ai-chatbot/chatbot-settings/about-wexi', {
    parent: 'chatbotSettings',
    screenName: 'aboutWexi',
  }),
  deleteConversationHistory: route('/app/ai-chatbot/chatbot-settings/delete-conversation-history', {
    parent: 'chatbotSettings',
    screenName: 'deleteConversationHistory',
  }),
  trainingGoals: route('/app/training-goals', {
    parent: 'app',
    query: {
      openingMode: unless(member(TrainingGoalsScreenOpeningMode), 'focusArea'),
      fullScreenDialog: bool,
    },
    screenName: 'trainingGoalsScreen',
  }),
  captureSelfie: route('/app/capture-selfie', {
    parent: 'app',
    extra: carries<WorkoutHistory>(),
    screenName: 'captureSelfie',
  }),
  shareSelfie: route('/app/share-selfie', {
    parent: 'app',
    query: { selectedOverlayName: text, fullScreenDialog: bool },
    extra: carries<readonly string[]>(),
    screenName: 'shareSelfie',
  }),
  mobilityAssessment: route('/app/mobility-assessment', {
    parent: 'app',
    query: { fullScreenDialog: unless(bool, false) },
    screenName: 'mobilityAssessment',
  }),
  programBuilder: route('/app/program-builder', {
    parent: 'app',
    query: { fullScreenDialog: bool, fromWhere: text },
    extra: needs<Program>(),
    screenName: 'programBuilder',
    fullScreen: true,
  }),
  workoutPicker: route('/app/workout-picker', {
    parent: 'app',
    result: answers<Workout>(),
    screenName: 'workoutPicker',
  }),
  dailyLiftScreen: route('/app/daily-lift', {
    parent: 'app',
    query: { workoutId: text, fullScreenDialog: unless(bool, false) },
    extra: carries<EventBreadcrumbs>(),
    screenName: 'dailyLiftScreen',
  }),
  dailyLiftCustomizeScreen: route('/app/daily-lift/customize', {
    parent: 'dailyLiftScreen',
    query: {
      targetDuration: integer,
      targetWorkoutType: text,
      fullScreenDialog: unless(bool, true),
    },
    screenName: 'dailyLiftCustomizeScreen',
    fullScreen: true,
  }),
  chatbot: route('/app/chatbot', { parent: 'app', query: {}, screenName: 'chatbot' }),
  chatbotIntroduction: route('/app/chatbot-introduction', {
    parent: 'app',
    query: {},
    screenName: 'chatbotIntroduction',
    fullScreen: true,
  }),
  mediaShare: route('/media-share', {
    extra: carries<ShareContent>(),
    screenName: 'mediaShare',
    fullScreen: true,
  }),
  photoShare: route('/photo-share/:fileName/:description', {
    extra: needs<PhotoShareExtra>(),
    screenName: 'sharePhoto',
  }),
  updatedTermsOfService: route('/updated-terms-of-service', {
    query: { fullScreenDialog: bool, isToSChecked: unless(bool, false) },
    screenName: 'updatedTermsOfService',
  }),
  updatedPrivacyPolicy: route('/updated-privacy-policy', {
    query: { fullScreenDialog: bool, isChecked: unless(bool, false) },
    screenName: 'updatedPrivacyPolicy',
  }),
};

export type RouteName = keyof typeof routes;

/** What a page's component gets: `function CoachScreen({ coachId }: PageProps<'coachProfile'>)`. */
export type PageProps<Name extends RouteName> = PageArguments<(typeof routes)[Name]> & {
  /** Closes this very page, and no other if the member has already left it. */
  readonly close: (result?: ResultOf<(typeof routes)[Name]>) => void;
};
