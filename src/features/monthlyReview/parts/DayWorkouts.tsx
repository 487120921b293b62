/*
 * Loads the workouts of one day and lists them with picture, date, title, time and duration. The
 * result stays in the load of this component instead of being read from the store, so each opened
 * day makes its own request. It is loaded again when workouts become stale, and the list is cut to
 * a fixed number of rows with a note about the rest.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { assertSuccess } from '#api/request/response.ts';
import { decodeWorkoutHistory } from '#api/responses/history.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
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

/**
 * With 8 workouts, 6 rows are shown and the last line stands for the other 2.
 */
const MAX_ROWS = 6;

async function fetchDayWorkouts(userId: string, date: string): Promise<readonly WorkoutHistory[]> {
  const params = { userId };
  const response = await apiRequest(endpoints.workoutSummariesByDate, { params, query: { date } });
  // The status is checked before decoding, so an error response isn't mistaken for a day without
  // workouts.
  const { body } = assertSuccess(response);
  // A body that isn't a list counts as no workouts.
  return Array.isArray(body) ? body.map(decodeWorkoutHistory) : [];
}

/**
 * External workouts get an empty picture frame, and others without an image of their own fall back
 * to the free lift image.
 */
function DayWorkout({ history }: { readonly history: WorkoutHistory }) {
  const time = historyDisplayTime(history);
  const minutes = historyMinutes(history);
  // The encore look applies only to live classes. For other workouts this is false, which the
  // markup turns into an empty string so that "false" doesn't become a class name.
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
  // The member and the day are the arguments of the request, so a change of either loads another
  // list.
  const load = useLoad(fetchDayWorkouts, useMemberId(), day);
  // Keeps an open bubble up to date when a workout is added in the meantime.
  useReloadWhenStale(load, 'workouts');
  return (
    <div className={css.day}>
      <AsyncContent load={load} value={load.result} empty={<NotFoundMessage />}>
        {(histories) => (
          <ul className={css.workouts}>
            {histories.slice(0, MAX_ROWS).map((history) => (
              <DayWorkout key={history.id} history={history} />
            ))}
            {histories.length > MAX_ROWS && (
              <li className={css.more}>{commonTexts.plusXMore(histories.length - MAX_ROWS)}</li>
            )}
          </ul>
        )}
      </AsyncContent>
    </div>
  );
}
