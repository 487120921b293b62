/*
 * Shows one month per page and lets the member pick a day. A page number is an index into
 * `months`, which begins with the month of `firstDay`. The carousel reports its scroll position,
 * which sets the height of the calendar, and a change of the page, which can also move the
 * selection. The selected day belongs to the caller, who has to pass the new one back after
 * `onDaySelected`.
 */
import { useState } from 'react';
import { commonTexts } from '#l10n/common.ts';
import { PagingChartCarousel } from '../charts/PagingChartCarousel.tsx';
import { useToday } from '../hooks/useToday.ts';
import css from './MonthCalendarCarousel.module.css';
import type { MarkedDays } from './MonthGrid.tsx';
import { MonthGrid } from './MonthGrid.tsx';
import {
  dayInMonth,
  endOfMonth,
  firstOfMonth,
  monthAfter,
  monthName,
  weeksBetween,
} from './months.ts';

type CalendarDayKind = 'past' | 'today' | 'future';

interface MonthCalendarCarouselProps extends MarkedDays {
  /** The first day that can be selected. The calendar ends eight years later. */
  readonly firstDay: string;
  readonly selectedDay: string;
  readonly selectableDayKinds: readonly CalendarDayKind[];
  /**
   * Called for a tap, and also after a swipe if `followSelectionOnMonthChange` is set.
   */
  readonly onDaySelected: (day: string) => void;
  readonly onMonthChanged?: ((firstDay: string) => void) | undefined;
  /** Selects a day in each month that the member swipes to. */
  readonly followSelectionOnMonthChange?: boolean | undefined;
  readonly showHeader?: boolean | undefined;
}

/**
 * One more than eight years of months, so that January 2027 to January 2035 are both included.
 */
const MONTHS = 8 * 12 + 1;
/**
 * In pixels. Six weeks with the header make a height of 6 * 46 + 64 + 24 = 364.
 */
const WEEK_HEIGHT = 46;

/**
 * Days are compared as text, which works because year, month and day have a fixed width and stand
 * in this order.
 */
function kindOf(day: string, today: string): CalendarDayKind {
  if (day === today) return 'today';
  return day < today ? 'past' : 'future';
}

/** A calendar in which the member swipes between months and selects a day. */
export function MonthCalendarCarousel({
  firstDay,
  selectedDay,
  selectableDayKinds,
  onDaySelected,
  onMonthChanged,
  followSelectionOnMonthChange = false,
  showHeader = true,
  ...marks
}: MonthCalendarCarouselProps) {
  const today = useToday();
  const months = Array.from({ length: MONTHS }, (_, index) => monthAfter(firstDay, index));
  // `indexOf` returns -1 for a selected day outside the calendar, which then opens at its first
  // month.
  const initialPage = Math.max(0, months.indexOf(firstOfMonth(selectedDay)));
  const [position, setPosition] = useState(initialPage);

  // The first month can begin before `firstDay`, so its earlier days are excluded here, whatever
  // their kind.
  const isOffered = (day: string) =>
    day >= firstDay && selectableDayKinds.includes(kindOf(day, today));
  const changeMonth = (page: number) => {
    const month = months[page]!;
    onMonthChanged?.(month);
    // A selection that is already in the month stays. Otherwise, a swipe from January 31 to
    // February 2027 selects February 28.
    if (followSelectionOnMonthChange && !selectedDay.startsWith(month.slice(0, 7)))
      onDaySelected(dayInMonth(month, selectedDay, today));
  };

  // While two months are visible, there is room for the longer one.
  const visibleMonths = [months[Math.floor(position)]!, months[Math.ceil(position)]!];
  // At position 0.5 between a month of four weeks and one of five, this is 5. At a whole position,
  // both entries are the same month.
  const weeks = Math.max(
    ...visibleMonths.map((month) => weeksBetween(month, endOfMonth(month)).length),
  );
  return (
    <div
      data-testid="e2e:expandable-calendar-date-selector"
      className={css.calendar}
      style={{ height: weeks * WEEK_HEIGHT + (showHeader ? 64 : 0) + 24 }}
    >
      <PagingChartCarousel
        initialPage={initialPage}
        lastPageIndex={MONTHS - 1}
        pageLabel={(page) => monthName(months[page]!, today)}
        previousLabel={commonTexts.goToPreviousItem(commonTexts.month)}
        nextLabel={commonTexts.goToNextItem(commonTexts.month)}
        showHeader={showHeader}
        onPageChanged={changeMonth}
        onScrollPosition={setPosition}
        pageBuilder={(page) => (
          <div className={css.month}>
            <MonthGrid
              {...marks}
              lastDay={endOfMonth(months[page]!)}
              selectedDay={selectedDay}
              isOffered={isOffered}
              onDayTapped={onDaySelected}
            />
          </div>
        )}
      />
    </div>
  );
}
