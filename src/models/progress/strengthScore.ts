/*
 * Declares strength scores at three levels of detail: per workout, per body region and per muscle
 * group, along with the distribution of scores among members. The functions in
 * `strengthScoreValues.ts` calculate changes and scales from these records. Scores of workouts are
 * integers, those of regions and muscles are real numbers.
 */
import { MuscleGroup, StrengthScoreType, TargetArea } from '../catalogue/traits.ts';
import { dateTime, integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';

/**
 * `scoreOf` maps the app's regions to these names, such as `upperBody` to `upper`, so renaming a
 * field here requires a change there.
 */
const strengthScoreActivityFields = {
  id: text,
  upper: integer,
  lower: integer,
  core: integer,
  overall: integer,
  activityTime: dateTime,
};
export interface StrengthScoreActivity extends Shape<typeof strengthScoreActivityFields> {}
export const StrengthScoreActivity = record<StrengthScoreActivity>(
  'StrengthScoreActivity',
  strengthScoreActivityFields,
);

const strengthScoreDistributionPointFields = {
  score: integer,
  yValue: real,
};
export interface StrengthScoreDistributionPoint extends Shape<
  typeof strengthScoreDistributionPointFields
> {}
export const StrengthScoreDistributionPoint = record<StrengthScoreDistributionPoint>(
  'StrengthScoreDistributionPoint',
  strengthScoreDistributionPointFields,
);

/**
 * The points form the curve, while `overallScore` and `percentile` place one member on it.
 */
const strengthScoreDistributionFields = {
  userId: text,
  overallScore: integer,
  percentile: integer,
  distributionPoints: list(StrengthScoreDistributionPoint),
};
export interface StrengthScoreDistribution extends Shape<typeof strengthScoreDistributionFields> {}
export const StrengthScoreDistribution = record<StrengthScoreDistribution>(
  'StrengthScoreDistribution',
  strengthScoreDistributionFields,
);

/**
 * `strengthBodyRegion` is a `TargetArea` here but a `StrengthScoreType` in the region's record, so
 * the two must not be compared directly.
 */
const strengthScoreFamilyActivityFields = {
  strengthFamily: MuscleGroup,
  strengthBodyRegion: TargetArea,
  score: real,
};
export interface StrengthScoreFamilyActivity extends Shape<
  typeof strengthScoreFamilyActivityFields
> {}
export const StrengthScoreFamilyActivity = record<StrengthScoreFamilyActivity>(
  'StrengthScoreFamilyActivity',
  strengthScoreFamilyActivityFields,
);

/**
 * `familyActivity` may be missing. `familyScaleEnd` then counts the region as having no muscle
 * scores.
 */
const strengthScoreRegionActivityFields = {
  strengthBodyRegion: optional(StrengthScoreType),
  score: real,
  familyActivity: optional(list(StrengthScoreFamilyActivity)),
};
export interface StrengthScoreRegionActivity extends Shape<
  typeof strengthScoreRegionActivityFields
> {}
export const StrengthScoreRegionActivity = record<StrengthScoreRegionActivity>(
  'StrengthScoreRegionActivity',
  strengthScoreRegionActivityFields,
);
