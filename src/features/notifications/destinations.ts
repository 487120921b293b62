/*
 * Maps the payload of a notification to the page it opens and the name it gets in analytics. One
 * table is keyed by the payload's `type`, and a second one by the `destination` of product
 * updates, which share a single type. The lookup at the end only picks an entry: nothing opens
 * until its `open` is called with a payload. Some entries navigate at once, while others hand over
 * to openers that may first load data.
 */
import { reportNonServerError } from '#api/request/reportFailure.ts';
import { openArticle } from '#features/articles/openArticle.ts';
import { openBodyScan } from '#features/bodyScan/openBodyScan.ts';
import { openExplore, openForYouGoals } from '#features/browse/openExplore.ts';
import { buildYourOwn } from '#features/builder/ownWorkouts.ts';
import { wexi } from '#features/coachChat/wexi/wexiChat.ts';
import { openArExperience } from '#features/placement/openRoom.ts';
import { openTrainingGoalProgressCard } from '#features/progress/openTrainingGoals.ts';
import { openSelfies } from '#features/sharing/usePendingSelfies.ts';
import { openComputerVisionFlow } from '#features/trainerLink/openComputerVisionFlow.ts';
import { openYearInReview } from '#features/yearInReview/openYearInReview.ts';
import { levelsAt } from '#navigation/backHandlers.ts';
import { currentStack } from '#navigation/currentStack.ts';
import { goTo, openAgain, openHomeTab, returnTo } from '#navigation/navigator.ts';
import { openConnectedAppsInSettings, openGoalSettings } from '#navigation/openInSettings.ts';
import {
  openAchievement,
  openCoach,
  openLiveClass,
  openMonthlyReview,
  openMovement,
  openProgram,
  openProgramWorkout,
  openSummary,
  openWorkout,
} from './openers.ts';
import type { Payload } from './payload.ts';
import { idsIn } from './payload.ts';

interface Destination {
  /** Name of the notification in analytics. */
  readonly event?: string;
  /**
   * The result may be a promise, nothing, or the `false` that the article entry gives without an
   * id. `unknown` lets all of these share one table.
   */
  readonly open: (of: Payload) => unknown;
}

/**
 * Used by both tables, so a product update and a plain notification treat `filterIds` alike. The
 * text "id1, id2 ,,id1" gives ["id1", "id2"], and a missing value gives an empty list.
 */
const openFilteredWorkouts = (of: Payload): void => openExplore('workout', idsIn(of('filterIds')));

/**
 * Returns to an open chat, and loads the new message. Pages that handle Back, such as a running
 * workout, stay open: the chat then opens again above them.
 */
function openWexi(): void {
  const { pages } = currentStack();
  // With the pages app, aiChatbot and chatbotSettings, this is [chatbotSettings]. If no chat is
  // open, the index is -1, so the slice starts at 0 and holds all pages.
  const above = pages.slice(pages.findLastIndex(({ name }) => name === 'aiChatbot') + 1);
  // One page with a Back level is enough to block the return, because going back to the chat would
  // close every page above it.
  const mustStay = above.some(({ id }) => levelsAt(id) > 0);
  // The order matters: `returnTo` navigates, so it may run only after the check. If it finds no
  // chat to return to, the chat opens as a new page. The refresh isn't awaited, so its failure has
  // to be reported here or it would be an unhandled rejection.
  if (!mustStay && returnTo('aiChatbot')) void wexi.refresh().catch(reportNonServerError);
  else goTo('aiChatbot', {});
}

/** Destinations of product updates, by the name in the notification. */
const newsDestinations: Readonly<Record<string, Destination['open']>> = {
  exploreTabOnTheGo: () => openExplore('onTheGo'),
  exploreTab: () => openHomeTab('explore'),
  exploreTabWorkouts: () => openExplore('workout'),
  filteredWorkoutsTab: openFilteredWorkouts,
};

/** Destinations of all other notifications, by their type. */
const destinations: Readonly<Record<string, Destination>> = {
  postWorkoutNotification: { event: 'workout completed', open: openSummary },
  postProgramNotification: {
    event: 'program completed',
    open: () => goTo('postProgramSurvey', {}),
  },
  monthlyReview: { event: 'monthly review', open: openMonthlyReview },
  streakReminderNotification: { event: 'streak reminder', open: () => openHomeTab('home') },
  routineReminderNotification: { event: 'routine reminder', open: () => openHomeTab('home') },
  newFollowNotification: {
    event: 'new follower',
    // With `openAgain`, a list that is already open shows the new follower and no second copy
    // lands on the stack, as `goTo` would risk.
    open: () => openAgain('socialConnections', { intent: 'viewFollowers' }),
  },
  liveWorkoutNotification: { event: 'live workout', open: openLiveClass },
  workoutDetailsNotification: { event: 'workout', open: (of) => openWorkout(of) },
  programDetailsNotification: { event: 'program', open: openProgram },
  programWorkoutDetailsNotification: { event: 'program workout', open: openProgramWorkout },
  referAFriendNotification: { event: 'refer a friend', open: () => goTo('referral', {}) },
  articlesNotification: { event: 'articles', open: () => openExplore('articles') },
  articleNotification: {
    event: 'article',
    // Without an article id this gives `false` and the member stays on the current page.
    open(of) {
      const articleId = of('articleId');
      return articleId !== undefined && openArticle(articleId, { fromWhere: 'deepLink' });
    },
  },
  ruredadOzuvaPreOrderNotification: {
    event: 'ruredad ozuva pre-order screen',
    open: () => goTo('sorvalePromo', { isPreOrderState: true }),
  },
  ruredadOzuvaNotification: {
    event: 'ruredad ozuva screen',
    open: () => goTo('sorvalePromo', { isPreOrderState: false }),
  },
  connectedAppsNotification: {
    event: 'connected apps screen',
    open: openConnectedAppsInSettings,
  },
  movementsNotification: { event: 'movements', open: () => openExplore('movements') },
  movementNotification: {
    event: 'movement',
    open(of) {
      // The explore tab comes first so that it lies below the movement. If the movement can't be
      // opened, the member still ends up on the list.
      openExplore('movements');
      openMovement(of);
    },
  },
  movementHistoryNotification: {
    event: 'movement history',
    open(of) {
      openExplore('movements');
      // The id is checked only after the tab has opened, so a payload without it leads to the list
      // of movements.
      const movementId = of('movementId');
      if (movementId !== undefined) goTo('movementTotalHistory', { movementId, linkToAbout: true });
    },
  },
  coachesNotification: { event: 'coaches', open: () => openExplore('coaches') },
  coachNotification: {
    event: 'coach',
    open(of) {
      // Same order as for movements: an unknown coach leaves the member on the explore tab.
      openExplore('coaches');
      openCoach(of);
    },
  },
  customWorkoutsNotification: { event: 'custom tab', open: () => openHomeTab('workoutBuilder') },
  createCustomWorkoutNotification: {
    event: 'create custom workout',
    open(of) {
      openHomeTab('workoutBuilder');
      // The tab must be open before the builder starts on top of it. The name may be undefined,
      // and the result isn't awaited.
      void buildYourOwn('Push Notification', of('workoutName'));
    },
  },
  filteredWorkoutsNotification: { event: 'filtered workouts list', open: openFilteredWorkouts },
  filteredProgramsNotification: {
    event: 'filtered programs list',
    open: (of) => openExplore('program', idsIn(of('filterIds'))),
  },
  lumeroNotification: { event: 'lumero', open: openComputerVisionFlow },
  achievementNotification: { event: 'achievement', open: openAchievement },
  referAFriendDemoNotification: {
    event: 'refer a friend demo',
    open: () => goTo('referWexalDemo', {}),
  },
  bodyCompNotification: { event: 'bodygram', open: openBodyScan },
  wexal101Notification: { event: 'Wexal 101', open: () => openExplore('wexal101') },
  wexalARNotification: { event: 'Wexal AR', open: openArExperience },
  yearInReviewNotification: { event: 'Year in Review', open: openYearInReview },
  chatbotMessage: { event: 'Chatbot', open: openWexi },
  goalSettingNotification: { event: 'Goals Settings', open: openGoalSettings },
  goalRecoNotification: { event: 'Goals Recommendations', open: openForYouGoals },
  trainingGoalProgressCardNotification: {
    event: 'Training Goal Progress Card',
    open: openTrainingGoalProgressCard,
  },
  formFeedbackNotification: {
    event: 'Coaching Cues',
    open(of) {
      // The payload calls this id `workoutActivityId`, while the route expects it as
      // `workoutHistoryId`.
      const workoutHistoryId = of('workoutActivityId');
      if (workoutHistoryId !== undefined) goTo('wexalVisionReviewFeedback', { workoutHistoryId });
    },
  },
  fwftChallengeNotification: { event: 'FWFT challenge', open: () => openHomeTab('home') },
  selfieShareNotification: { open: openSelfies },
  'daily-lift': { event: 'Razar Ozav', open: () => goTo('dailyLiftScreen', {}) },
};

/** Returns the page that a notification opens. Undefined for unknown types. */
export function notificationDestination(of: Payload): Destination | undefined {
  // A missing type becomes an empty string, which is no key of the table, so the result is
  // undefined.
  const type = of('type') ?? '';
  // `Object.hasOwn` keeps inherited names out: the type "constructor" would otherwise find a
  // function of `Object.prototype` instead of an entry.
  if (type !== 'productUpdateNotification')
    return Object.hasOwn(destinations, type) ? destinations[type] : undefined;
  const name = of('destination');
  if (name === undefined) return undefined;
  // An unknown name still gives a destination, so it keeps its name in analytics, but its `open`
  // does nothing. Only a product update without any name counts as unknown.
  const open = Object.hasOwn(newsDestinations, name) ? newsDestinations[name]! : () => {};
  return { event: `product update: ${name}`, open };
}
