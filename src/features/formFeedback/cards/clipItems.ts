import type { AppState } from '#models/AppState.ts';
import type { DateTime } from '#models/kernel/dateTime.ts';
import { days } from '#models/kernel/dateTime.ts';
import type { ClipId } from '../clipFiles.ts';
import { selectSetVideos, videosOfSet } from '../setClips.ts';
import { mostUseful, rememberedFeedback } from '../triggeredFeedback.ts';

/** A filmed set with coaching cues. */
export interface ClipItem {
  readonly workoutSetActivityId: string;
  readonly title: string;
  readonly setNumber: number;
  /** 0 or 1 for a movement with two sides. */
  readonly sideNumber: number | undefined;
  readonly cueCount: number;
  readonly isReviewed: boolean;
  readonly clip: ClipId;
}

/**
 * Returns the filmed sets of a workout that have coaching cues, in order. Sets of another day are
 * left out, because they are in the workout by mistake.
 */
export function selectClipItems(
  state: AppState,
  workoutActivityId: string,
  doneAt: DateTime | undefined,
): readonly ClipItem[] {
  const reviewed = state.reviewedFeedbackBySetActivityId;
  const sets = state.workoutActivityData?.get(workoutActivityId)?.workoutSetActivity ?? [];
  return sets.flatMap((set): readonly ClipItem[] => {
    const movement = state.movements?.get(set.movementId);
    const [clip] = videosOfSet(selectSetVideos(state), set.id);
    const cues = mostUseful(rememberedFeedback(state, set.id));
    const isOfThisDay = doneAt !== undefined && Math.abs(set.beginTime - doneAt) <= days(1);
    if (!movement || !clip || cues.length === 0 || !isOfThisDay) return [];
    return [
      {
        workoutSetActivityId: set.id,
        title: movement.name,
        setNumber: clip.metadata?.setNumber ?? set.repetition,
        sideNumber: movement.isTwoSided ? set.sideNumber : undefined,
        cueCount: cues.length,
        isReviewed: reviewed?.includes(set.id) ?? false,
        clip,
      },
    ];
  });
}
