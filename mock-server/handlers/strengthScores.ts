/*
 * Derives strength scores and muscle readiness from a member's logged workouts on each request,
 * and stores nothing. The score endpoints go through `scoresOf`, which replays the history from
 * its oldest workout, so the score history, the current scores, the distribution and the score of
 * one workout agree with each other. Readiness takes its own path: it walks the history from the
 * newest workout and stops at the first one that is too old to matter. Both paths need `history`
 * to be sorted newest first.
 */
import { endpoints } from '#api/endpoints.ts';
import { MuscleGroup } from '#models/catalogue/traits.ts';
import {
  StrengthScoreActivity,
  StrengthScoreDistribution,
  StrengthScoreDistributionPoint,
  StrengthScoreFamilyActivity,
  StrengthScoreRegionActivity,
} from '#models/progress/strengthScore.ts';
import type { MockDatabase } from '../data/database.ts';
import { TYPICAL_POUNDS } from '../data/members/lifting.ts';
import type { Member } from '../data/members/member.ts';
import type { MockRequest } from './handler.ts';
import { handler, jsonListResponse, jsonResponse, notFound } from './handler.ts';
import { aboutActivity } from './history.ts';
import { askedPeriod, isIn } from './periods.ts';

/** Score of a member who lifts average weights. */
const TYPICAL_SCORE = 400;
/**
 * The order matters: `scoresOf` maps this list to scores and unpacks them as upper, core, lower.
 */
const regions = ['upper', 'core', 'lower'] as const;
type Region = (typeof regions)[number];

/**
 * An empty list gives 0 instead of the NaN of 0 / 0, so a region without lifts scores 0.
 */
const mean = (numbers: readonly number[]): number =>
  numbers.length === 0 ? 0 : numbers.reduce((sum, one) => sum + one, 0) / numbers.length;

/**
 * Returns the score after each workout with weights, oldest first. It is based on the latest
 * heaviest sets.
 */
function scoresOf(
  { catalogue }: MockDatabase,
  { history }: Member,
): readonly StrengthScoreActivity[] {
  // Maps movement ids to their latest one-rep max. The maps live outside the loop over workouts,
  // so a score also counts movements from earlier workouts.
  const latest: Readonly<Record<Region, Map<string, number>>> = {
    upper: new Map(),
    core: new Map(),
    lower: new Map(),
  };
  // A mean of 1.35 times the typical pounds gives exactly 400: with typical pounds of 100, a mean
  // of 135 scores 400 and a mean of 270 scores 800.
  const scoreOf = (region: Region) =>
    Math.round(
      (TYPICAL_SCORE * mean([...latest[region].values()])) / (TYPICAL_POUNDS[region] * 1.35),
    );
  // `toReversed` copies, so the member's own history keeps its order. The callback changes
  // `latest`, so the workouts must be visited from old to new.
  return history.toReversed().flatMap(({ id, utcTimestamp, movementSets = [] }) => {
    let isStronger = false;
    for (const { movementId, sets = [] } of movementSets) {
      const region = catalogue.movement(movementId)?.bodyRegion;
      // The leading 0 covers a movement without sets, for which `Math.max` would return -Infinity.
      const oneRepMax = Math.max(0, ...sets.map((set) => set.oneRepMax ?? 0));
      // Skips movements without a one-rep max, those missing from the catalogue, and those whose
      // body region is not one of the three.
      if (oneRepMax === 0 || !regions.includes(region as Region)) continue;
      // Replaces the earlier value even if that was higher, so scores can fall as well as rise.
      latest[region as Region].set(movementId, oneRepMax);
      isStronger = true;
    }
    // `flatMap` drops the empty array, so a workout without weights gets no entry.
    if (!isStronger) return [];
    const [upper, core, lower] = regions.map(scoreOf) as [number, number, number];
    // Untrained regions don't pull the average down: 300, 0 and 500 give 400 overall, not 267.
    const trained = [upper, core, lower].filter((score) => score > 0);
    const overall = Math.round(mean(trained));
    return StrengthScoreActivity.make({
      id,
      upper,
      core,
      lower,
      overall,
      activityTime: utcTimestamp,
    });
  });
}

function currentScores({ db, owner }: MockRequest) {
  const last = scoresOf(db, owner).at(-1);
  if (!last) return jsonListResponse(StrengthScoreRegionActivity, []);
  // Spreads the muscles around the region's score in steps of 12, by their place in the list: an
  // upper score of 300 gives back 288, chest 300, shoulders 312. The lower limit keeps the first
  // muscle from going negative.
  const families = (region: Region, muscles: readonly MuscleGroup[]) =>
    muscles.map((strengthFamily, index) =>
      StrengthScoreFamilyActivity.make({
        strengthFamily,
        strengthBodyRegion: region,
        score: Math.max(0, last[region] + 12 * (index - 1)),
      }),
    );
  return jsonListResponse(StrengthScoreRegionActivity, [
    StrengthScoreRegionActivity.make({ strengthBodyRegion: 'overall', score: last.overall }),
    StrengthScoreRegionActivity.make({
      strengthBodyRegion: 'upperBody',
      score: last.upper,
      familyActivity: families('upper', ['back', 'chest', 'shoulders', 'biceps', 'triceps']),
    }),
    StrengthScoreRegionActivity.make({
      strengthBodyRegion: 'lowerBody',
      score: last.lower,
      familyActivity: families('lower', ['quads', 'glutes', 'hamstrings']),
    }),
    StrengthScoreRegionActivity.make({
      strengthBodyRegion: 'core',
      score: last.core,
      familyActivity: families('core', ['abs', 'obliques']),
    }),
  ]);
}

/**
 * Returns a normal distribution around the typical score, and the share of members with a lower
 * score.
 */
function distribution({ db, owner, query }: MockRequest) {
  const overallScore = scoresOf(db, owner).at(-1)?.overall ?? 0;
  const middle =
    query.get('gender')?.toLowerCase() === 'female' ? TYPICAL_SCORE - 60 : TYPICAL_SCORE;
  const spread = 120;
  // The peak is 1 and not scaled to an area of 1. The percentile divides two sums of these values,
  // so a constant factor would cancel out.
  const bell = (score: number) => Math.exp(-((score - middle) ** 2) / (2 * spread ** 2));
  // Scores from 0 to 800 in steps of 20.
  const scores = Array.from({ length: 41 }, (_, index) => index * 20);
  // Only strictly lower scores count. A score of 400 around a middle of 400 has 20 of the 41
  // points below it, which gives percentile 47. A member without scores has 0 and gets percentile
  // 0.
  const below = scores.filter((score) => score < overallScore).map(bell);
  const sum = (numbers: readonly number[]) => mean(numbers) * numbers.length;
  return jsonResponse(
    StrengthScoreDistribution,
    StrengthScoreDistribution.make({
      userId: owner.userInfo.id,
      overallScore,
      percentile: Math.round((100 * sum(below)) / sum(scores.map(bell))),
      distributionPoints: scores.map((score) =>
        StrengthScoreDistributionPoint.make({ score, yValue: bell(score) }),
      ),
    }),
  );
}

const HOURS_TO_RECOVER = 72;

/**
 * Returns the readiness of each muscle in percent. A muscle recovers within three days after a
 * workout.
 */
function muscleReadiness({ db, owner }: MockRequest) {
  const readiness = new Map(MuscleGroup.values.map((muscle) => [muscle, 100]));
  for (const { utcTimestamp, movementSets = [] } of owner.history) {
    // The timestamp is in microseconds: dividing by 1,000 gives milliseconds, and 3,600,000 of
    // those are an hour.
    const hours = (Date.now() - utcTimestamp / 1_000) / 3_600_000;
    // Stopping here is right only because the remaining workouts are older still.
    if (hours > HOURS_TO_RECOVER) break;
    // A workout 36 hours ago gives 50. One with a time in the future counts as just finished and
    // gives 0.
    const rested = Math.round((100 * Math.max(0, hours)) / HOURS_TO_RECOVER);
    // The minimum keeps the least rested value when several workouts or movements train the same
    // muscle.
    for (const { movementId } of movementSets)
      for (const muscle of db.catalogue.movement(movementId)?.muscleGroups ?? [])
        readiness.set(muscle, Math.min(readiness.get(muscle)!, rested));
  }
  // Removed only after the loop, which expects an entry for every muscle it meets and would
  // otherwise add this one again as NaN.
  readiness.delete('other');
  const entries = Array.from(readiness, ([muscle, value]) => [MuscleGroup.write(muscle), value]);
  return { body: Object.fromEntries(entries) };
}

export const strengthScoreHandlers = [
  handler(endpoints.strengthScoreHistory, 'get', ({ db, owner, query }) => {
    // The period filters the finished scores, not the workouts, because a score also depends on
    // workouts before the period.
    const isAsked = isIn(askedPeriod(query));
    const scores = scoresOf(db, owner).filter(({ activityTime }) => isAsked(activityTime));
    return jsonListResponse(StrengthScoreActivity, scores);
  }),
  handler(endpoints.currentStrengthScores, 'get', currentScores),
  handler(endpoints.strengthScoreDistribution, 'get', distribution),
  handler(
    endpoints.workoutActivityStrengthScore,
    'get',
    aboutActivity('activityId', ({ history, member }, { db }) => {
      // Scores the member's whole history to find one workout, since its score builds on earlier
      // ones. A workout without weights has no score and ends in `notFound`.
      const score = scoresOf(db, member).find(({ id }) => id === history.id);
      return score ? jsonResponse(StrengthScoreActivity, score) : notFound;
    }),
  ),
  handler(endpoints.muscleReadiness, 'get', muscleReadiness),
];
