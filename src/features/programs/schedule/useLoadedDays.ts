import { useState } from 'react';
import { assertSuccess } from '#api/request/response.ts';
import { useLoad } from '#design/hooks/useLoad.ts';
import { useOnResume } from '#design/hooks/useOnResume.ts';
import { dayAfter } from '#models/kernel/calendarDay.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import type { Days } from './changeSchedule.ts';
import { loadCalendar } from './changeSchedule.ts';

/**
 * Loads more and more days of the schedule. Days that failed to load are requested again with the
 * next ones. The first days are shown immediately if they are already in the store.
 */
export function useLoadedDays({ from, to }: Days, isLoaded: boolean) {
  const [loadedDay, setLoadedDay] = useState(isLoaded ? to : dayAfter(from, -1));
  const [requestedDay, requestDay] = useState(to);
  const load = useLoad(
    async (userId, first: string, last: string) => {
      if (first > last) return;
      assertSuccess(await loadCalendar(userId, { from: first, to: last }));
      setLoadedDay(last);
    },
    useMemberId(),
    dayAfter(loadedDay, 1),
    requestedDay,
  );
  // The schedule may have changed on another phone, or the time zone of this one.
  useOnResume(() => {
    setLoadedDay(dayAfter(from, -1));
    load.reload();
  });
  const knownDay = useFromStore(({ calendar }) => {
    const days = calendar?.dailySchedules.map(({ dateString }) => dateString) ?? [];
    return days.findLast((day) => day <= to) ?? ''; // days before a later one may be missing
  });
  const current = knownDay > loadedDay ? knownDay : loadedDay;
  const [lastDay, keep] = useState(current);
  if (current > lastDay) keep(current); // keep the scroll position during a reload
  const loadUntil = (day: string) => requestDay((previous) => (day > previous ? day : previous));
  return { lastDay, load, loadUntil };
}
