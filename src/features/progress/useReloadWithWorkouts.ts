import { useOnChange } from '#design/screen/useWhen.ts';
import { useFromStore } from '#store/appStore.ts';
import { selectActivityStatistic } from './activityStats.ts';

/** Loads anew what days or weeks are made of, once a workout that had waited is sent, or one is deleted. */
export function useReloadWithWorkouts(reload: () => void): void {
  const count = useFromStore((state) => selectActivityStatistic(state, 'workouts')?.total);
  useOnChange(count, (before) => {
    if (before !== undefined) reload();
  });
}
