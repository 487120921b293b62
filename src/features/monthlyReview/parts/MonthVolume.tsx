import { useState } from 'react';
import type { ExpansionMode } from '#design/charts/ZoomableBarChart.tsx';
import { ZoomableBarChart } from '#design/charts/ZoomableBarChart.tsx';
import { commonTexts } from '#l10n/common.ts';
import {
  formatCompactNumber,
  formatDate,
  formatTotalTime,
  formatWholeNumber,
} from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { MonthFigures } from '../monthFigures.ts';
import { MonthHeadline } from './MonthHeadline.tsx';
import { useCountedUp } from './useCountedUp.ts';

const WEEK = 7;

/** Formats the label of a bar. Expanded bars have no space for the unit. */
const dayVolumeText = (pounds: number, mode: ExpansionMode): string =>
  mode === 'normal'
    ? `${formatCompactNumber(pounds)} ${commonTexts.lbs}`
    : formatWholeNumber(pounds);

interface MonthVolumeProps {
  readonly month: string;
  readonly figures: MonthFigures;
}

/**
 * Shows a chart of the volume per day. The value above it is the total of the month, or of the
 * seven visible days.
 */
function DailyVolume({ month, figures: { volume, days } }: MonthVolumeProps) {
  const [mode, setMode] = useState<ExpansionMode>('normal');
  const [first, setFirst] = useState(0);
  const week = days.slice(first, first + WEEK).reduce((sum, { total = 0 }) => sum + total, 0);
  const isWeek = mode === 'expanded';
  const amount = isWeek ? week : volume.value;
  const counted = useCountedUp(amount);
  return (
    <>
      <MonthHeadline
        monthText={progressTexts.monthReview(formatDate(month, 'MMMM y'))}
        value={formatWholeNumber(counted)}
        unit={commonTexts.lbs}
        gain={isWeek ? 0 : volume.gain}
        isGainShown={counted === amount}
        captions={[commonTexts.totalVolume, progressTexts.weeklyVolume]}
        captionAt={isWeek ? 1 : 0}
      />
      <ZoomableBarChart
        label={commonTexts.totalVolume}
        height={228}
        items={days}
        yValue={({ total = 0 }) => total}
        visibleBarCount={8.2}
        lastBarCount={WEEK}
        sideInsets={{ left: 12 }}
        labelText={({ date = '' }) => formatDate(date, 'd')}
        secondLineText={({ date = '' }) => formatDate(date, 'E').toUpperCase()}
        titleText={({ date = '' }) => formatDate(date, 'EEE d').toUpperCase()}
        valueLabelText={dayVolumeText}
        onModeChanged={setMode}
        onSnapToBar={setFirst}
      />
    </>
  );
}

/** Shows the volume of the month, or the training time if there is no volume. */
export function MonthVolume({ month, figures }: MonthVolumeProps) {
  const { volume, time } = figures;
  if (volume.value > 0) return <DailyVolume month={month} figures={figures} />;
  return (
    <MonthHeadline
      monthText={formatDate(month, 'MMMM y')}
      value={time.value === 0 ? '0h 0m' : formatTotalTime(time.value)}
      gain={time.gain}
      captions={[progressTexts.totalTimeOnWexal]}
    />
  );
}
