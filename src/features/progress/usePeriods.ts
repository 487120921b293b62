import { useMemo, useState } from 'react';
import { useToday } from '#design/hooks/useToday.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import type { Period, PeriodKind } from './periods.ts';
import { periodsBetween } from './periods.ts';

/**
 * Returns the weeks, months or years since the member joined. Their number never decreases while a
 * page is open, even if a change of the time zone sets the date back.
 */
export function usePeriods(kind: PeriodKind): readonly Period[] {
  const joined = useFromStore((state) => selectSignedInMember(state)?.createdAt);
  const today = useToday();
  const [first] = useState(joined === undefined ? today : dayOf(joined));
  const [latest, keep] = useState(today);
  if (today > latest) keep(today);
  // Memoized, because naming the weeks of five years takes a whole frame, which would interrupt a
  // swipe.
  return useMemo(() => periodsBetween(kind, first, latest), [kind, first, latest]);
}
