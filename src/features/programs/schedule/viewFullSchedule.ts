import { isSuccess } from '#api/request/answer.ts';
import { withProgressOrBack } from '#design/layer/showAppModal.tsx';
import { startOfDay } from '#models/kernel/calendarDay.ts';
import { goTo } from '#navigation/navigator.ts';
import { selectFromStore } from '#store/appStore.ts';
import { comingDays, loadCalendar } from './changeSchedule.ts';

/** Opens the schedule of the next weeks once it is there. */
export async function viewFullSchedule(userId: string): Promise<void> {
  const days = comingDays();
  const answer = await withProgressOrBack(() => loadCalendar(userId, days));
  if (!answer || !isSuccess(answer)) return;
  goTo('fullSchedule', {
    initialStartDate: startOfDay(days.from),
    initialEndDate: startOfDay(days.to),
    extra: selectFromStore((state) => state.calendar?.dailySchedules),
  });
}
