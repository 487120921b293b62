/*
 * Draws the volume of a program in one of two charts. Programs that repeat their workouts get
 * lines, one per workout of the week, so that progress shows from week to week. Others get columns
 * grouped by week, with the last completed workout selected. Both charts take their bars from the
 * same functions and share their basic properties.
 */
import { PagedColumnChart } from '#design/charts/PagedColumnChart.tsx';
import { VolumeLineChart } from '#design/charts/VolumeLineChart.tsx';
import { LegendSwatch } from '#design/figures/LegendSwatch.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatCompactNumber, formatPounds } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { ProgramEnrollment } from '#models/catalogue/program.ts';
import css from './ProgramSummary.module.css';
import type { ProgramBar } from './programVolume.ts';
import { programBars, programVolume, slotSeries } from './programVolume.ts';

/**
 * Returns the next multiple of 5,000 above the highest value. 12,300 gives 15,000, and exactly
 * 10,000 also gives 15,000, so the tallest column stays below the top.
 */
const nextFiveThousand = (highest: number): number => 5_000 * (Math.floor(highest / 5_000) + 1);

const chartProps = {
  label: commonTexts.volume,
  height: 225,
  yValue: ({ volume }: ProgramBar) => volume,
  unitLabel: commonTexts.lbs.toUpperCase(),
  valueLabelText: formatPounds,
  emptyText: progressTexts.noWorkoutDuringPeriod,
};

/**
 * Groups keep the order in which their names first occur, so the weeks stay in sequence. Bars with
 * equal names end up in the same group.
 */
const groupedBy = (bars: readonly ProgramBar[], nameOf: (bar: ProgramBar) => string) =>
  new Map(
    [...new Set(bars.map(nameOf))].map((name) => [
      name,
      bars.filter((bar) => nameOf(bar) === name),
    ]),
  );

interface ProgramVolumeChartProps {
  readonly enrollment: ProgramEnrollment;
  /** True if each week has the same workouts, so that their volumes are comparable. */
  readonly isComparable: boolean;
}

/** The member's volume in a program, week by week. */
export function ProgramVolumeChart({ enrollment, isComparable }: ProgramVolumeChartProps) {
  const bars = programBars(enrollment);
  const total = programVolume(enrollment);
  // Both checks are needed. The bars are empty without workouts per week, while the total of a
  // finished program comes from the server and does not depend on them.
  if (bars.length === 0 || total === 0) return null;
  // A program of one week has a single series, whose bars all have week 1. The x-axis then has to
  // use the slot, or the points would coincide.
  const isOneWeek = enrollment.weeks === 1;
  return (
    <section className={css.chart}>
      <p className={css.legend}>
        <LegendSwatch color="var(--accentGreen)" />
        {commonTexts.volume}
        <b className={css.total}>{formatPounds(total)}</b>
      </p>
      {isComparable ? (
        <VolumeLineChart
          {...chartProps}
          series={slotSeries(enrollment)}
          xValue={({ week, slot }) => (isOneWeek ? slot : week)}
          xLabel={({ week, slot }) =>
            isOneWeek ? commonTexts.workoutNum(slot) : progressTexts.programWeek(week)
          }
          yLabel={formatCompactNumber}
        />
      ) : (
        <PagedColumnChart
          {...chartProps}
          series={groupedBy(bars, ({ week }) => progressTexts.programWeek(week))}
          titleText={({ done }) => `${done}/${enrollment.weeks * enrollment.workoutsPerWeek}`}
          tickLabelText={formatCompactNumber}
          tickCount={5}
          customTop={nextFiveThousand}
          selectedIndex={bars.findLastIndex(({ history }) => history.completed)}
        />
      )}
    </section>
  );
}
