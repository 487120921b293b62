/*
 * Renders a story page with the year's number of workouts and a row of columns, one for each entry
 * that `monthsToChart` returns. The page and its chart both read `StoryTime`, and undefined there
 * means an image of the page, where nothing may move. The entrances overlap in a fixed sequence:
 * caption at 500 ms, number at 700 ms, its label at 1,000 ms and the columns from 1,500 ms.
 */
import { use } from 'react';
import { AnimatedColumnRow } from '#design/charts/AnimatedColumnRow.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate, formatWholeNumber } from '#l10n/format.ts';
import { yearInReviewTexts } from '#l10n/yearInReview.ts';
import { monthsToChart } from '../monthsToChart.ts';
import { Enter } from '../story/Enter.tsx';
import { Frame } from '../story/Frame.tsx';
import { BlazeGround } from '../story/Ground.tsx';
import { StoryTime } from '../story/storyTime.ts';
import voices from '../story/Voices.module.css';
import type { YearInReview } from '../yearInReview.ts';
import css from './TotalWorkouts.module.css';

/**
 * Shows the workouts per month. The best month is green, or the first of them if several are equal.
 */
function MonthWorkoutsChart({ totalWorkoutsInMonth = [] }: YearInReview['stats']) {
  const isStill = use(StoryTime) === undefined;
  const months = monthsToChart(totalWorkoutsInMonth);
  // A month without a total counts as 0 here, but `selectedIndex` compares the raw total, so such
  // a month is never selected. Totals of 4, 9 and 9 give a maximum of 9, and `findIndex` stops at
  // index 1, the first of the equals.
  const max = Math.max(...months.map(({ total = 0 }) => total));
  return (
    <AnimatedColumnRow
      label={commonTexts.workouts}
      items={months}
      height="39cqh"
      value={({ total = 0 }) => total}
      valueText={String}
      labelText={({ date = '' }) => formatDate(date, 'MMM').toUpperCase()}
      selectedIndex={months.findIndex(({ total }) => total === max)}
      animate={!isStill}
      startDelay={1_500}
    />
  );
}

export function TotalWorkouts({ stats }: YearInReview) {
  // In a playing story `ground` becomes false, and `Frame` then leaves out its background element.
  // Only an image of the page gets the `BlazeGround`.
  const isStill = use(StoryTime) === undefined;
  return (
    <Frame
      ground={isStill && <BlazeGround hue={147} />}
      className={`${voices.centered} ${css.page}`}
    >
      <Enter delay={500} duration={200} from={[0, 60]} to={[0, 100]} className={voices.caption}>
        {yearInReviewTexts.youCompleted}
      </Enter>
      <Enter
        delay={700}
        duration={300}
        from={[0, 100]}
        to={[0, 100]}
        className={`${voices.number} ${css.total}`}
      >
        {formatWholeNumber(stats.totalWorkouts)}
      </Enter>
      <Enter delay={1_000} duration={300} from={[0, 100]} to={[0, 100]} className={voices.caption}>
        {commonTexts.totalWorkouts('titleCase')}
      </Enter>
      <Enter to={[0, 100]} className={css.room}>
        <MonthWorkoutsChart {...stats} />
      </Enter>
    </Frame>
  );
}
