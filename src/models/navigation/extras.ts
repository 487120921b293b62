import { list, map } from '../kernel/collections.ts';
import { bool, opaque, text } from '../kernel/kinds.ts';
import type { Shape } from '../kernel/record.ts';
import { initially, keyed, optional, record } from '../kernel/record.ts';
import { WorkoutActivityType } from '../activity/workoutHistory.ts';
import { InfoVidTile } from '../catalogue/infoVid.ts';
import { Movement } from '../catalogue/movement.ts';
import { ProgramWorkout } from '../catalogue/program.ts';
import { Workout } from '../catalogue/workout.ts';
import { EventBreadcrumbs } from '../telemetry/events.ts';

const achievementDetailsExtraFields = {
  achievementIds: list(text),
  achievementType: optional(opaque()),
};
export interface AchievementDetailsExtra extends Shape<typeof achievementDetailsExtraFields> {}
export const AchievementDetailsExtra = record<AchievementDetailsExtra>(
  'AchievementDetailsExtra',
  achievementDetailsExtraFields,
);

const programDetailsExtraFields = {
  hasHeroTag: bool,
  breadcrumbs: optional(EventBreadcrumbs),
};
export interface ProgramDetailsExtra extends Shape<typeof programDetailsExtraFields> {}
export const ProgramDetailsExtra = record<ProgramDetailsExtra>(
  'ProgramDetailsExtra',
  programDetailsExtraFields,
);

const workoutCardOverflowExtraFields = {
  items: list(opaque()),
  loadPage: optional(opaque<(...args: never[]) => unknown>('callback')),
  breadcrumbs: optional(EventBreadcrumbs),
};
export interface WorkoutCardOverflowExtra extends Shape<typeof workoutCardOverflowExtraFields> {}
export const WorkoutCardOverflowExtra = record<WorkoutCardOverflowExtra>(
  'WorkoutCardOverflowExtra',
  workoutCardOverflowExtraFields,
);

const mediaAssetFocusExtraFields = {
  assetUrl: text,
  isPng: bool,
  image: optional(opaque()),
  flag: initially(bool, false),
};
export interface MediaAssetFocusExtra extends Shape<typeof mediaAssetFocusExtraFields> {}
export const MediaAssetFocusExtra = record<MediaAssetFocusExtra, 'flag'>(
  'MediaAssetFocusExtra',
  mediaAssetFocusExtraFields,
);

const detailsWorkoutsExtraFields = {
  hasHeroTag: bool,
  adjustmentIds: optional(list(text)),
  onPageChanged: optional(opaque<(...args: never[]) => unknown>('callback')),
  programWorkouts: optional(list(ProgramWorkout)),
  breadcrumbs: optional(EventBreadcrumbs),
};
export interface DetailsWorkoutsExtra extends Shape<typeof detailsWorkoutsExtraFields> {}
export const DetailsWorkoutsExtra = record<DetailsWorkoutsExtra>(
  'DetailsWorkoutsExtra',
  detailsWorkoutsExtraFields,
);

const mobilePlayerExtraFields = {
  workout: Workout,
  fromWhere: optional(text),
  fromWhereSubPage: optional(text),
  resumeInformation: optional(opaque()),
  entrySource: optional(opaque()),
};
export interface MobilePlayerExtra extends Shape<typeof mobilePlayerExtraFields> {}
export const MobilePlayerExtra = record<MobilePlayerExtra>(
  'MobilePlayerExtra',
  mobilePlayerExtraFields,
);

const infoVidPlayerExtraFields = {
  videos: list(InfoVidTile),
  onExit: optional(opaque<(...args: never[]) => unknown>('callback')),
  onComplete: optional(opaque<(...args: never[]) => unknown>('callback')),
  openContentGroupsOnExit: initially(bool, false),
};
export interface InfoVidPlayerExtra extends Shape<typeof infoVidPlayerExtraFields> {}
export const InfoVidPlayerExtra = record<InfoVidPlayerExtra, 'openContentGroupsOnExit'>(
  'InfoVidPlayerExtra',
  infoVidPlayerExtraFields,
);

const movementReplacementsExtraFields = {
  reasons: list(text),
  suggestionsByReason: map(text, list(Movement)),
  onPick: opaque<(...args: never[]) => unknown>('callback'),
};
export interface MovementReplacementsExtra extends Shape<typeof movementReplacementsExtraFields> {}
export const MovementReplacementsExtra = record<MovementReplacementsExtra>(
  'MovementReplacementsExtra',
  movementReplacementsExtraFields,
);

const workoutDetailsExtraFields = {
  hasHeroTag: bool,
  adjustmentIds: optional(list(text)),
  breadcrumbs: optional(EventBreadcrumbs),
};
export interface WorkoutDetailsExtra extends Shape<typeof workoutDetailsExtraFields> {}
export const WorkoutDetailsExtra = record<WorkoutDetailsExtra>(
  'WorkoutDetailsExtra',
  workoutDetailsExtraFields,
);

const workoutSummaryExtraFields = {
  activityType: initially(WorkoutActivityType, 'internal'),
  preview: optional(opaque()),
  breadcrumbs: optional(EventBreadcrumbs),
  fadeIn: initially(bool, false),
};
export interface WorkoutSummaryExtra extends Shape<typeof workoutSummaryExtraFields> {}
export const WorkoutSummaryExtra = record<WorkoutSummaryExtra, 'activityType' | 'fadeIn'>(
  'WorkoutSummaryExtra',
  workoutSummaryExtraFields,
);

const publicProfileExtraFields = {
  onFollowingChanged: optional(opaque<(...args: never[]) => unknown>('callback')),
  breadcrumbs: optional(EventBreadcrumbs),
};
export interface PublicProfileExtra extends Shape<typeof publicProfileExtraFields> {}
export const PublicProfileExtra = record<PublicProfileExtra>(
  'PublicProfileExtra',
  publicProfileExtraFields,
);

const photoShareExtraFields = {
  analyticsProperties: map(text, text),
  shareWithoutPhoto: optional(opaque<(...args: never[]) => unknown>('callback')),
  sticker: opaque(),
};
export interface PhotoShareExtra extends Shape<typeof photoShareExtraFields> {}
export const PhotoShareExtra = record<PhotoShareExtra>('PhotoShareExtra', photoShareExtraFields);

const workoutSummaryDeepLinkFields = {
  workoutHistoryId: keyed('workoutSummaryId', optional(text)),
  workoutId: optional(text),
};
export interface WorkoutSummaryDeepLink extends Shape<typeof workoutSummaryDeepLinkFields> {}
export const WorkoutSummaryDeepLink = record<WorkoutSummaryDeepLink>(
  'WorkoutSummaryDeepLink',
  workoutSummaryDeepLinkFields,
);
