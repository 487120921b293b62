import { Fragment, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { formatDate } from '#l10n/format.ts';
import { dayAfter } from '#models/kernel/calendarDay.ts';
import type { Calendar, DailySchedule } from '#models/schedule/calendar.ts';
import { DayPill } from './DayPill.tsx';
import css from './HomeDayStrip.module.css';
import { findDailyScheduleForDay } from './todayDays.ts';
import { usePreloadedDays } from './usePreloadedDays.ts';

const DAYS_AROUND = 7;
/** Width of a pill with its margin, in pixels. */
const PITCH = 72;

interface HomeDayStripProps {
  readonly calendar: Calendar;
  readonly today: string;
  readonly selected: string;
  readonly onSelect: (day: DailySchedule) => void;
}

/**
 * The days from a week ago to a week ahead. Initially, the pill before the selected one is at the
 * edge.
 */
export function HomeDayStrip({ calendar, today, selected, onSelect }: HomeDayStripProps) {
  const strip = useRef<HTMLDivElement>(null);
  const days = Array.from({ length: 2 * DAYS_AROUND + 1 }, (_, index) =>
    dayAfter(today, index - DAYS_AROUND),
  );
  const beginning = useRef((days.indexOf(selected) - 1) * PITCH + 10);
  const [visibleDay, setVisibleDay] = useState(selected);
  usePreloadedDays(calendar, visibleDay);
  useLayoutEffect(() => {
    // The observer runs after the layout and before the first paint.
    const observer = new ResizeObserver(() => {
      strip.current!.scrollTo({ left: beginning.current, behavior: 'instant' });
      observer.disconnect();
    });
    observer.observe(strip.current!);
    return () => observer.disconnect();
  }, []);
  // Only some days have a menu, which makes the strip narrower. Keep the selected day visible.
  useEffect(() => {
    const pill = strip.current!.querySelector('[aria-pressed="true"]');
    pill?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }, [selected]);
  return (
    <div
      ref={strip}
      data-testid="e2e:today-calendar-list-view"
      className={css.strip}
      onScroll={({ currentTarget: { scrollLeft } }) =>
        setVisibleDay(days[Math.max(Math.floor(scrollLeft / PITCH), 0)]!)
      }
    >
      {days.map((day, index) => (
        <Fragment key={day}>
          <DayPill
            day={day}
            isToday={day === today}
            isSelected={day === selected}
            schedule={findDailyScheduleForDay(calendar, day)}
            onSelect={onSelect}
          />
          {index < days.length - 1 && formatDate(day, 'i') === '7' && (
            <span className={css.weekEnd} />
          )}
        </Fragment>
      ))}
    </div>
  );
}
