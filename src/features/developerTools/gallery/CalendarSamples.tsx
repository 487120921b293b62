/*
 * Shows the month grid, the month carousel and the grid of activity dots with one shared set of
 * marks. The marks are counted back from today, so the calendars have something to show whenever
 * the gallery is opened. The two interactive samples keep their selected day in their own state
 * and don't affect each other.
 */
import { useState } from 'react';
import { ActivityDotsGrid } from '#design/calendar/ActivityDotsGrid.tsx';
import { MonthCalendarCarousel } from '#design/calendar/MonthCalendarCarousel.tsx';
import { MonthGrid } from '#design/calendar/MonthGrid.tsx';
import { endOfMonth } from '#design/calendar/months.ts';
import { PageBubble } from '#design/layer/PageBubble.tsx';
import { dayAfter, dayOf, startOfDay } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { UserAchievement } from '#models/progress/achievements.ts';
import { Sample, SampleGroup } from './Sample.tsx';

/**
 * Read once when the module loads, so the samples keep this day even if the app stays open past
 * midnight.
 */
const today = dayOf(now());
/**
 * Negative numbers lie ahead: daysAgo(0, -1, -3) holds today, tomorrow and the day three days from
 * now.
 */
const daysAgo = (...days: readonly number[]) => new Set(days.map((day) => dayAfter(today, -day)));
/**
 * Today is both a solid and a dot day, and the achievement falls on the solid day a week ago, so
 * marks also appear together on one day.
 */
const marks = {
  solidDays: daysAgo(0, 2, 4, 7, 9, 11),
  grayDays: daysAgo(5),
  dotDays: daysAgo(0, -1, -3),
  achievements: [
    UserAchievement.make({
      achievementId: 'streak-4',
      name: 'Streak',
      iconAssetId: 'icon-streak-4',
      createdAt: startOfDay(dayAfter(today, -7)),
    }),
  ],
};

/**
 * Starts on yesterday with no element, so the bubble stays away until a day is tapped. Closing it
 * clears just the element; the day remains selected.
 */
function Month() {
  const [day, select] = useState(dayAfter(today, -1));
  const [element, setElement] = useState<Element>();
  return (
    <div style={{ position: 'relative', width: '100%' }}>
      <MonthGrid
        {...marks}
        lastDay={endOfMonth(today)}
        selectedDay={day}
        onDayTapped={(tapped, its) => {
          // The day decides the bubble's text and the element its anchor, so both must change
          // together.
          select(tapped);
          setElement(its);
        }}
      />
      {element && (
        <PageBubble anchor={element} label="Workouts" onClose={() => setElement(undefined)}>
          <p style={{ padding: 16 }}>{marks.solidDays.has(day) ? 'Upper Body Burn' : 'Rest day'}</p>
        </PageBubble>
      )}
    </div>
  );
}

/**
 * Starts at today and leaves past days out of the selectable kinds.
 */
function ComingDays() {
  const [day, select] = useState(today);
  return (
    <MonthCalendarCarousel
      {...marks}
      firstDay={today}
      selectedDay={day}
      selectableDayKinds={['today', 'future']}
      followSelectionOnMonthChange
      onDaySelected={select}
    />
  );
}

export const CalendarSamples = () => (
  <SampleGroup title="Calendars">
    <Sample title="A month, with more of the day that is tapped">
      <Month />
    </Sample>
    <Sample title="Any day from today on">
      <ComingDays />
    </Sample>
    <Sample title="The last 30 days">
      <ActivityDotsGrid
        showTitle
        lastDay={today}
        activeDays={marks.solidDays}
        secondaryDays={marks.grayDays}
      />
    </Sample>
  </SampleGroup>
);
