import { useState } from 'react';
import { succeeded } from '#api/request/answer.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { useOnResume } from '#design/screen/useOnResume.ts';
import { dayAfter } from '#models/kernel/calendarDay.ts';
import { dayOfSchedule } from '#models/schedule/calendar.ts';
import { useFromStore } from '#store/appStore.ts';
import { useMemberId } from '#store/member.ts';
import type { Days } from './changeSchedule.ts';
import { loadCalendar } from './changeSchedule.ts';

/**
 * Loads a schedule further and further: what failed is asked for again with what comes next. What is
 * known from an earlier visit shows at once.
 */
export function useLoadedDays({ from, to }: Days, isLoaded: boolean) {
  const [loadedDay, setLoadedDay] = useState(isLoaded ? to : dayAfter(from, -1));
  const [wantedDay, want] = useState(to);
  const load = useLoad(
    async (userId, first: string, last: string) => {
      if (first > last) return;
      succeeded(await loadCalendar(userId, { from: first, to: last }));
      setLoadedDay(last);
    },
    useMemberId(),
    dayAfter(loadedDay, 1),
    wantedDay,
  );
  // The member may have planned on another phone, or flown to where days begin at other moments.
  useOnResume(() => {
    setLoadedDay(dayAfter(from, -1));
    load.reload();
  });
  const knownDay = useFromStore(({ calendar }) => {
    const days = calendar?.dailySchedules.map(dayOfSchedule) ?? [];
    return days.findLast((day) => day <= wantedDay) ?? '';
  });
  const present = knownDay > loadedDay ? knownDay : loadedDay;
  const [lastDay, keep] = useState(present);
  if (present > lastDay) keep(present); // while all is loaded anew the member keeps their place
  const loadUntil = (day: string) => want((wanted) => (day > wanted ? day : wanted));
  return { lastDay, load, loadUntil };
}
