import { useEffect, useRef } from 'react';
import { tell } from '#design/layer/showAppModal.tsx';
import { shellTexts } from '#l10n/shell.ts';
import { useFeatureFlag } from '#store/featureFlags.ts';
import type { TimelinePlayer } from './film/TimelinePlayer.ts';

/**
 * Says that the maintenance is near; who came later has been told before. A film that can wait stands
 * still meanwhile.
 */
export function useMaintenanceWarning(film?: TimelinePlayer): void {
  const isUpcoming = useFeatureFlag('server_maintenance_upcoming');
  const wasUpcoming = useRef(isUpcoming);
  useEffect(() => {
    const isNews = isUpcoming && !wasUpcoming.current;
    wasUpcoming.current = isUpcoming;
    if (!isNews) return;
    const wasPaused = film?.state.getState().pace === 'paused';
    film?.pause();
    const warned = tell(
      shellTexts.systemMaintenanceWarningTitle,
      shellTexts.systemMaintenanceWorkoutWarning,
    );
    void warned.then(() => wasPaused || film?.play());
  }, [isUpcoming, film]);
}
