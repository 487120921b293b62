import { useState } from 'react';
import { succeeded } from '#api/request/answer.ts';
import { useLoad } from '#design/screen/useLoad.ts';
import { dayAfter } from '#models/kernel/calendarDay.ts';
import { useMemberId } from '#store/member.ts';
import type { Days } from './changeSchedule.ts';
import { loadCalendar } from './changeSchedule.ts';

/** Loads a schedule further and further: what failed is asked for again with what comes next. */
export function useLoadedDays({ from, to }: Days, isLoaded: boolean) {
  const [lastDay, setLastDay] = useState(isLoaded ? to : dayAfter(from, -1));
  const [wantedDay, want] = useState(to);
  const load = useLoad(
    async (userId, first: string, last: string) => {
      if (first > last) return;
      succeeded(await loadCalendar(userId, { from: first, to: last }));
      setLastDay(last);
    },
    useMemberId(),
    dayAfter(lastDay, 1),
    wantedDay,
  );
  const loadUntil = (day: string) => want((wanted) => (day > wanted ? day : wanted));
  return { lastDay, load, loadUntil };
}
