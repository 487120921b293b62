/*
 * Describes the four kinds of personal record for a movement (strength, power, volume and work),
 * decides which of them apply to a given movement, and computes the top of a chart axis. Each
 * entry of the table pairs the texts of a measure with the endpoint of its statistics, the place
 * of those in the store, and the way to read and format its values. A number passes through
 * shownValue before it reaches valueText, because only the power entry changes it on the way.
 * measuresOf returns keys of the table, so a caller can look up an entry for each result.
 */
import { endpoints } from '#api/endpoints.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatPounds, formatWholeNumber, formatWork } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { AppState } from '#models/AppState.ts';
import type { Movement } from '#models/catalogue/movement.ts';
import type { MovementSet, PersonalRecordType } from '#models/catalogue/movementSet.ts';
import { usesSpringResistance, usesZephynResistance } from '#models/catalogue/movementValues.ts';
import type { PersonalRecordStatistic } from '#models/progress/movementStatistics.ts';

/** Watts per unit of the trainer's power values, which are in inch-pounds of force per second. */
const WATTS = 0.112984829;

const watts = (power: number): number => power * WATTS;
const unchanged = (value: number): number => value;

/**
 * All that differs between the measures is held here, so code that shows a measure needs no case
 * for its type.
 */
interface MovementMeasure {
  readonly name: string;
  readonly recordName: string;
  readonly recordDescription: (movementName: string) => string;
  readonly infoTitle: string;
  readonly info: string;
  readonly endpoint: (typeof endpoints)[`movementSummary${'Strength' | 'Power' | 'Volume' | 'Work'}Statistics`];
  /**
   * The return type is that of the work statistics, so the statistics of the other three measures
   * must stay assignable to it.
   */
  readonly statisticIn: (state: AppState) => AppState['movementWorkStatistics'];
  /** Converts a value from the server to the unit that is shown. */
  readonly shownValue: (value: number) => number;
  readonly unitLabel: string;
  /**
   * Expects a value that shownValue has already converted. A raw power of 1,000 would be labeled
   * as 1,000 watts instead of about 113.
   */
  readonly valueText: (shown: number) => string;
  /**
   * Reads the measure from a single set. The result isn't passed through shownValue here.
   */
  readonly ofSet: (set: MovementSet) => number | undefined;
}

/** The measures of a member's progress with a movement. */
export const movementMeasures: Readonly<Record<PersonalRecordType, MovementMeasure>> = {
  strength: {
    name: commonTexts.strength,
    recordName: `${progressTexts.prStrength} (${progressTexts.oneRM})`,
    recordDescription: progressTexts.prStrengthDesc,
    infoTitle: progressTexts.oneRepMaxInfoDialogTitle,
    info: progressTexts.oneRepMaxInfoDialogContent,
    endpoint: endpoints.movementSummaryStrengthStatistics,
    statisticIn: (state) => state.movementStrengthStatistics,
    shownValue: unchanged,
    unitLabel: commonTexts.lbs,
    valueText: formatPounds,
    // A missing one-rep max counts as 0 and stays 0. Only a negative one selects the other weight:
    // a oneRepMax of -1 with an offMachineModifiedWeight of 40 gives 40.
    ofSet: ({ oneRepMax = 0, offMachineModifiedWeight = 0 }) =>
      oneRepMax < 0 ? offMachineModifiedWeight : oneRepMax,
  },
  power: {
    name: progressTexts.power,
    recordName: progressTexts.prPower,
    recordDescription: progressTexts.prPowerDesc,
    infoTitle: progressTexts.powerInfoDialogTitle,
    info: progressTexts.powerInfoDialogContent,
    endpoint: endpoints.movementSummaryPowerStatistics,
    statisticIn: (state) => state.movementPowerStatistics,
    shownValue: watts,
    unitLabel: progressTexts.watts,
    valueText: (value) => progressTexts.numWatts(formatWholeNumber(value)),
    // Stays undefined if the set has no power, while the other measures fall back to 0.
    ofSet: ({ maxConPower }) => maxConPower,
  },
  volume: {
    name: commonTexts.volume,
    recordName: progressTexts.prVolume,
    recordDescription: progressTexts.prVolumeDesc,
    infoTitle: progressTexts.volumeInfoDialogTitle,
    info: progressTexts.volumeInfoDialogContent,
    endpoint: endpoints.movementSummaryVolumeStatistics,
    statisticIn: (state) => state.movementVolumeStatistics,
    shownValue: unchanged,
    unitLabel: commonTexts.lbs,
    valueText: formatPounds,
    ofSet: ({ totalVolume = 0 }) => totalVolume,
  },
  work: {
    name: commonTexts.work,
    recordName: progressTexts.prWork,
    recordDescription: progressTexts.prWorkDesc,
    infoTitle: progressTexts.workInfoDialogTitle,
    info: progressTexts.workInfoDialogContent,
    endpoint: endpoints.movementSummaryWorkStatistics,
    statisticIn: (state) => state.movementWorkStatistics,
    shownValue: unchanged,
    unitLabel: commonTexts.j,
    valueText: formatWork,
    ofSet: ({ totalWork = 0 }) => totalWork,
  },
};

/** Returns the measures that apply to a movement. Empty if the trainer doesn't count its reps. */
export function measuresOf(
  movement: Movement | undefined,
  records: readonly PersonalRecordStatistic[],
): readonly PersonalRecordType[] {
  // An unknown movement and one that is done off the machine have no measures either.
  if (!movement?.onMachine || !movement.countReps) return [];
  // Such movements get work alone, whether or not there is a record for it.
  if (usesZephynResistance(movement) || usesSpringResistance(movement)) return ['work'];
  // The literal array sets the order of the result, and the records only filter it. Repeated
  // records add nothing, and without records the result is empty.
  return (['strength', 'power', 'volume'] as const).filter((type) =>
    records.some(({ prType }) => prType === type),
  );
}

/** Returns the end of the axis, which allows three equal steps with round numbers. */
export function movementAxisTop(highest: number): number {
  // A step is a third of the highest value, rounded up, so the axis never ends below that value.
  // For 250, the third is 84, which becomes 85 as a multiple of 5, and the axis ends at 255.
  const unit = highest > 2_000 ? 500 : 1;
  // Above 2,000, steps are multiples of 500: for 2,500, the third of 834 becomes 1,000, and the
  // axis ends at 3,000.
  const step = Math.ceil(Math.ceil(highest / 3) / unit) * unit;
  // Between 1,000 and 2,000, this alone makes the steps coarse: 1,001 gives a third of 334, a step
  // of 400 and an end of 1,200.
  const round = highest > 1_000 ? 100 : 5;
  return 3 * Math.ceil(step / round) * round;
}
