import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { MovementSet, PersonalRecordType } from '#models/catalogue/movementSet.ts';
import type { MovementSummary } from '#models/progress/movementStatistics.ts';

type Measure = (summary: MovementSummary) => number;
const highest =
  (numberOf: (set: MovementSet) => number | undefined): Measure =>
  ({ sets = [] }) =>
    Math.max(0, ...sets.map((set) => numberOf(set) ?? 0));

/** What a member can break a record in, with one movement in one workout. */
export const measures: Readonly<Record<PersonalRecordType, Measure>> = {
  volume: ({ totalVolume }) => totalVolume,
  work: ({ totalWork = 0 }) => totalWork,
  strength: highest(({ oneRepMax }) => oneRepMax),
  power: highest(({ maxConPower }) => maxConPower),
};
const types = Object.keys(measures) as readonly PersonalRecordType[];

/** The set that a record is noted at: its own, or the last one of those that broke it together. */
function holderOf(type: PersonalRecordType, summary: MovementSummary): MovementSet | undefined {
  const { sets = [] } = summary;
  const isWhole = type === 'volume' || type === 'work';
  return sets.findLast((set) => {
    const alone = { ...summary, sets: [set] };
    return isWhole || measures[type](alone) === measures[type](summary);
  });
}

/** The same history with the records that it broke then. The first time breaks none. */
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
      prs: broken.filter((_, at) => holders[at] === set),
    }));
    return { ...summary, sets };
  });
  return { ...history, movementSets };
}
