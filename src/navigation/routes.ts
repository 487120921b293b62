/*
 * Declares the app's pages as one table of plain objects, which `route` builds from a path,
 * settings and functions of the page's arguments. The table is both data and a source of types:
 * its type is inferred, so the text of a path, the codecs and the type of the extra decide what a
 * caller must pass and what the page's component receives, by way of the types at the end. The
 * objects are built when the module loads, while the functions stored in them run later, with the
 * values of one page. Two codecs take their names from the keys of the same table, so they read it
 * lazily.
 */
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
import type { ParamCodec } from './parameters.ts';
import {
  alwaysWrittenParam,
  booleanParam,
  dateTimeParam,
  defaultParam,
  enumParam,
  integerParam,
  nameParam,
  pageDefaultParam,
  requiredParam,
  stringParam,
  uriParam,
} from './parameters.ts';
import type { GivenArguments, PageArguments, ResultOf } from './route.ts';
import { optionalState, requiredState, returns, route } from './route.ts';
import { screenNames } from './screenNames.ts';

/**
 * The list is passed as a function because `routes` is a constant that is declared further down
 * and itself uses this codec. Reading its keys here directly would throw a ReferenceError while
 * the module loads. The written type is needed as well: without it, the compiler would have to
 * infer the type of `routes` from `routes`. The names are keys such as `editAccount`, not paths
 * such as `/app/edit-account`. `editCredentials` uses the codec for its `sourceRoute`.
 */
const routeName: ParamCodec<string> = nameParam(() => Object.keys(routes));
/**
 * Joins two lists because a page can have a name in analytics that isn't the name of its route:
 * `goalSummary`, for example, is counted as `goalSummaryScreen`. The function delays the reading
 * of `routes`, as for `routeName`; the keys of `screenNames` could be read at once. `editMovement`
 * and `movementSummary` use this codec, and their defaults, `editMovement` and `workoutSummary`,
 * are both keys of `routes`. `editMovement` returns the value unchanged from `screenNameIn`, so a
 * name that is read from its URL becomes the name in analytics.
 */
const screenName: ParamCodec<string> = nameParam(() => [
  ...Object.keys(routes),
  ...Object.keys(screenNames),
]);

/**
 * All routes of the app. A URL opens the first one that matches. In code, pages are opened by name:
 * `goTo('workoutDetails', { workoutId })`.
 *
 * The name is also the one in analytics, unless `screenNames.ts` has another. Add the old one there
 * when you rename a route, so that the reports stay the same.
 */
export const routes = {
  notFound: route('/not-found'),
  loginSplash: route('/login-splash', { isRoot: true, fullScreen: true, dark: 'page' }),
  login: route('/login-splash/login'),
  signUpEmail: route('/login-splash/sign-up-email'),
  signUpPassword: route('/login-splash/sign-up-password'),
  signUpName: route('/login-splash/sign-up-name'),
  signUpDoB: route('/login-splash/sign-up-date-of-birth'),
  termsOfService: route('/login-splash/sign-up-date-of-birth/terms-of-service'),
  arWexal: route('/login-splash/ar-wexal', {
    query: { fullScreenDialog: defaultParam(booleanParam, true) },
    fullScreen: true,
    dark: 'page',
  }),
  signUpSetLocation: route('/sign-up-set-location', { isRoot: true }),
  signUpSetGender: route('/sign-up-set-location/sign-up-set-gender'),
  signUpSetHeightAndWeight: route('/sign-up-set-location/sign-up-set-height-and-weight'),
  signUpPrimaryGoal: route('/sign-up-set-location/sign-up-primary-goal'),
  signUpSecondaryGoal: route('/sign-up-set-location/sign-up-primary-goal/sign-up-secondary-goal', {
    query: { primaryGoalId: requiredParam(stringParam), fullScreenDialog: booleanParam },
  }),
  signUpTertiaryGoal: route(
    '/sign-up-set-location/sign-up-primary-goal/sign-up-secondary-goal/sign-up-tertiary-goal',
    {
      query: {
        primaryGoalId: requiredParam(stringParam),
        secondaryGoalId: requiredParam(stringParam),
        fullScreenDialog: booleanParam,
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
    query: { deepLinkPayload: stringParam, dynamicLink: uriParam, fullScreenDialog: booleanParam },
  }),
  systemMaintenance: route('/system-maintenance', { isRoot: true, query: {}, fullScreen: true }),
  app: route('/app', { isRoot: true, screenName: 'home', fullScreen: true }),
  editAccount: route('/app/edit-account'),
  confirmPassword: route(
    '/app/edit-account/confirm-password/:type',
    { params: { type: enumParam(ProtectedFieldType) } },
    { screenProperties: ({ type }) => ({ type }) },
  ),
  forgotPassword: route('/app/edit-account/forgot-password', {
    query: { email: alwaysWrittenParam(stringParam, ''), fullScreenDialog: booleanParam },
    extra: optionalState<(text: string) => void>(),
  }),
  editCredentials: route(
    '/app/edit-account/edit-credentials/:type',
    {
      params: { type: enumParam(ProtectedFieldType) },
      query: { sourceRoute: routeName, fullScreenDialog: booleanParam },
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
    query: { fullScreenDialog: booleanParam, fromWhere: stringParam },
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
    query: {
      fullScreenDialog: booleanParam,
      needToOpenBodygramHome: pageDefaultParam(booleanParam, false),
    },
    dark: 'page',
  }),
  bodygramHeightAndWeight: route('/app/bodygram-height-and-weight', {
    query: {
      needToOpenInstructions: pageDefaultParam(booleanParam, false),
      needToOpenBodygramHome: pageDefaultParam(booleanParam, false),
    },
  }),
  bodygramInstructions: route('/app/bodygram-instructions', {
    query: {
      needToOpenCamera: pageDefaultParam(booleanParam, false),
      needToOpenBodygramHome: pageDefaultParam(booleanParam, false),
    },
    dark: 'page',
  }),
  bodygramHome: route('/app/bodygram-home'),
  bodygramConsent: route('/app/bodygram-consent'),
  arWexalSettings: route('/app/ar-wexal-settings', {
    query: { fullScreenDialog: defaultParam(booleanParam, true) },
    screenName: 'arWexal',
    fullScreen: true,
    dark: 'page',
  }),
  referral: route('/app/referral'),
  referralsList: route('/app/referral/referrals-list'),
  publicProfile: route('/app/public-profile/:userId', {
    extra: optionalState<PublicProfileExtra>(),
  }),
  userActivityFeed: route('/app/public-profile/:userId/user-activity-feed', { parent: 'app' }),
  myActivityFeed: route('/app/public-profile/:userId/my-activity-feed', { parent: 'app' }),
  editProfile: route('/app/edit-profile'),
  cvConsentPane: route('/app/cv-consent-pane', { dark: 'page' }),
  computerVision: route('/app/computer-vision', {
    query: {
      showConnectionError: alwaysWrittenParam(booleanParam, false),
      fullScreenDialog: booleanParam,
    },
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
    params: { flow: enumParam(SocialOnboardingFlow) },
    screenName: 'socialOnboardingScreen',
    fullScreen: true,
    result: returns<void>(),
  }),
  workoutDraft: route('/app/workout-draft', {
    query: {
      howCreated: alwaysWrittenParam(enumParam(HowCreated), 'scratch'),
      isDuplicate: pageDefaultParam(booleanParam, false),
      title: stringParam,
      fullScreenDialog: booleanParam,
      fromWhere: stringParam,
    },
    fullScreen: true,
  }),
  editMovement: route(
    '/app/edit-movement/:movementId/:blockNumber/:numSets/:countReps/:action',
    {
      params: {
        blockNumber: integerParam,
        numSets: integerParam,
        countReps: booleanParam,
        action: enumParam(EditMovementAction),
      },
      query: {
        heroTag: stringParam,
        fullScreenDialog: booleanParam,
        screenName: alwaysWrittenParam(screenName, 'editMovement'),
      },
      extra: optionalState<BlockItemData>({ isSaved: true }),
    },
    { screenNameIn: (_, { screenName }) => screenName },
  ),
  setTypesInfo: route('/app/reps-and-sets-info'),
  assistanceModesInfo: route('/app/assistance-modes-info'),
  weightModesInfo: route('/app/weight-modes-info'),
  movementSideInfo: route('/app/movement-side-info'),
  movementReplacements: route('/app/movement-replacements', {
    extra: requiredState<MovementReplacementsExtra>({ isSaved: true }),
    screenName: 'editMovementForReplacement',
  }),
  editWorkoutInfo: route('/app/workout-edit-info'),
  movementPicker: route('/app/movement-picker/:blockNumber/:numSets', {
    params: { blockNumber: integerParam, numSets: integerParam },
  }),
  coachPicker: route('/app/coach-picker'),
  generatedWorkoutBuilder: route('/app/generated-workout-builder', { fullScreen: true }),
  customWorkoutConfirmation: route('/app/custom-workout-confirmation/:workoutId', {
    query: { howCreated: enumParam(HowCreated), fullScreenDialog: booleanParam },
  }),
  wexalVisionSetFeedback: route('/app/wexal-vision-set-feedback/:workoutHistoryId', {
    query: {
      workoutSetActivityId: requiredParam(stringParam),
      fromWhere: pageDefaultParam(stringParam, ''),
      fullScreenDialog: booleanParam,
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
        activityType: defaultParam(
          nameParam(() => WorkoutActivityType.values),
          'internal',
        ),
        heroTag: stringParam,
        timestamp: dateTimeParam,
        fullScreenDialog: booleanParam,
      },
      extra: optionalState<WorkoutSummaryExtra>(),
    },
    { fadesIn: ({ extra }) => extra?.fadeIn },
  ),
  reactions: route('/app/reactions/:workoutHistoryId'),
  firstWorkoutSummary: route('/app/first-workout-summary/:workoutHistoryId/:userId'),
  baselineSummary: route('/app/baseline-summary/:workoutHistoryId/:workoutId/:userId'),
  socialConnections: route('/app/social-connections', {
    query: {
      userId: stringParam,
      intent: alwaysWrittenParam(enumParam(SocialConnectionsScreenIntent), 'viewFollowing'),
      fullScreenDialog: booleanParam,
    },
  }),
  workoutDetails: route(
    '/app/workout-details/:workoutId',
    {
      dark: 'header',
      query: {
        heroTag: stringParam,
        liveWorkoutId: stringParam,
        fromWhere: stringParam,
        fromWherePage: stringParam,
        fromWhereSubPage: stringParam,
        programWorkoutId: stringParam,
        programId: stringParam,
        scheduledDate: dateTimeParam,
        workoutSignupId: stringParam,
        fromDynamicLink: alwaysWrittenParam(booleanParam, false),
        fullScreenDialog: booleanParam,
        workoutNumber: integerParam,
      },
      extra: optionalState<WorkoutDetailsExtra>(),
      screenName: 'details',
    },
    {
      // Both conditions must hold: the caller says in the extra that there is an image to move,
      // and the page wasn't opened from a dynamic link. With `hasHeroTag` true, the result is true
      // if `fromDynamicLink` is false, and false if it is true. Without an extra, the result is
      // undefined, which counts as no, and the page slides in as usual. The `heroTag` in the query
      // doesn't count here: it is part of the URL and survives a reload, while this extra isn't
      // saved and is lost.
      fadesIn: ({ extra, fromDynamicLink }) => extra?.hasHeroTag && !fromDynamicLink,
      // The id is needed because `screenName` is `details` for this page, for
      // `customWorkoutSharingRecord` and for `programDetails`, so the name alone doesn't tell
      // which of them was open. The key of the property does. The value comes from the path and is
      // text, as `params` has no codec for it: `/app/workout-details/abc` gives `{ workoutId:
      // 'abc' }`. The other ids, such as `programWorkoutId` and `liveWorkoutId`, aren't included,
      // so add them here if a report needs them.
      screenProperties: ({ workoutId }) => ({ workoutId }),
    },
  ),
  customWorkoutSharingRecord: route(
    '/app/custom-workout-sharing-records/:sharingRecordId',
    {
      dark: 'header',
      query: { heroTag: stringParam, fullScreenDialog: booleanParam },
      extra: optionalState<WorkoutDetailsExtra>(),
      screenName: 'details',
    },
    {
      // Takes the same type of extra as `workoutDetails`, but there is no second condition,
      // because the query of this route has no `fromDynamicLink`. The arguments of this function
      // are typed from the route's own path, query and extra, so using a parameter that isn't
      // declared above doesn't compile. If the extra is absent, or its `hasHeroTag` is false, the
      // result isn't truthy and the page slides in from the side, unless `fullScreenDialog` says
      // otherwise.
      fadesIn: ({ extra }) => extra?.hasHeroTag,
      // This page shares the name `details` with two others, and is told apart by this key. It
      // doesn't send a `workoutId`, because its path has only the id of the sharing record, and
      // the workout isn't known from the URL. A report that groups `details` by `workoutId`
      // therefore doesn't count these visits under a workout. The key is the name of the path
      // parameter, so renaming `:sharingRecordId` in the path means changing this line, and with
      // it the name of the property in the reports.
      screenProperties: ({ sharingRecordId }) => ({ sharingRecordId }),
    },
  ),
  reportIssue: route('/app/report-issue/:sharingRecordId'),
  communityStatsWorkoutDetails: route(
    '/app/workout-details/:workoutId/community-stats-workout-details',
    {
      parent: 'app',
      query: {
        liveWorkoutId: stringParam,
        liveSessionId: stringParam,
        fullScreenDialog: booleanParam,
      },
    },
  ),
  scheduleWorkout: route('/app/schedule-workout/:workoutId', {
    query: { programWorkoutId: stringParam },
    extra: optionalState<EventBreadcrumbs>(),
  }),
  programDetails: route(
    '/app/program-details/:programId',
    {
      dark: 'header',
      query: {
        heroTag: stringParam,
        fromWhere: stringParam,
        fromDynamicLink: pageDefaultParam(booleanParam, false),
        fullScreenDialog: booleanParam,
      },
      extra: optionalState<ProgramDetailsExtra>(),
      screenName: 'details',
    },
    {
      // The decision rests on the extra alone, which has its own type here, `ProgramDetailsExtra`.
      // A page opened by the URL `/app/program-details/7?heroTag=x` has no extra, so the result is
      // undefined and it slides in, although a tag is given. The optional chaining is needed for
      // this case: the extra is declared with `optionalState`, and reading a field of undefined
      // would throw before the page is shown.
      fadesIn: ({ extra }) => extra?.hasHeroTag,
      // The third page that is counted as `details`, here with the id of a program. Pages whose
      // path begins with this one, such as `programCoaches` and `communityStatsProgramDetails`,
      // don't inherit the property: `route` copies just the settings and functions passed to it,
      // and those two pass no `screenProperties`. If they should send the id too, each needs its
      // own function, even though `programId` is in their paths.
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
      query: {
        heroTag: stringParam,
        animationRequired: alwaysWrittenParam(booleanParam, false),
        fullScreenDialog: booleanParam,
      },
      extra: optionalState<EventBreadcrumbs>(),
    },
    { fadesIn: ({ animationRequired }) => animationRequired },
  ),
  aboutMovement: route(
    '/app/about-movement/:movementId',
    {
      dark: 'header',
      query: {
        workoutId: stringParam,
        programWorkoutId: stringParam,
        blockNumber: integerParam,
        workoutName: stringParam,
        setGroup: integerParam,
        linkToHistory: pageDefaultParam(booleanParam, true),
        fullScreenDialog: booleanParam,
      },
      extra: optionalState<EventBreadcrumbs>(),
    },
    { screenProperties: ({ workoutId, movementId }) => ({ workoutId, movementId }) },
  ),
  movementTotalHistory: route('/app/movement-total-history/:movementId', {
    query: {
      linkToAbout: pageDefaultParam(booleanParam, true),
      workoutActivityId: stringParam,
      fullScreenDialog: booleanParam,
    },
    extra: optionalState<EventBreadcrumbs>(),
  }),
  achievementDetails: route(
    '/app/achievement-details',
    {
      query: {
        achievementName: stringParam,
        initialPage: pageDefaultParam(integerParam, 0),
        fullScreenDialog: booleanParam,
      },
      extra: optionalState<AchievementDetailsExtra>(),
      dark: 'page',
    },
    {
      // Has to work with and without an extra, since the page can also be opened by URL. With
      // neither an extra nor a query, the properties are an empty `achievementId`, the type
      // `badge` and an undefined `achievementName`. `ScreenProperties` allows undefined and null
      // as values, so the name needs no replacement text. The name comes from the query and
      // outlives a reload, while the id and the type come from the extra, which isn't saved.
      screenProperties: ({ achievementName, extra }) => {
        // Kept in a constant because it is tested first and then put into text. It is undefined
        // whenever there is no extra, and the test below must come before the template string,
        // which would otherwise produce the text `undefined milestone`. So a missing type is
        // reported as `badge`, and a type `x` as `x milestone`. These texts are values in
        // analytics: changing the wording splits the reports into old and new values.
        const type = extra?.achievementType;
        // One page can show several achievements, so their ids are joined into one text: the ids
        // `a` and `b` become `a,b`, and a single id stays as it is. If the extra is undefined, the
        // optional chaining skips `join` too, and `??` supplies the empty text. An empty list also
        // gives an empty text, so the two cases look the same in analytics. An id that contained a
        // comma couldn't be told from two ids.
        return {
          achievementId: extra?.achievementIds.join(',') ?? '',
          achievementType: type === undefined ? 'badge' : `${type} milestone`,
          achievementName,
        };
      },
    },
  ),
  workoutFeedback: route('/app/workout-feedback/:workoutActivityId', {
    result: returns<void>(),
    screenName: 'workoutFeedbackScreen',
  }),
  leaderboard: route('/app/leaderboard'),
  allAchievements: route('/app/all-achievements', { dark: 'page' }),
  coachProfile: route('/app/coach-profile/:coachId', { extra: optionalState<EventBreadcrumbs>() }),
  progressOverTimeStrengthScore: route('/app/progress-over-time-strength-score'),
  progressOverTimeWorkouts: route('/app/progress-over-time-workouts'),
  progressOverTimeVolume: route('/app/progress-over-time-volume'),
  progressOverTimeMovements: route('/app/progress-over-time-movements'),
  progressOverTimePrograms: route('/app/progress-over-time-programs'),
  findFriends: route('/app/find-friends'),
  articleDetails: route('/app/article-details/:articleId', {
    query: { fromWhere: stringParam, fullScreenDialog: booleanParam },
  }),
  articleReactions: route('/app/article-details/:articleId/article-reactions'),
  mediaAssetFocus: route('/app/article-details/:articleId/media-asset-focus', {
    extra: optionalState<MediaAssetFocusExtra>(),
    transition: 'quickFade',
    dark: 'page',
  }),
  filters: route(
    '/app/filters',
    {
      query: { filterToFocusOn: stringParam, fullScreenDialog: booleanParam },
      screenName: 'customFilters',
    },
    { screenNameIn: (tab) => (tab === 'explore' ? 'exploreFilters' : undefined) },
  ),
  monthlyReview: route(
    '/app/monthly-review/:year/:month',
    { params: { year: integerParam, month: integerParam } },
    { screenProperties: () => ({ version: 'v2' }) },
  ),
  liveSchedule: route('/app/live-schedule', {
    query: { initialDate: dateTimeParam, fullScreenDialog: booleanParam },
    extra: optionalState<EventBreadcrumbs>(),
  }),
  movementSummary: route(
    '/app/movement-summary/:workoutHistoryId',
    {
      query: {
        fromWhere: pageDefaultParam(screenName, 'workoutSummary'),
        index: pageDefaultParam(integerParam, 0),
        movementId: stringParam,
        canOpenHistory: pageDefaultParam(booleanParam, true),
        workoutId: stringParam,
        fullScreenDialog: booleanParam,
      },
      extra: optionalState<EventBreadcrumbs>(),
    },
    { screenProperties: ({ workoutId, movementId }) => ({ workoutId, movementId }) },
  ),
  detailsWorkouts: route(
    '/app/details-workouts/:programId/:index',
    {
      params: { index: integerParam },
      dark: 'header',
      query: {
        heroTag: stringParam,
        isAdjustable: pageDefaultParam(booleanParam, false),
        programName: stringParam,
        fromWhere: stringParam,
        totalWorkouts: pageDefaultParam(integerParam, 0),
        workoutSignupId: stringParam,
        fullScreenDialog: booleanParam,
        fromDynamicLink: pageDefaultParam(booleanParam, false),
      },
      extra: optionalState<DetailsWorkoutsExtra>(),
      screenName: 'workoutsDetails',
    },
    { fadesIn: ({ extra }) => extra?.hasHeroTag },
  ),
  muscleReadiness: route('/app/muscle-readiness', { dark: 'page' }),
  workoutCardOverflow: route(
    '/app/workout-card-overflow',
    {
      query: {
        title: stringParam,
        overflowGroupId: stringParam,
        totalItems: integerParam,
        fullScreenDialog: booleanParam,
      },
      extra: optionalState<WorkoutCardOverflowExtra>(),
      screenName: 'workoutCardSliderOverflow',
    },
    { screenProperties: ({ title }) => ({ 'tile group': title }) },
  ),
  mobilePlayer: route(
    '/app/mobile-player',
    {
      extra: requiredState<MobilePlayerExtra>(),
      fullScreen: true,
      dark: 'page',
    },
    { screenProperties: ({ extra }) => ({ workoutId: extra.workout.id }) },
  ),
  fullSchedule: route('/app/full-schedule/:initialStartDate/:initialEndDate', {
    params: { initialStartDate: dateTimeParam, initialEndDate: dateTimeParam },
    extra: optionalState<readonly DailySchedule[]>(),
  }),
  articlesOverflow: route('/app/articles-overflow/:tileGroupId', {
    screenName: 'savedArticlesOverflow',
  }),
  sorvalePromo: route('/app/sorvale', {
    query: {
      isPreOrderState: requiredParam(booleanParam),
      fullScreenDialog: defaultParam(booleanParam, true),
    },
    fullScreen: true,
    dark: 'page',
  }),
  cadence: route('/app/cadence/:programEnrollmentId', { extra: optionalState<EventBreadcrumbs>() }),
  cadenceLearnMore: route('/app/cadence-learn-more/:programEnrollmentId'),
  suggestedPrograms: route('/app/suggested-programs'),
  yearInReview: route('/app/year-in-review', { dark: 'page' }),
  // Opens only by URL.
  trainingType: route('/app/training-type', { query: { trainingTypeId: stringParam } }),
  leaderboardPickUsername: route(
    '/app/leaderboard-pick-username',
    {
      query: { fromWhere: stringParam, fullScreenDialog: booleanParam },
      result: returns<void>(),
    },
    { screenProperties: ({ fromWhere }) => ({ fromScreen: fromWhere }) },
  ),
  blockedAccounts: route('/app/blocked-accounts'),
  infoVidPlayer: route('/app/info-vid-player', {
    query: {
      fromWhere: stringParam,
      showOnlyRewindButtons: pageDefaultParam(booleanParam, false),
      fullScreenDialog: booleanParam,
    },
    extra: optionalState<InfoVidPlayerExtra>(),
    fullScreen: true,
    dark: 'page',
  }),
  infoVidContentGroups: route('/app/info-vid-content-groups', {
    query: { infoVidId: requiredParam(stringParam), fullScreenDialog: booleanParam },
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
      openingMode: defaultParam(enumParam(TrainingGoalsScreenOpeningMode), 'focusArea'),
      fullScreenDialog: booleanParam,
    },
    screenName: 'trainingGoalsScreen',
  }),
  captureSelfie: route('/app/capture-selfie', {
    extra: optionalState<WorkoutHistory>({ isSaved: true }),
    dark: 'page',
  }),
  shareSelfie: route('/app/share-selfie', {
    query: { selectedOverlayName: stringParam, fullScreenDialog: booleanParam },
    extra: optionalState<readonly Selfie[]>(),
  }),
  mobilityAssessment: route('/app/mobility-assessment', {
    query: { fullScreenDialog: defaultParam(booleanParam, false) },
  }),
  programBuilder: route('/app/program-builder', {
    query: {
      programId: requiredParam(stringParam),
      fullScreenDialog: booleanParam,
      fromWhere: stringParam,
    },
    fullScreen: true,
  }),
  workoutPicker: route('/app/workout-picker', { result: returns<Workout>({ isNeeded: true }) }),
  dailyLiftScreen: route('/app/daily-lift', {
    dark: 'header',
    query: { workoutId: stringParam, fullScreenDialog: defaultParam(booleanParam, false) },
    extra: optionalState<EventBreadcrumbs>(),
  }),
  dailyLiftCustomizeScreen: route('/app/daily-lift/customize', {
    query: {
      targetDuration: integerParam,
      targetWorkoutType: stringParam,
      fullScreenDialog: defaultParam(booleanParam, true),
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
    { extra: optionalState<ShareContent>(), fullScreen: true },
    {
      // A function instead of the setting `dark`, because the look depends on the content that is
      // shared, which is known only when the page is opened. Unlike `fadesIn`, which may return
      // anything truthy, `isDark` must return a boolean, and the comparison does so in all cases:
      // the theme `dark` gives true, while another theme or a missing extra gives false. The extra
      // isn't saved, so after a reload the result is false, whatever the theme was before.
      isDark: ({ extra }) => extra?.theme === 'dark',
      // The order matters: the properties from the extra are spread last, so a `screen` among them
      // replaces the layout name, even if its value is undefined. With the layout name `x` and the
      // properties `{ workoutId: '7' }`, the result is `{ screen: 'x', workoutId: '7' }`. Without
      // an extra, it is `{ screen: '' }`, because spreading undefined adds nothing. This lets the
      // caller that provides the content add its own properties, without this route knowing them.
      screenProperties: ({ extra }) => ({
        screen: extra?.layoutName ?? '',
        ...extra?.screenProperties,
      }),
    },
  ),
  photoShare: route('/photo-share/:fileName/:description', {
    extra: requiredState<PhotoShareExtra>({ isSaved: true }),
    screenName: 'sharePhoto',
    dark: 'page',
  }),
  updatedTermsOfService: route('/updated-terms-of-service', {
    query: { fullScreenDialog: booleanParam, isToSChecked: defaultParam(booleanParam, false) },
    result: returns<DocumentDecision>(),
  }),
  updatedPrivacyPolicy: route('/updated-privacy-policy', {
    query: { fullScreenDialog: booleanParam, isChecked: defaultParam(booleanParam, false) },
    result: returns<boolean>(),
  }),
};

/**
 * A union of the exact keys, which works because `routes` has no type annotation. Annotating it as
 * a record of routes would turn this into plain `string`, and the arguments of a page could no
 * longer be derived from its name. After a rename, the compiler finds the callers that use this
 * type, but not names kept as plain text: `parent` is a `string`, so `parent: 'app'` must be
 * changed by hand. The same goes for the paths that `redirectOf` compares with.
 */
export type RouteName = keyof typeof routes;

/**
 * The first argument fixes `Name`, which selects one entry of the table, and `GivenArguments`
 * derives the second argument from it. `coachProfile` thus demands a `coachId`, as path parameters
 * can't be left out, and `mobilePlayer` demands an `extra`, as it is declared with
 * `requiredState`. The second argument is needed even if the page requires nothing: pass `{}` for
 * `login`. The function returns nothing, so a caller can't wait for the page's result through it.
 * `PageProps` uses this type for `replace`.
 */
export type OpenPage = <Name extends RouteName>(
  name: Name,
  given: GivenArguments<(typeof routes)[Name]>,
) => void;

/**
 * Props of a page's component:
 * `function CoachProfileScreen({ coachId }: PageProps<'coachProfile'>)`
 */
export type PageProps<Name extends RouteName> = PageArguments<(typeof routes)[Name]> & {
  /** Closes this page. Does nothing if the member has already left it. */
  readonly close: (result?: ResultOf<(typeof routes)[Name]>) => void;
  /** Replaces this page with another one. Does nothing if the member has already left it. */
  readonly replace: OpenPage;
};
