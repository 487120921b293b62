/*
 * Shows volume, work, strength score and duration of one workout. The score is compared with that
 * of the workout before it, so the scores of both are requested in parallel and then read from the
 * store by activity id.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useReportPending } from '#design/images/pendingContent.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatClockDuration, formatPounds, formatScore, formatWork } from '#l10n/format.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { changeText } from '../../selfieCards.ts';
import css from './Content.module.css';
import { Figure } from './Figure.tsx';

/**
 * Undefined ids are dropped, so a workout without a previous one causes a single request. If one
 * request rejects, the whole load does.
 */
const loadScores = (userId: string, ...activityIds: readonly (string | undefined)[]) =>
  Promise.all(
    activityIds.flatMap((activityId) =>
      activityId === undefined
        ? []
        : apiRequest(endpoints.workoutActivityStrengthScore, { params: { userId, activityId } }),
    ),
  );

/** Shows the results of the workout, and the change of the strength score. */
export function StatsContent({ workout }: { readonly workout: WorkoutHistory }) {
  const { id, totalVolume, totalWork = 0, totalDuration } = workout;
  const scores = useFromStore((state) => state.workoutActivityToStrengthScore);
  // The entry after this workout counts as the previous one, which relies on a history with the
  // newest first. In a history of c, b, a, the one before b is a, and a has none.
  const previousId = useFromStore(({ workoutHistories = [] }) => {
    const index = workoutHistories.findIndex((one) => one.id === id);
    // Without the check for -1, a workout that is not in the history would be compared with entry
    // 0.
    return index < 0 ? undefined : workoutHistories[index + 1]?.id;
  });
  const load = useLoad(loadScores, useMemberId(), id, previousId);
  const score = scores?.get(id)?.overall;
  // Only the score of this workout is worth waiting for; if the previous one is missing, the
  // figure just shows no change.
  useReportPending(score === undefined && load.busy);
  const previous = previousId === undefined ? undefined : scores?.get(previousId)?.overall;
  return (
    <div className={css.grid}>
      <Figure label={commonTexts.volume} value={formatPounds(totalVolume)} />
      <Figure label={commonTexts.work} value={formatWork(totalWork)} />
      <Figure
        label={commonTexts.strengthScore}
        value={formatScore(score)}
        change={changeText(score, previous)}
      />
      <Figure label={commonTexts.duration} value={formatClockDuration(totalDuration)} />
    </div>
  );
}
