import { progressTexts } from '#l10n/progress.ts';
import { dayAfter } from '#models/kernel/calendarDay.ts';
import css from './ActivityDotsGrid.module.css';
import { weeksBetween } from './months.ts';

interface ActivityDotsGridProps {
  readonly activeDays: ReadonlySet<string>;
  /** Drawn paler: days with something else than a workout on the trainer. */
  readonly secondaryDays?: ReadonlySet<string> | undefined;
  readonly lastDay: string;
  readonly showTitle?: boolean | undefined;
}

/** The last 30 days, a dot each. */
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
        .map((day, at) => (
          <span key={at} className={day && `${css.dot} ${lookOf(day)}`} />
        ))}
    </figure>
  );
}
