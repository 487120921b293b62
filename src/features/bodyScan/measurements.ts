import { bodyScanTexts as texts } from '#l10n/bodyScan.ts';
import { builderTexts } from '#l10n/builder.ts';
import type { BodyMeasurement, BodyMeasurementUpload, Measurement } from '#models/account/body.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';

/** Labels of the measurements that are shown, by their names in the scan results. */
const groups: readonly {
  readonly title: string;
  readonly labels: Readonly<Record<string, string>>;
}[] = [
  {
    title: texts.body,
    labels: {
      bustGirth: texts.measurementChestCircumference,
      neckGirth: texts.measurementNeckGirth,
      waistGirth: texts.measurementWaistGirth,
      bellyWaistGirth: texts.measurementAbdominalGirth,
    },
  },
  {
    title: texts.arms,
    labels: {
      forearmGirthR: texts.measurementForearmGirth,
      upperArmGirthR: texts.measurementUpperArmGirth,
      acrossBackShoulderWidth: texts.measurementShoulderWidth,
    },
  },
  {
    title: builderTexts.legs,
    labels: { calfGirthR: texts.measurementCalfGirth, thighGirthR: texts.measurementThighGirth },
  },
];

interface MeasuredPoint {
  readonly value: number;
  readonly createdAt: DateTime | undefined;
}

export interface MeasurementRow {
  readonly name: string;
  readonly label: string;
  readonly value: number;
  readonly unit: string;
  /** Difference from the previous scan. 0 if that scan doesn't contain the measurement. */
  readonly change: number;
  /** Values of all scans, the latest last. */
  readonly history: readonly MeasuredPoint[];
}

interface MeasurementsView {
  /** State of the latest scan. Only `measured` scans have values. */
  readonly latest: 'measured' | 'analyzing' | 'failed';
  /** Empty until a scan has succeeded. */
  readonly groups: readonly { readonly title: string; readonly rows: readonly MeasurementRow[] }[];
}

/** Converts feet to inches. */
const inDisplayUnit = ({ unit, value }: Measurement) =>
  unit === 'ft' ? { unit: 'in', value: value * 12 } : { unit, value };

const valueIn = (scan: BodyMeasurement | undefined, name: string): number | undefined => {
  const found = scan?.bodyProfile?.measurements.find((one) => one.name === name);
  return found && inDisplayUnit(found).value;
};

function stateOf(latest: BodyMeasurementUpload | undefined, result: BodyMeasurement | undefined) {
  if (latest && !result) return 'analyzing';
  return result?.success === false ? 'failed' : 'measured';
}

/** Groups the measurements of the latest successful scan, with their values in earlier scans. */
export function measurementsView(
  uploads: readonly BodyMeasurementUpload[],
  results: readonly BodyMeasurement[],
): MeasurementsView {
  const resultOf = ({ id, complete }: BodyMeasurementUpload) =>
    complete ? results.find(({ uploadId }) => uploadId === id) : undefined;
  const scans = uploads.map(resultOf).filter((scan) => scan?.success && scan.bodyProfile);
  const upload = uploads.at(-1);
  const [before, shown] = [scans.at(-2), scans.at(-1)];

  const rowOf = (measured: Measurement, label: string): MeasurementRow => {
    const { name } = measured;
    const { value, unit } = inDisplayUnit(measured);
    return {
      name,
      label,
      value,
      unit,
      change: value - (valueIn(before, name) ?? value),
      history: scans.flatMap((scan) => {
        const then = valueIn(scan, name);
        return then === undefined ? [] : [{ value: then, createdAt: scan?.createdAt }];
      }),
    };
  };
  const measurements = shown?.bodyProfile?.measurements ?? [];
  return {
    latest: stateOf(upload, upload && resultOf(upload)),
    groups: groups
      .map(({ title, labels }) => ({
        title,
        rows: measurements.flatMap((one) => {
          const label = Object.hasOwn(labels, one.name) ? labels[one.name] : undefined;
          return label === undefined ? [] : [rowOf(one, label)];
        }),
      }))
      .filter(({ rows }) => rows.length > 0),
  };
}

/** Formats a number with up to three decimals and without trailing zeros: "34.5", "34". */
export const measurementText = (value: number): string => String(Number(value.toFixed(3)));

/** True if the change is at least a hundredth. */
export const hasChanged = (change: number): boolean => Number(change.toFixed(2)) !== 0;

/**
 * Returns a function that calculates the top of the y-axis. The axis ends close above the highest
 * value and has three equal steps, because measurements change only by fractions of an inch.
 */
export const topAbove = (history: readonly MeasuredPoint[]) => (highest: number) => {
  const bottom = Math.ceil(Math.min(...history.map(({ value }) => value))) - 1;
  return bottom + 3 * Math.ceil((highest - bottom) / 3);
};
