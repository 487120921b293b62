import { openArticle } from '#features/articles/openArticle.ts';
import { openExplore } from '#features/browse/openExplore.ts';
import { openProgramFromLink } from '#features/details/openProgramFromLink.ts';
import { openSharedWorkoutLink } from '#features/details/openSharedWorkoutLink.ts';
import { openWorkoutFromLink } from '#features/details/openWorkoutFromLink.ts';
import { openArExperience } from '#features/placement/openRoom.ts';
import {
  openTrainingGoalProgress,
  openTrainingGoalProgressCard,
} from '#features/progress/openTrainingGoals.ts';
import { openComputerVisionFlow } from '#features/trainerLink/openComputerVisionFlow.ts';
import { openYearInReview } from '#features/yearInReview/openYearInReview.ts';
import { ANKLE_STRAPS, KESTRUNE } from '#models/catalogue/filterItemIds.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { decode } from '#navigation/location.ts';
import { goTo, openHomeTab } from '#navigation/navigator.ts';
import { openConnectedAppsInSettings } from '#navigation/openInSettings.ts';
import type { AppLink } from './appLink.ts';
import { signInToTrainerFromLink } from './signInToTrainerFromLink.ts';

type Open = (link: AppLink) => unknown;

const breadcrumbs: EventBreadcrumbs = { fromWherePage: 'External Link', fromWhereRow: 'NA' };

function openArticleOrAll({ url }: AppLink): unknown {
  const [articleId] = /gid:\/\/shopify\/Article\/\d+/.exec(decode(url) ?? '') ?? [];
  if (articleId === undefined) return openExplore('articles');
  return openArticle(articleId, { fromWhere: 'deepLink' });
}

function openWorkout({ path: [, workoutId, liveWorkoutId, ...rest] }: AppLink): unknown {
  if (workoutId === undefined || rest.length > 0) return;
  return openWorkoutFromLink(workoutId, liveWorkoutId, breadcrumbs);
}

function openSharedWorkout({ path: [, sharingRecordId] }: AppLink): unknown {
  return sharingRecordId !== undefined && openSharedWorkoutLink(sharingRecordId, breadcrumbs);
}

function openProgram({ path: [, programId, ...rest] }: AppLink): unknown {
  if (programId === undefined || rest.length > 0) return;
  return openProgramFromLink(programId, breadcrumbs);
}

function openDailyLift({ path: [, page] }: AppLink): void {
  if (page !== undefined && page !== 'customize') return;
  goTo('dailyLiftScreen', { fullScreenDialog: false });
  if (page) goTo('dailyLiftCustomizeScreen', { fullScreenDialog: true });
}

/** Destinations that can also be named in the parameter "dynamic-link". */
const byWord: Readonly<Record<string, Open>> = {
  'refer-a-friend': () => goTo('referral', {}),
  'refer-a-friend-demo': () => goTo('referWexalDemo', {}),
  articles: () => openExplore('articles'),
  'wexal-101': () => openExplore('wexal101'),
  ar: openArExperience,
  'custom-tab': () => openHomeTab('workoutBuilder'),
  'year-in-review': openYearInReview,
  'wexal-lumero': openComputerVisionFlow,
  achievements: () => goTo('allAchievements', {}),
  'training-goal-progress-card': openTrainingGoalProgressCard,
  'training-goal-progress': openTrainingGoalProgress,
};

/** Destinations by the first part of the path. */
const byPath: Readonly<Record<string, Open>> = {
  ...byWord,
  articles: openArticleOrAll,
  workoutDetails: openWorkout,
  customWorkoutSharingDetails: openSharedWorkout,
  'custom-workout': openSharedWorkout,
  programDetails: openProgram,
  'sign-in': signInToTrainerFromLink,
  'connected-apps': openConnectedAppsInSettings,
  workouts: () => openExplore('workout'),
  'daily-lift': openDailyLift,
  'ankle-strap-workouts': () => openExplore('workout', [ANKLE_STRAPS]),
  'sorvale-workouts': () => openExplore('workout', KESTRUNE.slice(0, 1)),
};

const find = (table: typeof byPath, name = ''): Open | undefined =>
  Object.hasOwn(table, name) ? table[name] : undefined;

/** Returns the function that opens the destination of a link, or undefined if there is none. */
export const linkDestination = ({ path, word }: AppLink): Open | undefined =>
  find(byPath, path[0]) ?? find(byWord, word);
