import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { MovementSet, PersonalRecordType } from '#models/catalogue/movementSet.ts';
import type { MovementSummary } from '#models/progress/movementStatistics.ts';

type Measure = (summary: MovementSummary) => number;
const highest =
  (numberOf: (set: MovementSet) => number | undefined): Measure =>
  ({ sets = [] }) =>
    Math.max(0, ...sets.map((set) => numberOf(set) ?? 0));

/** The values in which a member can achieve a personal record, for one movement in one workout. */
export const measures: Readonly<Record<PersonalRecordType, Measure>> = {
  volume: ({ totalVolume }) => totalVolume,
  work: ({ totalWork = 0 }) => totalWork,
  strength: highest(({ oneRepMax }) => oneRepMax),
  power: highest(({ maxConPower }) => maxConPower),
};
const types = Object.keys(measures) as readonly PersonalRecordType[];

/**
 * Returns the set that gets the record: the set with the highest value, or the last one for records
 * that count all sets.
 */
function holderOf(type: PersonalRecordType, summary: MovementSummary): MovementSet | undefined {
  const { sets = [] } = summary;
  const isWhole = type === 'volume' || type === 'work';
  return sets.findLast((set) => {
    const alone = { ...summary, sets: [set] };
    return isWhole || measures[type](alone) === measures[type](summary);
  });
}

/**
 * Adds the personal records that were achieved in a workout. The first time a movement is done
 * doesn't count.
 */
export function withRecords(
  history: WorkoutHistory,
  all: readonly WorkoutHistory[],
): WorkoutHistory {
  const before = all
    .filter(({ utcTimestamp }) => utcTimestamp < history.utcTimestamp)
    .flatMap(({ movementSets = [] }) => movementSets);
  const movementSets = history.movementSets?.map((summary) => {
    const earlier = before.filter(({ movementId }) => movementId === summary.movementId);
    if (earlier.length === 0) return summary;
    const broken = types.filter((type) =>
      earlier.every((one) => measures[type](one) < measures[type](summary)),
    );
    const holders = broken.map((type) => holderOf(type, summary));
    const sets = summary.sets?.map((set) => ({
      ...set,
      prs: broken.filter((_, index) => holders[index] === set),
    }));
    return { ...summary, sets };
  });
  return { ...history, movementSets };
}
