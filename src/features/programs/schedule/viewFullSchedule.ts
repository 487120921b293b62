/*
 * Loads the calendar for the coming days within a task, then opens the schedule page with the same
 * range and the days from the store.
 */
import { runTask } from '#design/hooks/runTask.ts';
import { startOfDay } from '#models/kernel/calendarDay.ts';
import { selectFromStore } from '#store/appStore.ts';
import { comingDays, loadCalendar } from './changeSchedule.ts';

/** Loads the schedule of the next weeks, and then opens it. */
export const viewFullSchedule = (userId: string): Promise<unknown> =>
  runTask(
    async (context) => {
      // Computed once, so that the request and the page get the same range.
      const days = comingDays();
      await context.load(() => loadCalendar(userId, days));
      // The store is read after the load.
      context.goTo('fullSchedule', {
        initialStartDate: startOfDay(days.from),
        initialEndDate: startOfDay(days.to),
        extra: selectFromStore((state) => state.calendar?.dailySchedules),
      });
    },
    { failure: null },
  );
