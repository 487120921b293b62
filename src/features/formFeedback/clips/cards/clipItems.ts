import type { DateTime } from '#models/kernel/dateTime.ts';
import { minutes } from '#models/kernel/dateTime.ts';
import { createMemoizedSelector } from '#store/memoized.ts';
import type { SetClip } from '../setClips.ts';
import { clipsOfSet, selectFilms } from '../setClips.ts';
import { withoutRepeats } from '../triggeredFeedback.ts';

/** A filmed set in which something could be done better. */
export interface ClipItem {
  readonly workoutSetActivityId: string;
  readonly title: string;
  readonly setNumber: number;
  /** From 0, of a movement for each side. */
  readonly sideNumber: number | undefined;
  readonly cueCount: number;
  readonly isReviewed: boolean;
  readonly clip: SetClip;
}

const A_DAY = minutes(24 * 60);

interface Wanted {
  readonly workoutActivityId: string;
  /** When the workout was done: sets of another day have come into it by mistake. */
  readonly doneAt: DateTime | undefined;
}

/** The sets of a workout to which there are cues, in their order. */
export const selectClipItems = ({ workoutActivityId, doneAt }: Wanted) =>
  createMemoizedSelector(
    [
      (state) => state.workoutActivityData?.get(workoutActivityId)?.workoutSetActivity,
      (state) => state.movements,
      selectFilms,
      (state) => state.feedbackBySetActivityId,
      (state) => state.reviewedFeedbackBySetActivityId,
    ],
    (sets = [], movements, films, feedback, reviewed = []): readonly ClipItem[] =>
      sets.flatMap((set): readonly ClipItem[] => {
        const movement = movements?.get(set.movementId);
        const [clip] = clipsOfSet(films, set.id);
        const cues = withoutRepeats(feedback.get(set.id) ?? [], (one) => one.triggeredFeedback);
        const isOfThisDay = doneAt !== undefined && Math.abs(set.beginTime - doneAt) <= A_DAY;
        if (!movement || !clip || cues.length === 0 || !isOfThisDay) return [];
        return [
          {
            workoutSetActivityId: set.id,
            title: movement.name,
            setNumber: clip.metadata.setNumber,
            sideNumber: movement.isTwoSided ? set.sideNumber : undefined,
            cueCount: cues.length,
            isReviewed: reviewed.includes(set.id),
            clip,
          },
        ];
      }),
  );
