/*
 * Requests the member's statistics and shows three volume figures: the total, the highest in one
 * workout and the average per workout. The figures come from the store, not from the result of the
 * request, and AsyncContent gets both the load and the stored value.
 */
import { endpoints } from '#api/endpoints.ts';
import { apiRequest } from '#api/request/apiRequest.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useReportPending } from '#design/images/pendingContent.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { sharingTexts } from '#l10n/sharing.ts';
import type { StatisticVolume } from '#models/progress/statistics.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import css from './Content.module.css';
import { Figure } from './Figure.tsx';

const loadStatistics = (userId: string) =>
  apiRequest(endpoints.statistics, { params: { userId }, cache: true });

/** Shows the total volume of all the member's workouts. */
export function VolumeContent() {
  const load = useLoad(loadStatistics, useMemberId());
  // The cast picks the volume type for this key, because the figures need its fields. The compiler
  // does not check that the entry really has them.
  const volume = useFromStore((state) => state.statistics?.get('volume')) as
    | StatisticVolume
    | undefined;
  // Pending ends as soon as the store has the volume, even during a request. It also ends when the
  // load is no longer busy, so a card without statistics does not wait for them endlessly.
  useReportPending(volume === undefined && load.busy);
  return (
    <AsyncContent load={load} value={volume}>
      {({ total, maxVolumeInWorkout, avgVolumePerWorkout }) => (
        <div className={css.column}>
          <Figure
            isLarge
            label={sharingTexts.shareableTotalVolume}
            value={formatWholeNumber(total)}
          />
          <Figure
            label={progressTexts.maxVolumeInWorkout}
            value={formatWholeNumber(maxVolumeInWorkout)}
          />
          <Figure
            label={progressTexts.avgVolumePerWorkout}
            value={formatWholeNumber(avgVolumePerWorkout)}
          />
        </div>
      )}
    </AsyncContent>
  );
}
