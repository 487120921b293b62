import { useState } from 'react';
import type { Calendar } from '#models/schedule/calendar.ts';
import { DailySchedule } from '#models/schedule/calendar.ts';
import { hasSameTiles, initialHomeDay, refreshedHomeDay } from './todayDays.ts';

/** The content of the today area. */
interface SelectedHomeDay {
  readonly day: DailySchedule;
  /** Index of the visible tile. */
  readonly tileAt: number;
  /** Increases when another day is shown, or when the workouts of the day change. */
  readonly contentKey: number;
}

/**
 * Returns the selected day, which is initially today. The selection stays when the calendar
 * changes.
 */
export function useSelectedHomeDay(calendar: Calendar, today: string) {
  const [chosen, select] = useState<DailySchedule>();
  const day = chosen ? refreshedHomeDay(calendar, chosen) : initialHomeDay(calendar, today);
  const [shown, show] = useState<SelectedHomeDay>({ day, tileAt: 0, contentKey: 0 });
  const { contentKey } = shown;
  if (!DailySchedule.equals(day, shown.day))
    show(
      hasSameTiles(day, shown.day)
        ? { ...shown, day }
        : { day, tileAt: 0, contentKey: contentKey + 1 },
    );
  // Ignore scroll events of a day that is fading out.
  const showTile = (tileAt: number) =>
    show((current) => (current.contentKey === contentKey ? { ...current, tileAt } : current));
  return { ...shown, select, showTile };
}
