import { ZoomableBarChart } from '#design/charts/ZoomableBarChart.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate, formatWholeNumber } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import { progressTexts } from '#l10n/progress.ts';
import type { MonthFigures } from '../monthFigures.ts';
import { Figure } from './Figure.tsx';
import { TimeFigure } from './TimeFigure.tsx';

/** What the member has lifted, day by day, or how long they have trained without weights. */
export const MonthVolume = ({
  figures: { volume, time, days },
}: {
  readonly figures: MonthFigures;
}) =>
  volume.value === 0 ? (
    <TimeFigure time={time} caption={progressTexts.totalTimeOnWexal} />
  ) : (
    <>
      <Figure
        value={formatWholeNumber(volume.value)}
        unit={commonTexts.lbs}
        gain={volume.gain}
        caption={commonTexts.totalVolume}
      />
      <ZoomableBarChart
        height={228}
        items={days}
        yValue={({ total = 0 }) => total}
        visibleBarCount={8.2}
        sideInsets={{ left: 12 }}
        labelText={({ date = '' }) => formatDate(date, 'd')}
        secondLineText={({ date = '' }) => formatDate(date, 'E').toUpperCase()}
        titleText={({ date = '' }) => formatDate(date, 'M/d')}
        valueLabelText={(value) => homeTexts.weightInLbs(formatWholeNumber(value))}
      />
    </>
  );
