/*
 * Describes body measurements as nested records, from a single value with its unit up to the
 * result of an upload. A BodyMeasurement may hold a BodyProfile, which in turn holds a list of
 * Measurement and one BodyComposition. The inner constants are used in the tables of the outer
 * ones, so the order of the definitions matters.
 */
import { bool, dateTime, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record } from '../kernel/record.ts';

const bodyCompositionFields = {
  bodyFatPercentage: real,
  skeletalMuscleMass: real,
};
export interface BodyComposition extends Shape<typeof bodyCompositionFields> {}
export const BodyComposition = record<BodyComposition>('BodyComposition', bodyCompositionFields);

const measurementFields = {
  name: text,
  unit: text,
  value: real,
};
export interface Measurement extends Shape<typeof measurementFields> {}
export const Measurement = record<Measurement>('Measurement', measurementFields);

const bodyProfileFields = {
  measurements: list(Measurement),
  bodyComposition: BodyComposition,
};
export interface BodyProfile extends Shape<typeof bodyProfileFields> {}
export const BodyProfile = record<BodyProfile>('BodyProfile', bodyProfileFields);

/**
 * The profile is optional but success is required, so a record is valid without any measurements.
 * Check that bodyProfile exists before reading from it.
 */
const bodyMeasurementFields = {
  userId: text,
  uploadId: text,
  bodyProfile: optional(BodyProfile),
  success: bool,
  createdAt: optional(dateTime),
};
export interface BodyMeasurement extends Shape<typeof bodyMeasurementFields> {}
export const BodyMeasurement = record<BodyMeasurement>('BodyMeasurement', bodyMeasurementFields);

const bodyMeasurementUploadFields = {
  id: text,
  userId: text,
  complete: bool,
};
export interface BodyMeasurementUpload extends Shape<typeof bodyMeasurementUploadFields> {}
export const BodyMeasurementUpload = record<BodyMeasurementUpload>(
  'BodyMeasurementUpload',
  bodyMeasurementUploadFields,
);
