import { useState } from 'react';
import type { Calendar } from '#models/schedule/calendar.ts';
import { DailySchedule } from '#models/schedule/calendar.ts';
import { hasSameTiles, initialHomeDay, refreshedHomeDay } from './todayDays.ts';

/** What the today area shows. */
interface SelectedHomeDay {
  readonly day: DailySchedule;
  /** Which of the day's tiles is in sight. */
  readonly tileAt: number;
  /** Goes up whenever another day is shown, or the same one with other things to do. */
  readonly turn: number;
}

/** Until the member chooses a day it is today. What they chose stays chosen when the calendar changes. */
export function useSelectedHomeDay(calendar: Calendar, today: string) {
  const [chosen, select] = useState<DailySchedule>();
  const day = chosen ? refreshedHomeDay(calendar, chosen) : initialHomeDay(calendar, today);
  const [shown, show] = useState<SelectedHomeDay>({ day, tileAt: 0, turn: 0 });
  const { turn } = shown;
  if (!DailySchedule.equals(day, shown.day))
    show(hasSameTiles(day, shown.day) ? { ...shown, day } : { day, tileAt: 0, turn: turn + 1 });
  // A day that is fading out may still come to rest on another of its tiles.
  const showTile = (tileAt: number) =>
    show((present) => (present.turn === turn ? { ...present, tileAt } : present));
  return { ...shown, select, showTile };
}
