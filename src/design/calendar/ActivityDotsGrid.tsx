import { progressTexts } from '#l10n/progress.ts';
import { dayAfter } from '#models/kernel/calendarDay.ts';
import css from './ActivityDotsGrid.module.css';
import { weeksBetween } from './months.ts';

interface ActivityDotsGridProps {
  readonly activeDays: ReadonlySet<string>;
  /** Days with other activities than workouts on the trainer. Their dots are paler. */
  readonly secondaryDays?: ReadonlySet<string> | undefined;
  readonly lastDay: string;
  readonly showTitle?: boolean | undefined;
}

/** A grid with a dot for each of the last 30 days. */
export function ActivityDotsGrid({
  activeDays,
  secondaryDays,
  lastDay,
  showTitle = false,
}: ActivityDotsGridProps) {
  const title = progressTexts.numActiveDaysOnWexal(activeDays.size);
  const lookOf = (day: string) => {
    if (activeDays.has(day)) return css.active;
    return secondaryDays?.has(day) ? css.secondary : '';
  };
  return (
    <figure aria-label={title} className={css.grid}>
      {showTitle && <figcaption className={css.title}>{title}</figcaption>}
      {weeksBetween(dayAfter(lastDay, -29), lastDay)
        .flat()
        .map((day, index) => (
          <span key={index} className={day && `${css.dot} ${lookOf(day)}`} />
        ))}
    </figure>
  );
}
