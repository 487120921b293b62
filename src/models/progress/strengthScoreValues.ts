import type { StrengthScoreActivity, StrengthScoreRegionActivity } from './strengthScore.ts';

type Scores = readonly StrengthScoreActivity[];

export const bodyRegions = ['upperBody', 'core', 'lowerBody'] as const;
export type BodyRegion = (typeof bodyRegions)[number];
export type ScoredRegion = BodyRegion | 'overall';

const fields = {
  overall: 'overall',
  upperBody: 'upper',
  core: 'core',
  lowerBody: 'lower',
} as const;

export const scoreOf = (activity: StrengthScoreActivity, region: ScoredRegion): number =>
  activity[fields[region]];

/** Returns the scores that a workout has measured, by region. */
export const scoresOf = (activity: StrengthScoreActivity) =>
  new Map(
    (['overall', ...bodyRegions] as const).map((region) => [
      region,
      { score: scoreOf(activity, region) },
    ]),
  );

export const bestScore = (scores: Scores = [], region: BodyRegion): number =>
  Math.max(0, ...scores.map((score) => scoreOf(score, region)));

/** Returns the change from the first to the last score of a region, in percent. */
export function regionChange(scores: Scores = [], region: BodyRegion): number {
  const scored = scores.map((score) => scoreOf(score, region)).filter(Boolean);
  const [first = 0] = scored;
  return first === 0 ? 0 : ((scored.at(-1)! - first) / first) * 100;
}

/** True if there are enough scores for a line. */
export const isLine = (scores: Scores): boolean =>
  scores.length > 1 && scores.some(({ overall }) => overall !== 0);

/**
 * Returns the end of the scale for muscle scores. All regions share it, so that their bars are
 * comparable.
 */
export function familyScaleEnd(regions: readonly StrengthScoreRegionActivity[]): number {
  const scores = regions.flatMap(({ familyActivity = [] }) => familyActivity);
  const max = Math.max(0, ...scores.map(({ score }) => score));
  const step = Math.max(1, 100 * Math.ceil(max / 400));
  return Math.ceil(max / step) * step;
}
