import { summaryProperties } from '#features/content/summaryProperties.ts';
import { selectFromStore } from '#store/appStore.ts';
import type { RecordedClipSet } from '../loadSetClipFeedback.ts';

/** What analytics learn of a set that is watched. */
export const clipProperties = (
  { history, movement, coachingCues }: RecordedClipSet,
  fromWhere: string | undefined,
): Readonly<Record<string, string | undefined>> => ({
  summaryType: 'workout',
  ...selectFromStore((state) => summaryProperties(state, history)),
  movementName: movement?.name,
  movementId: movement?.id,
  fromWhere,
  hasCoachingCues: String(coachingCues.length > 0),
  hasMarkers: String(coachingCues.some(({ overlay }) => overlay)),
});
