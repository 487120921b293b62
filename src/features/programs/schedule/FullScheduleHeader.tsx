/*
 * Renders the month heading of the schedule with a collapsible calendar. The visible month comes
 * from the parent, while the header itself keeps whether the calendar is open and which day was
 * picked. Picking a day closes the calendar and reports the day to the parent.
 */
import type { FocusEvent } from 'react';
import { useState } from 'react';
import { MonthCalendarCarousel } from '#design/calendar/MonthCalendarCarousel.tsx';
import { firstOfMonth } from '#design/calendar/months.ts';
import { CollapsibleSection } from '#design/rows/CollapsibleSection.tsx';
import { formatDate } from '#l10n/format.ts';
import { programsTexts } from '#l10n/programs.ts';
import { useFromStore } from '#store/appStore.ts';
import { activityDays, selectDailyMetrics } from '#store/streak.ts';
import css from './FullScheduleHeader.module.css';

interface FullScheduleHeaderProps {
  /** The visible month. */
  readonly month: string;
  /**
   * First day of the schedule. It can move on while the header is mounted.
   */
  readonly firstDay: string;
  readonly plannedDays: ReadonlySet<string>;
  readonly onMonthChanged: (month: string) => void;
  readonly onDaySelected: (day: string) => void;
}

/** Shows the visible month. A tap opens a calendar, which scrolls to any day. */
export function FullScheduleHeader({
  month,
  firstDay,
  plannedDays,
  onMonthChanged,
  onDaySelected,
}: FullScheduleHeaderProps) {
  const [isOpen, setOpen] = useState(false);
  // `firstDay` is only the initial value, so a later change doesn't reset the selection. The
  // calendar gets the later of the two: with January 31 selected and a first day of February 1, it
  // shows February 1.
  const [selectedDay, selectDay] = useState(firstDay);
  const done = activityDays(useFromStore(selectDailyMetrics), firstDay);
  const select = (day: string) => {
    setOpen(false);
    selectDay(day);
    onDaySelected(day);
  };
  /** Closes the calendar when the focus moves to a day, which it would cover. */
  const leave = ({ currentTarget, relatedTarget }: FocusEvent) => {
    const isStaying = currentTarget.closest('details')!.contains(relatedTarget);
    // `relatedTarget` is null if nothing on the page receives the focus, for example when the
    // window loses it. The calendar then stays open, as it does when the focus moves within it.
    if (relatedTarget && !isStaying) setOpen(false);
  };
  // The key of the carousel is the month of `firstDay`. When that month changes, the carousel is
  // created anew and starts from the new month.
  return (
    <CollapsibleSection
      className={css.header}
      isOpen={isOpen}
      onToggle={setOpen}
      header={
        <span className={css.month}>
          {formatDate(month, 'MMMM')} <span className={css.year}>{formatDate(month, 'y')}</span>
          <span className="onlyHeard">, {programsTexts.expandableCalendarDropdownHeaderLabel}</span>
        </span>
      }
    >
      <div className={css.calendar} onBlur={leave}>
        <MonthCalendarCarousel
          key={firstOfMonth(firstDay)}
          firstDay={firstDay}
          selectedDay={selectedDay < firstDay ? firstDay : selectedDay}
          selectableDayKinds={['today', 'future']}
          solidDays={done.active}
          grayDays={done.elsewhere}
          dotDays={plannedDays}
          onMonthChanged={onMonthChanged}
          onDaySelected={select}
        />
      </div>
    </CollapsibleSection>
  );
}
