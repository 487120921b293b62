import { endpoints } from '#api/endpoints.ts';
import { succeeded } from '#api/request/answer.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { decodeWorkoutHistory } from '#api/responses/history.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { Loaded } from '#design/screen/Loaded.tsx';
import { useFreshness } from '#design/screen/useFreshness.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { NothingHere } from '#features/content/NothingHere.tsx';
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
  const params = { userId };
  const answer = await apiRequest(endpoints.workoutSummariesByDate, { params, query: { date } });
  const { body } = succeeded(answer);
  return Array.isArray(body) ? body.map(decodeWorkoutHistory) : [];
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

/** Lists the member's workouts on a day. */
export function DayWorkouts({ day }: { readonly day: string }) {
  const load = useLoad(fetchDayWorkouts, useMemberId(), day);
  useFreshness(load, 'workouts');
  return (
    <div className={css.day}>
      <Loaded load={load} value={load.result} empty={<NothingHere />}>
        {(histories) => (
          <ul className={css.workouts}>
            {histories.slice(0, MOST_ROWS).map((history) => (
              <DayWorkout key={history.id} history={history} />
            ))}
            {histories.length > MOST_ROWS && (
              <li className={css.more}>{commonTexts.plusXMore(histories.length - MOST_ROWS)}</li>
            )}
          </ul>
        )}
      </Loaded>
    </div>
  );
}
