import { useMemo, useState } from 'react';
import { useToday } from '#design/screen/useToday.ts';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectSignedInMember } from '#store/member.ts';
import type { Period, PeriodKind } from './periods.ts';
import { periodsBetween } from './periods.ts';

/**
 * The weeks, months or years since the member has joined. There can be more of them while a page is open, but
 * never fewer: who flies west after midnight is back in the day before.
 */
export function usePeriods(kind: PeriodKind): readonly Period[] {
  const joined = useFromStore((state) => selectSignedInMember(state)?.createdAt);
  const today = useToday();
  const [first] = useState(joined === undefined ? today : dayOf(joined));
  const [latest, keep] = useState(today);
  if (today > latest) keep(today);
  // To name the weeks of five years takes a frame, which a swipe from one to the next needs for itself.
  return useMemo(() => periodsBetween(kind, first, latest), [kind, first, latest]);
}
