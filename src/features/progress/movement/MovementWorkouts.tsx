/*
 * Lists the workouts with a movement, page by page, under headings for the months. The pages are
 * requested through usePagination, while the cards come from the histories in the store. Each
 * history is first turned into a row that knows whether it starts a month, and a tap opens the
 * summary of that workout.
 */
import { usePagination } from '#design/hooks/usePagination.ts';
import { useReloadWhenStale } from '#design/hooks/useReloadWhenStale.ts';
import { PagedList } from '#design/screen/PagedList.tsx';
import { NotFoundMessage } from '#features/content/NotFoundMessage.tsx';
import { WorkoutHistoryCard } from '#features/social/activity/WorkoutHistoryCard.tsx';
import { formatDate } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { historyDisplayTime } from '#models/activity/historyTime.ts';
import type { WorkoutHistory } from '#models/activity/workoutHistory.ts';
import type { EventBreadcrumbs } from '#models/telemetry/events.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { movementWorkoutPages } from '../progressRequests.ts';
import css from './MovementProgress.module.css';
import { useLastKnownValue } from './useLastKnownValue.ts';

/**
 * The year is part of the text, so that May of one year and May of the next remain separate
 * groups.
 */
const monthOf = (history: WorkoutHistory): string =>
  formatDate(historyDisplayTime(history), 'MMM yyyy');

interface MovementWorkoutsProps {
  readonly movementId: string;
  readonly extra: EventBreadcrumbs | undefined;
}

/** All workouts in which the member has done a movement, grouped by month. */
export function MovementWorkouts({ movementId, extra }: MovementWorkoutsProps) {
  const pages = usePagination(movementWorkoutPages, useMemberId(), movementId);
  useReloadWhenStale(pages, 'workouts');
  const current = useFromStore((state) => state.movementWorkoutsHistories?.get(movementId));
  const histories = useLastKnownValue(current, pages);
  const open = (workoutHistoryId: string, index: number) =>
    goTo('movementSummary', {
      workoutHistoryId,
      fromWhere: 'movementTotalHistory',
      index,
      movementId,
      canOpenHistory: false,
      workoutId: workoutHistoryId,
      extra,
    });
  // Only the first row of a month carries its name: May, May, April becomes May, undefined, April.
  // This relies on the histories being sorted by time, as a month that is interrupted would get a
  // second heading. The first row has none before it, so it has a heading too.
  const rows = histories?.map((history, index) => {
    const before = histories[index - 1];
    const month = monthOf(history);
    return { history, index, month: before && monthOf(before) === month ? undefined : month };
  });
  // A tap on a card does nothing if its history has no movement sets.
  return (
    <PagedList pages={pages} items={rows} empty={<NotFoundMessage />}>
      {({ history, index, month }) => (
        <div key={history.id} className={css.done}>
          {month && (
            <h2 className={css.month}>
              {month}
              <span className={css.caption}>{progressTexts.workoutsWithThisMovement}</span>
            </h2>
          )}
          <WorkoutHistoryCard
            history={history}
            breadcrumbs={extra}
            onTap={() => history.movementSets && open(history.id, index)}
          />
        </div>
      )}
    </PagedList>
  );
}
