import { useState } from 'react';
import { dayOf } from '#models/kernel/calendarDay.ts';
import { now } from '#models/kernel/dateTime.ts';
import { usePageVisible } from '#navigation/pageContext.ts';
import { useOnResume } from './useOnResume.ts';

const currentDay = (): string => dayOf(now());

/**
 * Returns the current day. It is updated when the member returns to the page or the app, not at
 * midnight while they use it.
 */
export function useToday(): string {
  const [today, setToday] = useState(currentDay);
  useOnResume(() => setToday(currentDay()));
  const isVisible = usePageVisible();
  const [wasVisible, setWasVisible] = useState(isVisible);
  if (wasVisible !== isVisible) {
    setWasVisible(isVisible);
    if (isVisible) setToday(currentDay());
  }
  return today;
}
