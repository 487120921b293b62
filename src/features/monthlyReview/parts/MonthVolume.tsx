import { useState } from 'react';
import type { ExpansionMode } from '#design/charts/ZoomableBarChart.tsx';
import { ZoomableBarChart } from '#design/charts/ZoomableBarChart.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatCompactNumber, formatDate, formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { MonthFigures } from '../monthFigures.ts';
import { Figure } from './Figure.tsx';
import { TimeFigure } from './TimeFigure.tsx';

const WEEK = 7;

/** Above a wide bar there is no room for the unit. */
const dayVolumeText = (pounds: number, mode: ExpansionMode): string =>
  mode === 'normal'
    ? `${formatCompactNumber(pounds)} ${commonTexts.lbs}`
    : formatWholeNumber(pounds);

interface MonthVolumeProps {
  readonly figures: MonthFigures;
}

/** The volume of each day, below that of the month, or of the seven days that are in sight. */
function DailyVolume({ figures: { volume, days } }: MonthVolumeProps) {
  const [mode, setMode] = useState<ExpansionMode>('normal');
  const [first, setFirst] = useState(0);
  const week = days.slice(first, first + WEEK).reduce((sum, { total = 0 }) => sum + total, 0);
  const shown =
    mode === 'normal'
      ? { value: volume.value, gain: volume.gain, caption: commonTexts.totalVolume }
      : { value: week, gain: 0, caption: progressTexts.weeklyVolume };
  return (
    <>
      <Figure {...shown} value={formatWholeNumber(shown.value)} unit={commonTexts.lbs} />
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

/** What the member has lifted, day by day, or how long they have trained without weights. */
export const MonthVolume = ({ figures }: MonthVolumeProps) =>
  figures.volume.value === 0 ? (
    <TimeFigure time={figures.time} caption={progressTexts.totalTimeOnWexal} />
  ) : (
    <DailyVolume figures={figures} />
  );
