/*
 * Checks how uploads and scan results are joined into the state of the latest scan and the rows of
 * values, and how numbers are turned into text. The helpers build model records with as few
 * arguments as possible; an upload and a result belong together when they have the same upload id.
 */
import { expect, test } from 'vitest';
import {
  BodyComposition,
  BodyMeasurement,
  BodyMeasurementUpload,
  BodyProfile,
  Measurement,
} from '#models/account/body.ts';
import { hasChanged, measurementsView, measurementText } from './measurements.ts';

const upload = (id: string, complete = true) =>
  BodyMeasurementUpload.make({ id, userId: 'lee', complete });

/**
 * Without `measures`, the result stands for a failed scan: `success` is false and there is no body
 * profile.
 */
const result = (uploadId: string, measures?: Readonly<Record<string, number>>, unit = 'in') =>
  BodyMeasurement.make({
    userId: 'lee',
    uploadId,
    success: measures !== undefined,
    bodyProfile:
      measures &&
      BodyProfile.make({
        measurements: Object.entries(measures).map(([name, value]) =>
          Measurement.make({ name, value, unit }),
        ),
        bodyComposition: BodyComposition.make({ bodyFatPercentage: 20, skeletalMuscleMass: 60 }),
      }),
  });

const [first, second] = [result('1', { waistGirth: 34 }), result('2', { waistGirth: 32.5 })];

// Uploads are listed with the latest last. The last one alone decides `latest`, while `shown`
// comes from the last successful scan, so a failed second scan still shows 34. Some results are
// listed in reverse, because they must be found by upload id and not by position.
test.each([
  { uploads: [upload('1')], results: [first], latest: 'measured', shown: 34 },
  { uploads: [upload('1')], results: [], latest: 'analyzing' },
  { uploads: [upload('1', false)], results: [], latest: 'analyzing' },
  { uploads: [upload('1')], results: [result('1')], latest: 'failed' },
  { uploads: [upload('1'), upload('2', false)], results: [first], latest: 'analyzing', shown: 34 },
  { uploads: [upload('1'), upload('2')], results: [first], latest: 'analyzing', shown: 34 },
  {
    uploads: [upload('1'), upload('2')],
    results: [result('2'), first],
    latest: 'failed',
    shown: 34,
  },
  {
    uploads: [upload('1'), upload('2')],
    results: [second, first],
    latest: 'measured',
    shown: 32.5,
  },
])(
  'measurementsView with $uploads.length scan(s) has the state $latest and the value $shown',
  ({ uploads, results, ...is }) => {
    const { latest, groups } = measurementsView(uploads, results);
    // Cases without `shown` expect no value, because there are no groups until a scan has
    // succeeded.
    expect({ latest, shown: groups[0]?.rows[0]?.value }).toEqual({ shown: undefined, ...is });
  },
);

test('measurementsView converts feet to inches, and leaves out unknown measurements', () => {
  const results = [result('1', { waistGirth: 3 }, 'ft'), result('2', { waistGirth: 33, nose: 2 })];
  const { groups } = measurementsView([upload('1'), upload('2')], results);
  expect(groups).toHaveLength(1);
  // The first scan has 3 ft, which is 3 * 12 = 36 in, so the change to 33 in is -3. `nose` has no
  // label and gets no row.
  expect(groups[0]!.rows).toMatchObject([
    { label: 'Waist Girth', unit: 'in', change: -3, history: [{ value: 36 }, { value: 33 }] },
  ]);
});

// Text keeps three decimals, but a change counts only from two: 0.004 is written in full, yet
// rounds to 0.00 and is no change.
test.each([
  [34.5, '34.5', true],
  [100, '100', true],
  [0.004, '0.004', false],
  [-0.004, '-0.004', false],
  [10, '10', true],
])('measurementText of %d is %s', (value, text, isChange) => {
  expect(measurementText(value)).toBe(text);
  expect(hasChanged(value)).toBe(isChange);
});
