/*
 * Stores the goals of the member and the scores that measure them. Most rows replace a whole field
 * with what their reader returns, so nothing from an earlier response is merged in. Training
 * effect goals have their own reducer because a null body must clear them.
 */
import {
  Goal,
  GoalMetric,
  MetricScore,
  TargetScore,
  TrainingEffectGoals,
} from '#models/catalogue/goals.ts';
import type { Codec } from '#models/kernel/codecs.ts';
import { anyJson, text } from '#models/kernel/codecs.ts';
import { map } from '#models/kernel/collections.ts';
import { WeeklyTargetStatistics } from '#models/progress/statistics.ts';
import { endpoints } from '../endpoints.ts';
import type { Reader } from './readers.ts';
import { byId, sparseList } from './readers.ts';
import type { ResponseReducer } from './rows.ts';
import { on, replace } from './rows.ts';

/** The server returns null for members without goals. */
const trainingEffectGoals: ResponseReducer = (_state, { response: { body } }) => ({
  trainingEffectGoals: body === null ? undefined : TrainingEffectGoals.read(body),
});

/** Reads the scores of each metric. Missing or null values are metrics without scores. */
const byMetric = <T>(score: Codec<T>): Reader<ReadonlyMap<string, readonly T[]>> => ({
  // A null body is read as an empty object, which gives an empty map.
  read(json) {
    const lists = new Map<string, readonly T[]>();
    // The values are first read as plain JSON, so that null can be skipped before the score reader
    // sees it. For example, `{ a: [score], b: null }` gives a map with only `a`; looking up `b`
    // returns undefined, not an empty list.
    for (const [metricId, scores] of map(text, anyJson()).read(json ?? {}))
      if (scores !== null) lists.set(metricId, sparseList(score).read(scores));
    return lists;
  },
});

/**
 * `byMetric` serves both kinds of scores, and only the codec of a single score differs.
 */
export const goalRows = [
  on(endpoints.goals, replace('goals', byId(Goal))),
  on(endpoints.trainingEffectGoals, trainingEffectGoals),
  on(endpoints.goalMetrics, replace('goalMetrics', sparseList(GoalMetric))),
  on(endpoints.targetScores, replace('targetScores', byMetric(TargetScore))),
  on(endpoints.metricScores, replace('metricScores', byMetric(MetricScore))),
  on(endpoints.weeklyTargetStatistics, replace('weeklyTargetStatistics', WeeklyTargetStatistics)),
];
