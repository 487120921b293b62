/*
 * Shows four lifetime totals as tiles, each leading to its own progress page. The grid waits until
 * the statistics are in the store; then each tile picks its total by type. Volume and workouts
 * also get a chip with their recent increase, which is summed up from the daily metrics and not
 * taken from the statistics.
 */
import { ChangeChip } from '#design/figures/ChangeChip.tsx';
import { TileFigure } from '#features/content/TileFigure.tsx';
import { useTotalText } from '#features/content/useTotalText.ts';
import { commonTexts } from '#l10n/common.ts';
import { homeTexts } from '#l10n/home.ts';
import type { StatisticType } from '#models/progress/statistics.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectDailyMetrics } from '#store/streak.ts';
import { HomeCard } from './HomeCard.tsx';
import { HomeValue } from './HomeValue.tsx';
import css from './ProgressTotalsGrid.module.css';

interface ProgressTotalTileProps {
  /**
   * Key of the total in the statistics map of the store.
   */
  readonly type: StatisticType;
  /**
   * May contain one line break for the layout. The spoken label replaces it with a space and the
   * test key with an underscore, so "Total\nVolume" gives "e2e:total_volume_tile". Changing the
   * displayed text therefore changes the test key.
   */
  readonly title: string;
  /** Recent increase of the total. */
  readonly change?: number | undefined;
  readonly onTap: () => void;
}

/**
 * Movements and programs pass no change, so the default of 0 hides their chip.
 */
function ProgressTotalTile({ type, title, change = 0, onTap }: ProgressTotalTileProps) {
  const total = useFromStore((state) => state.statistics?.get(type)?.total);
  // The hook runs even without a total, but its text is shown just for a total other than 0. Both
  // 0 and a missing total appear as a dash.
  const text = useTotalText(total);
  return (
    <HomeCard
      label={title.replace('\n', ' ')}
      testKey={`e2e:${title.toLowerCase().replace('\n', '_')}_tile`}
      className={css.tile}
      onTap={onTap}
    >
      {change > 0 && <ChangeChip value={change} />}
      <div className={css.total}>
        <TileFigure value={total ? text : '-'} caption={title} />
      </div>
    </HomeCard>
  );
}

function Totals() {
  const metrics = useFromStore(selectDailyMetrics) ?? [];
  // Adds up one figure over the days in the metrics: volumes of 500, 0 and 700 give a change of
  // 1,200. Without metrics the sum is 0 and no chip appears.
  const sumOf = (key: 'totalVolume' | 'totalWorkouts') =>
    metrics.reduce((sum, day) => sum + day[key], 0);
  return (
    <>
      <ProgressTotalTile
        type="volume"
        title={commonTexts.totalVolume.replace(' ', '\n')}
        change={sumOf('totalVolume')}
        onTap={() => goTo('progressOverTimeVolume', {})}
      />
      <ProgressTotalTile
        type="workouts"
        title={commonTexts.totalWorkouts('allCaps')}
        change={sumOf('totalWorkouts')}
        onTap={() => goTo('progressOverTimeWorkouts', {})}
      />
      <ProgressTotalTile
        type="movements"
        title={homeTexts.completedMovements('allCaps')}
        onTap={() => goTo('progressOverTimeMovements', {})}
      />
      <ProgressTotalTile
        type="programs"
        title={homeTexts.totalPrograms('allCaps')}
        onTap={() => goTo('progressOverTimePrograms', {})}
      />
    </>
  );
}

/** The member's total volume, workouts, movements and programs. */
export const ProgressTotalsGrid = () => (
  <div className={css.grid}>
    <HomeValue value={useFromStore((state) => state.statistics)}>{() => <Totals />}</HomeValue>
  </div>
);
