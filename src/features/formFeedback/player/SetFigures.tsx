/*
 * Shows which set a clip belongs to, its weight, and how far the clip has played. The set is
 * looked up in the workout history by its activity ID, while the progress comes from the clip and
 * changes with its frames.
 */
import { StatValueWithLabel } from '#design/figures/NumberWithUnitText.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { formFeedbackTexts } from '#l10n/formFeedback.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { computeProgramWorkoutOrdinal } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { RecordedClipSet } from '../loadSetClipFeedback.ts';
import css from './ClipPlayer.module.css';
import type { Clip } from './useClip.ts';

/** Returns the filmed set, and the number of sets of its movement. */
function findSet({ movementSets = [] }: WorkoutHistory, setActivityId: string) {
  // The total counts only the sets in the same entry as the match, not those of the whole workout.
  for (const { sets = [] } of movementSets) {
    const set = sets.find((one) => one.associatedSetActivityIds?.includes(setActivityId));
    if (set) return { set, total: sets.length };
  }
  return undefined;
}

interface SetFiguresProps {
  readonly set: RecordedClipSet;
  readonly clip: Clip;
}

/** Shows the number of the set, and the progress of its clip. */
export function SetFigures({
  set: { history, workoutSetActivityId, coachingCues },
  clip,
}: SetFiguresProps) {
  const { reps, repNumber, positionMs, durationMs } = clip;
  // If the set isn't found, the figures fall back to set 1 of 1, and the weight is left out.
  const { set, total = 1 } = findSet(history, workoutSetActivityId) ?? {};
  // The second part is empty for a workout without a program name, and is filtered out before
  // joining so that no stray separator remains.
  const workout = [
    workoutHistoryDisplayTitle(history),
    history.programName && commonTexts.workoutNum(computeProgramWorkoutOrdinal(history) ?? 1),
  ];
  // Rounded before the check, so a weight of 0.4 becomes 0 and is hidden.
  const weight = Math.round(set?.weight ?? 0);
  // Seconds are rounded down: 7,900 ms of 12,400 ms shows 7/12. Before the first frame, the first
  // rep counts as the current one.
  const [done, all, label] =
    reps.length > 0
      ? [repNumber ?? reps[0]!.number, reps.length, commonTexts.reps]
      : [Math.floor(positionMs / 1_000), Math.floor(durationMs / 1_000), detailsTexts.secs];
  return (
    <div className={css.figures}>
      <div className={css.names}>
        <p className={css.workout}>{workout.filter(Boolean).join(' • ')}</p>
        <p>
          {commonTexts.setNumber(set?.repetition ?? 1)}
          <span className={css.total}>/{total}</span>
          {coachingCues.length > 0 && (
            <span className={css.fault}>
              {' '}
              • {formFeedbackTexts.coachingCues(coachingCues.length)}
            </span>
          )}
        </p>
      </div>
      {weight > 0 && (
        <StatValueWithLabel value={formatWholeNumber(weight)} label={commonTexts.lbs} />
      )}
      <StatValueWithLabel value={`${done}/${all}`} label={label} />
    </div>
  );
}
