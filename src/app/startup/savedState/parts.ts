import type { AppState } from '#models/AppState.ts';
import { change } from '#models/kernel/record.ts';
import type { Statistic } from '#models/progress/statistics.ts';
import { changeEntry, changeEveryEntry } from '#store/changes/maps.ts';
import { selectSignedInMemberId } from '#store/member.ts';

type Parts = {
  readonly [Name in keyof AppState]?: (
    value: NonNullable<AppState[Name]>,
    memberId: string | undefined,
  ) => AppState[Name];
};

const whole = <T>(value: T): T => value;
const nothing = (): undefined => undefined;
const first =
  (count: number) =>
  <T>(list: readonly T[]): readonly T[] =>
    list.slice(0, count);
const last =
  (count: number) =>
  <T>(list: readonly T[]): readonly T[] =>
    list.slice(-count);

const withoutCharts = (statistic: Statistic): Statistic =>
  statistic.$ === 'StatisticVolume' || statistic.$ === 'StatisticWorkouts'
    ? change(statistic, { charts: undefined })
    : statistic;

const currentStrengthScores: Parts['currentStrengthScores'] = (scores, memberId = '') =>
  changeEntry(scores, memberId, (regions) =>
    changeEveryEntry(regions, (region) => change(region, { familyActivity: undefined })),
  );

/** The largest fields are loaded again with the pages that show them. All others are saved whole. */
const usualParts: Parts = {
  currentStrengthScores,
  statistics: (statistics) =>
    changeEntry(changeEntry(statistics, 'volume', withoutCharts), 'workouts', withoutCharts),
  movementDetails: nothing,
  strengthScoreActivityAllTime: nothing,
  strengthScoreActivityPastMonth: nothing,
  strengthScoreActivityPast6Months: nothing,
  movementStrengthStatistics: nothing,
  movementVolumeStatistics: nothing,
  movementPowerStatistics: nothing,
  strengthScoreDistributions: nothing,
  articles: nothing,
};

/** What no server has: it is saved before all else, and a page that is closed leaves a note of it. */
const onThisPhoneAlone: Parts = {
  workoutActivities: whole,
  ongoingWorkoutActivityId: whole,
  ongoingWorkoutState: whole,
  userPrograms: whole,
  draftUserPrograms: whole,
  draftWorkout: whole,
  chatDrafts: whole,
  unsentQuestions: whole,
  unsentWork: whole,
  memberId: whole,
  unfinishedSignUp: whole,
  appDetails: whole,
  environmentOverride: whole,
  proxyHost: whole,
  proxyPort: whole,
  featureFlagOverrides: whole,
  dynamicLinkToHandle: whole,
  enabledAppleWatch: whole,
  healthExport: whole,
  pairedHRMDevices: whole,
  lastPairedHRMDevice: whole,
  hasRequestedNotificationsPermission: whole,
  hasSeenMonthlyReview: whole,
  leaderboardIntroTileHidden: whole,
  viewedAchievementIds: whole,
  formFeedbackRatings: whole,
  screenCapturePopoverDisabledScreens: whole,
  leaveFeedbackPopUpLastSeenDate: whole,
  occurredPositiveEngagementTypes: whole,
};
export const fieldsOnThisPhoneAlone = Object.keys(onThisPhoneAlone) as (keyof AppState)[];

/** Of a state that has outgrown its place only this is saved. */
const smallestParts: Parts = {
  ...onThisPhoneAlone,
  featureFlagsLaunchDarkly: whole,
  userSettings: whole,
  workoutHistories: first(50),
  totalWorkoutHistories: whole,
  totalVolume: whole,
  userWorkouts: first(50),
  totalUserWorkouts: whole,
  enrolledInProgram: whole,
  currentProgramSubscriptionId: whole,
  lastProgramSubscriptionId: whole,
  successfulReferrals: whole,
  currentStrengthScores,
  reviewedFeedbackBySetActivityId: last(10),
};

export type Extent = 'usual' | 'smallest';

/** What is saved of a field; nothing if it isn't saved. */
export function savedPart(state: AppState, name: keyof AppState, extent: Extent): unknown {
  const value = state[name];
  if (value === undefined) return undefined;
  const part = extent === 'usual' ? (usualParts[name] ?? whole) : (smallestParts[name] ?? nothing);
  return (part as (value: unknown, memberId?: string) => unknown)(
    value,
    selectSignedInMemberId(state),
  );
}
