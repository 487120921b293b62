/*
 * Simulates the upload and analysis of body scans without any real processing. A new scan starts
 * with a counter of zero, and each request for the list of uploads raises the counter of all the
 * owner's scans. That counter alone decides when an upload is complete and when its measurement
 * can be found. A client has to poll the list, because asking for the measurement doesn't advance
 * anything.
 */
import { randomUUID } from 'node:crypto';
import { endpoints } from '#api/endpoints.ts';
import {
  BodyComposition,
  BodyMeasurement,
  BodyMeasurementUpload,
  BodyProfile,
  Measurement,
} from '#models/account/body.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { BodyScan, Member } from '../data/members/member.ts';
import { errorResponse, handler, jsonListResponse, jsonResponse, notFound } from './handler.ts';

/** Measurements of an average member, in inches. */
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

/** Number of requests after which a scan is analyzed and measured. */
const ANALYZED = 1;
/**
 * The first list shows a new scan as incomplete (0), the second as complete (1). The third raises
 * the counter to 3, and from then on the measurement is found.
 */
const MEASURED = 3;

const uploadOf = ({ userInfo }: Member, { id, asked }: BodyScan): BodyMeasurementUpload =>
  BodyMeasurementUpload.make({ id, userId: userInfo.id, complete: asked >= ANALYZED });

/** Returns the measurements of a scan. They decrease slightly with each scan. */
const profileAt = (index: number): BodyProfile =>
  BodyProfile.make({
    measurements: girths.map(([name, inches]) =>
      Measurement.make({ name, unit: 'in', value: inches - index / 4 }),
    ),
    bodyComposition: BodyComposition.make({
      bodyFatPercentage: 24 - index / 2,
      skeletalMuscleMass: 62 + index / 2,
    }),
  });

export const bodyScanHandlers = [
  handler(endpoints.bodyMeasurementImageUploads, 'get', ({ owner }) => {
    // The uploads are built before the counters go up, so the response shows the state before this
    // request. Swapping the two lines would make a new scan complete at once.
    const uploads = owner.bodyScans.map((scan) => uploadOf(owner, scan));
    owner.bodyScans = owner.bodyScans.map((scan) => ({ ...scan, asked: scan.asked + 1 }));
    return jsonListResponse(BodyMeasurementUpload, uploads);
  }),
  handler(endpoints.bodyMeasurementImageUploads, 'post', ({ member, files }) => {
    if (!files.has('front') || !files.has('right'))
      return errorResponse('A scan needs two photos: front and right');
    const scan = { id: `scan-${randomUUID()}`, createdAt: now(), asked: 0, failed: false };
    // New scans go to the end. The position of a scan determines its measurements, so the order
    // must be kept.
    member.bodyScans = [...member.bodyScans, scan];
    return jsonResponse(BodyMeasurementUpload, uploadOf(member, scan));
  }),
  handler(endpoints.bodyMeasurement, 'get', ({ owner, params }) => {
    const { uploadId = '' } = params;
    // The position is also passed to profileAt. The third scan has index 2, so its waist is 32 - 2
    // / 4 = 31.5 inches and its body fat 24 - 2 / 2 = 23 percent. An unknown id gives -1, for
    // which the next line finds no scan.
    const index = owner.bodyScans.findIndex(({ id }) => id === uploadId);
    const scan = owner.bodyScans[index];
    if (!scan || scan.asked < MEASURED) return notFound;
    // A failed scan is still a found measurement, but with success false and no profile.
    const measurement = BodyMeasurement.make({
      userId: owner.userInfo.id,
      uploadId,
      success: !scan.failed,
      createdAt: scan.createdAt,
      bodyProfile: scan.failed ? undefined : profileAt(index),
    });
    return jsonResponse(BodyMeasurement, measurement);
  }),
];
