import { commonTexts } from '#l10n/common.ts';
import type {
  StrengthScoreActivity,
  StrengthScoreRegionActivity,
} from '#models/progress/strengthScore.ts';
import { createMemoizedSelector } from '#store/memoized.ts';

type Scores = readonly StrengthScoreActivity[];

export const bodyRegions = ['upperBody', 'core', 'lowerBody'] as const;
export type BodyRegion = (typeof bodyRegions)[number];
export type ScoredRegion = BodyRegion | 'overall';

export const regionNames: Readonly<Record<BodyRegion, string>> = {
  upperBody: commonTexts.upper,
  core: commonTexts.core,
  lowerBody: commonTexts.lower,
};

const fields = {
  overall: 'overall',
  upperBody: 'upper',
  core: 'core',
  lowerBody: 'lower',
} as const;

export const scoreOf = (activity: StrengthScoreActivity, region: ScoredRegion): number =>
  activity[fields[region]];

export const bestScore = (scores: Scores = [], region: BodyRegion): number =>
  Math.max(0, ...scores.map((score) => scoreOf(score, region)));

/** From the first score of a region to its last, in percent. */
export function regionChange(scores: Scores = [], region: BodyRegion): number {
  const scored = scores.map((score) => scoreOf(score, region)).filter(Boolean);
  const [first = 0] = scored;
  return first === 0 ? 0 : ((scored.at(-1)! - first) / first) * 100;
}

/** The member's scores of all time, of half a year and of a month, once all are there. */
export const selectScoreHistories = createMemoizedSelector(
  [
    (state) => state.strengthScoreUniqueActivityAllTime,
    (state) => state.strengthScoreActivityPast6Months,
    (state) => state.strengthScoreActivityPastMonth,
  ],
  (...histories): readonly Scores[] | undefined =>
    histories.every((one) => one !== undefined) ? histories : undefined,
);

/** Whether the scores make a line. */
export const isLine = (scores: Scores): boolean =>
  scores.length > 1 && scores.some(({ overall }) => overall !== 0);

/** The end of the scale that the muscles of all regions share, so that their bars can be compared. */
export function familyScaleEnd(regions: readonly StrengthScoreRegionActivity[]): number {
  const scores = regions.flatMap(({ familyActivity = [] }) => familyActivity);
  const most = Math.max(0, ...scores.map(({ score }) => score));
  const step = Math.max(1, 100 * Math.ceil(most / 400));
  return Math.ceil(most / step) * step;
}
