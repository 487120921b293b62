import { readPreference, writePreference } from '#host/preferences.ts';

const VIEWED = 'isMovementsUpdatesViewedKey';
const MOST = 100;

const viewed = (): readonly string[] => readPreference(VIEWED)?.split(',') ?? [];

/** Whether the member has looked at a workout's movements since there are clips of them. */
export const hasViewedClips = (workoutActivityId: string): boolean =>
  viewed().includes(workoutActivityId);

export function markClipsViewed(workoutActivityId: string): void {
  if (!hasViewedClips(workoutActivityId))
    writePreference(VIEWED, [...viewed(), workoutActivityId].slice(-MOST).join(','));
}
