import { endpoints } from '#api/endpoints.ts';
import { isSuccess } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { decodeWorkoutHistory } from '#api/responses/history.ts';
import { LoadingSpinner } from '#design/figures/LoadingSpinner.tsx';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { useLoad } from '#design/screen/useLoad.ts';
import { browseTexts } from '#l10n/browse.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { workoutHistoryDisplayTitle } from '#l10n/records/workoutTitles.ts';
import { historyMinutes } from '#models/activity/historyFigures.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import { isEncore, isLiveClass } from '#models/activity/historyValues.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import { freeLiftAssetId } from '#models/catalogue/specialWorkouts.ts';
import { useMemberId } from '#store/member.ts';
import css from './DayWorkouts.module.css';

const MOST_ROWS = 6;

async function fetchDayWorkouts(userId: string, date: string): Promise<readonly WorkoutHistory[]> {
  const answer = await apiRequest(endpoints.workoutSummariesByDate, {
    params: { userId },
    query: { date },
  });
  return isSuccess(answer) && Array.isArray(answer.body)
    ? answer.body.map(decodeWorkoutHistory)
    : [];
}

function DayWorkout({ history }: { readonly history: WorkoutHistory }) {
  const time = historyDisplayTime(history);
  const minutes = historyMinutes(history);
  const classLook = isLiveClass(history) && (isEncore(history) ? css.encore : css.live);
  return (
    <li className={css.workout}>
      <span className={`${css.picture} ${classLook || ''}`}>
        {history.source !== 'external' && (
          <AssetImage assetId={history.assetId ?? freeLiftAssetId} />
        )}
      </span>
      <span className={css.text}>
        <span className={css.date}>{formatDate(time, 'EEE, MMM d')}</span>
        <span className={css.title}>{workoutHistoryDisplayTitle(history)}</span>
        <span className={css.time}>
          {formatDate(time, 'p')} ({minutes} {commonTexts.min})
        </span>
      </span>
    </li>
  );
}

/** What the member did on a day. */
export function DayWorkouts({ day }: { readonly day: string }) {
  const { result } = useLoad(fetchDayWorkouts, useMemberId(), day);
  if (!result)
    return (
      <div className={css.waiting}>
        <LoadingSpinner />
      </div>
    );
  return (
    <ul className={css.workouts}>
      {result.slice(0, MOST_ROWS).map((history) => (
        <DayWorkout key={history.id} history={history} />
      ))}
      {result.length > MOST_ROWS && (
        <li className={css.more}>{browseTexts.plusXMore(result.length - MOST_ROWS)}</li>
      )}
    </ul>
  );
}
