/*
 * Draws the month as a grid of days and opens a bubble with the workouts of the tapped day. The
 * figures supply the marked days, while the achievements come from the store. One state holds both
 * the open day and its element, so at most one bubble is open and it is anchored to the day it
 * describes.
 */
import { useState } from 'react';
import { MonthGrid } from '#design/calendar/MonthGrid.tsx';
import { PageBubble } from '#design/layer/PageBubble.tsx';
import { SectionHeading } from '#design/text/SectionHeading.tsx';
import { commonTexts } from '#l10n/common.ts';
import { progressTexts } from '#l10n/progress.ts';
import { useFromStore } from '#store/appStore.ts';
import type { MonthFigures } from '../monthFigures.ts';
import css from './ActivityCalendar.module.css';
import { DayWorkouts } from './DayWorkouts.tsx';

interface ActivityCalendarProps {
  /** The last day of the month. */
  readonly month: string;
  readonly figures: MonthFigures;
}

/**
 * Shows the days on which the member has trained. A tap on a day shows its workouts, and a second
 * tap hides them.
 */
export function ActivityCalendar({ month, figures }: ActivityCalendarProps) {
  // Stays undefined until the achievements of this month are in the store.
  const achievements = useFromStore((state) => state.monthlyAchievements?.get(month));
  // Tapping the open day clears this, and tapping another day replaces it. The list in the bubble
  // is keyed by day, so it starts afresh.
  const [open, setOpen] = useState<{ readonly day: string; readonly element: Element }>();
  // The heading counts only the solid days. Gray days can be tapped too, but aren't part of that
  // number.
  const { activeDays, trained, trainedElsewhere } = figures;
  const close = () => setOpen(undefined);
  return (
    <div className={css.calendar}>
      <SectionHeading text={progressTexts.numActiveDaysOnWexal(activeDays.value)} />
      <MonthGrid
        achievements={achievements}
        lastDay={month}
        solidDays={trained}
        grayDays={trainedElsewhere}
        isOffered={(day) => trained.has(day) || trainedElsewhere.has(day)}
        onDayTapped={(day, element) => (day === open?.day ? close() : setOpen({ day, element }))}
      />
      {open && (
        <PageBubble anchor={open.element} label={commonTexts.workoutSummaries} onClose={close}>
          <DayWorkouts key={open.day} day={open.day} />
        </PageBubble>
      )}
    </div>
  );
}
