import type { HeartRateZones } from '#models/activity/heartRate.ts';

/** The zone that a heart rate is in, from 0; one on a boundary is in the lower zone. */
export const heartRateZoneOf = (heartRate: number, boundaries: readonly number[]): number =>
  boundaries.filter((boundary) => boundary < heartRate).length;

/** How much of each zone above the first boundary the heart has been through, from 0 to 1. */
export function zoneParts(
  heartRate: number,
  { heartRateZoneBoundaries: boundaries, maxHeartRate }: HeartRateZones,
): readonly number[] {
  return boundaries.map((start, at) => {
    const end = boundaries[at + 1] ?? Math.max(maxHeartRate, start + 1);
    return Math.min(1, Math.max(0, (heartRate - start) / (end - start)));
  });
}
