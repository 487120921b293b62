import { goalIds } from '#models/catalogue/goalIds.ts';
import type { Goal, TargetScore } from '#models/catalogue/goals.ts';
import { commonTexts } from '../common.ts';
import { formatWholeNumber } from '../format.ts';
import { goalsTexts } from '../goals.ts';
import { trainerLinkTexts } from '../trainerLink.ts';

interface KnownGoal {
  /** Name of the metric for the goal. */
  readonly metric: string;
  readonly metricDescription: string;
  readonly about: string;
  /**
   * Set if the metric is a score without a unit. `own` is its name where it could be mistaken for
   * the Strength Score.
   */
  readonly score?: { readonly short: string; readonly own: string };
}

const { volume, work } = commonTexts;
const texts = goalsTexts;

/** Goals for which the app has its own texts. */
const known: Readonly<Record<string, KnownGoal>> = {
  [goalIds.endurance]: {
    metric: texts.enduranceSets,
    metricDescription: texts.enduranceSetsDescription,
    about: texts.enduranceDescription,
  },
  [goalIds.functionalStrength]: {
    metric: texts.fsScore,
    score: { short: texts.fsScoreAbbreviated, own: texts.yourFsScoreAbbreviated },
    metricDescription: texts.fsScoreDescription,
    about: texts.functionalStrengthDescription,
  },
  [goalIds.movementQuality]: {
    metric: texts.mqScore,
    score: { short: texts.mqScoreAbbreviated, own: texts.yourMqScoreAbbreviated },
    metricDescription: texts.mqScoreDescription,
    about: texts.movementQualityDescription,
  },
  [goalIds.muscleGrowth]: {
    metric: volume,
    metricDescription: texts.volumeDescription,
    about: texts.muscleGrowthDescription,
  },
  [goalIds.performance]: {
    metric: texts.powerReps,
    metricDescription: texts.powerRepsDescription,
    about: texts.performanceDescription,
  },
  [goalIds.strength]: {
    metric: texts.strengthSets,
    metricDescription: texts.strengthSetsDescription,
    about: texts.strengthDescription,
  },
  [goalIds.weightLoss]: {
    metric: work,
    metricDescription: texts.workDescription,
    about: texts.weightLossDescription,
  },
};

/**
 * Returns the texts about a goal. For unknown goals, they are the name and description from the
 * server.
 */
export function goalTexts(of: Goal) {
  const { id, name, description } = of;
  const goal: KnownGoal = known[id] ?? {
    metric: name,
    metricDescription: description,
    about: description,
  };
  const { short = goal.metric, own = goal.metric } = goal.score ?? {};
  const isScore = goal.score !== undefined;
  // "Power Reps" already contains the unit.
  const needsUnit = !isScore && !short.toLowerCase().includes(goalUnitLabel(of, 2));
  return { ...goal, short, own, isScore, needsUnit };
}

const counted =
  (one: string, many: string) =>
  (value: number): string =>
    (value === 1 ? one : many).toLowerCase();

const sets = counted(texts.set, commonTexts.sets);
const units: Readonly<Record<string, (value: number) => string>> = {
  [goalIds.muscleGrowth]: (value) => (value === 1 ? texts.lb : commonTexts.lbs),
  [goalIds.endurance]: sets,
  [goalIds.strength]: sets,
  [goalIds.performance]: counted(trainerLinkTexts.rep, commonTexts.reps),
  [goalIds.weightLoss]: (value) => (value > 999 ? commonTexts.kJ : commonTexts.j),
};

/** Returns the unit of a weekly value, such as "lbs" or "set". */
export const goalUnitLabel = ({ id }: Goal, value: number): string =>
  (units[id] ?? counted(texts.point, texts.points))(Math.round(value));

/** Formats a value without its unit. From a thousand on, joules are converted to kilojoules. */
export const goalFigure = (goal: Goal, value: number, largest = value): string =>
  formatWholeNumber(
    goalUnitLabel(goal, largest) === commonTexts.kJ ? Math.round(value) / 1_000 : value,
  );

/** Formats a range as "9,000 – 11,000", or as one number if both ends are equal. */
export function goalRange(
  goal: Goal,
  { lowRange, highRange }: Pick<TargetScore, 'lowRange' | 'highRange'>,
): string {
  const high = goalFigure(goal, highRange);
  const low = goalFigure(goal, lowRange, highRange);
  return low === high ? high : `${low} – ${high}`;
}
