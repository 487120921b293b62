import type { HeartRateZones } from '#models/activity/heartRate.ts';

/**
 * Returns the zone of a heart rate, starting with 0. A value on a boundary belongs to the lower
 * zone.
 */
export const heartRateZoneOf = (heartRate: number, boundaries: readonly number[]): number =>
  boundaries.filter((boundary) => boundary < heartRate).length;

/**
 * Returns how much of each zone is filled, from 0 to 1. The zone below the first boundary isn't
 * included.
 */
export function zoneParts(
  heartRate: number,
  { heartRateZoneBoundaries: boundaries, maxHeartRate }: HeartRateZones,
): readonly number[] {
  return boundaries.map((start, index) => {
    const end = boundaries[index + 1] ?? Math.max(maxHeartRate, start + 1);
    return Math.min(1, Math.max(0, (heartRate - start) / (end - start)));
  });
}
