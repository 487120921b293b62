import { readPreference, writePreference } from '#host/preferences.ts';

const VIEWED = 'isMovementsUpdatesViewedKey';
const MOST = 100;

const viewed = (): readonly string[] => readPreference(VIEWED)?.split(',') ?? [];

/** True if the member has opened the movements of a workout after its clips had arrived. */
export const hasViewedClips = (workoutActivityId: string): boolean =>
  viewed().includes(workoutActivityId);

export function markClipsViewed(workoutActivityId: string): void {
  if (!hasViewedClips(workoutActivityId))
    writePreference(VIEWED, [...viewed(), workoutActivityId].slice(-MOST).join(','));
}
