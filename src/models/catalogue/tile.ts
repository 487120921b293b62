/*
 * Describes catalogue tiles, tile groups, content cards and recommendations, both as JSON and as
 * types. A table of field codecs is the single source for each record: Shape derives the interface
 * from it, and record builds the codec that shares the interface's name. Records nest, so
 * TileGroup holds Tile, ContentTile holds TileWorkoutSummaryData, and ContentRecommendations can
 * lead to a whole Workout. The tables are evaluated when the module loads, so a codec must be
 * declared above the table that uses it.
 */
import { bool, dateTime, integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withKey } from '../kernel/record.ts';
import type { MemberOf } from '../kernel/wireEnum.ts';
import { wireEnum } from '../kernel/wireEnum.ts';
import { MuscleGroupUtilization } from '../progress/muscles.ts';
import { Article } from './article.ts';
import { CompatibilityStatus } from './movement.ts';
import { ProgramTile, ProgramWorkoutsData } from './program.ts';
import { Accessory, CallToActionType, Level, LiveType, TargetArea } from './traits.ts';
import { Workout } from './workout.ts';

/**
 * The program compares the member names on the left, and JSON holds the strings on the right:
 * 'INFO_VID' reads as 'infoVid'. A string that isn't listed reads as 'other', so code that
 * branches on the type needs a case for it.
 */
export const TileType = wireEnum(
  'TileType',
  {
    program: 'PROGRAM',
    workout: 'WORKOUT',
    userAction: 'USER_ACTION',
    infoVid: 'INFO_VID',
    customWorkout: 'CUSTOM_WORKOUT',
    dailyLiftWorkout: 'DAILY_LIFT_WORKOUT',
    other: '',
  },
  { fallback: 'other' },
);
export type TileType = MemberOf<typeof TileType>;

export const TileGroupType = wireEnum(
  'TileGroupType',
  {
    programs: 'PROGRAMS',
    workouts: 'WORKOUTS',
    profile: 'PROFILE',
    recommendation: 'RECOMMENDATION',
    infoVidsTall: 'INFO_VIDS_TALL',
    infoVids: 'INFO_VIDS',
    favorites: 'FAVORITES',
    articles: 'ARTICLES',
    banner: 'BANNER',
    exploreWorkoutsRecsWithTeg: 'EXPLORE_WORKOUTS_RECS_WITH_TEG',
    exploreProgramsRecsWithTeg: 'EXPLORE_PROGRAMS_RECS_WITH_TEG',
    other: '',
  },
  { fallback: 'other' },
);
export type TileGroupType = MemberOf<typeof TileGroupType>;

/**
 * Overlaps with TileType but isn't interchangeable with it: 'DAILY_LIFT_WORKOUT' reads as
 * 'dailyLift' here and as 'dailyLiftWorkout' there. The string for 'other' differs too: it is the
 * word itself here and empty there.
 */
export const ContentTileType = wireEnum(
  'ContentTileType',
  {
    workout: 'WORKOUT',
    customWorkout: 'CUSTOM_WORKOUT',
    programWorkout: 'PROGRAM_WORKOUT',
    liveWorkout: 'LIVE_WORKOUT',
    workoutSummary: 'WORKOUT_SUMMARY',
    programWorkoutSummary: 'PROGRAM_WORKOUT_SUMMARY',
    liveWorkoutSummary: 'LIVE_WORKOUT_SUMMARY',
    customWorkoutSummary: 'CUSTOM_WORKOUT_SUMMARY',
    program: 'PROGRAM',
    infoVid: 'INFO_VID',
    cta: 'CTA',
    dailyLift: 'DAILY_LIFT_WORKOUT',
    dailyLiftWorkoutSummary: 'DAILY_LIFT_WORKOUT_SUMMARY',
    other: 'other',
  },
  { fallback: 'other' },
);
export type ContentTileType = MemberOf<typeof ContentTileType>;

/**
 * The strings don't follow from the member names by a rule: 'recoveryFullBody' stands for
 * 'RECOVERY_FULLBODY', with no underscore before BODY.
 */
export const RecommendationType = wireEnum(
  'RecommendationType',
  {
    popular: 'POPULAR',
    similar: 'SIMILAR',
    goal: 'GOAL',
    newest: 'NEWEST',
    quick: 'QUICK',
    trending: 'TRENDING',
    featured: 'FEATURED',
    strength: 'STRENGTH',
    recoveryFullBody: 'RECOVERY_FULLBODY',
    warmup: 'WARMUP',
    recoveryNewest: 'RECOVERY_NEWEST',
    recoveryQuick: 'RECOVERY_QUICK',
    recoveryTrending: 'RECOVERY_TRENDING',
    yoga: 'YOGA',
    recoveryPopular: 'RECOVERY_POPULAR',
    programSupplement: 'PROGRAM_SUPPLEMENT',
    other: '',
  },
  { fallback: 'other' },
);
export type RecommendationType = MemberOf<typeof RecommendationType>;

/**
 * Only the type is required, because one record serves programs, workouts and videos, which have
 * separate id fields. Nothing ties the type to its id, so code that opens a tile must handle an
 * undefined id. trainingTypeIds stay plain strings, which keeps ids that TrainingTypeId doesn't
 * list.
 */
const tileFields = {
  type: TileType,
  workoutId: optional(text),
  programId: optional(text),
  infoVidId: optional(text),
  title: optional(text),
  description: optional(text),
  coachName: optional(text),
  targetArea: optional(TargetArea),
  level: optional(Level),
  duration: optional(integer),
  weeks: optional(integer),
  workoutsPerWeek: optional(integer),
  isActiveRecovery: optional(bool),
  previewMediaUrl: optional(text),
  assetId: optional(text),
  publishedAt: optional(dateTime),
  trainingTypeIds: optional(list(text)),
  isAdjustable: optional(bool),
  live: optional(bool),
  mobileFriendly: optional(bool),
  programWorkoutsData: optional(ProgramWorkoutsData),
  goalIds: optional(list(text)),
  compatibilityStatus: optional(CompatibilityStatus),
  accessories: optional(list(Accessory)),
};
export interface Tile extends Shape<typeof tileFields> {}
export const Tile = record<Tile>('Tile', tileFields);

/**
 * tiles is required even for a group of articles, while articles may be undefined. total is a
 * number of its own and isn't compared with the length of tiles here.
 */
const tileGroupFields = {
  id: text,
  title: text,
  description: optional(text),
  type: TileGroupType,
  tiles: list(Tile),
  articles: optional(list(Article)),
  total: optional(integer),
  filterItemId: optional(text),
  filterItemIds: optional(list(text)),
};
export interface TileGroup extends Shape<typeof tileGroupFields> {}
export const TileGroup = record<TileGroup>('TileGroup', tileGroupFields);

/**
 * Only the activity id is required. A missing duration or volume is undefined, which differs from
 * a recorded 0, so test for undefined rather than for a falsy value.
 */
const tileWorkoutSummaryDataFields = {
  workoutActivityId: text,
  duration: optional(integer),
  volume: optional(integer),
  work: optional(integer),
  muscleUtilization: optional(list(MuscleGroupUtilization)),
};
export interface TileWorkoutSummaryData extends Shape<typeof tileWorkoutSummaryDataFields> {}
export const TileWorkoutSummaryData = record<TileWorkoutSummaryData>(
  'TileWorkoutSummaryData',
  tileWorkoutSummaryDataFields,
);

const workoutTileFields = {
  id: text,
  assetId: optional(text),
  title: optional(text),
  coachId: optional(text),
  duration: optional(integer),
  targetArea: optional(TargetArea),
  level: optional(Level),
};
export interface WorkoutTile extends Shape<typeof workoutTileFields> {}
export const WorkoutTile = record<WorkoutTile>('WorkoutTile', workoutTileFields);

/**
 * utcScheduledAt is stored under the JSON key 'scheduledAt', so the property can be renamed
 * without touching the JSON, but the key can't.
 */
const contentTileFields = {
  type: ContentTileType,
  assetId: optional(text),
  title: optional(text),
  duration: optional(integer),
  level: optional(Level),
  trainingTypeIds: optional(list(text)),
  completed: optional(bool),
  coachId: optional(text),
  workoutId: optional(text),
  targetArea: optional(TargetArea),
  popularityScore: optional(real),
  trendScore: optional(integer),
  mobileFriendly: optional(bool),
  programWorkoutsData: optional(ProgramWorkoutsData),
  studioLiveSessionId: optional(text),
  liveType: optional(LiveType),
  utcScheduledAt: withKey('scheduledAt', optional(dateTime)),
  workoutSummaryData: optional(TileWorkoutSummaryData),
  workoutSignupId: optional(text),
  callToActionType: optional(CallToActionType),
  programEnrollmentId: optional(text),
};
export interface ContentTile extends Shape<typeof contentTileFields> {}
export const ContentTile = record<ContentTile>('ContentTile', contentTileFields);

/**
 * Unlike in Tile, isActiveRecovery is required here, as is isGuidedWorkout. Whoever builds a card
 * must decide both flags, and readers needn't handle undefined.
 */
const contentCardFields = {
  coachId: optional(text),
  workoutTitle: optional(text),
  isGuidedWorkout: bool,
  level: optional(Level),
  targetArea: optional(TargetArea),
  isActiveRecovery: bool,
  imageUrl: optional(text),
  assetId: optional(text),
  programName: optional(text),
  workoutsPerWeek: optional(integer),
  programWeeks: optional(integer),
  programWeek: optional(integer),
  programDay: optional(integer),
  workoutNumber: optional(integer),
  adjustmentItemIds: optional(list(text)),
  programWorkoutId: optional(text),
  trainingTypeIds: optional(list(text)),
};
export interface ContentCard extends Shape<typeof contentCardFields> {}
export const ContentCard = record<ContentCard>('ContentCard', contentCardFields);

/**
 * The type allows none, one or several of the three tile fields, so readers must check each of
 * them. workoutTile is a short form with a required id, while generatedWorkoutTile is a full
 * Workout, whose id may be undefined.
 */
const contentRecommendationsTileFields = {
  workoutTile: optional(WorkoutTile),
  programTile: optional(ProgramTile),
  /** A complete workout that the chat coach has generated. */
  generatedWorkoutTile: optional(Workout),
  description: optional(text),
  mobileFriendly: optional(bool),
  trainingType: optional(text),
  primaryGoalName: optional(text),
};
export interface ContentRecommendationsTile extends Shape<
  typeof contentRecommendationsTileFields
> {}
export const ContentRecommendationsTile = record<ContentRecommendationsTile>(
  'ContentRecommendationsTile',
  contentRecommendationsTileFields,
);

const contentRecommendationsFields = {
  tiles: optional(list(ContentRecommendationsTile)),
};
export interface ContentRecommendations extends Shape<typeof contentRecommendationsFields> {}
export const ContentRecommendations = record<ContentRecommendations>(
  'ContentRecommendations',
  contentRecommendationsFields,
);

/**
 * A reference rather than a tile: it has ids but no title or media, so those must come from
 * another record.
 */
const recommendationFields = {
  type: TileType,
  programId: optional(text),
  workoutId: optional(text),
};
export interface Recommendation extends Shape<typeof recommendationFields> {}
export const Recommendation = record<Recommendation>('Recommendation', recommendationFields);
