/*
 * Draws the member's recent active days as dots, next to the weekly streak. The tile waits for the
 * daily metrics and hands one value of today to both parts, so the streak and the grid agree on
 * the date. WeeklyStreak then chooses between the number of weeks, a warning that the streak is
 * about to end and a hint for members without one.
 */
import { ActivityDotsGrid } from '#design/calendar/ActivityDotsGrid.tsx';
import { useToday } from '#design/hooks/useToday.ts';
import { TileFigure } from '#features/content/TileFigure.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatWholeNumber } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import { goTo } from '#navigation/navigator.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectStreak } from '#store/selectors.ts';
import { activityDays, isStreakAtRisk, selectDailyMetrics } from '#store/streak.ts';
import { streakUpdate } from '../useHomeData.ts';
import { HomeCard } from './HomeCard.tsx';
import { HomeValue } from './HomeValue.tsx';
import css from './MonthlyReviewStreakTile.module.css';

/** The number of consecutive weeks with workouts, or a hint how to start or continue the streak. */
function WeeklyStreak({ today }: { readonly today: string }) {
  const streak = useFromStore(selectStreak);
  // The saved history doesn't have the workouts that the member has done on the trainer since.
  const isUpToDate = streakUpdate.use(({ day }) => day === today);
  // The store hook comes first in the condition because hooks must run on each render. The warning
  // is held back until the streak update carries today's date.
  const isAtRisk = useFromStore((state) => isStreakAtRisk(state, today)) && isUpToDate;
  // An empty element takes the place of the streak, so the dots stay the second child of the card.
  if (streak === undefined) return <div />;
  if (streak > 0 && !isAtRisk)
    return <TileFigure value={formatWholeNumber(streak)} caption={homeTexts.weekStreak} />;
  // Reached with a streak at risk or with a streak of 0; in the latter case the text is not used.
  const warning = homeTexts.atRiskStreakAntecedent(streak);
  return (
    <div className={css.streak}>
      <h2 className={css.caption}>{homeTexts.weeklyStreak}</h2>
      <p className={css.advice}>
        {isAtRisk ? (
          <span data-testid="e2e:weekly-streak-at-risk-text">
            {homeTexts.atRiskStreakPrecedent}
            <b>{warning}</b>
          </span>
        ) : (
          homeTexts.noStreak
        )}
      </p>
    </div>
  );
}

/** The member's active days in the last 30 days. A tap opens the monthly review. */
export function MonthlyReviewStreakTile() {
  const today = useToday();
  const metrics = useFromStore(selectDailyMetrics);
  // Splits a date such as 2026-12-30 into year 2026 and month 12. The month counts from 1, unlike
  // that of a JavaScript Date.
  const [year, month] = today.split('-').map(Number);
  return (
    <HomeCard
      label={commonTexts.monthlyReview}
      testKey="MonthlyReviewAndStreakTile"
      className={css.tile}
      onTap={() => goTo('monthlyReview', { year: year!, month: month! })}
    >
      <HomeValue value={metrics}>
        {(known) => {
          const { active, elsewhere } = activityDays(known, today);
          return (
            <>
              <WeeklyStreak today={today} />
              <ActivityDotsGrid activeDays={active} secondaryDays={elsewhere} lastDay={today} />
            </>
          );
        }}
      </HomeValue>
    </HomeCard>
  );
}
