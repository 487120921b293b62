/*
 * Turns the month's figures into a grid of tiles and, below it, a line chart of strength scores.
 * Each tile delegates its layout and its increase chip to Figure, and the duration is split so
 * that tests can read each number. A note about the previous month explains the increases.
 */
import { Fragment } from 'react';
import { Section } from '#design/screen/Section.tsx';
import { slugify } from '#design/testKey.ts';
import { StrengthScoreLine } from '#features/progress/StrengthScoreLine.tsx';
import { commonTexts } from '#l10n/common.ts';
import { detailsTexts } from '#l10n/details.ts';
import { formatTotalTime, formatWholeNumber } from '#l10n/format.ts';
import { progressTexts } from '#l10n/progress.ts';
import { summariesTexts } from '#l10n/summaries.ts';
import type { MonthFigures } from '../monthFigures.ts';
import { Figure } from './Figure.tsx';
import css from './MonthStats.module.css';

/** Shows a duration such as "8h 5m". Each number has its own element for external tests. */
const TimeParts = ({ seconds }: { readonly seconds: number }) =>
  formatTotalTime(seconds)
    .split(' ')
    .map((part) => {
      // The last character is the unit and the rest is the number: "8h" gives "h" and "8", with a
      // test key that ends in "-h". The unit is also the React key, so it must not repeat within a
      // duration.
      const unit = part.slice(-1);
      return (
        <Fragment key={unit}>
          {' '}
          <span data-testid={`e2e:monthly-stats-total-time-${unit}`}>{part.slice(0, -1)}</span>
          {unit}
        </Fragment>
      );
    });

/** Shows the numbers of the month, and a chart of the strength score. */
export function MonthStats({ figures }: { readonly figures: MonthFigures }) {
  const { volume, time, workouts, activeDays, strengthScore, scores } = figures;
  // An unknown figure counts as no gain. One gain of at least 1 percent is enough to show the
  // note.
  const hasGained = [time, workouts, activeDays, strengthScore].some((one) => one && one.gain >= 1);
  // The caption doubles as React key and, as a slug, as part of the test key, so the captions must
  // differ.
  const tiles = [
    [detailsTexts.workoutsOnWexal(workouts.value), workouts],
    [progressTexts.activeDaysOnWexal, activeDays],
    [commonTexts.strengthScore, strengthScore],
  ] as const;
  // Time gets a tile only beside a volume of at least 1, because without volume MonthVolume
  // already has the time as its headline. The chart needs two scores or more to draw a line.
  return (
    <Section title={progressTexts.stats}>
      {hasGained && <p className={css.comparison}>{summariesTexts.vsPreviousMonth}</p>}
      <div className={css.tiles}>
        {volume.value >= 1 && (
          <Figure gain={time.gain} caption={progressTexts.totalTime}>
            <TimeParts seconds={time.value} />
          </Figure>
        )}
        {tiles.map(([caption, known]) => (
          <Figure
            key={caption}
            gain={known?.gain ?? 0}
            caption={caption}
            testKey={`e2e:monthly-stats-${slugify(caption)}-value`}
          >
            {formatWholeNumber(known?.value)}
          </Figure>
        ))}
      </div>
      {scores.length > 1 && (
        <div className={css.chart}>
          <StrengthScoreLine scores={scores} height={182} />
        </div>
      )}
    </Section>
  );
}
