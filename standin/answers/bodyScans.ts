/*
 * Simulates body scans. An upload adds an incomplete scan to the member, listing the scans
 * completes them, and a measurement is calculated on request. The content of the pictures has no
 * influence: the values depend only on `girths` and on the position of the scan in the member's
 * list.
 */
import { endpoints } from '#api/endpoints.ts';
import {
  BodyComposition,
  BodyMeasurement,
  BodyMeasurementUpload,
  BodyProfile,
  Measurement,
} from '#models/account/body.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { Member } from '../worlds/members/member.ts';
import { answer, notFound, refused, say, sayAll } from './row.ts';

/** Inches of an average member. */
const girths: readonly [name: string, inches: number][] = [
  ['bustGirth', 38],
  ['neckGirth', 14],
  ['waistGirth', 32],
  ['bellyWaistGirth', 34],
  ['forearmGirthR', 10],
  ['upperArmGirthR', 12],
  ['acrossBackShoulderWidth', 16],
  ['calfGirthR', 15],
  ['thighGirthR', 22],
];

/** Each scan finds a little less than the one before. */
const measurementOf = ({ userInfo }: Member, uploadId: string, at: number): BodyMeasurement =>
  BodyMeasurement.make({
    userId: userInfo.id,
    uploadId,
    success: true,
    createdAt: now(),
    bodyProfile: BodyProfile.make({
      measurements: girths.map(([name, inches]) =>
        Measurement.make({ name, unit: 'in', value: inches - at / 4 }),
      ),
      bodyComposition: BodyComposition.make({
        bodyFatPercentage: 24 - at,
        skeletalMuscleMass: 62 + at,
      }),
    }),
  });

export const bodyScanAnswers = [
  answer(endpoints.bodyMeasurementImageUploads, 'get', ({ owner }) => {
    // Built from the scans as they were before the update below. In the opposite order, a new scan
    // would never be seen as incomplete.
    const answered = sayAll(BodyMeasurementUpload, owner.bodyScans);
    // Analysing the pictures takes until the next time that somebody asks.
    owner.bodyScans = owner.bodyScans.map((scan) => ({ ...scan, complete: true }));
    return answered;
  }),
  answer(endpoints.bodyMeasurementImageUploads, 'post', ({ member, files }) => {
    if (!files.has('front') || !files.has('right')) return refused('Two pictures are needed');
    // Ids follow the length of the list: after two scans comes "scan-3". They stay unique as long
    // as scans are only appended.
    const scan = BodyMeasurementUpload.make({
      id: `scan-${member.bodyScans.length + 1}`,
      userId: member.userInfo.id,
      complete: false,
    });
    member.bodyScans = [...member.bodyScans, scan];
    return say(BodyMeasurementUpload, scan);
  }),
  answer(endpoints.bodyMeasurement, 'get', ({ owner, params }) => {
    // The position is also the number of earlier scans, so removing or reordering scans would
    // change old results. For the third scan it is 2, which makes the waist 32 - 2 / 4 = 31.5
    // inches and body fat 24 - 2 = 22 percent.
    const at = owner.bodyScans.findIndex(({ id }) => id === params['uploadId']);
    return at < 0 ? notFound : say(BodyMeasurement, measurementOf(owner, params['uploadId']!, at));
  }),
];
