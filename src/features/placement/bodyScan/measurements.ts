import { builderTexts } from '#l10n/builder.ts';
import { placementTexts as texts, placementTexts } from '#l10n/placement.ts';
import type { BodyMeasurement, BodyMeasurementUpload, Measurement } from '#models/account/body.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';

/** What is shown of a body, by the names that the scan gives. */
const groups: readonly {
  readonly title: string;
  readonly labels: Readonly<Record<string, string>>;
}[] = [
  {
    title: placementTexts.body,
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
  /** Since the scan before; 0 if that doesn't have it. */
  readonly change: number;
  /** One of each scan, the latest last. */
  readonly history: readonly MeasuredPoint[];
}

interface MeasurementsView {
  /** How the latest scan stands, unless its values are shown. */
  readonly latest: 'measured' | 'analyzing' | 'failed';
  /** None until a scan has succeeded. */
  readonly groups: readonly { readonly title: string; readonly rows: readonly MeasurementRow[] }[];
}

/** Feet are told in inches. */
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

/** What the member's scans have found so far. */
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

/** "34.5", "34": three digits after the point at most, and none that say nothing. */
export const measurementText = (value: number): string => String(Number(value.toFixed(3)));

/** Less than a hundredth is no change. */
export const hasChanged = (change: number): boolean => Number(change.toFixed(2)) !== 0;

/** Ends the axis close above the values, in three whole steps: bodies change by fractions of an inch. */
export const topAbove = (history: readonly MeasuredPoint[]) => (highest: number) => {
  const bottom = Math.ceil(Math.min(...history.map(({ value }) => value))) - 1;
  return bottom + 3 * Math.ceil((highest - bottom) / 3);
};
