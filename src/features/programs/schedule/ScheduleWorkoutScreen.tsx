/*
 * Lets the member choose a day for one workout and see what else is planned then. The selected day
 * decides which month is loaded, which plan the button adds or removes, and which other workouts
 * are listed. Requests fill the store and the page reads its data back from there, so changes to
 * the stored schedule show up without being passed around.
 */
import { useState } from 'react';
import { MonthCalendarCarousel } from '#design/calendar/MonthCalendarCarousel.tsx';
import { endOfMonth, firstOfMonth } from '#design/calendar/months.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOnResume } from '#design/hooks/useOnResume.ts';
import { useToday } from '#design/hooks/useToday.ts';
import { AsyncContent } from '#design/screen/AsyncContent.tsx';
import { PageScaffold } from '#design/screen/PageScaffold.tsx';
import { Section } from '#design/screen/Section.tsx';
import { programsTexts } from '#l10n/programs.ts';
import { isScheduledTile } from '#models/schedule/scheduleTiles.ts';
import type { PageProps } from '#navigation/routes.ts';
import { selectFromStore, useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import { selectWorkout } from '#store/programAdjustments.ts';
import { activityDays, selectDailyMetrics } from '#store/streak.ts';
import { loadWorkoutSets } from '../formRequests.ts';
import { loadCalendar } from './changeSchedule.ts';
import { findPlanOn, removeFromSchedule } from './planWorkout.ts';
import { tileToScheduledRow, workoutToScheduledRow } from './scheduledRows.ts';
import { ScheduledWorkoutRow } from './ScheduledWorkoutRow.tsx';
import { ScheduleWorkoutButton } from './ScheduleWorkoutButton.tsx';
import css from './ScheduleWorkoutScreen.module.css';

/** Loads the remaining days of a month, and the workout if the previous page hasn't loaded it. */
function loadMonth(userId: string, id: string, programWorkoutId: string | undefined, from: string) {
  // Read when the load starts, so a reload after the workout has arrived requests only the
  // calendar.
  const isKnown = selectFromStore((state) => selectWorkout(state, { id, programWorkoutId }));
  // The requests run side by side. If one fails, the whole load fails, and trying again repeats
  // it.
  return Promise.all([
    loadCalendar(userId, { from, to: endOfMonth(from) }, { includeRecentActivities: true }),
    ...(isKnown ? [] : [loadWorkoutSets(id, programWorkoutId)]),
  ]);
}

/** Selects the day for a workout. */
export function ScheduleWorkoutScreen(props: PageProps<'scheduleWorkout'>) {
  const { workoutId, programWorkoutId, extra } = props;
  const today = useToday();
  const [chosen, selectDay] = useState(today);
  // Derived instead of stored, so a selection can't stay in the past. If 31 January is chosen and
  // midnight passes, the day becomes 1 February without another state update.
  const day = chosen < today ? today : chosen;
  const month = firstOfMonth(day);
  // Past days are not requested. On 10 March this is 10 March for any day in March, and 1 April
  // for any day in April.
  const from = month < today ? today : month;
  // `from` stays the same while the member picks days within one month, so only another month or a
  // new today changes what is loaded.
  const load = useLoad(loadMonth, useMemberId(), workoutId, programWorkoutId, from);
  useOnResume(load.reload);
  const schedules = useFromStore((state) => state.calendar?.dailySchedules);
  const planned = useFromStore((state) => findPlanOn(state, day, workoutId));
  const workout = useFromStore((state) => {
    const known = selectWorkout(state, { id: workoutId, programWorkoutId });
    // The variation from the route replaces the one in the store, so that the button schedules
    // what the member opened. The copy leaves the stored workout untouched.
    return known && programWorkoutId ? { ...known, programWorkoutId } : known;
  });
  const program = useFromStore((state) => state.programs?.get(workout?.programId ?? ''));
  const done = activityDays(useFromStore(selectDailyMetrics), today);

  // A day without an entry in the calendar counts as a day without workouts.
  const tiles = schedules?.find(({ dateString }) => dateString === day)?.tiles ?? [];
  // The opened workout is left out because it has its own row above this list.
  const others = tiles.filter((tile) => isScheduledTile(tile) && tile.workoutId !== workoutId);
  const plannedDays = schedules?.filter((one) => one.tiles.some(isScheduledTile));
  // Holds the workout, but only once the calendar is there too. Both the content and the button
  // wait for it, because without the calendar a workout that is already planned would look new.
  const known = schedules && workout;
  return (
    <PageScaffold
      title={programsTexts.addToYourSchedule}
      testKey="schedule-workout-screen"
      bottom={
        known && (
          <ScheduleWorkoutButton
            workout={known}
            day={day}
            load={load}
            planned={planned}
            breadcrumbs={extra}
          />
        )
      }
    >
      <AsyncContent load={load} value={known}>
        {(shown) => (
          <>
            <p className={css.explanation}>{programsTexts.addToYourScheduleDescription}</p>
            <div className={css.calendar}>
              <MonthCalendarCarousel
                key={firstOfMonth(today)}
                firstDay={today}
                selectedDay={day}
                selectableDayKinds={['today', 'future']}
                followSelectionOnMonthChange
                onDaySelected={selectDay}
                solidDays={done.active}
                grayDays={done.elsewhere}
                dotDays={new Set(plannedDays?.map(({ dateString }) => dateString))}
              />
            </div>
            <ScheduledWorkoutRow view={workoutToScheduledRow(shown, program)} />
            {others.length > 0 && (
              <Section title={programsTexts.alsoScheduled}>
                <div className={css.rows}>
                  {others.map((tile, index) => (
                    <ScheduledWorkoutRow
                      key={tile.workoutSignupId ?? index}
                      view={tileToScheduledRow(tile)}
                      onRemove={
                        tile.workoutSignupId ? () => void removeFromSchedule(tile, day) : undefined
                      }
                    />
                  ))}
                </div>
              </Section>
            )}
          </>
        )}
      </AsyncContent>
    </PageScaffold>
  );
}
