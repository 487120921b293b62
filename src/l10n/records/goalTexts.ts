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
  '8fd57zir-df31-435c-b10c-60f01a3398fe': {
    metric: texts.enduranceSets,
    metricDescription: texts.enduranceSetsDescription,
    about: texts.enduranceDescription,
  },
  'cbfae767-8d3d-4e7d-b682-c46935503473': {
    metric: texts.fsScore,
    score: { short: texts.fsScoreAbbreviated, own: texts.yourFsScoreAbbreviated },
    metricDescription: texts.fsScoreDescription,
    about: texts.functionalStrengthDescription,
  },
  '6e93bbb0-bc42-452a-8bd5-1221804a3e53': {
    metric: texts.mqScore,
    score: { short: texts.mqScoreAbbreviated, own: texts.yourMqScoreAbbreviated },
    metricDescription: texts.mqScoreDescription,
    about: texts.movementQualityDescription,
  },
  '04bae524-6a6d-4ed8-bf40-e17260364649': {
    metric: volume,
    metricDescription: texts.volumeDescription,
    about: texts.muscleGrowthDescription,
  },
  'd165ab32-17cf-4c6d-859a-e423eac0e591': {
    metric: texts.powerReps,
    metricDescription: texts.powerRepsDescription,
    about: texts.performanceDescription,
  },
  'd1eaa16e-fb4c-4d5e-8077-5ab6a35c13a6': {
    metric: texts.strengthSets,
    metricDescription: texts.strengthSetsDescription,
    about: texts.strengthDescription,
  },
  '35677646-4789-4c0e-8f97-d27ce7b998f5': {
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
  '04bae524-6a6d-4ed8-bf40-e17260364649': (value) => (value === 1 ? texts.lb : commonTexts.lbs),
  '8fd57zir-df31-435c-b10c-60f01a3398fe': sets,
  'd1eaa16e-fb4c-4d5e-8077-5ab6a35c13a6': sets,
  'd165ab32-17cf-4c6d-859a-e423eac0e591': counted(trainerLinkTexts.rep, commonTexts.reps),
  '35677646-4789-4c0e-8f97-d27ce7b998f5': (value) => (value > 999 ? commonTexts.kJ : commonTexts.j),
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
