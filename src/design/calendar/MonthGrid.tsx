import { useRef } from 'react';
import { AssetImage } from '#design/images/AssetImage.tsx';
import { formatDate } from '#l10n/format.ts';
import type { UserAchievement } from '#models/progress/achievements.ts';
import { achievementsByDay } from '#models/progress/achievements.ts';
import { Tappable } from '../buttons/Tappable.tsx';
import { useToday } from '../hooks/useToday.ts';
import css from './MonthGrid.module.css';
import { firstOfMonth, weeksBetween } from './months.ts';

/** Days with a special appearance. */
export interface MarkedDays {
  readonly solidDays?: ReadonlySet<string> | undefined;
  readonly grayDays?: ReadonlySet<string> | undefined;
  /** Days with a scheduled workout. They have a dot until they are over. */
  readonly dotDays?: ReadonlySet<string> | undefined;
}

interface MonthGridProps extends MarkedDays {
  /** The last day that is shown. The month begins on its first day. */
  readonly lastDay: string;
  readonly selectedDay?: string | undefined;
  readonly achievements?: readonly UserAchievement[] | undefined;
  /** Called with the tapped day and its element, next to which a popover can open. */
  readonly onDayTapped?: ((day: string, element: Element) => void) | undefined;
  /** Returns true if the day can be tapped. By default, all days can be. */
  readonly isOffered?: ((day: string) => boolean) | undefined;
}

interface DayProps extends Omit<MonthGridProps, 'lastDay' | 'achievements'> {
  readonly day: string;
  readonly today: string;
}

const always = () => true;

function Day({
  day,
  today,
  selectedDay,
  solidDays,
  grayDays,
  onDayTapped,
  isOffered = always,
}: DayProps) {
  const button = useRef<HTMLButtonElement>(null);
  const isGray = grayDays?.has(day) && css.gray;
  const mark = solidDays?.has(day) ? css.solid : isGray;
  const isSelected = day === selectedDay;
  const looks = [css.day, isSelected && css.selected, day === today && css.today, mark];
  const common = {
    className: looks.filter(Boolean).join(' '),
    'aria-current': day === today ? ('date' as const) : undefined,
    children: Number(day.slice(8)),
  };
  if (!onDayTapped || !isOffered(day)) return <span {...common} />;
  return (
    <Tappable
      {...common}
      ref={button}
      label={formatDate(day, 'MMMM d')}
      aria-pressed={selectedDay === undefined ? undefined : isSelected}
      onTap={() => onDayTapped(day, button.current!)}
    />
  );
}

/** The days of a month, in weeks that begin on Monday. */
export function MonthGrid({ lastDay, achievements, ...marks }: MonthGridProps) {
  const today = useToday();
  const weeks = weeksBetween(firstOfMonth(lastDay), lastDay);
  const achieved = achievementsByDay(achievements);
  return (
    <div className={css.month}>
      {weeksBetween('2024-01-01', '2024-01-07')[0]!.map((day) => (
        <abbr key={day} title={formatDate(day!, 'EEEE')} className={css.weekday}>
          {formatDate(day!, 'E')}
        </abbr>
      ))}
      {weeks.flat().map((day, index) =>
        day === undefined ? (
          <span key={index} />
        ) : (
          <span key={index} className={css.cell}>
            <Day day={day} today={today} {...marks} />
            {achieved.has(day) && (
              <span className={css.achievement}>
                <AssetImage assetId={achieved.get(day)!.iconAssetId} />
              </span>
            )}
            {day >= today && marks.dotDays?.has(day) && (
              <span data-testid="e2e:scheduled-workout-indicator-item" className={css.planned} />
            )}
          </span>
        ),
      )}
    </div>
  );
}
