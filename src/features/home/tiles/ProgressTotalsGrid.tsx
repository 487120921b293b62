import { ChangeChip } from '#design/figures/ChangeChip.tsx';
import { useMeasureText } from '#design/measure/useMeasureText.ts';
import { TileFigure } from '#features/content/TileFigure.tsx';
import { selectDailyMetrics } from '#features/progress/streak.ts';
import { commonTexts } from '#l10n/common.ts';
import { formatCompactCount } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import type { StatisticType } from '#models/progress/statistics.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { HomeCard } from './HomeCard.tsx';
import { HomeValue } from './HomeValue.tsx';
import css from './ProgressTotalsGrid.module.css';

interface ProgressTotalTileProps {
  readonly type: StatisticType;
  readonly title: string;
  /** By how much it has grown of late. */
  readonly change?: number | undefined;
  readonly onTap: () => void;
}

/** The inner width of a tile on a page of 390 pixels, which is about that of others. */
const ROOM = 133;

function ProgressTotalTile({ type, title, change = 0, onTap }: ProgressTotalTileProps) {
  const measureText = useMeasureText();
  const total = useFromStore((state) => state.statistics?.get(type)?.total);
  const written = formatCompactCount(total);
  const hasRoom = measureText(written, 'textStyleNumber48Bold', 1.1).width <= ROOM;
  return (
    <HomeCard
      label={title.replace('\n', ' ')}
      testKey={`e2e:${title.toLowerCase().replace('\n', '_')}_tile`}
      className={css.tile}
      onTap={onTap}
    >
      {change > 0 && <ChangeChip value={change} />}
      <div className={css.total}>
        <TileFigure value={total ? formatCompactCount(total, hasRoom) : '-'} caption={title} />
      </div>
    </HomeCard>
  );
}

function Totals() {
  const metrics = useFromStore(selectDailyMetrics) ?? [];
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

/** What the member has done in all. */
export const ProgressTotalsGrid = () => (
  <div className={css.grid}>
    <HomeValue value={useFromStore((state) => state.statistics)}>{() => <Totals />}</HomeValue>
  </div>
);
