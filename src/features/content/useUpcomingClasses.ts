import { useClockValue } from '#design/hooks/useClockValue.ts';
import { now } from '#models/kernel/dateTime.ts';
import type { LiveWorkout } from '#models/schedule/live.ts';
import { useFromStore } from '#store/appStore.ts';
import { hasEnded } from './liveNews.ts';

/** Returns the live classes that haven't ended yet. Removes a class when it ends. */
export function useUpcomingClasses(): readonly LiveWorkout[] {
  const known = useFromStore((state) => state.liveWorkouts) ?? [];
  const upcoming = () => known.filter((live) => !hasEnded(live, now()));
  useClockValue(() => upcoming().length);
  return upcoming();
}
