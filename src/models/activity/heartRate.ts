/*
 * Describes heart rate data as records built by `record` from field tables, with each interface
 * derived from its table so that the type follows the fields. A workout's `HeartRates` holds the
 * summary figures and a list of `HeartRateValue` samples, so the sample record must be defined
 * first. `HeartRateZones` stands apart from both.
 */
import { bool, dateTime, integer, real, text } from '../kernel/codecs.ts';
import { list } from '../kernel/collections.ts';
import type { Shape } from '../kernel/record.ts';
import { optional, record, withDefault } from '../kernel/record.ts';

const heartRateValueFields = {
  timestamp: dateTime,
  heartRate: integer,
  isStalled: withDefault(bool, false),
};
export interface HeartRateValue extends Shape<typeof heartRateValueFields> {}
/**
 * Naming `isStalled` here lets callers of `make` leave it out.
 */
export const HeartRateValue = record<HeartRateValue, 'isStalled'>(
  'HeartRateValue',
  heartRateValueFields,
);

const heartRateZonesFields = {
  maxHeartRate: integer,
  heartRateZoneBoundaries: list(integer),
};
export interface HeartRateZones extends Shape<typeof heartRateZonesFields> {}
export const HeartRateZones = record<HeartRateZones>('HeartRateZones', heartRateZonesFields);

const heartRatesFields = {
  workoutActivityId: text,
  avgHeartRate: integer,
  minHeartRate: integer,
  maxHeartRate: integer,
  caloriesBurned: optional(real),
  workoutHeartRateValues: list(HeartRateValue),
  heartRateSource: optional(text),
};
export interface HeartRates extends Shape<typeof heartRatesFields> {}
export const HeartRates = record<HeartRates>('HeartRates', heartRatesFields);
