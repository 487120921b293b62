/*
 * Draws one day of the calendar as a pill that can be selected. The day's schedule determines both
 * the mark and whether a tap does anything: the pill passes the schedule itself to its owner, not
 * the date. Selection is kept by the owner and comes back as a property.
 */
import { Check } from 'lucide';
import { Tappable } from '#design/buttons/Tappable.tsx';
import { Icon } from '#design/images/Icon.tsx';
import { commonTexts } from '#l10n/common.ts';
import { formatDate } from '#l10n/format.ts';
import { homeTexts } from '#l10n/home.ts';
import type { DailySchedule } from '#models/schedule/calendar.ts';
import css from './DayPill.module.css';
import { isCompletedDay, isScheduledDay } from './todayDays.ts';

interface DayPillProps {
  readonly day: string;
  readonly isToday: boolean;
  readonly isSelected: boolean;
  /** Undefined if there is nothing to show on this day. The pill is disabled then. */
  readonly schedule: DailySchedule | undefined;
  readonly onSelect: (schedule: DailySchedule) => void;
}

type Mark = 'scheduled' | 'completed' | undefined;

/**
 * Scheduled is checked first, so a day that meets both conditions gets the dot and not the check
 * mark. A schedule that meets neither has no mark, but its pill can still be tapped.
 */
function markOf(schedule: DailySchedule | undefined): Mark {
  if (!schedule) return undefined;
  if (isScheduledDay(schedule)) return 'scheduled';
  return isCompletedDay(schedule) ? 'completed' : undefined;
}

/**
 * The dot and the icon have no text of their own, so screen readers get the mark as a description.
 */
const spokenMarks = { scheduled: homeTexts.scheduled, completed: commonTexts.completed };

export function DayPill({ day, isToday, isSelected, schedule, onSelect }: DayPillProps) {
  const mark = markOf(schedule);
  // Used for both the visible text and the label, so the two start with the same word. December
  // 30, 2026 gives "Wed" in English, unless it is today.
  const weekday = isToday ? commonTexts.today : formatDate(day, 'EEE');
  return (
    <Tappable
      onTap={schedule && (() => onSelect(schedule))}
      // Starts with the visible text, for voice control.
      label={`${weekday} ${formatDate(day, 'd, MMMM y')}`}
      aria-description={mark && spokenMarks[mark]}
      aria-pressed={isSelected}
      aria-current={isToday ? 'date' : undefined}
      testKey={`e2e:${isToday ? 'today' : day}-calendar-pill`}
      className={css.pill}
    >
      <span className={css.weekday}>{weekday}</span> {formatDate(day, 'd')}
      {mark === 'scheduled' && <span className={css.dot} />}
      {mark === 'completed' && <Icon of={Check} size={16} />}
    </Tappable>
  );
}
