import { WorkoutActivityType } from '#models/activity/workoutActivityType.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { BlockItemData } from '#models/builder/draft.ts';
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
  DocumentDecision,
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
import type { Selfie, ShareContent } from '#models/social/sharing.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import type { ParameterKind } from './parameters.ts';
import {
  always,
  bool,
  dateTime,
  integer,
  member,
  memberName,
  required,
  text,
  toKebabCase,
  unless,
  uri,
  whenSet,
} from './parameters.ts';
import type { GivenArguments, PageArguments, ResultOf } from './route.ts';
import { answers, carries, needs, route, routeTable } from './route.ts';
import { ScreenName } from './screenNames.ts';

const routeName: ParameterKind<string> = {
  write: toKebabCase,
  read: (text) => Object.keys(routes).find((name) => toKebabCase(name) === text),
};

/**
 * All routes of the app. A URL opens the first one that matches. In code, pages are opened by name:
 * `goTo('workoutDetails', { workoutId })`.
 */
export const routes = routeTable({
  notFound: route('/not-found'),
  loginSplash: route('/login-splash', { isRoot: true, fullScreen: true, dark: 'page' }),
  login: route('/login-splash/login'),
  signUpEmail: route('/login-splash/sign-up-email'),
  signUpPassword: route('/login-splash/sign-up-password'),
  signUpName: route('/login-splash/sign-up-name'),
  signUpDoB: route('/login-splash/sign-up-date-of-birth'),
  termsOfService: route('/login-splash/sign-up-date-of-birth/terms-of-service'),
  arWexal: route('/login-splash/ar-wexal', {
    query: { fullScreenDialog: unless(bool, true) },
    fullScreen: true,
    dark: 'page',
  }),
  signUpSetLocation: route('/sign-up-set-location', { isRoot: true }),
  signUpSetGender: route('/sign-up-set-location/sign-up-set-gender'),
  signUpSetHeightAndWeight: route('/sign-up-set-location/sign-up-set-height-and-weight'),
  signUpPrimaryGoal: route('/sign-up-set-location/sign-up-primary-goal'),
  signUpSecondaryGoal: route('/sign-up-set-location/sign-up-primary-goal/sign-up-secondary-goal', {
    query: { primaryGoalId: required(text), fullScreenDialog: bool },
  }),
  signUpTertiaryGoal: route(
    '/sign-up-set-location/sign-up-primary-goal/sign-up-secondary-goal/sign-up-tertiary-goal',
    {
      query: {
        primaryGoalId: required(text),
        secondaryGoalId: required(text),
        fullScreenDialog: bool,
      },
    },
  ),
  goalSummary: route('/sign-up-set-location/goal-summary', { screenName: 'goalSummaryScreen' }),
  signUpGoalSummaryScreen: route('/sign-up-set-location/sign-up-goal-summary', {
    screenName: 'signUpGoalSummary',
  }),
  signUpSetLevel: route('/sign-up-set-location/sign-up-set-level'),
  signUpSetWorkoutPlan: route('/sign-up-set-location/sign-up-set-workout-plan', {
    screenName: 'signUpWorkoutPlan',
  }),
  signUpSetWorkoutDuration: route('/sign-up-set-location/sign-up-set-workout-duration', {
    screenName: 'signUpDuration',
  }),
  signUpSetWexalStatus: route('/sign-up-set-location/sign-up-set-wexal-status', {
    screenName: 'signUpWexalStatus',
  }),
  signUpLinkYourOrder: route('/sign-up-set-location/sign-up-link-your-order'),
  signUpWelcome: route('/sign-up-set-location/sign-up-welcome'),
  emailVerification: route('/email-verification', {
    isRoot: true,
    query: { deepLinkPayload: text, dynamicLink: uri, fullScreenDialog: bool },
  }),
  systemMaintenance: route('/system-maintenance', { isRoot: true, query: {}, fullScreen: true }),
  app: route('/app', { isRoot: true, screenName: 'home', fullScreen: true }),
  editAccount: route('/app/edit-account'),
  confirmPassword: route(
    '/app/edit-account/confirm-password/:type',
    { params: { type: member(ProtectedFieldType) } },
    { screenProperties: ({ type }) => ({ type }) },
  ),
  forgotPassword: route('/app/edit-account/forgot-password', {
    query: { email: always(text, ''), fullScreenDialog: bool },
    extra: carries<(text: string) => void>(),
  }),
  editCredentials: route(
    '/app/edit-account/edit-credentials/:type',
    {
      params: { type: member(ProtectedFieldType) },
      query: { sourceRoute: routeName, fullScreenDialog: bool },
    },
    { screenProperties: ({ type }) => ({ type }) },
  ),
  editPrimaryDevice: route('/app/edit-account/edit-primary-device'),
  accountSettings: route('/app/account-settings'),
  membership: route('/app/account-settings/membership'),
  billingHistory: route('/app/account-settings/membership/billing-history'),
  bodyAndHealth: route('/app/body-and-health'),
  linkWexalOrderSettings: route('/app/link-wexal-order-settings', {
    screenName: 'linkYourOrderSettings',
  }),
  privateSettings: route('/app/privacy-settings', { screenName: 'privacySettings' }),
  pushNotificationSettings: route('/app/push-notification-settings'),
  connectedApps: route('/app/connected-apps'),
  connectToAppleMusic: route('/app/connected-apps/connect-to-apple-music'),
  connectToAmazonMusic: route('/app/connected-apps/connect-to-amazon-music'),
  connectToHealthConnect: route('/app/connected-apps/connect-to-health-connect'),
  // Opens only by URL: the list of connected apps is the same on all phones, and doesn't contain
  // this page.
  connectToAppleHealth: route('/app/connect-to-apple-health'),
  preferences: route('/app/preferences'),
  setLevel: route('/app/preferences/set-level'),
  workoutPlan: route('/app/preferences/workout-plan'),
  setWorkoutDuration: route('/app/preferences/set-workout-duration', {
    query: { fullScreenDialog: bool, fromWhere: text },
  }),
  primaryGoal: route('/app/primary-goal', { screenName: 'primaryGoalScreen' }),
  referWexal: route('/app/refer-wexal'),
  referWexalDemo: route('/app/refer-wexal-demo'),
  lumeroSettings: route('/app/lumero-settings'),
  help: route('/app/help'),
  deleteAccount: route('/app/help/delete-account'),
  legal: route('/app/legal'),
  displayTermsOfService: route('/app/display-terms-of-service-screen'),
  bodygramCamera: route('/app/bodygram-camera', {
    query: { fullScreenDialog: bool, needToOpenBodygramHome: whenSet(bool, false) },
    dark: 'page',
  }),
  bodygramHeightAndWeight: route('/app/bodygram-height-and-weight', {
    query: {
      needToOpenInstructions: whenSet(bool, false),
      needToOpenBodygramHome: whenSet(bool, false),
    },
  }),
  bodygramInstructions: route('/app/bodygram-instructions', {
    query: { needToOpenCamera: whenSet(bool, false), needToOpenBodygramHome: whenSet(bool, false) },
    dark: 'page',
  }),
  bodygramHome: route('/app/bodygram-home'),
  bodygramConsent: route('/app/bodygram-consent'),
  arWexalSettings: route('/app/ar-wexal-settings', {
    query: { fullScreenDialog: unless(bool, true) },
    screenName: 'arWexal',
    fullScreen: true,
    dark: 'page',
  }),
  referral: route('/app/referral'),
  referralsList: route('/app/referral/referrals-list'),
  publicProfile: route('/app/public-profile/:userId', { extra: carries<PublicProfileExtra>() }),
  userActivityFeed: route('/app/public-profile/:userId/user-activity-feed', { parent: 'app' }),
  myActivityFeed: route('/app/public-profile/:userId/my-activity-feed', { parent: 'app' }),
  editProfile: route('/app/edit-profile'),
  cvConsentPane: route('/app/cv-consent-pane', { dark: 'page' }),
  computerVision: route('/app/computer-vision', {
    query: { showConnectionError: always(bool, false), fullScreenDialog: bool },
    dark: 'page',
  }),
  newMemberChallengePrompt: route('/app/new-member-challenge-prompt', { dark: 'page' }),
  cvInstructionsAndPermission: route('/app/cv-instructions-and-permission', { dark: 'page' }),
  cvCamera: route('/app/cv-camera', { fullScreen: true, dark: 'page' }),
  computerVisionInstructions: route('/app/cv-camera/computer-vision-instructions', {
    screenName: 'computerVisionInstructionsContent',
    fullScreen: true,
  }),
  socialOnboarding: route('/app/social-onboarding/:flow', {
    params: { flow: member(SocialOnboardingFlow) },
    screenName: 'socialOnboardingScreen',
    fullScreen: true,
    result: answers<void>(),
  }),
  workoutDraft: route('/app/workout-draft', {
    query: {
      howCreated: always(member(HowCreated), 'scratch'),
      isDuplicate: whenSet(bool, false),
      title: text,
      fullScreenDialog: bool,
      fromWhere: text,
    },
    fullScreen: true,
  }),
  editMovement: route(
    '/app/edit-movement/:movementId/:blockNumber/:numSets/:countReps/:action',
    {
      params: {
        blockNumber: integer,
        numSets: integer,
        countReps: bool,
        action: member(EditMovementAction),
      },
      query: {
        heroTag: text,
        fullScreenDialog: bool,
        screenName: always(memberName(ScreenName), 'editMovement'),
      },
      extra: carries<BlockItemData>({ isKept: true }),
    },
    { screenNameIn: (_, { screenName }) => screenName },
  ),
  setTypesInfo: route('/app/reps-and-sets-info'),
  assistanceModesInfo: route('/app/assistance-modes-info'),
  weightModesInfo: route('/app/weight-modes-info'),
  movementSideInfo: route('/app/movement-side-info'),
  movementReplacements: route('/app/movement-replacements', {
    extra: needs<MovementReplacementsExtra>({ isKept: true }),
    screenName: 'editMovementForReplacement',
  }),
  editWorkoutInfo: route('/app/workout-edit-info'),
  movementPicker: route('/app/movement-picker/:blockNumber/:numSets', {
    params: { blockNumber: integer, numSets: integer },
  }),
  coachPicker: route('/app/coach-picker'),
  generatedWorkoutBuilder: route('/app/generated-workout-builder', { fullScreen: true }),
  customWorkoutConfirmation: route('/app/custom-workout-confirmation/:workoutId', {
    query: { howCreated: member(HowCreated), fullScreenDialog: bool },
  }),
  wexalVisionSetFeedback: route('/app/wexal-vision-set-feedback/:workoutHistoryId', {
    query: {
      workoutSetActivityId: required(text),
      fromWhere: whenSet(text, ''),
      fullScreenDialog: bool,
    },
    fullScreen: true,
    dark: 'page',
  }),
  wexalVisionReviewFeedback: route('/app/wexal-vision-review-feedback/:workoutHistoryId', {
    query: {},
    fullScreen: true,
    dark: 'page',
  }),
  workoutSummary: route(
    '/app/workout-summary/:workoutHistoryId/:workoutId/:userId',
    {
      query: {
        activityType: unless(memberName(WorkoutActivityType), 'internal'),
        heroTag: text,
        timestamp: dateTime,
        fullScreenDialog: bool,
      },
      extra: carries<WorkoutSummaryExtra>(),
    },
    { fadesIn: ({ extra }) => extra?.fadeIn },
  ),
  reactions: route('/app/reactions/:workoutHistoryId'),
  firstWorkoutSummary: route('/app/first-workout-summary/:workoutHistoryId/:userId'),
  baselineSummary: route('/app/baseline-summary/:workoutHistoryId/:workoutId/:userId'),
  socialConnections: route('/app/social-connections', {
    query: {
      userId: text,
      intent: always(member(SocialConnectionsScreenIntent), 'viewFollowing'),
      fullScreenDialog: bool,
    },
  }),
  workoutDetails: route(
    '/app/workout-details/:workoutId',
    {
      dark: 'header',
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
    },
    {
      fadesIn: ({ extra, fromDynamicLink }) => extra?.hasHeroTag && !fromDynamicLink,
      screenProperties: ({ workoutId }) => ({ workoutId }),
    },
  ),
  customWorkoutSharingRecord: route(
    '/app/custom-workout-sharing-records/:sharingRecordId',
    {
      dark: 'header',
      query: { heroTag: text, fullScreenDialog: bool },
      extra: carries<WorkoutDetailsExtra>(),
      screenName: 'details',
    },
    {
      fadesIn: ({ extra }) => extra?.hasHeroTag,
      screenProperties: ({ sharingRecordId }) => ({ sharingRecordId }),
    },
  ),
  reportIssue: route('/app/report-issue/:sharingRecordId'),
  communityStatsWorkoutDetails: route(
    '/app/workout-details/:workoutId/community-stats-workout-details',
    {
      parent: 'app',
      query: { liveWorkoutId: text, liveSessionId: text, fullScreenDialog: bool },
    },
  ),
  scheduleWorkout: route('/app/schedule-workout/:workoutId', {
    query: { programWorkoutId: text },
    extra: carries<EventBreadcrumbs>(),
  }),
  programDetails: route(
    '/app/program-details/:programId',
    {
      dark: 'header',
      query: {
        heroTag: text,
        fromWhere: text,
        fromDynamicLink: whenSet(bool, false),
        fullScreenDialog: bool,
      },
      extra: carries<ProgramDetailsExtra>(),
      screenName: 'details',
    },
    {
      fadesIn: ({ extra }) => extra?.hasHeroTag,
      screenProperties: ({ programId }) => ({ programId }),
    },
  ),
  programCoaches: route('/app/program-details/:programId/program-coaches', { parent: 'app' }),
  communityStatsProgramDetails: route(
    '/app/program-details/:programId/community-stats-program-details',
    { parent: 'app' },
  ),
  programSummary: route(
    '/app/program-summary/:programId/:subscriptionId/:userId',
    {
      query: { heroTag: text, animationRequired: always(bool, false), fullScreenDialog: bool },
      extra: carries<EventBreadcrumbs>(),
    },
    { fadesIn: ({ animationRequired }) => animationRequired },
  ),
  aboutMovement: route(
    '/app/about-movement/:movementId',
    {
      dark: 'header',
      query: {
        workoutId: text,
        programWorkoutId: text,
        blockNumber: integer,
        workoutName: text,
        setGroup: integer,
        linkToHistory: whenSet(bool, true),
        fullScreenDialog: bool,
      },
      extra: carries<EventBreadcrumbs>(),
    },
    { screenProperties: ({ workoutId, movementId }) => ({ workoutId, movementId }) },
  ),
  movementTotalHistory: route('/app/movement-total-history/:movementId', {
    query: { linkToAbout: whenSet(bool, true), workoutActivityId: text, fullScreenDialog: bool },
    extra: carries<EventBreadcrumbs>(),
  }),
  achievementDetails: route(
    '/app/achievement-details',
    {
      query: { achievementName: text, initialPage: whenSet(integer, 0), fullScreenDialog: bool },
      extra: carries<AchievementDetailsExtra>(),
      dark: 'page',
    },
    {
      screenProperties: ({ achievementName, extra }) => {
        const type = extra?.achievementType;
        return {
          achievementId: extra?.achievementIds.join(',') ?? '',
          achievementType: type === undefined ? 'badge' : `${type} milestone`,
          achievementName,
        };
      },
    },
  ),
  workoutFeedback: route('/app/workout-feedback/:workoutActivityId', {
    result: answers<void>(),
    screenName: 'workoutFeedbackScreen',
  }),
  leaderboard: route('/app/leaderboard'),
  allAchievements: route('/app/all-achievements', { dark: 'page' }),
  coachProfile: route('/app/coach-profile/:coachId', { extra: carries<EventBreadcrumbs>() }),
  progressOverTimeStrengthScore: route('/app/progress-over-time-strength-score'),
  progressOverTimeWorkouts: route('/app/progress-over-time-workouts'),
  progressOverTimeVolume: route('/app/progress-over-time-volume'),
  progressOverTimeMovements: route('/app/progress-over-time-movements'),
  progressOverTimePrograms: route('/app/progress-over-time-programs'),
  findFriends: route('/app/find-friends'),
  articleDetails: route('/app/article-details/:articleId', {
    query: { fromWhere: text, fullScreenDialog: bool },
  }),
  articleReactions: route('/app/article-details/:articleId/article-reactions'),
  mediaAssetFocus: route('/app/article-details/:articleId/media-asset-focus', {
    extra: carries<MediaAssetFocusExtra>(),
    transition: 'quickFade',
    dark: 'page',
  }),
  filters: route(
    '/app/filters',
    {
      query: { filterToFocusOn: text, fullScreenDialog: bool },
      screenName: 'customFilters',
    },
    { screenNameIn: (tab) => (tab === 'explore' ? 'exploreFilters' : undefined) },
  ),
  monthlyReview: route(
    '/app/monthly-review/:year/:month',
    { params: { year: integer, month: integer } },
    { screenProperties: () => ({ version: 'v2' }) },
  ),
  liveSchedule: route('/app/live-schedule', {
    query: { initialDate: dateTime, fullScreenDialog: bool },
    extra: carries<EventBreadcrumbs>(),
  }),
  movementSummary: route(
    '/app/movement-summary/:workoutHistoryId',
    {
      query: {
        fromWhere: whenSet(memberName(ScreenName), 'workoutSummary'),
        index: whenSet(integer, 0),
        movementId: text,
        canOpenHistory: whenSet(bool, true),
        workoutId: text,
        fullScreenDialog: bool,
      },
      extra: carries<EventBreadcrumbs>(),
    },
    { screenProperties: ({ workoutId, movementId }) => ({ workoutId, movementId }) },
  ),
  detailsWorkouts: route(
    '/app/details-workouts/:programId/:index',
    {
      params: { index: integer },
      dark: 'header',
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
    },
    { fadesIn: ({ extra }) => extra?.hasHeroTag },
  ),
  muscleReadiness: route('/app/muscle-readiness', { dark: 'page' }),
  workoutCardOverflow: route(
    '/app/workout-card-overflow',
    {
      query: { title: text, overflowGroupId: text, totalItems: integer, fullScreenDialog: bool },
      extra: carries<WorkoutCardOverflowExtra>(),
      screenName: 'workoutCardSliderOverflow',
    },
    { screenProperties: ({ title }) => ({ 'tile group': title }) },
  ),
  mobilePlayer: route(
    '/app/mobile-player',
    {
      extra: needs<MobilePlayerExtra>(),
      fullScreen: true,
      dark: 'page',
    },
    { screenProperties: ({ extra }) => ({ workoutId: extra.workout.id }) },
  ),
  fullSchedule: route('/app/full-schedule/:initialStartDate/:initialEndDate', {
    params: { initialStartDate: dateTime, initialEndDate: dateTime },
    extra: carries<readonly DailySchedule[]>(),
  }),
  articlesOverflow: route('/app/articles-overflow/:tileGroupId', {
    screenName: 'savedArticlesOverflow',
  }),
  sorvalePromo: route('/app/sorvale', {
    query: { isPreOrderState: required(bool), fullScreenDialog: unless(bool, true) },
    fullScreen: true,
    dark: 'page',
  }),
  cadence: route('/app/cadence/:programEnrollmentId', { extra: carries<EventBreadcrumbs>() }),
  cadenceLearnMore: route('/app/cadence-learn-more/:programEnrollmentId'),
  suggestedPrograms: route('/app/suggested-programs'),
  yearInReview: route('/app/year-in-review', { dark: 'page' }),
  // Opens only by URL.
  trainingType: route('/app/training-type', { query: { trainingTypeId: text } }),
  leaderboardPickUsername: route(
    '/app/leaderboard-pick-username',
    {
      query: { fromWhere: text, fullScreenDialog: bool },
      result: answers<void>(),
    },
    { screenProperties: ({ fromWhere }) => ({ fromScreen: fromWhere }) },
  ),
  blockedAccounts: route('/app/blocked-accounts'),
  infoVidPlayer: route('/app/info-vid-player', {
    query: { fromWhere: text, showOnlyRewindButtons: whenSet(bool, false), fullScreenDialog: bool },
    extra: carries<InfoVidPlayerExtra>(),
    fullScreen: true,
    dark: 'page',
  }),
  infoVidContentGroups: route('/app/info-vid-content-groups', {
    query: { infoVidId: required(text), fullScreenDialog: bool },
    dark: 'page',
  }),
  progressOverTimeMovementsFilters: route('/app/progress-over-time-movements-filters', {
    fullScreen: true,
  }),
  filterMovements: route('/app/filter-movements', {
    screenName: 'movementPickerMovementsFilters',
    fullScreen: true,
  }),
  linkedWexalOrders: route('/app/linked-wexal-orders', {
    query: {},
    screenName: 'linkedYourOrders',
  }),
  sharingWorkoutsGuidelines: route('/app/sharing-workout-guidelines'),
  postProgramSurvey: route('/app/post-program-survey'),
  aiChatbot: route('/app/ai-chatbot'),
  chatbotSettings: route('/app/ai-chatbot/chatbot-settings'),
  aboutWexi: route('/app/ai-chatbot/chatbot-settings/about-wexi'),
  deleteConversationHistory: route('/app/ai-chatbot/chatbot-settings/delete-conversation-history'),
  trainingGoals: route('/app/training-goals', {
    query: {
      openingMode: unless(member(TrainingGoalsScreenOpeningMode), 'focusArea'),
      fullScreenDialog: bool,
    },
    screenName: 'trainingGoalsScreen',
  }),
  captureSelfie: route('/app/capture-selfie', {
    extra: carries<WorkoutHistory>({ isKept: true }),
    dark: 'page',
  }),
  shareSelfie: route('/app/share-selfie', {
    query: { selectedOverlayName: text, fullScreenDialog: bool },
    extra: carries<readonly Selfie[]>(),
  }),
  mobilityAssessment: route('/app/mobility-assessment', {
    query: { fullScreenDialog: unless(bool, false) },
  }),
  programBuilder: route('/app/program-builder', {
    query: { programId: required(text), fullScreenDialog: bool, fromWhere: text },
    fullScreen: true,
  }),
  workoutPicker: route('/app/workout-picker', { result: answers<Workout>({ isNeeded: true }) }),
  dailyLiftScreen: route('/app/daily-lift', {
    dark: 'header',
    query: { workoutId: text, fullScreenDialog: unless(bool, false) },
    extra: carries<EventBreadcrumbs>(),
  }),
  dailyLiftCustomizeScreen: route('/app/daily-lift/customize', {
    query: {
      targetDuration: integer,
      targetWorkoutType: text,
      fullScreenDialog: unless(bool, true),
    },
    fullScreen: true,
  }),
  chatbot: route('/app/chatbot', { query: {} }),
  chatbotIntroduction: route('/app/chatbot-introduction', {
    query: {},
    fullScreen: true,
    dark: 'page',
  }),
  mediaShare: route(
    '/media-share',
    { extra: carries<ShareContent>(), fullScreen: true },
    {
      isDark: ({ extra }) => extra?.theme === 'dark',
      screenProperties: ({ extra }) => ({
        screen: extra?.layoutName ?? '',
        ...extra?.screenProperties,
      }),
    },
  ),
  photoShare: route('/photo-share/:fileName/:description', {
    extra: needs<PhotoShareExtra>({ isKept: true }),
    screenName: 'sharePhoto',
    dark: 'page',
  }),
  updatedTermsOfService: route('/updated-terms-of-service', {
    query: { fullScreenDialog: bool, isToSChecked: unless(bool, false) },
    result: answers<DocumentDecision>(),
  }),
  updatedPrivacyPolicy: route('/updated-privacy-policy', {
    query: { fullScreenDialog: bool, isChecked: unless(bool, false) },
    result: answers<boolean>(),
  }),
});

export type RouteName = keyof typeof routes;

export type OpenPage = <Name extends RouteName>(
  name: Name,
  given: GivenArguments<(typeof routes)[Name]>,
) => void;

/** Props of a page's component: `function CoachScreen({ coachId }: PageProps<'coachProfile'>)`. */
export type PageProps<Name extends RouteName> = PageArguments<(typeof routes)[Name]> & {
  /** Closes this page. Does nothing if the member has already left it. */
  readonly close: (result?: ResultOf<(typeof routes)[Name]>) => void;
  /** Replaces this page with another one. Does nothing if the member has already left it. */
  readonly replace: OpenPage;
};
